#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/routines/Routine.h"
#include "foundation/utils/Singletons.h"
#include "ui/ZO_Dialog.h"

// The open screens of the present scene, by template name; the last one is on top. A name is open at most once: a
// request for one that is open, or still closing, is dropped without a word. Screens::Open is the usual way in.
class ZO_DialogManager : public MonoSingleton<ZO_DialogManager> {
    COMPONENT(ZO_DialogManager, MonoSingleton<ZO_DialogManager>)

public:
    bool Persistant() const override { return false; }

    // onActive runs once, before OnSet; onDeactive once, after OnHide, while the dialog can still be read.
    void DoShowPopup(const std::string& dialogName, std::any data = {}, DialogCallBackDelegate onActive = nullptr,
                     DialogCallBackDelegate onDeactive = nullptr);
    // Closes the top. Nothing open: nothing happens, and no callback.
    void DoHide(NoParamCallback callback = nullptr);
    // Closes the one of that name. Not open: calls back at once.
    void DoHideMe(const std::string& me, NoParamCallback callback = nullptr);
    bool CloseTopDialog();
    bool CloseAllPopUp();
    // Runs every close callback at once, as a scene change would otherwise drop them with what they have to save.
    // Nothing opens any more; the next scene has a stack of its own.
    void CloseForSceneChange();
    // Tells all that are open: see ZO_Dialog::OnTurn.
    void TellOfTurn(ZO_Dialog::Turn turn);
    // Whether a dialog of that name would open now: not while it is open, and not between two scenes.
    static bool CanShow(const std::string& dialogName);

    Object* GetTop() const;
    Object* GetDialog(const std::string& name) const;
    ZO_Dialog* GetController(const std::string& name) const;
    bool CanOpenPopUp(const std::string& sceneName) const;
    bool IsEmpty() const { return m_StackPopUp.empty(); }
    const std::vector<std::string>& OpenNames() const { return m_StackPopUp; }  // the top one last

    // A dialog has arrived, has left the stack, or has run its close callback.
    static inline Event<> changed;

private:
    struct Opening {
        std::string name;
        std::any data;
        DialogCallBackDelegate onActive, onDeactive;
    };
    Routine IETellOfTurn();
    Routine IEPopUp(Opening opening);
    void OpenPopUp(Opening opening);
    void Show(Object& object, Opening& opening, ZO_Dialog* below);
    Routine IEShow(Ref<ZO_Dialog> dialog, Ref<ZO_Dialog> below);
    void ClosePopUp(NoParamCallback callback);
    Routine IEClose(std::string name);
    void Release(const std::string& name);

    Ref<Object> _rootPopup;
    std::vector<std::string> m_StackPopUp;
    std::map<std::string, Ref<Object>> m_DictAllScene;  // from the moment an object is there until it is released
    struct Loading {
        int request = 0;
        Opening opening;
    };
    std::map<std::string, Loading> _loading;  // names whose template is on its way
    int _requests = 0;
    struct Closing {
        std::string name;
        NoParamCallback callback;
    };
    std::vector<Closing> _closing;                                    // off the stack, not released yet
    std::vector<std::pair<Ref<ZO_Dialog>, ZO_Dialog::Turn>> _untold;  // who has not heard of what
    Routine _telling;
    bool _leaving = false;
};
