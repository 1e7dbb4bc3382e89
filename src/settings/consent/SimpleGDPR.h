#pragma once
#include <functional>
#include <string_view>

// Whether European data protection holds where the device stands, without asking anybody on the network.
class SimpleGDPR {
public:
    static bool IsEuCountry(std::string_view code);  // only the first two letters count, in any case
    static void CheckGDPRApplicable(bool forceSkip, const std::function<void(bool applies)>& callback);
};
