#pragma once
#include "engine/routines/Routine.h"
#include "events/hub/EventEntries.h"
#include "events/hub/EventInterface.h"
#include "ui/PageTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/rewards/GiftPlace.h"
#include "ui/widgets/CellList.h"
#include "ui/widgets/RedDot.h"

class EventInfoListItem : public Component {
    COMPONENT(EventInfoListItem, Component)

public:
    Part<Image> _icon;
    Part<Text> _textTitle, _textSub;
    Part<RedDot> goNotice;
    FIELDS(_icon, _textTitle, _textSub, goNotice)

    void UpdateData(const EventEntries::EventInfoData& entry, bool isSelected);
};

// The hub of the live events: their entries, and the page of the chosen one. Which entries there are is decided when it
// opens. A page is made when it is first chosen, and stays below rootUI for the next time.
class PopupEvent : public ZO_Dialog, public IGiftPage {
    COMPONENT(PopupEvent, ZO_Dialog)

public:
    struct PopupData {
        int eventIndex = 0;  // the type to begin with; 0: the first entry
    };
    static void Open(PopupData data);

    bool needUpdate = false;  // the dots of the main screen must be looked at again

    Part<PageTitle> _pageTitle;
    Part<CellList> eventInfoList;
    Part<Object> rootUI;
    FIELDS(_pageTitle, eventInfoList, rootUI)
    HANDLERS(OnClickEntry)

    static void CloseHub();
    static void ShowNextGift();  // only the page, where one tap takes it
    const data_EventInfo* Selected() const { return _selected; }

    void OnEnableFS() override { needUpdate = false; }
    void OnSet(const std::any& data) override { Keep(data, popupData); }
    void OnShow() override;
    void TakeGift() override { IETakeGift(); }
    void OnHide() override;
    void OnTurn(Turn turn) override;
    void OnDisable() override { DeSpawnUI(); }

private:
    void OnClickEntry(int index);
    bool TurnToNextGift();  // answers whether there is one
    void OnSelectEvent(const EventEntries::EventInfoData& entry);
    void DeSpawnUI();
    void DoRefresh();
    Routine IEKeepDotsTrue();
    Routine IETakeGift();

    PopupData popupData;
    EventEntries::List eventInfoDataList;
    const data_EventInfo* _selected = nullptr;
    Ref<Object> spawnUI;
    Routine _keepDotsTrue;
};
