#pragma once

#include "content/figures/Parts.h"

// What all outfits are cut from.
namespace content::figure {

// Where a figure ends, below every picture.
constexpr double kHips = 264;

// Half widths of a body, and the thickness of its arms.
struct Frame {
    double shoulders;
    double waist;
    double hips;
    double arm;
};

Frame frameOf(const Look& look);

Path torso(const Frame& f, double neck = 14, double top = 66);
// A dress from the shoulders to the hips, with an opening at the neck.
Path garment(const Frame& f, double depth, double width);

void neck(Canvas& canvas, const Look& look);
void bareChest(Canvas& canvas, const Look& look, const Frame& f);
// Cloth round the hips, from this height on.
void wrap(Canvas& canvas, const Frame& f, double top, Color color);
void folds(Canvas& canvas, const Path& cloth, Color color);
// A border along an edge of a cloth.
void hem(Canvas& canvas, const Path& cloth, const Path& edge, Color color, double width);
void button(Canvas& canvas, Point at, double radius = 4);
void gem(Canvas& canvas, Point at, double size, Color color);

// What an arm wears at its wrist.
enum class Cuff { None, Band, Turned, Flared, Lace, Wraps, Bracer, Plate };

// What an outfit gives to the arms, whatever they do.
struct Sleeve {
    double length = 2; // 1 ends above the elbow, 2 at the wrist, 0 leaves the arm bare.
    Color cloth = 0;
    Cuff cuff = Cuff::None;
    Color trim = 0;
    Color glove = 0; // 0 for bare hands.
    Color puff = 0;  // Round the shoulder; 0 for none.
};

using Dress = void (*)(Canvas&, const Look&, const Frame&);
struct Costume {
    Sleeve (*sleeve)(const Look&);
    Dress cloth;               // Over the upper ends of the arms.
    Dress shoulders = nullptr; // What lies over the arms: plates, capes, scarves.
    Dress back = nullptr;      // What hangs behind: cloaks, quivers.
};
const Costume& costumeOf(Outfit outfit);

// The costumes by where they are worn; null for those of the others.
const Costume* uniformOf(Outfit outfit);   // Of a crew or a court.
const Costume* fighterOf(Outfit outfit);   // For battle and magic.
const Costume* travellerOf(Outfit outfit); // For sun and wilderness.

} // namespace content::figure
