#pragma once
#include "engine/Common.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Platform.h"
#include "records/Calendar.h"

class Template;

// Small helpers that many screens share. Amounts become short texts: groups of four digits with Korean unit words when
// the game speaks Korean (1.2 억), otherwise groups of three with letters (1.2M).
class ZO_Utils {
public:
    static constexpr std::string_view LANGUAGENAME_KOREAN = "Korean";
    static bool PlaysInKorean();

    // One decimal: 1.2M
    static std::string ShortNotation(double value);
    static std::string ShortNotationUp(double value);         // never less than the value
    static std::string ShortNotationDown(double value);       // never more
    static std::string ShortNotationForDamage(double value);  // Korean units as letters of the damage font
    // The top unit and the next lower one: 1M234K
    static std::string ShortNotationHud(double value);
    // Draws what follows the first unit smaller, as "2K90" reads like 2.9 thousand: for texts with tags.
    static std::string WithSmallRest(std::string amount);
    // The same, with a lower part of zero written out: 1M0K
    static std::string ShortNotation8Digits(double value, bool forSprite = false);

    static std::string ShortNotationKr(double value, bool forDamage);
    static std::string ShortNotationGlobal(double value, bool needSpace);
    static std::string ShortNotationAlphabat(double value, bool needSpace);
    static std::string ShortNotationKrHud_(double value);
    static std::string ShortNotationGlobalHud(double value);
    static std::string ShortNotationKr8Digits(double value, bool forSprite);
    static std::string ShortNotationGlobal8Digits(double value);

    static std::string colorToHex(Colour color);  // "FF8000"
    // Also "#FF8000", "0xFF8000" and "FF800080"; white when it can't be read.
    static Colour hexToColor(std::string_view hex);

    static Hit RayCast(Vec2 rayOriginPoint, Vec2 rayDirection, float rayDistance, int mask);
    static int GetIso8601WeekOfYear(Ticks time) { return Calendar(time).isoWeek; }
    // A new instance in its parent's own place, neither scaled nor turned.
    static Object& Instantiate(const Template& from, Object* parent = nullptr);

    template <class T>
    static void Shuffle(std::vector<T>& list) {
        for (int n = int(list.size()); n > 1; --n) std::swap(list[Platform::Get().random.Int(0, n)], list[n - 1]);
    }
};
