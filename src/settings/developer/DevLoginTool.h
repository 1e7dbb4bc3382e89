#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/InputField.h"
#include "settings/developer/ServerSelector.h"

// Signs a developer in to any account by its custom id; a new id makes a new account.
class DevLoginTool : public Component {
    COMPONENT(DevLoginTool, Component)

public:
    Part<InputField> inputCustomId;
    Part<Text> textWaitReset, textLoginServer;
    Part<ServerSelector> serverSelector;
    FIELDS(inputCustomId, textWaitReset, textLoginServer, serverSelector)
    HANDLERS(OnClickCustomLogin, OnClickResetLogin, OnClickServer, ShowServer)

    void Init(std::function<void()> onClickCallback);
    void TryAgain() { isWorking = false; }

private:
    Routine IECountDown();
    void OnClickCustomLogin();
    void OnClickResetLogin();
    void OnClickServer();
    void ShowServer();

    std::function<void()> onClickCustomLogin;
    bool isWorking = false;
    Routine _countDown;
};
