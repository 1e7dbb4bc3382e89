/*
 * Samples the level data of one wild monster over the stages, keeps each sample both as shortened
 * text and as plain numbers, and writes the text version at once. The status label then names the
 * file and tells whether it could be written.
 */
#include "settings/developer/scenes/BalanceController.h"

#include "battle/buffs/ZO_BuffManager.h"
#include "foundation/utils/ZO_Utils.h"
#include "gamedata/ZO_GamePlay.h"

Routine BalanceController::IERun() {
    constexpr int kSampleMonster = 3001;
    ZO_BuffManager::UpdateAll();
    co_await Frames(2);
    // Stages 100 to 11,900, which makes 119 rows.
    for (int stage = 100; stage < 12'000; stage += 100) {
        const ZO_MonsterLevelData enemy =
            ZO_GamePlay::GetLevelDataWildMonster(kSampleMonster, data_MonsterInfo::Rating::A, stage, false);
        const auto shown = ZO_Utils::ShortNotationForDamage;
        // The values must follow the field order of the row types: stage, attack, defense, hp.
        _writer.wildMonsterList_Str.push_back(
            {stage, shown(enemy.attackPoint), shown(enemy.defensePoint), shown(enemy.hpPoint)});
        _writer.wildMonsterList_Float.push_back({stage, enemy.attackPoint, enemy.defensePoint, enemy.hpPoint});
    }
    Tell(_writer.SaveStrSheet(), "balance.csv");
}

void BalanceController::Tell(bool isWritten, const char* file) {
    textStatus->text = (isWritten ? "Written:\n" : "This can't be written:\n") + TestFileWritor::OUTPUT_PATH() + file;
}
