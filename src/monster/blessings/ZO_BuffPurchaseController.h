#pragma once
#include "backend/Staging.h"
#include "records/tables/Buffs.h"

// Stages blessings: each one adds the same time to its buff, for diamonds or a video. The first of each kind is free.
// There is no working copy, since the real buffs run down while the screen is open.
class ZO_BuffPurchaseController : public StagingOf<SoulBuffJobs> {
public:
    void Init() { Reset(); }

    double Dia() const { return Balance(ItemType::Diamond); }
    static double GetBuffprice();
    // Whether the free one is used up, or staged already.
    bool CheckPurchaseDia(PassiveType passive) const;
    bool IsAnyFree() const;
    // It stands for the four that are sold here, so none of them is sold any more.
    static bool HasEndless();
    // The player has had some, and none is left: they may have ended days ago.
    static bool AreAllOver();
    // Seconds of fighting that the buff has left, with what is staged.
    float RemainTime(int buffId) const;

    // When the last video for it was watched, 0 for never. That is noted with the blessing that it pays for.
    Ticks VideoTime(const data_SoulBuffInfo& buff) const;

    enum class PaidBy { Diamonds, Video };
    bool DoPurchaseBuff(int buffId, PaidBy paidBy);

    // Gives the blessings. Refused, it leaves the free ones free.
    void Commit();

private:
    int StagedCount(int buffId) const;
    static void SetPlayRecord(PassiveType passive);
};

namespace ZO_GamePlay {
extern ZO_BuffPurchaseController buffPurchaseController;
}
