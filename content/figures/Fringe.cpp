#include "content/figures/Parts.h"

#include <sstream>

namespace content::figure {
namespace {

// The hair's line from the left temple over the crown to the right temple, then back over the forehead.
struct FringeShape {
    std::vector<Point> crown;
    std::vector<Point> forehead;
    double bow;
    bool isSmooth; // A round crown instead of tips.
};

// From "x,y x,y …".
std::vector<Point> points(const char* text) {
    std::vector<Point> all;
    std::istringstream numbers(text);
    char comma;
    for (Point point; numbers >> point.x >> comma >> point.y;)
        all.push_back(point);
    return all;
}

const FringeShape& shapeOf(Fringe fringe) {
    static const FringeShape kShapes[] = {
        // Straight: cut in one line above the eyes.
        {{},
         points("60,32 52,26 45,-6 38,-12 32,-7 22,-12 14,-6 4,-12 -6,-6 -16,-12 -26,-7 -36,-12 -45,-6 "
                "-52,26 -60,32"),
         0.05,
         true},
        // Swept to one side.
        {{},
         points("60,22 52,8 47,-16 30,-24 14,-30 2,-16 -8,-22 -20,-8 -28,-16 -40,2 -46,-6 -54,24 -60,14"),
         0.14,
         true},
        // Parted in the middle.
        {{},
         points("61,40 53,26 49,0 40,-10 30,-12 14,-30 0,-46 -14,-30 -30,-12 -40,-10 -49,0 -53,26 -61,40"),
         -0.12,
         true},
        // Long curtains beside the face.
        {{},
         points("62,74 50,58 47,14 40,-14 22,-26 10,-18 2,-32 -8,-14 -20,-26 -40,-14 -47,14 -50,58 -62,74"),
         -0.06,
         true},
        // Spiky all over.
        {points("-57,14 -74,-12 -60,-22 -78,-52 -52,-56 -54,-88 -26,-74 -12,-104 6,-78 30,-98 38,-68 "
                "68,-74 58,-42 78,-30 60,-12 57,14"),
         points("48,-8 36,-22 30,-2 16,-24 8,-4 -6,-24 -16,-2 -26,-22 -38,-6 -46,-16"), 0.1, false},
        // Short tufts brushed up.
        {points("-56,12 -66,-20 -54,-34 -60,-62 -40,-64 -30,-88 -12,-74 6,-96 18,-74 40,-84 44,-58 62,-54 "
                "56,-28 64,-14 56,12"),
         points("50,-10 42,-30 24,-36 12,-26 -2,-38 -18,-28 -30,-38 -44,-26 -50,-8"), 0.09, false},
        // A wild mane that falls over one eye.
        {points("-60,34 -76,20 -66,-6 -82,-26 -62,-42 -66,-74 -36,-70 -20,-96 0,-78 26,-96 36,-70 68,-68 "
                "62,-38 82,-22 66,-2 76,24 60,34"),
         points("50,8 44,-18 28,-26 14,-14 2,-28 -10,4 -18,-12 -28,16 -36,-6 -46,22"), 0.12, false},
        // Combed back.
        {{}, points("58,10 53,-4 48,-26 34,-42 14,-48 -10,-46 -32,-40 -48,-24 -53,-4 -58,10"), 0.05, true},
    };
    return kShapes[static_cast<int>(fringe)];
}

} // namespace

Path fringePath(const Look& look) {
    const FringeShape& shape = shapeOf(look.fringe);
    if (!shape.isSmooth) {
        std::vector<Point> corners = shape.crown;
        corners.insert(corners.end(), shape.forehead.begin(), shape.forehead.end());
        return spiked(corners, shape.bow);
    }
    const Point start = shape.forehead.back();
    const Point end = shape.forehead.front();
    Path path = Path().move(start).curve({-78, -40}, {-56, -80}, {0, -80}).curve({56, -80}, {78, -40}, end);
    for (std::size_t i = 1; i < shape.forehead.size(); ++i) {
        const Point from = shape.forehead[i - 1];
        const Point to = shape.forehead[i];
        const Point along = to - from;
        path.bend((from + to) * 0.5 + Point{-along.y, along.x} * shape.bow, to);
    }
    return path.close();
}

} // namespace content::figure
