#pragma once
#include "records/Calendar.h"
#include "records/saved/ZO_MainStoryPlayData.h"

// What happens at the sign-in to an account that its player wants to have deleted. Until then the player may change
// their mind, except after withdrawing consent. From the day on they may have it made nameless and nobody's.
class AccountCheckManager {
public:
    // `closed` runs when the player has put the message aside without deciding anything.
    static void DoCheckDeleteAccount(const ZO_DeleteAccountData& accountData, std::function<void()> closed);

    // "2d 5m left"
    static std::string RemainingText(Ticks remaining);
    static std::string NoticeText(Ticks requestDate, Ticks remaining);

private:
    // `deleteNow` is offered once the day has come.
    static void DeleteByUser(const ZO_DeleteAccountData& accountData, Ticks remaining, std::function<void()> deleteNow,
                             std::function<void()> closed);
    static void DeleteByGDPR(std::function<void()> deleteNow, std::function<void()> closed);
    static void DoDeleteAccount(const ZO_DeleteAccountData& accountData);
    static void DisposeDisplayName(std::function<void()> callback);
    static void DoRestoreAccount();
};
