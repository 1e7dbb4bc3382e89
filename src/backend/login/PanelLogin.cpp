/*
 * Shows the sign-in buttons that fit the panel type and keeps the caller's callbacks for them. A
 * click runs its callback and then removes the panel, so each panel serves one choice.
 */
#include "backend/login/PanelLogin.h"

#include "engine/routines/Tween.h"
#include "foundation/utils/AssetManager.h"

void PanelLogin::DoSpawn(PanelType type, OnClick onPlatform, OnClick onGuest, OnClick onWaitLogin, Object* parent) {
    const auto arrived = [=](Object& panel) { panel.Get<PanelLogin>().DoShow(type, onPlatform, onGuest, onWaitLogin); };
    AssetManager::LoadAsyncTemplate("Prefabs/UI/PanelLogin", arrived, parent);
}

void PanelLogin::DoShow(PanelType type, OnClick onPlatform, OnClick onGuest, OnClick onWaitLogin) {
    goGoogle->SetActive(type == PanelType::Google);
    goGameCenter->SetActive(type == PanelType::GameCenter);
    goWaitLogin->SetActive(type == PanelType::WaitLogin);
    // An empty callback hides the button, so no guest click can lead nowhere.
    goGuest->SetActive(onGuest != nullptr);
    _onPlatform = std::move(onPlatform);
    _onGuest = std::move(onGuest);
    _onWaitLogin = std::move(onWaitLogin);
}

void PanelLogin::OnEnable() {
    // Starts almost flat and springs open, on unscaled time.
    _rtContents->GetObject().SetScale({0.001f, 0.5f});
    Tween::Scale(_rtContents->GetObject(), {1, 1}, 0.3f).With(Ease::OutBack).Unscaled();
}

void PanelLogin::Leave(const OnClick& call) {
    // The call belongs to this panel, so it has to run before Destroy.
    if (call) call();
    GetObject().Destroy();
}
