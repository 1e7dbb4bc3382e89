/*
 * Shows players of a ranking and fetches their fuller records. UpdateData fills an item from the
 * leaderboard entry alone; AskForRecord then brings a duel team or a hunter's record into the
 * caches of ZO_GameData, where HasRecord, ShowCard and ShowRecord look for it. On the world boss's
 * ranking the duel team goes first, and the hunter's record is asked for when there is none. An
 * item may show somebody else by the time an answer comes, so _player is compared before the
 * answer is used.
 */
#include "community/ranking/RankingItems.h"

#include "arena/duel/PopupPvpPlayerInfo.h"
#include "community/ranking/PopupStagePlayerInfo.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/SideModes.h"

static const ZO_PvpPlayerData* FindDuelTeam(const RankedPlayer& player) {
    return player.ranking == Ranking::WorldBoss ? ZO_GameData::GetPvpPlayerData(player.entry.playerId) : nullptr;
}

void RankingItem::UpdateData(const RankedPlayer& player) {
    GetObject().SetActive(true);
    _player = player;
    // Belongs to the former player. Left set, it would let HasRecord accept a hunter's record
    // before the new player's duel team has been asked for.
    _hasNoDuelTeam = false;
    textName->text = player.Name();
    textPoint->text = player.PointText();
    DeckPortrait::ShowTeam(monstList, player.GetProfile().team);
}

void RankingItem::AskForRecord(std::function<void()> arrived) {
    // Compares the ranking as well as the id, since the same player can stand on both lists.
    const auto isStillShown = [me = Ref<RankingItem>(this), asked = _player] {
        return me && me->_player.entry.playerId == asked.entry.playerId && me->_player.ranking == asked.ranking;
    };
    const auto askForHunter = [=, id = _player.entry.playerId] {
        ZO_GameData::GetLBStageData(id, [=](const ZO_HunterData* hunter) {
            // Without a record nothing is called back, and a tap that waits for it runs into its
            // time limit.
            if (hunter && isStillShown()) arrived();
        });
    };
    if (_player.ranking == Ranking::Stage) return askForHunter();
    ZO_GameData::GetPvpPlayerData(_player.entry.playerId, [=, this](const ZO_PvpPlayerData* team) {
        // Has to come first: the item may be gone, and its fields may be touched only after this
        // check.
        if (!isStillShown()) return;
        if (team) return arrived();
        // From here on HasRecord looks for the hunter's record instead of the duel team.
        _hasNoDuelTeam = true;
        askForHunter();
    });
}

bool RankingItem::HasRecord() const {
    // A hunter's record already in the cache does not count while the duel team is still open, or
    // the card would show the wrong team.
    if (_player.ranking == Ranking::WorldBoss && !_hasNoDuelTeam) return FindDuelTeam(_player);
    return ZO_GameData::GetLocalLBStageData(_player.entry.playerId);
}

void RankingItem::OnClickDetailInfo() {
    if (_player.IsMe() || _player.entry.playerId.empty()) return;
    if (HasRecord()) return ShowCard();
    // The wait polls HasRecord by itself, so the request below needs no callback.
    _wait.Begin(
        *this, [this] { return HasRecord(); }, [this] { ShowCard(); });
    AskForRecord();
}

// Call it only when HasRecord is true: without a duel team the hunter's record is dereferenced
// unchecked.
void RankingItem::ShowCard() const {
    if (const ZO_PvpPlayerData* team = FindDuelTeam(_player))
        return PopupPvpPlayerInfo::Open({_player.entry.playerId, *team});
    PopupStagePlayerInfo::Open({.hunterData = *ZO_GameData::GetLocalLBStageData(_player.entry.playerId),
                                .deckType = DeckOf(_player.ranking),
                                .rank = _player.Rank(),
                                .strPoint = _player.PointText(),
                                .name = _player.Name()});
}

// Longer numbers get smaller type: 99 is written in 20, 100 in 17 and 1000 in 14.
static float FontSizeOfRank(int rank) {
    if (rank < 100) return 20;
    return rank < 1000 ? 17 : 14;
}

void RankingListItem::UpdateData(const RankedPlayer& player) {
    RankingItem::UpdateData(player);
    GetObject().Get<Image>().sprite = player.IsMe() ? "panel_gold" : "panel_paper";
    textRank->text = player.RankText();
    textRank->fontSize = FontSizeOfRank(player.Rank());
    iconTier->sprite = player.ranking == Ranking::Stage
                           ? std::string(NameOf(data_PvpIfo::GetTierType(player.entry.value)))
                           : "Icon_Boss";
    if (const int costumeId = player.GetProfile().costumeId)
        _hunter->ShowHunter(costumeId);
    else
        _hunter->GetObject().SetActive(false);
}

void RankingRankerItem::UpdateData(const RankedPlayer& player) {
    RankingItem::UpdateData(player);
    // Any rank beyond 3 takes the third icon too.
    iconRank->sprite = Format("Icon_Rank{0}", std::min(player.Rank(), 3));
    // Starts from an empty record and the profile's costume, which stand in until the real record
    // arrives.
    uiTovik->Dress({});
    uiTovik->OnPlayerSelectCostume(player.GetProfile().costumeId);
    AskForRecord([this] { ShowRecord(); });
}

// Runs as the callback of AskForRecord, when one of the two records is in the caches; that is why
// the second needs no check.
void RankingRankerItem::ShowRecord() {
    if (const ZO_PvpPlayerData* team = FindDuelTeam(_player)) {
        uiTovik->Dress(team->hunterData);
        DeckPortrait::ShowTeam(monstList, team->deckList);
        return;
    }
    const ZO_HunterData& hunter = *ZO_GameData::GetLocalLBStageData(_player.entry.playerId);
    uiTovik->Dress(hunter);
    DeckPortrait::ShowTeam(monstList, _player.ranking == Ranking::Stage ? hunter.deckData : hunter.deckDataWb);
}
