#pragma once
#include "backend/ZO_PlayerData.h"
#include "records/GlobalStrings.h"

enum class Counts { Nothing, Uploads };

// A saved section of the player: its name at the backend, and where the game keeps it.
template <class Record>
struct SavedSection {
    const char* key;
    Record ZO_PlayerState::*own;
    // None where only server functions write.
    bool ZO_ReservePacket::*flag = nullptr;
    Record ZO_LocalSaveData::*copy = nullptr;
    Counts version = Counts::Nothing;  // what raises it, besides commits
    int leastCopy = 1;                 // the first version of a device copy with something in it

    bool IsIn(const ZO_ReservePacket& packet) const { return flag && packet.*flag; }
};

// Every section, a row each. Whoever reads, uploads, copies or compares them walks through this list, so a new one
// needs nothing else.
void EachSavedSection(const auto& visit) {
    using Key = GlobalStrings;
    using Own = ZO_PlayerState;
    using Flag = ZO_ReservePacket;
    using Copy = ZO_LocalSaveData;
    using enum Counts;
    // clang-format off
    visit(SavedSection{Key::PLAYER_DATA_GAME_PLAY,   &Own::gamePlayData,            &Flag::gamePlayData,     &Copy::local_gamePlaydata,       Uploads, 2});
    visit(SavedSection{Key::PLAYER_DATA_HUNTER,      &Own::hunterData,              &Flag::hunterData,       &Copy::local_hunterData,         Uploads});
    visit(SavedSection{Key::PLAYER_DATA_MONSTER,     &Own::monsterInventory,        &Flag::monsterInventory, &Copy::local_monsterInventory});
    visit(SavedSection{Key::PLAYER_DATA_WEAPON,      &Own::weaponInventory,         &Flag::weaponInventory,  &Copy::local_weaponInventory});
    visit(SavedSection{Key::PLAYER_DATA_MISSION,     &Own::missionData,             &Flag::mission,          &Copy::local_missions,           Uploads});
    visit(SavedSection{Key::PLAYER_DATA_BATTLEPASS,  &Own::battlePassData,          &Flag::battlePass,       &Copy::local_battlePass});
    visit(SavedSection{Key::PLAYER_DATA_PET_DRAGON,  &Own::petDragonSkillInventory, &Flag::petDragonSkill,   &Copy::local_petDragonSkillData, Uploads});
    visit(SavedSection{Key::PLAYER_DATA_LABORATORY,  &Own::laboratoryData,          &Flag::laboratoryData,   &Copy::local_laboratoryData,     Uploads});
    visit(SavedSection{Key::PLAYER_DATA_ATTENDATION, &Own::attendationData,         &Flag::attendation,      &Copy::local_attendation});
    visit(SavedSection{Key::PLAYER_DATA_BATTLE,      &Own::battleData,              &Flag::battleData,       &Copy::local_battleData,         Uploads, 2});
    visit(SavedSection{Key::PLAYER_DATA_ARTIFACT,    &Own::artifactInventory});
    visit(SavedSection{Key::PLAYER_DATA_MAXIL_BOX,   &Own::mailBox});
    visit(SavedSection{Key::PLAYER_DATA_WT,          &Own::serverWallet});
    // clang-format on
}
