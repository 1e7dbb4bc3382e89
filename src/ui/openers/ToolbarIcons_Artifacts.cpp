/*
 * Opens the artifact manager. A tap must pass the tutorial check, while OpenArtifact goes straight
 * there.
 */
#include "ui/menu/Screens.h"
#include "ui/menu/ToolbarIcons.h"

constexpr int kTutorialStepOfArtifacts = 20;

void ToolbarIcons::OnClickArtifact() {
    if (Screens::CheckTutorial(kTutorialStepOfArtifacts)) OpenArtifact();
}

void ToolbarIcons::OpenArtifact() { Screens::Open("PopupArtifactManager"); }
