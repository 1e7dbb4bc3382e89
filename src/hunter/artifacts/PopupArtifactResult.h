#pragma once
#include "engine/routines/Routine.h"
#include "ui/PopupTitle.h"
#include "ui/ZO_Dialog.h"
#include "ui/widgets/CellList.h"

// Uncovers what a batch of digs has found, row by row. A tap uncovers the rest; the next one closes it.
class PopupArtifactResult : public ZO_Dialog {
    COMPONENT(PopupArtifactResult, ZO_Dialog)

public:
    struct PopupData {
        std::vector<int> resultList;  // ids, in the order of the draw
    };

    Part<PopupTitle> _popupTitle;
    Part<Rect> _body;
    Part<CellList> _artifactResultList;
    Part<Button> _button;
    FIELDS(_popupTitle, _body, _artifactResultList, _button)
    HANDLERS(OnClickShow)

    void OnSet(const std::any& data) override { Keep(data, _popupData); }
    void OnShow() override;
    void OnHide() override;

private:
    double ShowTime(int index) const;
    Routine IEBuild();
    void ShowImmediatly();
    void OnWorkingDone();
    void OnClickShow();

    PopupData _popupData;
    double _buildTime = 0;  // when the first row begins
    bool _isAnimationDone = false;
    Routine _IEBuild;
};
