#pragma once

// Of this build. The middle number decides whether the title data asks for an update.
constexpr const char* kAppVersion = "1.0.0";
