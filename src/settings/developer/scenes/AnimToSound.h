#pragma once
#include "battle/combat/Bot.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "settings/developer/scenes/DeveloperScene.h"

// scAnimToSound: any monster of the table as a real fighter, to hear whether the sounds of its moves come in time.
// The keys A S D F are the four moves, K and L go through the table, and P stops everything.
class AnimToSound : public DeveloperScene {
    COMPONENT(AnimToSound, DeveloperScene)

public:
    int monsterID = 0;
    Part<Object> MonsterSpawn;
    Part<Button> buttonAttack01, buttonAttack02;
    Part<InputField> inputFieldMonsterName;
    Part<Text> textMonsterName;
    FIELDS(monsterID, MonsterSpawn, buttonAttack01, buttonAttack02, inputFieldMonsterName, textMonsterName)
    HANDLERS(OnClickAttack01, OnClickAttack02, OnClickSkill01, OnClickSkill02, OnClickPreMonster, OnClickNextMonster,
             OnClickReplaceMonster, EditorPause)

    void OnUpdate() override;

private:
    Routine IERun() override;
    void SetMonster();
    void ShowRow(int index);
    void Trigger(const char* move);

    void OnClickAttack01();
    void OnClickAttack02();
    void OnClickSkill01() { Trigger("skill_01"); }
    void OnClickSkill02() { Trigger("skill_02"); }
    void OnClickPreMonster() { ShowRow(curMonsterIndex + 1); }
    void OnClickNextMonster() { ShowRow(std::max(0, curMonsterIndex - 1)); }
    void OnClickReplaceMonster() { SetMonster(); }
    void EditorPause();

    Ref<Bot> botMonster;
    data_MonsterInfo _row;  // a copy, whose speed keeps the monster in its place
    int curMonsterIndex = 0;
};
