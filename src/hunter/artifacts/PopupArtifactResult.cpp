#include "hunter/artifacts/PopupArtifactResult.h"

#include "engine/text/Localisation.h"
#include "hunter/artifacts/ArtifactResultListItem.h"

namespace {

constexpr float kDigRowSeconds = 0.58f;
constexpr float kDigCellSeconds = 0.08f;
constexpr int kDigRowsInView = 3;

}  // namespace

void PopupArtifactResult::OnShow() {
    _popupTitle->AddCloseEvent([this] { Close(); });
    _isAnimationDone = false;
    _button->label->text = Localisation::Translate("Label/str_ShowAll");
    _buildTime = Time::now + 1;

    // The ground is as large as the dig.
    CellList& list = *_artifactResultList;
    const int count = std::max(1, int(_popupData.resultList.size()));
    const bool areFew = count <= 3;
    list.cell = Vec2{128, 140} * (areFew ? 2 : 1);
    const int rows = std::min(kDigRowsInView, (count - 1) / list.columns + 1);
    const int columns = std::clamp(count, 2, list.columns);
    const Vec2 room = {float(columns) * (list.cell.x + list.spacing), float(rows) * (list.cell.y + list.spacing)};
    _body->SetSize(room + Vec2{60, 170});
    list.GetObject().FindRect()->SetSizeDelta({float(list.columns) * (list.cell.x + list.spacing), 0});
    list.GetObject().FindRect()->SetAnchoredPosition(
        {float(list.columns - std::min(count, list.columns)) * (list.cell.x + list.spacing) / 2, 0});

    list.Show<ArtifactResultListItem>(_popupData.resultList.size(),
                                      [this, areFew](ArtifactResultListItem& item, int index) {
                                          item._textTitle->fontSize = areFew ? 24 : 14;
                                          item.UpdateData(_popupData.resultList[index], ShowTime(index));
                                      });
    _IEBuild = IEBuild();
}

void PopupArtifactResult::OnHide() {
    _IEBuild.Stop();
    _artifactResultList->ClearAll();
}

double PopupArtifactResult::ShowTime(int index) const {
    if (_isAnimationDone) return 0;
    const int columns = _artifactResultList->columns;
    return _buildTime + index / columns * kDigRowSeconds + index % columns * kDigCellSeconds;
}

Routine PopupArtifactResult::IEBuild() {
    co_await Seconds(0.3f + kDigRowSeconds);
    for (int row = 0; row < int(_artifactResultList->Rows().size()); ++row) {
        if (row >= kDigRowsInView) _artifactResultList->Jump(row, {.viewOffset = 1, .cellOffset = 1, .seconds = 0.2f});
        co_await Seconds(kDigRowSeconds);
    }
    OnWorkingDone();
}

void PopupArtifactResult::OnWorkingDone() {
    _isAnimationDone = true;
    _button->label->text = Localisation::Translate("Common/str_Confirm");
}

void PopupArtifactResult::ShowImmediatly() {
    _IEBuild.Stop();
    OnWorkingDone();
    _artifactResultList->StopJump();
    _artifactResultList->SetScrollPosition(_artifactResultList->ScrollSize());
    _artifactResultList->Refresh();
}

void PopupArtifactResult::OnClickShow() {
    if (_isAnimationDone)
        Close();
    else
        ShowImmediatly();
}
