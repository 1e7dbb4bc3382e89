/*
 * Shows one won artifact, either at once or covered until its time comes. UpdateData sets the
 * content and, for a later time, starts the routine that uncovers it with effect, sound and a
 * springing icon.
 */
#include "hunter/artifacts/ArtifactResultListItem.h"

#include "engine/routines/Tween.h"
#include "engine/scene/Object.h"
#include "engine/text/Localisation.h"
#include "records/tables/Equipment.h"
#include "settings/AudioManager.h"

void ArtifactResultListItem::UpdateData(int artifactId, double showTime) {
    const data_ArtifactInfo* artifact = data_ArtifactInfo::Find(artifactId);
    _icon->sprite = artifact ? artifact->artifactRes : std::string();
    _textTitle->text = artifact ? Localisation::Translate(artifact->title) : std::string();
    // An entry used again may still wait for its former reveal, which would uncover the new
    // artifact too early.
    _IECheckShowTime.Stop();
    _effect->SetActive(false);
    DoShow(showTime <= Time::now);
    if (showTime > Time::now) _IECheckShowTime = IECheckShowTime(showTime);
}

Routine ArtifactResultListItem::IECheckShowTime(double showTime) {
    co_await Seconds(float(showTime - Time::now));
    DoShow(true);
    _effect->SetActive(true);
    AudioManager::PlaySound(AudioManager::SoundName::UIGetItem);
    _icon->GetObject().SetScale(0.2f);
    Tween::Scale(_icon->GetObject(), {1, 1}, 0.3f).With(Ease::OutBack);
}

void ArtifactResultListItem::DoShow(bool isUncovered) {
    _goCover->SetActive(!isUncovered);
    _goResult->SetActive(isUncovered);
}
