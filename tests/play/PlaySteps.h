#pragma once
#include <gtest/gtest.h>

#include <source_location>

#include "program/PlayScript.h"

// Plays these steps of a script. One that fails is told with the caller's line and ends the test: the rest leans on it.
inline void PlaySteps(Game& game, const std::string& steps, std::source_location from) {
    if (PlayScript(steps).Run(game)) return;
    ADD_FAILURE_AT(from.file_name(), int(from.line())) << "a step failed of: " << steps;
    using Result = testing::TestPartResult;
    throw testing::AssertionException(Result(Result::kFatalFailure, from.file_name(), int(from.line()), ""));
}
