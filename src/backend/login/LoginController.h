#pragma once
#include "backend/AuthController.h"
#include "backend/BackendBridge.h"
#include "backend/login/PanelLogin.h"
#include "engine/routines/Routine.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "records/FunctionResults.h"
#include "settings/developer/DevLoginTool.h"

// The way into the game: the title, consent and terms, the sign-in, and then IELogin, which awaits each answer of the
// backend on the result bus.
//
// Whatever fails on the way says so and leads back to the title, so that nobody waits for a step that will never come.
class LoginController : public Component {
    COMPONENT(LoginController, Component)

public:
    Part<Object> _tHud;  // the panels of the sign-in lie in here
    Part<Object> _goLoadingBar;
    Part<Image> _imageEmblem;
    Part<Text> _textVersion;
    FIELDS(_tHud, _goLoadingBar, _imageEmblem, _textVersion)

    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override { IEStart(); }

    static void DoReload();

    using OnGoodMorning = std::function<void(const ZO_Result_GoodMorning*)>;
    // The part of IELogin that turns a sign-in into a player. It needs no screen: the tests sign in by it, too.
    static Routine IEReadPlayer(Component& owner, OnGoodMorning onGoodMorning = {});

private:
    using LoginType = AuthController::LoginType;

    // ---- up to the sign-in

    Routine IEStart();
    void LoadEmblem();
    void SpawnLoginTool();
    void OnClickSigninWith_LoginTool();
    void OnCMPOK(bool forceSkipCmp);
    void OnAgreementCMPPushMessage();
    void OnAgreementPushMessage();
    void OnAgreementToTerms();

    void DoAuthentication();
    void ProcessLogin(LoginType type);
    void SpawnLoginPanel();
    void LoginWidthGoogleAcount(bool createAccount);
    void LoginWidthGameCenter(bool createAccount);
    void LoginWithCustomID(const std::string& id, bool createAccount);
    void OnClickSigninWithPlatform() { LoginWidthGoogleAcount(true); }
    void OnClickSigninWithGuest();
    void OnClickWaitLogin();

    // ---- from there into the game, in LoginController_Chain.cpp

    Routine IELogin();
    void ShowIntro();
    bool CheckMainTenance() const { return resultGoodMorning.mainTenanceAos; }
    void ShowMaintenance();
    void GetWhiteList();

    void HandleCallbackSuccess(const std::string& details, BackendApiMethods method, MessageDisplayStyle style);
    void HandleCallbackError(const std::string& details, BackendApiMethods method, MessageDisplayStyle style);
    void Fail();
    // For a login that ends in a message: the player may try again.
    void OfferAnotherLogin();
    void OnCheckAccount();
    void OnAccountBanned(const std::string& id);
    void OnGameLogicError(const std::string& message);

    ZO_Result_GoodMorning resultGoodMorning;
    Ref<DevLoginTool> _devLoginTool;
    PanelLogin::PanelType _loginPanelType = PanelLogin::PanelType::Google;
    bool _waitforLogin = true;  // until a developer has signed in by hand
    bool _createAcountWithGuest = false;
    bool _isReading = false;  // from the sign-in until all is known
    bool _hasFailed = false;
    bool _waitForIntro = false;
};
