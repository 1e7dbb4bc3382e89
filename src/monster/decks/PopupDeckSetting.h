#pragma once
#include "engine/widgets/Toggle.h"
#include "monster/decks/MonsterDeckList.h"
#include "monster/decks/MonsterDeckMonsterLocator.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"

// Where the player chooses the team of each kind of battle. It edits ZO_GamePlay::deckContainer; only Confirm takes
// that into the hunter's record. Opened for a side mode, it shows that mode's deck alone.
class PopupDeckSetting : public ZO_Dialog {
    COMPONENT(PopupDeckSetting, ZO_Dialog)

public:
    struct PopupData {
        ZO_Deck::Type deckType = ZO_Deck::Type::MainStory1;
        bool isOpenRelation = false;  // the chart of the tribes opens above it
    };
    // A confirmed change is saved, and a new story team starts the stage again; `onClosed` comes after that.
    static void Open(PopupData data, std::function<void(const PopupDeckSetting&)> onClosed = {});

    // What Confirm has changed: any deck, and these in particular.
    bool needUpdateDeck = false;
    bool needUpdateStageDeck = false, needUpdateRaidDeck = false, needUpdateWorldBossDeck = false,
         needUpdateAdventureDeck = false;

    Part<PageTitle> _pageTitle;
    Part<MonsterDeckList> _monsterList;
    Part<MonsterDeckMonsterLocator> _locator;
    Part<Toggle> _toggleAll;
    std::vector<Part<Toggle>> _modeTabs;  // by ZO_Deck::Type, from MainStory1 on
    FIELDS(_pageTitle, _monsterList, _locator, _toggleAll, _modeTabs)
    HANDLERS(OnToogleAll, OnTooglePrime, OnToogleLife, OnToogleDark, OnToogleMainStory, OnToogleRaid, OnToggleWorldBoss,
             OnTooglePVP, OnToggleAdventure, OnSelectMonster, OnClickReset, OnClickRelation, OnClickConfirm)

    void OnSet(const std::any& data) override;
    void OnShow() override;
    void OnHide() override { _monsterList->ClearAll(); }

private:
    using Filter = MonsterFilter;
    void OnToogleAll(bool enable) { OnToggleFilter(enable, Filter::All); }
    void OnTooglePrime(bool enable) { OnToggleFilter(enable, Filter::Prime); }
    void OnToogleLife(bool enable) { OnToggleFilter(enable, Filter::Life); }
    void OnToogleDark(bool enable) { OnToggleFilter(enable, Filter::Dark); }
    void OnToggleFilter(bool enable, Filter filter);

    void OnToogleMainStory(bool enable) { OnToggleMode(enable, ZO_Deck::Type::MainStory1); }
    void OnToogleRaid(bool enable) { OnToggleMode(enable, ZO_Deck::Type::Raid1); }
    void OnToggleWorldBoss(bool enable) { OnToggleMode(enable, ZO_Deck::Type::WorldBoss1); }
    void OnTooglePVP(bool enable) { OnToggleMode(enable, ZO_Deck::Type::PVP1); }
    void OnToggleAdventure(bool enable) { OnToggleMode(enable, ZO_Deck::Type::Adventure1); }
    void OnToggleMode(bool enable, ZO_Deck::Type kind);
    void DoNotChangeDeck();
    void SetToggleOn() { TabOf(_deckType).SetSilently(true); }
    Toggle& TabOf(ZO_Deck::Type kind) const { return *_modeTabs.at(size_t(kind) - 1); }

    void BuildList() { _monsterList->Build(_deckType, _monsterFilter); }
    ZO_Deck& GetDeck() const;
    void OnSelectMonster(int id);
    void OnClickReset();
    void OnClickRelation();
    void OnClickConfirm();
    void OnClickCancel();
    void Commit() const;

    PopupData _popupData;
    ZO_Deck::Type _deckType = ZO_Deck::Type::MainStory1;
    Filter _monsterFilter = Filter::All;
    bool _isToggleLock = false;
};
