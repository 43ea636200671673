#pragma once

#include <string>

#include "content/kit/Icons.h"
#include "content/kit/Places.h"

namespace content {

enum class Build { Woman, Man, Girl, Boy, Giant, Elder };
enum class Eyes { Round, Gentle, Sharp, Narrow, Smiling, Count };
enum class Mouth { Smile, Laugh, Smirk, Calm, Fang, Count };
enum class Fringe { Straight, Swept, Parted, Curtain, Spiky, Tufted, Wild, Slick, Count };
enum class Mane { Short, Bob, Long, Wavy, Tail, TwinTails, Spikes, Buns, Braid, Count };
enum class Outfit { Sailor, Armour, Mage, Ranger, Captain, Fighter, Dancer, Noble, Shadow, Islander, Count };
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
    Count
};
enum class Mark { None, Scar, Patch, Glasses, Freckles, Paint, Beard, Moustache, Count };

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
    int quality = 1;
    double tilt = 0; // Of the head, in turns.
    Place place = Place::Beach;
    Scene scene;

    bool isMale() const { return build != Build::Woman && build != Build::Girl; }
};

// The same look for the same card, for ever.
Look lookOf(const std::string& id, int series, int quality);

// Who is on the card, in a few words, so that names can fit: "woman, mage, staff, smiling".
std::string describe(const Look& look);

} // namespace content
