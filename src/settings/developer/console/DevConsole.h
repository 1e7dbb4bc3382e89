#pragma once
#include "engine/widgets/InputField.h"
#include "foundation/utils/Singletons.h"
#include "ui/widgets/CellList.h"

// The console's window: a log, and a line for DevConsoleCommands. It stays through all scenes; its small button and the
// key ` open it.
class DevConsole : public Singleton<DevConsole> {
    COMPONENT(DevConsole, Singleton<DevConsole>)

public:
    Part<Object> _window, _opener;
    Part<CellList> _log;
    Part<InputField> _line;
    FIELDS(_window, _opener, _log, _line)
    HANDLERS(OnClickOpen, OnClickClose, OnSubmit)

    void OnStart() override { GetObject().KeepAcrossScenes(); }
    void OnUpdate() override;

private:
    struct Entry {
        std::string text;
        Colour colour;
    };
    void OnClickOpen();
    void OnClickClose();
    void OnSubmit();
    void Write(const std::string& text, Colour colour);
    void ShowLog();

    std::vector<Entry> _entries;
};
