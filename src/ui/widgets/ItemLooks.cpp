/*
 * Turns ratings, tribes, roles and stars into picture names, and levels and items into texts and
 * colours. Nothing is kept between calls. Plates and badges come from one table, which weapons and
 * pets reach by converting their rating to a monster's.
 */
#include "ui/widgets/ItemLooks.h"

#include "engine/text/Format.h"
#include "engine/text/Localisation.h"
#include "records/GlobalStrings.h"

namespace ItemLooks {
namespace {

using Rating = data_MonsterInfo::Rating;

struct RatingLook {
    const char *plate, *badge;
};

// The table is read by the rating's number, so its rows must keep the order of the enum.
const RatingLook& LookOf(Rating rating) {
    static constexpr RatingLook kLooks[] = {
        {"ItemBG_Green", "Rating_U"},  {"ItemBG_Green", "Rating_C"}, {"ItemBG_Blue", "Rating_B"},
        {"ItemBG_Purple", "Rating_A"}, {"ItemBG_Red", "Rating_S"},   {"ItemBG_Gold", "Rating_SS"},
        {"ItemBG_Orange", "Rating_U"},
    };
    // Pets count on from Pet_C as monsters do from C: the rating two after Pet_C takes the look
    // two after C.
    if (rating >= Rating::Pet_C) return kLooks[int(Rating::C) + int(rating) - int(Rating::Pet_C)];
    // What lies between U and Pet_C gets the first row.
    return kLooks[rating <= Rating::U ? int(rating) : 0];
}

}  // namespace

const char* GetBGName(Rating rating) { return LookOf(rating).plate; }
// Converted by number, so both enums must number their ratings alike.
const char* GetBGName(data_WeaponInfo::Rating rating) { return GetBGName(Rating(rating)); }
const char* GetRatingImageName(Rating rating) { return LookOf(rating).badge; }
const char* GetRatingImageName(data_WeaponInfo::Rating rating) { return GetRatingImageName(Rating(rating)); }

// Whatever is neither Prime nor Life gets the Dark icon; a caller with other tribes must sort them
// out first, as ItemCard does.
const char* GetTribeRes(data_MonsterInfo::TribeType tribe) {
    if (tribe == data_MonsterInfo::TribeType::Prime) return "Icon_Tribe_Prime";
    return tribe == data_MonsterInfo::TribeType::Life ? "Icon_Tribe_Life" : "Icon_Tribe_Dark";
}

const char* GetTeamRoleRes(data_MonsterInfo::TeamRole teamRole) {
    if (teamRole == data_MonsterInfo::TeamRole::MainTanker) return "Icon_Role_MainTanker";
    // Every role but the two named ones gets the RangeDealer icon.
    return teamRole == data_MonsterInfo::TeamRole::MeleeDealer ? "Icon_Role_MeleeDealer" : "Icon_Role_RangeDealer";
}

std::string GetStarName(const data_MonsterInfo& monster) {
    return monster.rating == Rating::U || monster.star < 1 ? "" : "MonsterStar" + std::to_string(monster.star);
}

// Weapons share the monsters' star pictures: 3 stars give "MonsterStar3".
std::string GetStarName(const data_WeaponInfo& weapon) { return "MonsterStar" + std::to_string(weapon.stars); }

std::string LevelText(int level) { return Localisation::Translate("Popup/str_LvPrefix") + Number(level); }

std::string LevelCondition(int level, int required, bool isMet) {
    // The colour follows isMet alone; level and required are not compared here, so the caller
    // decides what counts as met.
    const char* colour = isMet ? GlobalStrings::COLOR_ACTIVE : GlobalStrings::COLOR_INACTIVE;
    return Format("<color={0}> {3}{1} </color> / {3}{2}", colour, level, required,
                  Localisation::Translate("Popup/str_LvPrefix"));
}

// The lists share no item, so their order does not matter. An item in none of them gets the last
// colour.
Colour LightOf(ItemType item) {
    using enum ItemType;
    const auto isOneOf = [item](std::initializer_list<ItemType> items) { return std::ranges::count(items, item) > 0; };
    if (isOneOf({Diamond, HunterCoin, EnchantStone, AdventureTicket, MonsterEggRare, WeaponEggRare, RunePieceBlue}))
        return Colour::Hex(0xb0e2ff);
    if (isOneOf({MonsterStone, MonsterGachaTicket, PetDragonGachaTicket, RunePieceGreen})) return Colour::Hex(0xcaf4a8);
    if (isOneOf({WeaponGachaTicket, WeaponEssence, WorldBossCoin, MonsterEggWonder, WeaponEggWonder, RunePieceRed}))
        return Colour::Hex(0xffcab4);
    if (isOneOf({PvpTicket, PetDragonCandy})) return Colour::Hex(0xffcae2);
    if (isOneOf({Gold, GoldPiece, PotenStone, RouletteTicket, DropItem, MonsterEggGod, RunePieceYellow}))
        return Colour::Hex(0xffe79c);
    return Colour::Hex(0xe0c9ff);
}

// Owned items get a cover of strength 0, which changes nothing; 0.93 leaves little more than the
// outline.
Colour Silhouette(bool isOwn) { return {0.17f, 0.14f, 0.26f, isOwn ? 0 : 0.93f}; }

}  // namespace ItemLooks
