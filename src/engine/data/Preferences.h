#pragma once
#include <concepts>
#include <cstdint>
#include <string>

// Small settings of this device by key, each kept as text. Every change is on the disk at once.
class Preferences {
public:
    static std::string GetText(const std::string& key, const std::string& otherwise = {});
    static int64_t GetNumber(const std::string& key, int64_t otherwise = 0);
    static float GetFloat(const std::string& key, float otherwise = 0);

    static void Set(const std::string& key, const std::string& text);
    static void Set(const std::string& key, std::integral auto number) { Set(key, std::to_string(number)); }
    static void Set(const std::string& key, float number);

    static bool Has(const std::string& key);
    static void Delete(const std::string& key);
    static void DeleteAll();
};
