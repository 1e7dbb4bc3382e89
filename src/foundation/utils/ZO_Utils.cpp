/*
 * Converts colours to and from hex digits, casts rays by direction and distance, and makes
 * instances in a neutral pose. The functions keep no state between calls.
 */
#include "foundation/utils/ZO_Utils.h"

#include <charconv>

#include "engine/templates/Template.h"

std::string ZO_Utils::colorToHex(Colour color) {
    std::string out;
    for (const float channel : {color.r, color.g, color.b}) {
        // Rounds to the nearest byte and clamps, so channels outside 0 to 1 still give two digits:
        // 0.5 becomes 128, written "80". Alpha is not written.
        const int byte = std::clamp(int(std::lround(channel * 255)), 0, 255);
        out += "0123456789ABCDEF"[byte / 16];
        out += "0123456789ABCDEF"[byte % 16];
    }
    return out;
}

Colour ZO_Utils::hexToColor(std::string_view hex) {
    std::string digits(hex);
    for (const std::string_view mark : {"0x", "#"})
        for (size_t at; (at = digits.find(mark)) != digits.npos;) digits.erase(at, mark.size());

    float channels[] = {1, 1, 1, 1};
    // Just a text of eight digits sets alpha; otherwise it stays 1.
    for (size_t i = 0; i < (digits.size() == 8 ? 4 : 3); ++i) {
        uint8_t byte = 0;
        // The bounds stop at the text's end. In "FF80" the third channel gets an empty range,
        // fewer than two digits are read, and the default colour is returned.
        const char* from = digits.data() + std::min(2 * i, digits.size());
        const char* end = digits.data() + std::min(2 * i + 2, digits.size());
        if (std::from_chars(from, end, byte, 16).ptr != from + 2) return {};
        channels[i] = byte / 255.f;
    }
    return {channels[0], channels[1], channels[2], channels[3]};
}

Hit ZO_Utils::RayCast(Vec2 rayOriginPoint, Vec2 rayDirection, float rayDistance, int mask) {
    const float length = rayDirection.Length();
    // Dividing by the length makes rayDistance count whatever the direction's size: (3, 4) with
    // distance 10 reaches (6, 8) from the origin. A zero direction has no way to go and hits
    // nothing.
    return length > 0 ? Physics::Cast(rayOriginPoint, rayOriginPoint + rayDirection * (rayDistance / length), mask)
                      : Hit{};
}

Object& ZO_Utils::Instantiate(const Template& from, Object* parent) {
    Object& object = from.Make(parent);
    // Set after Make, so these values replace the pose that the template brought along.
    object.SetLocalPosition({});
    object.SetRotation(0);
    object.SetTurned(false);
    object.SetScale(1);
    return object;
}
