#pragma once

// Of this build. The middle number decides whether the title data asks for an update; with a 0 it never does.
constexpr const char* kAppVersion = "1.1.0";
