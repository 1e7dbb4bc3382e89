#pragma once
#include "services/PlatformServices.h"

// Shows what the platform's services lay over the game: the advert service's consent form, the store's question.
class PlatformSheets {
public:
    static void Show(const PlatformSheet& sheet, std::function<void(bool yes)> answer);
};
