/*
 * Ties the balance scene together: IERun fills the writer's two lists, the buttons write them out
 * in other forms, and Tell reports each result.
 */
#pragma once
#include "engine/widgets/Text.h"
#include "settings/developer/scenes/DeveloperScene.h"
#include "settings/developer/scenes/TestFileWritor.h"

// scBalance: writes how strong an enemy is at every hundredth stage.
class BalanceController : public DeveloperScene {
    COMPONENT(BalanceController, DeveloperScene)

public:
    Part<Text> textStatus;
    FIELDS(textStatus)
    HANDLERS(OnClickDigits, OnClickJson)

private:
    Routine IERun() override;
    // Replaces the sheet that IERun wrote, since both have the same file name.
    void OnClickDigits() { Tell(_writer.SaveFloatSheet(), "balance.csv"); }
    void OnClickJson() { Tell(_writer.Save(), "DataTable.bytes"); }
    void Tell(bool isWritten, const char* file);

    TestFileWritor _writer;
};
