/*
 * Lists the summon levels of a kind with their draws, odds and rewards, and marks where the player
 * stands. OnShow makes one cell for each entry of SpinData.conditions and goes to the level
 * reached; the cells fill themselves by index, where index 0 is level 1. The odds button hands
 * over a link and, as text, the chances at the player's own level.
 */
#include "shop/summon/PopupGachaLevelInfo.h"

#include "backend/ZO_PlayerData.h"
#include "engine/text/Localisation.h"
#include "gamedata/ZO_GameData.h"
#include "records/tables/GameData.h"
#include "records/tables/Mails.h"
#include "settings/support/WebLink.h"
#include "shop/summon/GachaKind.h"
#include "shop/summon/Odds.h"

void PopupGachaLevelInfo::OnShow() {
    const GachaCategory category = _popupData.gachaCategory;
    _popupTitle->AddCloseEvent([this] { OnClickCancel(); });
    _popupTitle->SetTitleText(Localisation::Translate(GachaKind::Of(category).titleAlias));
    // The category is captured by value, since cells may be filled after OnShow has returned.
    _list->Show<GachaLevelInfoListItem>(
        ZO_GameData::SpinData.conditions.size(),
        [category](GachaLevelInfoListItem& item, int index) { item.UpdateData(category, index); });
    // Levels count from 1 and cells from 0: level 3 stands at index 2.
    _list->JumpTo(ZO_PlayerData::GetGachaLevel(category) - 1, 0);
}

void PopupGachaLevelInfo::OnClickCancel() { Close(); }

void PopupGachaLevelInfo::OnClickGachaChance() {
    const ZO_GameContents& contents = ZO_GameData::GameContents;
    // Must keep the order of GachaCategory, as Index() picks from it.
    const std::string links[] = {contents.link_monsterProbability, contents.link_weaponProbability,
                                 contents.link_petProbability};
    const GachaCategory category = _popupData.gachaCategory;
    WebLink::OpenOrRead(links[GachaKind::Of(category).Index()], "Label/str_Odds",
                        Odds::OfSummon(category, ZO_PlayerData::GetGachaLevel(category)));
}

// The item has to be in data_ItemType, as its row is used without a test.
static std::string NameWithAmount(ItemType item, double amount) {
    return Localisation::Translate("Notice/str_PresentGetItem",
                                   Localisation::Translate(data_ItemType::Find(item)->nameAlias), amount);
}

void GachaLevelInfoListItem::UpdateData(GachaCategory category, int index) {
    const std::vector<int>& conditions = ZO_GameData::SpinData.conditions;
    if (size_t(index) >= conditions.size()) return;  // the title data has been read again
    const int level = index + 1;
    const int reached = ZO_PlayerData::GetGachaLevel(category);
    _textTitle->text = Localisation::Translate("Shop/str_GachaLevelTitle", level, conditions[index]);
    _textLevel->text = Number(level);
    // The list starts at level 1, so a player at level 0 is shown there: level 1 is current and in
    // colour, level 2 grey.
    _imageStar->grey = level > std::max(1, reached);
    _chances->UpdateData(category, level);
    _goCurrent->SetActive(level == std::max(1, reached));
    // The first level is neither locked nor received, as nobody has to reach it. With level 3
    // reached, 2 and 3 are received and 4 is locked.
    _goLock->SetActive(index > 0 && reached < level);
    _goReceived->SetActive(index > 0 && reached >= level);

    const auto* reward = data_GachaLevelRewardInfo::Find(category, level);
    const data_ItemType* item = reward ? data_ItemType::Find(reward->rewardType) : nullptr;
    // A level without a reward hides that part, and its old icon and text can stay as they are.
    _goReward->SetActive(item);
    if (!item) return;
    _iconReward->sprite = item->res;
    // A reward with a mail is described by what the mail contains, one item or two.
    if (const data_MailInfo* mail = data_MailInfo::Find(reward->mailType)) {
        _textReward->text = NameWithAmount(mail->rewardType, mail->amount);
        if (mail->amount2 > 0) _textReward->text += '\n' + NameWithAmount(mail->rewardType2, mail->amount2);
    } else {  // the pets' skills recover faster
        // The bonus is a fraction and is looked up by index, not by level: 0.025 is shown as 2.5.
        const float percent = Tables().constData.GetPetDragonSkillCoolTimeBonus(index) * 100;
        _textReward->text = Localisation::Translate(item->nameAlias, Number(percent, "0.##"));
    }
}
