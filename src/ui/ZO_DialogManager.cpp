/*
 * Opens and closes dialogs by name, from a pool or an asynchronously loaded template. A name
 * enters m_StackPopUp when its opening begins and m_DictAllScene once its object exists; in
 * between, _loading keeps the request. Closing takes the name off the stack at once, but the
 * object stays known for two more frames, with its callback in _closing, until Release frees both.
 * A scene change releases everything without that wait.
 */
#include "ui/ZO_DialogManager.h"

#include "backend/GameHost.h"
#include "engine/Mistakes.h"
#include "engine/scene/Pool.h"
#include "engine/scene/Rect.h"
#include "engine/widgets/Touches.h"
#include "foundation/utils/AssetManager.h"
#include "records/GlobalStrings.h"

namespace {

Pool* PoolOf(const std::string& name) {
    const auto& pools = GlobalStrings::POPUP_NAME_TO_POOL_NAME;
    const auto found = pools.find(name);
    return found == pools.end() ? nullptr : Pool::Find(found->second);
}

// For the opener of a dialog without a template, who waits for it to close: one of its class that was never shown.
void CloseStandIn(const std::string& name, const DialogCallBackDelegate& onDeactive) {
    Object& object = World::Create(name);
    object.SetActive(false);
    // The real class is tried first because Screens::Open casts the dialog to its screen class in
    // the close callback.
    if (const ComponentType* type = ComponentType::Find(name)) object.Add(type->make());
    ZO_Dialog* dialog = object.Find<ZO_Dialog>();
    onDeactive(dialog ? *dialog : object.Add<ZO_Dialog>());
    object.Destroy();
}

}  // namespace

void ZO_DialogManager::DoShowPopup(const std::string& dialogName, std::any data, DialogCallBackDelegate onActive,
                                   DialogCallBackDelegate onDeactive) {
    if (_leaving) return;
    if (dialogName != "PopupInstanceToast") Touches::AwaitCover();  // notices cover nothing
    Opening opening{dialogName, std::move(data), std::move(onActive), std::move(onDeactive)};
    IEPopUp(std::move(opening));
}

Routine ZO_DialogManager::IEPopUp(Opening opening) {
    // An object that somebody destroyed behind our back: start afresh, so that its name is free again.
    if (const auto known = m_DictAllScene.find(opening.name); known != m_DictAllScene.end() && !known->second) {
        m_DictAllScene.erase(known);
        std::erase(m_StackPopUp, opening.name);
        CloseAllPopUp();
    }
    // Two requests for one name in the same frame both get this far; CanOpenPopUp then refuses the
    // second.
    co_await Frames(1);
    if (!_leaving) OpenPopUp(std::move(opening));  // nobody would hear how it closes
}

// A name is taken while it is on the stack and also while its object is closing, so a dialog can't
// reopen before Release. A refused opening is dropped without running its callbacks.
bool ZO_DialogManager::CanOpenPopUp(const std::string& sceneName) const {
    return std::find(m_StackPopUp.begin(), m_StackPopUp.end(), sceneName) == m_StackPopUp.end() &&
           !m_DictAllScene.contains(sceneName);
}

void ZO_DialogManager::OpenPopUp(Opening opening) {
    if (!CanOpenPopUp(opening.name)) return;
    // Must be read before the push, after which back() is the new name.
    ZO_Dialog* below = m_StackPopUp.empty() ? nullptr : GetController(m_StackPopUp.back());
    m_StackPopUp.push_back(opening.name);
    if (!_rootPopup) _rootPopup = World::FindTagged("HUD");

    if (Pool* pool = PoolOf(opening.name))
        if (Object* spawned = pool->Spawn(opening.name, _rootPopup)) return Show(*spawned, opening, below);

    const std::string path = AssetManager::DialogPath + opening.name;
    if (!Template::Find(path)) {
        Mistakes::Report("there is no dialog " + opening.name);
        // Frees the name again, as nothing will come to be closed.
        m_StackPopUp.pop_back();
        if (opening.onDeactive) CloseStandIn(opening.name, opening.onDeactive);
        return;
    }
    // Tells loads of the same name apart. If request 1 is closed while loading and the name is
    // opened again as request 2, the object of request 1 arrives with the wrong number and is
    // destroyed.
    const int request = ++_requests;
    const std::string name = opening.name;
    _loading[name] = {request, std::move(opening)};
    AssetManager::LoadAsyncTemplate(
        path,
        [me = Ref<ZO_DialogManager>(this), name, below = Ref<ZO_Dialog>(below), request](Object& object) {
            if (!me || !me->_loading.contains(name) || me->_loading[name].request != request)
                return object.Destroy();  // closed meanwhile
            me->Show(object, me->_loading.extract(name).mapped().opening, below);
        },
        _rootPopup);
}

void ZO_DialogManager::Show(Object& object, Opening& opening, ZO_Dialog* below) {
    // Entered before any hook runs, so that GetController finds the dialog from within them.
    m_DictAllScene[opening.name] = object;
    ZO_Dialog* dialog = object.FindInChildren<ZO_Dialog>();
    if (dialog) {
        dialog->_openedAs = opening.name;
        dialog->_isShown = false;
        dialog->OnActive = std::move(opening.onActive);
        dialog->OnDeactive = std::move(opening.onDeactive);
        if (const auto onActive = std::exchange(dialog->OnActive, nullptr)) onActive(*dialog);
    }
    object.SetActive(true);
    Touches::NoteCover();
    Touches::Forget(object);  // it may come from the pool, with another question
    if (Rect* rect = object.FindRect()) {
        rect->SetAnchoredPosition({});
        rect->SetSizeDelta({});  // whole pixels, or a tiled page shows its seams
    }
    // A template without a ZO_Dialog is shown, but gets no hooks and raises no change.
    if (!dialog) return;
    Touches::NoteEnd(dialog->GetObject());  // until it is filled, it takes no answer, either
    changed.Raise();
    dialog->OnSet(opening.data);
    IEShow(*dialog, below);
}

// Takes Refs, since either dialog may be destroyed during the two frames. One that began to close
// meanwhile gets no OnShow.
Routine ZO_DialogManager::IEShow(Ref<ZO_Dialog> dialog, Ref<ZO_Dialog> below) {
    co_await Frames(2);
    const auto isThis = [&](const Closing& closing) { return GetController(closing.name) == dialog.Get(); };
    if (dialog && std::ranges::none_of(_closing, isThis)) {
        dialog->_isShown = true;
        Touches::Forget(dialog->GetObject());
        dialog->OnShow();
    }
    if (below) below->OnFocus(false);
}

void ZO_DialogManager::DoHide(NoParamCallback callback) {
    if (!IsEmpty()) ClosePopUp(std::move(callback));
}

void ZO_DialogManager::DoHideMe(const std::string& me, NoParamCallback callback) {
    const auto found = std::find(m_StackPopUp.rbegin(), m_StackPopUp.rend(), me);
    if (found == m_StackPopUp.rend()) {
        if (callback) callback();
        return;
    }
    // Brings the dialog to the end, where ClosePopUp takes it, and keeps the order of the rest.
    // Closing B in A, B, C gives A, C, B and leaves A, C.
    std::rotate(found.base() - 1, found.base(), m_StackPopUp.end());
    ClosePopUp(std::move(callback));
}

bool ZO_DialogManager::CloseTopDialog() {
    if (IsEmpty()) return false;
    ClosePopUp(nullptr);
    return true;
}

bool ZO_DialogManager::CloseAllPopUp() {
    // Noted before the loop empties the stack. The loop ends even if a hook asks for a new dialog,
    // because an opening waits a frame before it joins the stack.
    const bool any = !IsEmpty();
    while (!IsEmpty()) ClosePopUp(nullptr);
    return any;
}

void ZO_DialogManager::TellOfTurn(ZO_Dialog::Turn turn) {
    // Dialogs still waiting for their OnShow are left out. News not yet told stays in _untold, so
    // restarting the routine loses none of it.
    for (const std::string& name : m_StackPopUp)
        if (ZO_Dialog* dialog = GetController(name); dialog && dialog->_isShown) _untold.emplace_back(dialog, turn);
    _telling.Restart(IETellOfTurn());
}

// Tells one dialog at a time, and only if it was on top both before and after the half second and
// nothing covers the screen. With B above A and news for both, B hears first; A has to wait until
// B has closed. The loop lasts until _untold is empty.
Routine ZO_DialogManager::IETellOfTurn() {
    const auto findTop = [this] { return IsEmpty() ? nullptr : GetController(m_StackPopUp.back()); };
    while (!_untold.empty()) {
        const Ref<ZO_Dialog> top = findTop();
        co_await UnscaledSeconds(0.5f);  // one dialog may lead to the next
        std::erase_if(_untold, [](const auto& news) { return !news.first; });
        if (!top || top != findTop() || GameHost::isCovered()) continue;
        const auto next = std::ranges::find_if(_untold, [&](const auto& news) { return news.first == top; });
        if (next == _untold.end()) continue;
        const ZO_Dialog::Turn turn = next->second;
        // Removed before the call, so that whatever OnTurn sets off, this news isn't told twice.
        _untold.erase(next);
        top->OnTurn(turn);
    }
}

// Needs a stack that isn't empty. The name is popped before the hooks run, so OnHide already sees
// the dialog beneath as the top. One still loading is made and shown on the spot, so that it can
// close in the usual way; its late load is then destroyed on arrival.
void ZO_DialogManager::ClosePopUp(NoParamCallback callback) {
    const std::string name = std::move(m_StackPopUp.back());
    m_StackPopUp.pop_back();
    // Its opener is owed the close callback, and that takes a dialog.
    if (auto waiting = _loading.extract(name))
        Show(Template::Get(AssetManager::DialogPath + name).Make(_rootPopup), waiting.mapped().opening, nullptr);
    ZO_Dialog* dialog = GetController(name);
    if (!dialog) {  // somebody has destroyed it
        m_DictAllScene.erase(name);
        if (callback) callback();
        return;
    }
    _closing.push_back({name, std::move(callback)});
    Touches::NoteEnd(*m_DictAllScene[name]);
    dialog->OnFocus(false);
    dialog->OnHide();
    changed.Raise();
    IEClose(name);
}

Routine ZO_DialogManager::IEClose(std::string name) {
    co_await Frames(2);
    Release(name);
}

// Reached from IEClose or from a scene change. Whoever comes first removes the record, and the
// other finds nothing to do.
void ZO_DialogManager::Release(const std::string& name) {
    const auto closing =
        std::find_if(_closing.begin(), _closing.end(), [&](const Closing& c) { return c.name == name; });
    if (closing == _closing.end()) return;
    // Taken out before any callback runs, as a callback may change _closing.
    const NoParamCallback callback = std::move(closing->callback);
    _closing.erase(closing);

    if (const Ref<Object> object = m_DictAllScene[name]) {
        if (ZO_Dialog* dialog = object->FindInChildren<ZO_Dialog>())
            if (const auto onDeactive = std::exchange(dialog->OnDeactive, nullptr)) onDeactive(*dialog);
        // Tested again because the close callback may have destroyed the object.
        if (object) Pool::Despawn(*object);  // destroys what came from no pool
    }
    m_DictAllScene.erase(name);
    changed.Raise();
    // Comes last, when the name is free and the callback may ask for the same dialog again.
    if (callback) callback();
}

void ZO_DialogManager::CloseForSceneChange() {
    // Set before anything closes, so that close callbacks can't open new dialogs and openings
    // still waiting for their frame are dropped.
    if (std::exchange(_leaving, true)) return;  // a callback has asked for another scene
    CloseAllPopUp();
    while (!_closing.empty()) Release(std::string(_closing.front().name));
}

bool ZO_DialogManager::CanShow(const std::string& dialogName) {
    // The HUD object is the parent that dialogs are put under.
    return World::FindTagged("HUD") && !Instance()->_leaving && Instance()->CanOpenPopUp(dialogName);
}

Object* ZO_DialogManager::GetTop() const { return IsEmpty() ? nullptr : GetDialog(m_StackPopUp.back()); }

Object* ZO_DialogManager::GetDialog(const std::string& name) const {
    if (IsEmpty()) return nullptr;
    const auto known = m_DictAllScene.find(name);
    return known == m_DictAllScene.end() ? nullptr : known->second.Get();
}

// Unlike GetDialog, doesn't ask whether the stack is empty: ClosePopUp looks up the last dialog
// here after popping its name.
ZO_Dialog* ZO_DialogManager::GetController(const std::string& name) const {
    const auto known = m_DictAllScene.find(name);
    return known == m_DictAllScene.end() || !known->second ? nullptr : known->second->FindInChildren<ZO_Dialog>();
}
