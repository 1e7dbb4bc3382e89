#pragma once
#include <exception>

#include "engine/scene/Object.h"
#include "engine/text/Format.h"

// Notes and lines for whoever hunts a fault. Only a build with DEBUG_LOG writes and draws them
// (cmake -DCMAKE_CXX_FLAGS=-DDEBUG_LOG); in any other the calls are empty and cost nothing.
class Debug {
public:
#ifdef DEBUG_LOG
    static constexpr bool kLogs = true;
#else
    static constexpr bool kLogs = false;
#endif
#ifdef DEBUG_BUILD
    static constexpr bool isDebugBuild = true;
#else
    static constexpr bool isDebugBuild = false;
#endif
    static inline bool developerConsoleVisible = false;

    static void Log(TextValue message, const Object* context = nullptr) { LogFormat(context, "{0}", message); }
    static void LogWarning(TextValue message, const Object* context = nullptr) {
        LogWarningFormat(context, "{0}", message);
    }
    static void LogError(TextValue message, const Object* context = nullptr) {
        LogErrorFormat(context, "{0}", message);
    }
    static void LogException(const std::exception& exception, const Object* context = nullptr) {
        LogError(exception.what(), context);
    }

    template <class... T>
    static void LogFormat(const Object* context, std::string_view format, const T&... values) {
        if constexpr (kLogs) Write("", context, Format(format, values...));
    }
    template <class... T>
    static void LogWarningFormat(const Object* context, std::string_view format, const T&... values) {
        if constexpr (kLogs) Write("warning: ", context, Format(format, values...));
    }
    template <class... T>
    static void LogErrorFormat(const Object* context, std::string_view format, const T&... values) {
        if constexpr (kLogs) Write("error: ", context, Format(format, values...));
    }
    static void Assert(bool condition, TextValue message = "a promise was broken") {
        if (kLogs && !condition) LogError(message);
    }

    // In the world; without a duration for one frame.
    static void DrawLine(Vec2 start, Vec2 end, Colour color = {}, float duration = 0) {
        if constexpr (kLogs) Line(start, end, color, duration);
    }
    static void DrawRay(Vec2 start, Vec2 direction, Colour color = {}, float duration = 0) {
        DrawLine(start, start + direction, color, duration);
    }

    static void Break() {  // hands over to the debugger
        if constexpr (kLogs) __builtin_trap();
    }

private:
    static void Write(const char* kind, const Object* context, const std::string& message);
    static void Line(Vec2 start, Vec2 end, Colour color, float duration);
};
