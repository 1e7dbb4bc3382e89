#pragma once
#include <functional>

#include "backend/Staging.h"
#include "records/saved/ZO_CostumeAbility.h"

// Changes the ability lines of the selected costume set at random. The server writes the record, so this manager has no
// commit: it sends a visit's first change, every rank-up and every fifth change at once, and holds the others until the
// next of those, or until the player pauses or closes the screen. The device copy has them meanwhile. One send is on
// its way at a time.
class Zo_CostumeAbilityManager : public Staging {
public:
    static constexpr int UPDATE_COUNT = 5;
    using Locks = std::array<bool, 4>;  // of the lines that stay

    struct JobInfo {
        Money money;  // of the changes that are held; what is sent has left the wallet
        ZO_CostumeAbility costumeAbility;
        ZO_CostumeAbility backupCostumeAbility;  // as the server has last confirmed it
        bool needUpdateCostumeData = false;      // changes are held
    };
    struct Report {
        bool success = false;
        bool rankUp = false;
        int price = 0;
    };
    using OnReport = std::function<void(Report)>;
    using OnSettled = std::function<void(bool success)>;

    JobInfo jobInfo;

    void Init();  // not while IsSending
    void Reset() override;
    bool IsSending() const { return !_sending.expired(); }

    const ZO_CostumeAbility& costumeAbility() const { return jobInfo.costumeAbility; }
    ZO_CostumeSlot* GetCurSlot();  // good until the next reply
    // On the working copy, the player's record and the device copy: choosing a set costs nothing.
    void SelectSlot(int index);

    static double GetChangePrice(float level, int lockCount);
    double GetChangePrice(const Locks& locks);
    bool IsAllLocked(const Locks& locks);  // a change can then only raise the level
    bool CanChange(const Locks& locks);
    static bool RankUp(int curLevel, ZO_CostumeSlot& slot);
    // The coins for the next level of the set in use lie idle. The first change is the tutorial's to point at, and the
    // last levels are a long way.
    static bool IsLevelWaiting(const ZO_CostumeAbility& sets);

    // Reports once, sooner or later. False, and no report, without a valid login, while a send is on its way, and when
    // nothing can change.
    bool DoChangeAbility(OnReport report, const Locks& locks);
    bool HoldsChanges() const { return jobInfo.needUpdateCostumeData; }
    void SendHeld(OnSettled callback) { Send(std::move(callback)); }  // while the screen stays open
    // When the screen closes: sends what is held, and calls back when the player's record is what it is going to be.
    void UpdatePlayerData(OnSettled callback);

private:
    double StagedChange(ItemType item) const override { return AmountOf(jobInfo.money, item); }
    Gain OwnKeptBack() const override;
    void Send(OnSettled callback);

    int _changeAbilityCount = 0;  // since the last send
    bool _isFirstChange = true;
    // Who else waits for the send that is on its way. That send owns it, so it also goes when its player signs out.
    std::weak_ptr<OnSettled> _sending;
};

namespace ZO_GamePlay {
extern Zo_CostumeAbilityManager costumeabilityManager;
}
