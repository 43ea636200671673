/*
 * Makes up a figure's look from its id, rolling features from tables with dice seeded by a hash of
 * that id. lookOf rolls a raw look, settle swaps what does not suit the build, cutHair brings in
 * rarer cuts, and the roles then dress the result before individualise adds small differences.
 * Each roll moves the dice on, so adding, removing or reordering one changes what comes after it
 * for existing ids. describe puts a look into words, and atEase takes its weapon away.
 */
#include "content/figures/Look.h"

#include <initializer_list>
#include <iterator>

#include "content/figures/Cast.h"
#include "content/kit/Dice.h"

namespace content {
namespace {

constexpr Color kSkins[] = {0xFFE2CA, 0xFFD8B8, 0xF6C8A0, 0xE4AC7E, 0xC68656, 0x9A6240};
constexpr Color kHairs[] = {0x3A2A34, 0x6E3F26, 0xA8622E, 0xE0A03A, 0xF6D878, 0xC8402E, 0xF28A9E,
                            0x8A5AC8, 0x3E74C8, 0x38A8A8, 0x5AA04A, 0xEEF2F6, 0x9AA6B4, 0x2C3E62};
constexpr Color kIrises[] = {0x3F7FC8, 0x4AA05A, 0x9A5A2A, 0x8A4AC0, 0xC8483A, 0xD8962A, 0x2E9EA8};
constexpr Color kCloths[] = {0x3566A8, 0xB0413A, 0x3F8A5A, 0x7A4AA8, 0xC87A2E,
                             0x2E8494, 0x8A3A5E, 0x4A5A78, 0x9A7A3A, 0xD0587A};
// The first colour is listed twice and so holds two of the five places.
constexpr Color kTrims[] = {0xF3C04E, 0xF3C04E, 0xE8EEF2, 0xF08A4A, 0x7ADCD0};

template <class T, std::size_t N>
T pick(Dice& dice, const T (&items)[N]) {
    return items[dice.below(N)];
}
// Repeats in a list act as weights, and the list must not be empty.
template <class T>
T pick(Dice& dice, std::initializer_list<T> items) {
    return items.begin()[dice.below(static_cast<int>(items.size()))];
}
// Counts on enumerators that run from 0 without gaps up to Count, which itself is not drawn.
template <class T>
T any(Dice& dice) {
    return static_cast<T>(dice.below(static_cast<int>(T::Count)));
}

Icon weaponFor(Dice& dice, Outfit outfit) {
    switch (outfit) {
        case Outfit::Armour:
            return pick(dice, {Icon::Sword, Icon::Axe, Icon::Spear, Icon::Shield});
        case Outfit::Mage:
            return pick(dice, {Icon::Staff, Icon::Staff, Icon::Potion});
        case Outfit::Ranger:
            return pick(dice, {Icon::Bow, Icon::Bow, Icon::Spear});
        case Outfit::Fighter:
            return pick(dice, {Icon::Axe, Icon::Spear, Icon::None});
        case Outfit::Dancer:
            return pick(dice, {Icon::Fan, Icon::Staff});
        case Outfit::Noble:
            return pick(dice, {Icon::Sword, Icon::Fan, Icon::Staff});
        case Outfit::Islander:
            return pick(dice, {Icon::Spear, Icon::Axe, Icon::Bow});
        default:
            return pick(dice, {Icon::Sword, Icon::Sword, Icon::Axe});
    }
}

// Replaces what does not suit this kind of face.
void settle(Dice& dice, Look& look) {
    // Each branch rolls exactly twice, so the dice stay in step between builds until an elder
    // takes two more rolls, for hair and mark.
    if (look.isMale()) {
        look.mane = pick(dice, {Mane::Short, Mane::Short, Mane::Short, Mane::Tail, Mane::Spikes, Mane::Long});
        look.fringe = pick(dice, {Fringe::Swept, Fringe::Spiky, Fringe::Tufted, Fringe::Wild, Fringe::Slick,
                                  Fringe::Spiky, Fringe::Parted});
        if (look.outfit == Outfit::Dancer)
            look.outfit = Outfit::Fighter;
        if (look.hat == Hat::Flower)
            look.hat = Hat::None;
    } else {
        look.mane = pick(dice, {Mane::Bob, Mane::Long, Mane::Long, Mane::Wavy, Mane::Tail, Mane::TwinTails,
                                Mane::Buns, Mane::Braid, Mane::Wavy});
        look.fringe = pick(dice, {Fringe::Straight, Fringe::Swept, Fringe::Parted, Fringe::Curtain,
                                  Fringe::Wild, Fringe::Swept});
        if (look.mark == Mark::Beard || look.mark == Mark::Moustache)
            look.mark = Mark::None;
    }
    const bool isYoung = look.build == Build::Boy || look.build == Build::Girl;
    if (isYoung && look.mark != Mark::Freckles && look.mark != Mark::Paint)
        look.mark = Mark::None;
    if (look.build == Build::Elder) {
        // The type is spelled out because bare hex literals would make pick deduce int.
        look.hair = pick<Color>(dice, {0xEEF2F6, 0xC8D0D8, 0x9AA6B4});
        look.mark = pick(dice, {Mark::Beard, Mark::Beard, Mark::Moustache, Mark::Glasses});
        // Not final: cutHair turns about half of these into Bald.
        look.fringe = Fringe::Slick;
    }
}

// Of the outfits that many wear, some wear another cut.
Outfit cutOf(Dice& dice, const Look& look) {
    // Rolled before the switch, so the dice move on by one whatever the outfit.
    const bool isOther = dice.chance(0.42);
    switch (look.outfit) {
        case Outfit::Captain:
            return isOther ? Outfit::Corsair : look.outfit;
        case Outfit::Shadow:
            return isOther && !look.isMale() ? Outfit::Kimono : look.outfit;
        case Outfit::Islander:
            return isOther ? Outfit::Wild : look.outfit;
        default:
            return look.outfit;
    }
}

// The same for hair.
void cutHair(Dice& dice, Look& look) {
    const auto sometimes = [&](auto& cut, auto usual, auto other, double share) {
        const bool isOther = dice.chance(share);
        if (cut == usual && isOther)
            cut = other;
    };
    // The cuts are tried in turn: half of the Swept become Layered, then 0.3 of the rest Blunt,
    // which leaves 35 in 100 Swept, 50 Layered and 15 Blunt. A roll is spent even where the cut
    // does not match.
    sometimes(look.fringe, Fringe::Swept, Fringe::Layered, 0.5);
    sometimes(look.fringe, Fringe::Swept, Fringe::Blunt, 0.3);
    sometimes(look.fringe, Fringe::Spiky, Fringe::Tousled, 0.5);
    sometimes(look.fringe, Fringe::Slick, look.build == Build::Elder ? Fringe::Bald : Fringe::Quiff, 0.5);
    if (look.isMale())
        return;
    sometimes(look.mane, Mane::Tail, Mane::HighTail, 0.5);
    sometimes(look.mane, Mane::Braid, Mane::Ringlets, 0.4);
}

// What makes two of a kind differ.
void individualise(Dice& dice, Look& look) {
    look.stoutness = dice.between(-1, 1);
    look.eyeGap = dice.between(-2, 2.5);
    look.eyeSize = dice.between(0.92, 1.1);
    look.brow = dice.between(-2, 3);
    look.isLeftHanded = dice.chance(0.4);
    // What hangs on the right would be hidden by a weapon.
    if (look.mane == Mane::Tail || look.mane == Mane::HighTail || look.mane == Mane::Braid ||
        look.hat == Hat::Tricorn || look.hat == Hat::Bandana)
        look.isLeftHanded = true;
    const bool isAiming = look.weapon == Icon::Bow;
    // A left-handed figure faces 1 with a sword and -1 with a bow; for a right-handed one it is
    // the other way round.
    look.faces = look.isLeftHanded == isAiming ? -1 : 1;
}

} // namespace

std::string describe(const Look& look) {
    // Words are picked by enum value, so these arrays must keep the order of their enums; the
    // assertion checks only the number of outfits. A result reads like "girl, mage, gentle,
    // staff".
    constexpr const char* kBuilds[] = {"woman", "man", "girl", "boy", "giant man", "old man"};
    constexpr const char* kOutfits[] = {"sailor",  "knight", "mage",  "ranger", "captain",
                                        "fighter", "dancer", "noble", "ninja",  "islander",
                                        "corsair", "ninja",  "shaman"};
    static_assert(std::size(kOutfits) == static_cast<std::size_t>(Outfit::End));
    constexpr const char* kEyes[] = {"open", "gentle", "fierce", "stern", "cheerful"};
    std::string text = std::string(kBuilds[static_cast<int>(look.build)]) + ", " +
                       kOutfits[static_cast<int>(look.outfit)] + ", " + kEyes[static_cast<int>(look.eyes)];
    const struct {
        Icon icon;
        const char* name;
    } kWeapons[] = {{Icon::Sword, "sword"},   {Icon::Axe, "axe"},      {Icon::Bow, "bow"},
                    {Icon::Staff, "staff"},   {Icon::Spear, "spear"},  {Icon::Fan, "fan"},
                    {Icon::Shield, "shield"}, {Icon::Potion, "potion"}};
    // Icon::None has no row, so the text for an unarmed figure ends after the eyes.
    for (const auto& [icon, name] : kWeapons) {
        if (icon == look.weapon)
            text += std::string(", ") + name;
    }
    return text;
}

Look lookOf(const std::string& id, int series, int quality) {
    const Role* role = findRole(id);
    // A risen role is rolled from the id it rose from, so both forms start with the same features.
    // If that role is not found, its own id serves.
    const Role* before = role && role->risenFrom ? findRole(role->risenFrom) : nullptr;
    // An FNV-1a hash over the bytes of the id. The cast keeps characters above 127 from turning
    // negative, and the product wraps at 32 bits.
    std::uint32_t seed = 2166136261u;
    for (char digit : before ? before->id : id)
        seed = (seed ^ static_cast<unsigned char>(digit)) * 16777619u;
    Dice dice(seed);
    Look look;
    look.quality = quality;
    look.build = pick(dice, {Build::Woman, Build::Woman, Build::Woman, Build::Girl, Build::Girl, Build::Man,
                             Build::Man, Build::Man, Build::Boy, Build::Giant, Build::Elder});
    look.skin = pick(dice, kSkins);
    look.hair = pick(dice, kHairs);
    look.iris = pick(dice, kIrises);
    look.cloth = pick(dice, kCloths);
    look.trim = pick(dice, kTrims);
    look.eyes = dice.chance(0.12)
                    ? Eyes::Smiling
                    : pick(dice, {Eyes::Round, Eyes::Round, Eyes::Gentle, Eyes::Sharp, Eyes::Narrow});
    look.mouth = any<Mouth>(dice);
    look.outfit = any<Outfit>(dice);
    look.hat = dice.chance(0.4) ? Hat::None : any<Hat>(dice);
    look.mark = dice.chance(0.55) ? Mark::None : any<Mark>(dice);
    look.weapon = weaponFor(dice, look.outfit);
    settle(dice, look);
    // Comes before the roles dress the look, so one of them can still bring the crown back.
    if (look.hat == Hat::Crown) // Only for whom it is made.
        look.hat = Hat::Circlet;
    look.tilt = dice.between(-0.014, 0.014);
    look.place = any<Place>(dice);
    // Braces evaluate from left to right, so the hour is rolled before the seed. A series of 6
    // gives hour 2 or 3.
    look.scene = {
        .hour = static_cast<Hour>((series + dice.below(2)) % 4), .horizon = 0.55, .seed = dice.below(1000)};
    Dice barber(seed + 1); // Of his own, so that new cuts change nothing else.
    cutHair(barber, look);
    bool isDressed = false;
    // The earlier form dresses the look first, and the role itself can then override it. Either
    // may be null.
    for (const Role* one : {before, role}) {
        if (!one)
            continue;
        one->dress(look);
        isDressed |= one->outfit.has_value();
    }
    // Must follow the dressing, since the mane, hat and weapon set there decide the hand and the
    // facing.
    individualise(dice, look);
    // An outfit given by a role stays as it is; only a rolled one may get another cut.
    if (!isDressed)
        look.outfit = cutOf(dice, look);
    look.chin = dice.between(-2, 2.5);
    return look;
}

// Works on a copy, so the caller's look keeps its weapon. Hand and facing stay as individualise
// chose them for the weapon now put away.
Look atEase(Look look) {
    look.weapon = Icon::None;
    look.stance = Stance::Crossed;
    return look;
}

} // namespace content
