#pragma once
#include <optional>
#include <string>
#include <vector>

#include "program/Sight.h"

// What a finger can reach now. The pointers are good until the next frame.

struct FingerTarget {
    Object* object;
    Vec2 at;  // a finger here lands on it, in canvas pixels
};

// Every button, toggle, slider, input field and scroll area that works and that nothing covers, in reading order.
std::vector<FingerTarget> TargetsInReach();

// What a script calls a target: names from the outside in, with any number of objects left out between them.
//
//     acceptButton     PopupMail/close     MailListItem[2]/take     "Take all"     row[3]/"Common/str_Confirm"
//
// [n] counts from 1 in reading order, among those in view. A label, or its text key, stands in quotes; alone it needs
// none. Of several that fit, the first in reading order is meant.
std::optional<FingerTarget> FindInReach(const std::string& address);
// The same for anything in view, whether fingers get there or not.
Object* FindInView(const std::string& address);

// A short address by which FindInReach finds this target.
std::string AddressOf(const FingerTarget& target);
// The words on it, if any.
std::string LabelOf(const Object& target);
