#pragma once
#include "engine/data/Record.h"

// The section "Attendation": the days claimed and the day of the year of the last claim.
struct ZO_AttendationData {
    int mainAttendCount = 0;  // in the cycle of 28 days
    int subAttendCount = 0;   // a new player's seven days
    int newUserAttendCount = 0;
    int lastMainAttendDay = 0;
    int lastsubAttendDay = 0;
    FIELDS(mainAttendCount, subAttendCount, newUserAttendCount, lastMainAttendDay, lastsubAttendDay)
};
