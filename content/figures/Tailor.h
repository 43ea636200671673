#pragma once

#include "content/figures/Parts.h"

// What all outfits are cut from.
namespace content::figure {

// Where the picture of a figure ends.
constexpr double kHips = 236;

// Half widths of a body, and the thickness of its arms.
struct Frame {
    double shoulders;
    double waist;
    double hips;
    double arm;
};

const Frame& frameOf(Build build);

Path torso(const Frame& f);
Path arm(const Frame& f, double side); // `side` is 1 for the right of the picture, -1 for the left.
Path sleeve(const Frame& f, double side, double length);
// A dress from the shoulders to the hips, with an opening at the neck.
Path garment(const Frame& f, double depth, double width);

void neck(Canvas& canvas, const Look& look);
void bareArms(Canvas& canvas, const Look& look, const Frame& f);
void longSleeves(Canvas& canvas, const Frame& f, Color color, Color cuff);
void shortSleeves(Canvas& canvas, const Look& look, const Frame& f, Color color, double length = 44);
void folds(Canvas& canvas, const Path& cloth, Color color);
void button(Canvas& canvas, Point at, double radius = 4);
void gem(Canvas& canvas, Point at, double size, Color color);

using Dress = void (*)(Canvas&, const Look&, const Frame&);
Dress uniformOf(Outfit outfit);   // Of a crew or a court.
Dress fighterOf(Outfit outfit);   // For battle and magic.
Dress travellerOf(Outfit outfit); // For sun and wilderness.

} // namespace content::figure
