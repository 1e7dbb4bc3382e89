#pragma once
#include "engine/routines/Routine.h"
#include "engine/widgets/InputField.h"

// Signs a developer in to any account by its custom id; a new id makes a new account.
class DevLoginTool : public Component {
    COMPONENT(DevLoginTool, Component)

public:
    Part<InputField> inputCustomId;
    Part<Text> textWaitReset, textLoginServer;
    FIELDS(inputCustomId, textWaitReset, textLoginServer)
    HANDLERS(OnClickCustomLogin, OnClickResetLogin)

    void Init(std::function<void()> onClickCallback);
    void TryAgain() { isWorking = false; }

private:
    Routine IECountDown();
    void OnClickCustomLogin();
    void OnClickResetLogin();

    std::function<void()> onClickCustomLogin;
    bool isWorking = false;
    Routine _countDown;
};
