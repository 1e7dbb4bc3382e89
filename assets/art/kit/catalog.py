"""Which picture stands behind each name that tables and screens ask for. Drawings come from items, signs and widgets."""
import json
import os

from .draw import INK, mix, oval
from .items import item, rune as rune_stone
from .props import drawn
from .ui import DUSK, NIGHT
from .widgets import bust, flag, glow, spark, tile

HERE = os.path.dirname(os.path.abspath(__file__))

# Item types by the names of their pictures; the rest are emblems.
MONEY = {
    'Gold': 'gold', 'Diamond': 'diamond', 'HunterCoin': 'hunter_coin', 'MonsterStone': 'monster_stone', 'EnchantStone': 'enchant_stone', 'PvpTicket': 'pvp_ticket', 'DungeonTicket': 'dungeon_ticket',
    'MonsterGachaTicket': 'monster_ticket', 'WeaponGachaTicket': 'weapon_ticket', 'PetDragonGachaTicket': 'pet_ticket', 'SilverPiece': 'silver_piece', 'GoldPiece': 'gold_piece', 'GemCoin': 'gem_coin',
    'MonsterEggMystery': 'egg_mystery', 'MonsterEggRare': 'egg_rare', 'MonsterEggLegend': 'egg_legend', 'MonsterEggWonder': 'egg_wonder', 'MonsterEggGod': 'egg_god', 'MonsterEgg': 'egg_mystery',
    'WeaponEggMystery': 'weapon_egg_mystery', 'WeaponEggRare': 'weapon_egg_rare', 'WeaponEggLegend': 'weapon_egg_legend', 'WeaponEggWonder': 'weapon_egg_wonder',
    'WorldbossCoin': 'boss_coin', 'PotenStone': 'potential_stone', 'WeaponEssence': 'weapon_essence', 'MonsterEssence': 'monster_essence', 'PetDragonCandy': 'candy', 'TribeTowerTicket': 'tower_ticket', 'RouletteTicket': 'roulette_ticket',
    'RunePiece_Red': 'rune_red', 'RunePiece_Blue': 'rune_blue', 'RunePiece_Green': 'rune_green', 'RunePiece_Yellow': 'rune_yellow', 'RunePiece_Purple': 'rune_purple', 'AdventureTicket': 'adventure_ticket',
    'MonsterMagicCrystal': 'magic_crystal', 'MonsterTreeCrystal': 'tree_crystal', 'MonsterTeardropCrystal': 'teardrop_crystal', 'MonsterMysteryStone': 'mystery_stone', 'MonsterIceStone': 'ice_stone', 'MonsterLifeStone': 'life_stone',
    'MonsterDarkStone': 'dark_stone', 'MonsterFireStone': 'fire_stone', 'MonsterSoulStone': 'advent_stone', 'SoulBuff': 'spirit', 'DropItem': 'pumpkin', 'PetDragonSkillCoolTime': 'stopwatch',
    'Level': 'rise', 'RunePowder': 'rune_powder', 'MonsterMagicPowder': 'magic_powder', 'MonsterPickS': 'choice', 'RM': 'banknote'}
GEMS = {'Red_Gem': 'gem_red', 'Blue_Gem': 'gem_blue', 'Green_Gem': 'gem_green', 'Purple_Gem': 'gem_purple', 'Gold_Gem': 'gem_gold'}
# Plates of the currency bar: the item on the left, room for the amount.
PANELS = ('Gold', 'Diamond', 'HunterCoin', 'EnchantStone', 'MonsterStone', 'PvpTicket', 'DungeonTicket', 'WeaponGachaTicket', 'MonsterGachaTicket', 'PetDragonGachaTicket', 'GoldPiece', 'SilverPiece', 'GemCoin', 'WeaponEssence', 'MonsterEssence',
          'MonsterMagicCrystal', 'MonsterTreeCrystal', 'MonsterTeardropCrystal')
# Plates of the counters that fly up with a gain, drawn the same way; all other "_BG" pictures are an item on a dark disc.
GAINS = ('Gold', 'MonsterStone', 'EnchantStone', 'HunterCoin')

# Title pictures of the event pages: whom one meets there, and with what.
EVENTS = {
    'AttendPass': ('honeypaw', 'pass_story'), 'EventAchieve': ('sun_hawk', 'gold_piece'), 'EventAttend': ('gillpup', 'diamond'), 'EventAttendation30': ('acornut', 'chest'), 'EventAttendation7': ('cloudram', 'egg_rare'),
    'EventChatWeek': ('petal_pixie', 'diamond_few'), 'EventDrop': ('bulbud', 'pumpkin'), 'EventExchange': ('copperfox', 'gem_coin'), 'EventHotTime': ('ash_imp', 'potion'), 'EventHunter': ('hunter', 'hunter_coin'),
    'EventRoulette': ('ash_imp', 'roulette_ticket'), 'EventShop': ('lily_sage', 'chest_royal'), 'EventThreeMeals': ('river_otter', 'candy'), 'OfficialSite': ('gale_owlet', 'bounty')}
RUNES = {'Atk': ('broadsword', '#f0524a'), 'Def': ('checked-shield', '#4a90f0'), 'Hp': ('hearts', '#52c050'), 'AtkSpeed': ('fast-arrow', '#ffbe2e'), 'Skill': ('claw-slashes', '#f0524a'), 'Cri': ('bullseye', '#4a90f0')}


def signs():
    with open(os.path.join(HERE, '..', 'signs.json')) as f:
        return {group: v for group, v in json.load(f).items() if group != '_'}


def sign(k, look, icon, colour=None):
    """One icon of the package on 64 units."""
    if look == 'tile':
        return tile(k, 1, 1, 62, icon, colour, 15)
    return k.icon(icon, 32, 32, 54, edge=3)


def money_plate(k, name):
    return k.panel(0, 0, 66, 36, 18, NIGHT, .94, rim=False) + item(k, name, 19, 18, 31, 2.2)


def disc(k, name):
    return f'<circle cx="20" cy="20" r="19" fill="{INK}"/><circle cx="20" cy="20" r="16.5" fill="{mix(NIGHT, DUSK, .3)}"/>' + item(k, name, 20, 20, 33, 2)


def rune(k, colour, icon):
    return drawn(k, rune_stone(colour, ''), 50, 50, 96) + k.icon(icon, 50, 50, 46, '#fff6df', 2.6)


def event(k, puppet, name):
    """300 x 120: the friendly face of an event page, as it stands in the page's banner."""
    return glow(k, 70, 66, 58, '#fff3b0', .8) + item(k, name, 70, 70, 84) + spark(108, 30, 10, '#fff6c8') + bust(k, puppet, 120, -8, 176, 136, 0, whole=True, fill=.94)


def sale(k, label):
    return flag(k, 2, 2, label, 'coral', 17)


def empty_slot(k):
    """A pet's place that still waits for one."""
    ring = '<circle cx="50" cy="50" r="46" fill="#fff" fill-opacity=".3" stroke="#fff" stroke-width="5" stroke-dasharray="13 11" stroke-linecap="round"/>'
    return ring + k.icon('dragon-head', 50, 50, 56, '#ffffff', 0, '#ffffff')


def waves_left(k):
    """The tower's counter; the number stands on the right."""
    return k.panel(0, 4, 170, 56, 18, NIGHT, .94) + k.icon('stone-tower', 36, 31, 46, edge=3)


def badge(k, i):
    """On gains of better stages."""
    c = ('#5cb84c', '#9b62e4', '#ffb93a')[i]
    return ''.join(f'<path transform="translate({x} 15) scale({z})" d="M0 -10L3 -3L10 -3L4.500 2L7 10L0 5.500L-7 10L-4.500 2L-10 -3L-3 -3Z" fill="{c}" stroke="{INK}" stroke-width="4" stroke-linejoin="round" paint-order="stroke"/>' for x, z in ((15, 1),) + (((35, 1),) if i else ()) + (((55, 1),) if i > 1 else ()))


def shadow():
    """Under everybody who stands or flies."""
    return f'<path d="{oval(50, 8, 49, 7.500)}" fill="{INK}" opacity=".26"/>'
