#pragma once
#include "records/FunctionResults.h"
#include "services/backend/BackendServer.h"

// What a server function works with. It runs inside the call's transaction, so a function that refuses anywhere
// has changed nothing.
class FunctionCall {
public:
    FunctionCall(BackendServer& server, const Caller& player, const std::string& arguments)
        : server(server), player(player), now(server.settings.utc()), _arguments(arguments) {}

    BackendServer& server;
    const Caller& player;
    const Ticks now;

    // The arguments as a record. Refuses what lacks a field, holds a null or is of another kind.
    template <class Arguments>
    Arguments Read() const {
        Arguments arguments{};
        const std::string fields = ToJson(arguments);
        std::string fault;
        if (!FromJson(_arguments, arguments, &fault))
            Refuse(BackendError::kInvalidParameter, "The arguments are wrong: " + fault);
        CheckShape(fields);
        return arguments;
    }

    template <class Section>
    Section Load(const char* key) {
        return server.sections.Read<Section>(player.number, key);
    }
    // Sections that only functions write are nobody else's to read.
    template <class Section>
    void Save(const char* key, const Section& section, bool isPublic = false) {
        server.sections.Write(player.number, key, section, isPublic);
    }

private:
    void CheckShape(const std::string& fields) const;

    const std::string& _arguments;
};

// Thrown to end a function without an error and without a result: the game then takes back what it had counted on.
struct NothingGranted {};

using ServerFunction = std::string(FunctionCall&);  // answers JSON

ServerFunction GoodMorning, NewlyCreated, UpdateWT, UpdateStatistics, ResetLimitedData, ResetTimeSpData,
    UpdateCostumeAbility, EnchantArtifact, GrantMonsterSpawnItem, GrantWeaponSpawnItem, GrantPetSpawnItem,
    PurchaseProduct_Item, RewardEvent_Item, RequestEvent_Item, EventProduct_Item, ThreeMeal_ForKor, SdM,
    GenericMail_Number, RmM, Redeem, CS_SendMail, UpdateUserStatistics, ChangeNickName;
