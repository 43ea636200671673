#pragma once

#include <string>

#include "content/kit/Icons.h"
#include "content/kit/Places.h"

namespace content {

enum class Build { Woman, Man, Girl, Boy, Giant, Elder };
enum class Eyes { Round, Gentle, Sharp, Narrow, Smiling, Count };
enum class Mouth { Smile, Laugh, Smirk, Calm, Fang, Count, Gap = Count };
// Those from Count on are worn instead of the others, by some.
enum class Fringe {
    Straight,
    Swept,
    Parted,
    Curtain,
    Spiky,
    Tufted,
    Wild,
    Slick,
    Count,
    Layered = Count,
    Blunt,
    Quiff,
    Tousled,
    Bald,
};
enum class Mane {
    Short,
    Bob,
    Long,
    Wavy,
    Tail,
    TwinTails,
    Spikes,
    Buns,
    Braid,
    Count,
    HighTail = Count,
    Ringlets
};
enum class Outfit {
    Sailor,
    Armour,
    Mage,
    Ranger,
    Captain,
    Fighter,
    Dancer,
    Noble,
    Shadow,
    Islander,
    Count, // The ones below are worn instead of these, by some.
    Corsair = Count,
    Kimono,
    Wild,
    End,
};
enum class Hat {
    None,
    Bandana,
    Straw,
    Tricorn,
    Witch,
    Circlet,
    Crown,
    Flower,
    Feathers,
    Goggles,
    Horns,
    CatEars,
    Count, // The ones below are worn by those whom they suit.
    Headband = Count,
    Helmet,
    Hunter,
    Antlers,
    Leaf,
    Tiger,
};
enum class Mark { None, Scar, Patch, Glasses, Freckles, Paint, Beard, Moustache, Count };

// How somebody stands. `Usual` follows from weapon, temper, build and dress.
enum class Stance {
    Ready,
    Proud,
    Guard,
    High,
    Shouldered,
    Aiming,
    Watching,
    Crossed,
    Casting,
    Conjuring,
    Graceful,
    Thinking,
    Shielded,
    Valiant, // With a sword beside the shield.
    Fists,
    Yoked,
    Usual,
};

// Everything that makes one adventurer look like nobody else.
struct Look {
    Build build = Build::Woman;
    Eyes eyes = Eyes::Round;
    Mouth mouth = Mouth::Smile;
    Fringe fringe = Fringe::Straight;
    Mane mane = Mane::Long;
    Outfit outfit = Outfit::Sailor;
    Hat hat = Hat::None;
    Mark mark = Mark::None;
    Icon weapon = Icon::Sword;
    Color skin = 0xFFDCC0;
    Color hair = 0x7A4426;
    Color iris = 0x3F7FC0;
    Color cloth = 0x3E7FB0;
    Color trim = 0xF3C04E;
    Color steel = 0xB4C6D6; // Of armour.
    int quality = 1;
    Color cloak = 0; // 0 for none.
    Stance stance = Stance::Usual;
    double tilt = 0; // Of the head, in turns.
    double faces =
        1; // The side to which the body is turned: 1 for the right of the picture, -1 for the left.
    bool isLeftHanded = false; // The weapon is on the left of the picture.
    double stoutness = 0;      // From -1, slight, to 1.
    double eyeGap = 0;         // How much further than usual the eyes lie apart.
    double eyeSize = 1;
    double brow = 0; // How much steeper than usual the brows are.
    double chin = 0; // How much longer than usual.
    Place place = Place::Beach;
    Scene scene;

    bool isMale() const { return build != Build::Woman && build != Build::Girl; }
};

// The same look for the same card, for ever.
Look lookOf(const std::string& id, int series, int quality);

// With the weapon laid down and the arms crossed: no hand, and no flame round it, reaches beside the face.
Look atEase(Look look);

// Who is on the card, in a few words, so that names can fit: "woman, mage, gentle, staff".
std::string describe(const Look& look);

} // namespace content
