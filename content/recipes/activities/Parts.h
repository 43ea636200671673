#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

#include "content/bake/Recipe.h"
#include "content/kit/Canvas.h"
#include "content/kit/Frames.h"
#include "content/kit/Icons.h"
#include "content/kit/Lettering.h"
#include "content/kit/Places.h"
#include "content/kit/Scenery.h"

namespace content::activities {

// What the pictures of the activities are made of.

// Large letters in white and gold; small plain ones.
Lettering heading(double size, Lettering::Align align = Lettering::Align::Centre);
Lettering plain(double size, Color color = 0xFFF8E0, Lettering::Align align = Lettering::Align::Centre);
Draw words(std::string text, Lettering lettering);
Draw words(std::vector<std::string> lines, Lettering lettering);

// The glyphs "x1" to "x3" of the first three ranks.
void addMedals(AtlasPlan& atlas, const std::string& prefix, double size);

// The figure of a card without its weapon, with the middle of its face at a point.
void portrait(Canvas& canvas, const std::string& card, Point face, double scale);

struct Theme {
    Place place;
    Hour hour;
    Color color;
};
// A place in a golden rim, as large as the picture, that darkens to the right, where texts go.
void backdrop(Canvas& canvas, const Theme& theme, const std::function<void()>& front = {});

struct Poster {
    std::string title;
    std::string text;
    Theme theme;
    std::string card;
    Icon icon;
};
// Two pictures, so that the words stay legible over a scene that is darkened.
Draw posterScene(const Poster& poster);
inline constexpr Size kPosterWords{320, 94};
Draw posterWords(const Poster& poster);

// An activity in three levels: its description and its rows.
struct Levels {
    std::string title;
    std::string motto;
    std::vector<std::string> explanation;
    Theme theme;
    std::string hostPicture;
    std::string hostCard;
    std::string play;
    std::array<std::string, 3> names;
    std::array<Theme, 3> themes;
    std::function<void(Canvas& canvas, int level)> emblem; // Around (80, 74).
};
void addLevelParts(AtlasPlan& atlas, const Levels& levels);

} // namespace content::activities
