/*
 * Holds what is fixed about the looks of certain people and lays it over a look that already
 * exists. findRole searches the table by id, and Role::dress then overwrites the fields its row
 * names and leaves the others alone. Thus the look has to be filled in before it is dressed, and
 * whatever dresses it last wins. The table is constant and built at compile time, so its rows can
 * be shared by pointer.
 */
#include "content/figures/Cast.h"

#include <algorithm>
#include <iterator>

#include "content/kit/Palette.h"

namespace content {
namespace {

// Shared by cloth, trim and cloak in several rows, so a new shade changes all of them.
constexpr Color kRed = 0xB0352F;
// Used as a trim, beside cloth of rather different colours.
constexpr Color kSilver = 0xE8EEF2;

// A row names just what differs, in the order in which Role declares its fields, as designated
// initialisers demand. Leaving a field out is not the same as None: without `.hat` somebody keeps
// the hat he has, while Hat::None takes it off. An id should occur once, since the search stops at
// the first match. Rows with `risenFrom` rely on the earlier row for the rest: 13000044 names no
// build, weapon or hair, as these stand in 13000001.
constexpr Role kRoles[] = {
    // The three that every player chooses from at the start, and what becomes of them.
    {.id = "13000001",
     .build = Build::Man,
     .outfit = Outfit::Armour,
     .weapon = Icon::Shield,
     .fringe = Fringe::Spiky,
     .mane = Mane::Short,
     .eyes = Eyes::Gentle,
     .mouth = Mouth::Laugh,
     .hat = Hat::None,
     .mark = Mark::None,
     .hair = 0x6E3F26,
     .skin = 0xFFE2CA,
     .cloth = 0x3566A8,
     .trim = 0xF3C04E},
    {.id = "13000044",
     .risenFrom = "13000001",
     .hat = Hat::Circlet,
     .cloth = 0xD8902E,
     .cloak = 0x2F5FA8,
     .stance = Stance::Valiant,
     .place = Place::Temple},
    {.id = "13000002",
     .build = Build::Woman,
     .outfit = Outfit::Captain,
     .weapon = Icon::Sword,
     .fringe = Fringe::Swept,
     .mane = Mane::Tail,
     .eyes = Eyes::Sharp,
     .mouth = Mouth::Smirk,
     .hat = Hat::None,
     .mark = Mark::None,
     .hair = 0xC8402E,
     .skin = 0xFFE2CA,
     .cloth = 0x2E4A78,
     .trim = 0xF3C04E},
    {.id = "13000045",
     .risenFrom = "13000002",
     .hat = Hat::Circlet,
     .cloth = 0xA8303E,
     .cloak = 0xE0A23A,
     .stance = Stance::High,
     .place = Place::Ship},
    {.id = "13000043",
     .build = Build::Girl,
     .outfit = Outfit::Mage,
     .weapon = Icon::Staff,
     .fringe = Fringe::Straight,
     .mane = Mane::TwinTails,
     .eyes = Eyes::Round,
     .mouth = Mouth::Laugh,
     .hat = Hat::Witch,
     .mark = Mark::None,
     .hair = 0xF28A9E,
     .skin = 0xFFE2CA,
     .cloth = 0x7A4AA8,
     .trim = 0xF3C04E},
    {.id = "13000046",
     .risenFrom = "13000043",
     .cloth = 0x2A3C88,
     .cloak = 0x6A44B0,
     .stance = Stance::Conjuring,
     .place = Place::Grotto},

    // The merchant of the mysterious ship. He is on no card.
    {.id = "merchant",
     .build = Build::Elder,
     .outfit = Outfit::Mage,
     .weapon = Icon::Staff,
     .fringe = Fringe::Parted,
     .mane = Mane::Short,
     .eyes = Eyes::Smiling,
     .mouth = Mouth::Smirk,
     .hat = Hat::Witch,
     .mark = Mark::Beard,
     .hair = 0xDDE3EC,
     .skin = 0xFFDCC0,
     .cloth = 0x5B3A8E,
     .trim = 0xF3C04E},

    {.id = "13000011", .hat = Hat::Flower},
    {.id = "13000012", .outfit = Outfit::Armour, .mouth = Mouth::Calm, .mark = Mark::Scar},
    {.id = "13000013", .mouth = Mouth::Gap},
    {.id = "13000016", .mark = Mark::Glasses},
    {.id = "13000019", .mark = Mark::Freckles},
    {.id = "13000020", .hat = Hat::Headband, .cloth = 0x2E8494},
    {.id = "13000021", .mouth = Mouth::Laugh, .hat = Hat::None, .mark = Mark::Beard},
    {.id = "13000022", .hat = Hat::Headband, .cloth = kRed},
    {.id = "13000024", .fringe = Fringe::Quiff, .mark = Mark::Beard},
    {.id = "13000025", .outfit = Outfit::Islander, .hat = Hat::Straw},
    {.id = "13000026", .hat = Hat::Bandana, .cloth = kRed, .trim = kRed},
    {.id = "13000027", .hat = Hat::Feathers},
    {.id = "13000028", .hat = Hat::Tricorn},
    {.id = "13000029", .hat = Hat::Goggles},
    {.id = "13000031", .hat = Hat::Tricorn, .mark = Mark::Moustache},
    {.id = "13000032", .mouth = Mouth::Calm, .hat = Hat::Circlet, .trim = palette::kCoral},
    {.id = "13000033", .hat = Hat::Tricorn},
    {.id = "13000034", .hat = Hat::Headband, .mark = Mark::Beard},
    {.id = "13000035", .fringe = Fringe::Slick, .hat = Hat::None},
    {.id = "13000036", .hat = Hat::Leaf, .stance = Stance::Proud},
    {.id = "13000037",
     .hat = Hat::Tricorn,
     .cloth = 0x3A4A78,
     .trim = kSilver,
     .cloak = 0xD8DEE8,
     .stance = Stance::High},
    {.id = "13000038", .outfit = Outfit::Kimono, .hat = Hat::Flower, .trim = 0x8A6AE0},
    {.id = "13000039", .hat = Hat::Hunter},
    {.id = "13000040", .hat = Hat::Antlers},
    {.id = "13000042", .cloth = 0xD8E4EA, .trim = kSilver, .cloak = 0x3A78A8},

    {.id = "14000001", .hat = Hat::Witch, .cloth = 0x4A6A3A},
    {.id = "14000002", .mane = Mane::Ringlets, .mark = Mark::None},
    {.id = "14000003", .hat = Hat::Witch, .mark = Mark::Beard, .cloth = 0x8A8E96, .trim = 0xC8CED6},
    {.id = "14000004", .outfit = Outfit::Mage, .hat = Hat::None, .mark = Mark::Glasses},
    {.id = "14000005", .hat = Hat::Horns, .cloth = 0x2E3A5E},
    {.id = "14000006", .hat = Hat::Crown, .cloth = palette::kCoral},
    {.id = "14000007", .mark = Mark::Paint},
    {.id = "14000008", .hat = Hat::Flower},
    {.id = "14000009", .hat = Hat::None, .mark = Mark::Scar},
    {.id = "14000010", .hat = Hat::Witch, .cloth = 0x2E7A98},
    {.id = "14000011", .hat = Hat::Hunter, .mark = Mark::Freckles},
    {.id = "14000012", .hat = Hat::None, .mark = Mark::Beard},

    {.id = "15000001",
     .outfit = Outfit::Captain,
     .fringe = Fringe::Spiky,
     .mane = Mane::Short,
     .hat = Hat::Tricorn},
    {.id = "15000002", .hat = Hat::Flower, .trim = 0xB07AE0},
    {.id = "15000004",
     .fringe = Fringe::Spiky,
     .mouth = Mouth::Fang,
     .hat = Hat::Tiger,
     .mark = Mark::Paint,
     .cloth = 0xD87A2A,
     .trim = 0x3A2A2A},
    {.id = "15000005", .fringe = Fringe::Bald},
    {.id = "15000006", .hat = Hat::Headband, .cloth = kRed, .trim = kRed},
    {.id = "15000007", .fringe = Fringe::Layered, .mark = Mark::Patch},
    {.id = "15000008", .mark = Mark::Beard},
    {.id = "15000009", .outfit = Outfit::Corsair, .hat = Hat::Tricorn, .hair = 0x9A2A3E, .cloth = kRed},
    {.id = "15000010", .hat = Hat::None, .mark = Mark::Scar, .steel = 0x7E8490},
    {.id = "15000011", .fringe = Fringe::Wild, .mane = Mane::Spikes, .hat = Hat::None, .mark = Mark::Beard},
    {.id = "15000012", .hat = Hat::Helmet, .mark = Mark::Beard},
    {.id = "15000013", .hat = Hat::Circlet, .mark = Mark::Paint, .cloth = 0x3F8A5A},
    {.id = "15000014", .hat = Hat::None, .cloth = 0x2A2430, .steel = 0x3C3844},
    {.id = "15000049", .fringe = Fringe::Straight, .mane = Mane::Short, .hat = Hat::Helmet},
    {.id = "15000051", .hat = Hat::Crown, .mark = Mark::Scar, .cloak = kRed},
    {.id = "15000052", .eyes = Eyes::Sharp, .hat = Hat::Headband, .cloth = 0x3A3050, .cloak = 0x5A2A78},
    {.id = "15000053", .fringe = Fringe::Wild, .mane = Mane::Wavy, .mouth = Mouth::Laugh, .hat = Hat::None},
    {.id = "15000054", .eyes = Eyes::Narrow, .mouth = Mouth::Smirk, .cloth = 0x6A3A7A, .trim = 0x9ADC4A},
    {.id = "15000055",
     .build = Build::Man,
     .fringe = Fringe::Slick,
     .eyes = Eyes::Narrow,
     .mouth = Mouth::Fang,
     .cloth = 0x3A2C4A},
    {.id = "15000062",
     .outfit = Outfit::Armour,
     .fringe = Fringe::Bald,
     .eyes = Eyes::Narrow,
     .hat = Hat::Headband,
     .mark = Mark::Scar,
     .steel = 0x8E4A3E},
};

} // namespace

// Does not follow `risenFrom`. Whoever wants the earlier looks as well has to dress the look in
// that role first and in this one second. For 13000001 and then 13000044, the shield and the brown
// hair stay, the cloth turns from 0x3566A8 to 0xD8902E, and a circlet and a cloak are added.
void Role::dress(Look& look) const {
    // An empty field assigns the look's own value back to it, so nothing changes. A field that is
    // set counts even when its value is 0 or None. Being generic, this serves enums and colours
    // alike.
    const auto take = [](auto& to, const auto& from) { to = from.value_or(to); };
    // One line for each optional field of Role. A field added there has no effect until it gets a
    // line here. The order does not matter, as no line reads what another has written.
    take(look.build, build);
    take(look.outfit, outfit);
    take(look.weapon, weapon);
    take(look.fringe, fringe);
    take(look.mane, mane);
    take(look.eyes, eyes);
    take(look.mouth, mouth);
    // Hat::None passes through here like any other hat and leaves the head bare.
    take(look.hat, hat);
    take(look.mark, mark);
    take(look.hair, hair);
    take(look.skin, skin);
    take(look.cloth, cloth);
    take(look.trim, trim);
    take(look.steel, steel);
    // A look's cloak of 0 means that none is painted, so a row without a cloak keeps whatever the
    // look had, be it a cloak or nothing.
    take(look.cloak, cloak);
    take(look.stance, stance);
    take(look.place, place);
}

// Goes through the rows one by one, which is enough for a table this small. An id has to match in
// full.
const Role* findRole(const std::string& id) {
    // `id` is a std::string, so == compares the text and not the pointers. The same search with a
    // null `risenFrom` would need a check first, as no string can be made from null.
    const auto found =
        std::find_if(std::begin(kRoles), std::end(kRoles), [&](const Role& role) { return role.id == id; });
    // Points into the table, which lives as long as the program; the caller must not free it.
    return found == std::end(kRoles) ? nullptr : found;
}

} // namespace content
