#pragma once
#include "battle/scenery/UIBotIcon.h"
#include "engine/layout/ListCell.h"
#include "engine/widgets/Button.h"
#include "records/tables/Stages.h"

// An island of the world map with its name plate, and the stepping stones to the next one. Islands lie high and low by
// turns.
class WorldLandListItem : public ListCell {
    COMPONENT(WorldLandListItem, ListCell)

public:
    Part<Rect> _rtIsland;
    Part<Image> _imageLand, _imageTitleBG;
    Part<Text> _textTitle, _textDesc, _textChapter;
    Part<Object> _goLock, _goPin, _goRoute, _goSeaDragon;
    Part<UIBotIcon> _iconHunter;
    FIELDS(_rtIsland, _imageLand, _imageTitleBG, _textTitle, _textDesc, _textChapter, _goLock, _goPin, _goRoute,
           _goSeaDragon, _iconHunter)
    HANDLERS(OnItemClick)

    std::function<void(int landId)> onCellClicked;

    void UpdateData(const data_LandInfo& land, int index, int count);
    virtual void OnItemClick();

    void OnUpdate() override;

protected:
    struct Island {
        std::string picture, title, note;
        std::string progress;   // shown while it is open and not finished
        std::string condition;  // and this while it is locked
        bool isOpen = false, isHere = false, isFinished = false;
    };
    void Show(const Island& island, int index, int count);

private:
    int _landId = 0;
    int _lastStageBefore = 0;
    bool _canMove = false;
};
