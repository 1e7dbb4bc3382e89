#pragma once
#include "engine/widgets/Button.h"

// The third tab of the options: who the player is, the link to a games account, and the way out for good.
class OptionAccount : public Component {
    COMPONENT(OptionAccount, Component)

public:
    Part<Text> textDisplayName, textAccountInfo, textAccountId, textLoginInfo, textVersion;
    Part<Button> buttonLink;
    FIELDS(textDisplayName, textAccountInfo, textAccountId, textLoginInfo, textVersion, buttonLink)
    HANDLERS(OnClickLinkage, OnClickNickName, OnClickAccountDataCopy, OnClickDeleteAccount, OnClickDeleteAccount_GDPR)

    void Init();

private:
    enum class Deletion { Ordinary, ConsentWithdrawn };

    void UpdateLoginInfo();
    void OnClickLinkage();
    void OnLinked(int errorCode);
    void OnClickNickName();
    void OnClickAccountDataCopy();
    void OnClickDeleteAccount();
    void OnClickDeleteAccount_GDPR();
    static void DoDelete(Deletion kind);

    bool isGuestLogin = true;
};
