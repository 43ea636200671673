/*
 * Draws the pictures of the summoning screen, with chances and promises taken from the rules file.
 * The recipe parses the rules once, then makes a Pool from a part of them for each equipment chest
 * and card poster. A Pool holds percentages by colour, which writeChances puts into words, and
 * card ids, from which poster picks three. Colour numbers index both kColorNames and kQuality, so
 * the two must agree. The atlas uses no rules.
 */
#include <cmath>
#include <map>

#include "content/figures/Figure.h"
#include "content/motion/figures/Lights.h"
#include "content/recipes/cards/CardList.h"
#include "content/recipes/team/Parts.h"
#include "engine/base/Json.h"

namespace content::team {
namespace {

using namespace palette;
using engine::Value;

constexpr Size kPoster{512, 410};
// The index is the colour number of the rules, so 1 is white and 6 is gold; a higher number has no
// entry.
constexpr const char* kColorNames[] = {"", "白", "绿", "蓝", "紫", "红", "金"};

// The figures of a summoning pool, taken from the server's rules so that the pictures say the same.
struct Pool {
    explicit Pool(const Value& rules)
        : bestOfTen(rules["bestOfTen"].toInt()), bestOfFirstTen(rules["bestOfFirstTen"].toInt()) {
        // The weights need not add up to 100, so their sum comes first: 6, 3 and 1 give 60, 30 and
        // 10 percent. Both maps hold shares of this one sum, so only together do they make 100.
        double sum = 0;
        for (const Value& row : rules["chances"].items())
            sum += row["weight"].toReal();
        for (const Value& row : rules["chances"].items()) {
            auto& told = row["kind"] == "equip_frag" ? fragmentPercents : percents;
            told[row["color"].toInt()] += 100 * row["weight"].toReal() / sum;
            for (const Value& id : row["ids"].items())
                ids.push_back(id.toText());
        }
    }

    int bestOfTen;
    int bestOfFirstTen;
    std::map<int, double> percents; // By colour, as the next.
    std::map<int, double> fragmentPercents;
    std::vector<std::string> ids; // The best ones last.
};

// With "十连", 3 and "装备" this gives "十连必得蓝色或更好的装备": ten in a row surely bring blue equipment or
// better.
std::string promise(const std::string& when, int color, const std::string& what) {
    return when + "必得" + kColorNames[color] + "色或更好的" + what;
}

// One after the other, so many pixels apart.
void writeChances(Canvas& canvas, const std::map<int, double>& percents, Rectangle first, Point step,
                  double size, const std::string& what = {}) {
    // The map is sorted, so colours run from the lowest number up. Each share is rounded alone:
    // 12.5 reads 13%, 0.4 reads 0%, and the lines may not add up to 100. first is a copy, so
    // moving it leaves the caller's rectangle alone.
    for (const auto& [color, percent] : percents) {
        canvas.write(kColorNames[color] + what + " " + std::to_string(std::lround(percent)) + "%", first,
                     smallWords(size, lit(kQuality[color], 0.35)));
        first.x += step.x;
        first.y += step.y;
    }
}

// A panel whose ground shines in a colour.
void shrine(Canvas& canvas, Rectangle area, Color color, double lightY) {
    panel(canvas, area, 8);
    // The clip, 12 inside the panel, holds back a glow of radius 230 and beams of 300 that would
    // run over the frame.
    canvas.inside(Path::box({area.x + 12, area.y + 12, area.width - 24, area.height - 24}, 6), [&] {
        const Point light{area.x + area.width / 2, lightY};
        canvas.fill(Paint::round(light, 230, {color, 0.75}, {color, 0}));
        beams(canvas, light, 300, 22, {lit(color, 0.7), 0.6});
    });
}

Draw ground(Place place, Hour hour, std::string heading, std::string words) {
    return [=](Canvas& canvas) {
        paintPlace(canvas, canvas.area(), place, {.hour = hour, .horizon = 0.5, .seed = 7});
        canvas.fill(Paint::down(
            0, 960,
            {{0, {kNight, 0.35}}, {0.5, {kNight, 0.15}}, {0.8, {kNight, 0.55}}, {1, {kNight, 0.85}}}));
        for (double x : {70.0, 570.0})
            paintLantern(canvas, {x, 200}, 22);
        ribbon(canvas, {120, 156, 400, 78});
        canvas.write(
            heading, {190, 162, 260, 58},
            {.size = 42, .paint = goldPaint(-20, 20), .outlineWidth = 3, .shadowAlpha = 0.6, .spacing = 6});
        canvas.write(words, {60, 246, 520, 36}, smallWords(23, 0xFFFFFF));
    };
}

Draw equipmentPool(Pool pool, std::string name, Color color, std::vector<Icon> pieces) {
    return [=](Canvas& canvas) {
        shrine(canvas, {18, 14, 246, 396}, color, 170);
        // The shift of 21 puts ribbon and name on x 141, the middle of the panel.
        canvas.placed({.at = {21, 0}}, [&] {
            ribbon(canvas, {4, 4, 232, 54}, shaded(color, 0.2));
            canvas.write(name, {50, 7, 140, 42}, {.size = 28, .paint = kGoldLight, .outlineWidth = 2});
        });
        for (int index = 0; Icon piece : pieces) {
            // Steps of 64 put the second piece on x 141 too, 26 higher than its neighbours. Three
            // fill the panel: a fourth would end at 304, past the edge at 264.
            icon(canvas, piece, {42.0 + 64 * index, index == 1 ? 72.0 : 98.0, 70, 70});
            ++index;
        }
        icon(canvas, Icon::Chest, {66, 142, 150, 150});
        for (Point at : {Point{58, 200}, {224, 220}, {206, 84}})
            sparkle(canvas, at, 12);
        hollow(canvas, {36, 298, 210, 94});
        writeChances(canvas, pool.percents, {40, 301, 86, 21}, {0, 21}, 17);
        writeChances(canvas, pool.fragmentPercents, {126, 301, 116, 21}, {0, 21}, 17, "碎片");
        canvas.write(promise("十连", pool.bestOfTen, "装备"), {42, 365, 198, 25}, smallWords(17));
    };
}

void treasure(Canvas& canvas) {
    canvas.inside(Path::box(canvas.area(), 12), [&] {
        paintPlace(canvas, canvas.area(), Place::Grotto, {.hour = Hour::Dusk, .horizon = 0.6, .seed = 3});
        beams(canvas, {220, 130}, 260, 20, {kGoldLight, 0.8});
    });
    for (int index = 0; Icon piece : {Icon::Sword, Icon::Helmet, Icon::Armour, Icon::Ring}) {
        // One place for each icon above, in the same order, so both lists must grow together. The
        // places mirror each other around x 220, the middle of the chest.
        constexpr Point kPlaces[] = {{24, 100}, {84, 24}, {276, 24}, {336, 100}};
        icon(canvas, piece, {kPlaces[index].x, kPlaces[index].y, 80, 80});
        ++index;
    }
    icon(canvas, Icon::Chest, {135, 56, 170, 170});
    canvas.stroke(Path::box({1, 1, canvas.width() - 2, canvas.height() - 2}, 12), kGold, 2);
}

// The pool's three best cards in a fan.
Draw poster(Pool pool, Color color, std::string words) {
    std::vector<Look> looks;
    const std::vector<CardRow> cards = readCards();
    // place counts from the end: of five ids, those at index 2, 3 and 4 are taken. The best comes
    // last and gets the last entry of kFan, the large one in the middle, painted over the others.
    // This runs when the poster is planned, not when it is drawn.
    for (std::size_t place : {3, 2, 1}) {
        for (const CardRow& card : cards) {
            // The size test comes first, since the subtraction is unsigned and would wrap for a
            // pool of fewer than three ids. An id without a row adds nothing, and later looks move
            // up a place. Each id may match one row at most, as kFan has three entries.
            if (place <= pool.ids.size() && card.id == pool.ids[pool.ids.size() - place])
                looks.push_back(lookOf(card.id, card.series, card.color));
        }
    }
    return [=](Canvas& canvas) {
        constexpr Placement kFan[] = {
            {{130, 176}, 0.48, -0.035}, {{382, 176}, 0.48, 0.035}, {{256, 162}, 0.6}};
        shrine(canvas, {2, 2, 508, 406}, color, 160);
        for (std::size_t index = 0; index < looks.size(); ++index) {
            Canvas card({320, 420});
            paintCard(card, looks[index]);
            canvas.placed(kFan[index], [&] {
                // Laid out from -160, -210 so that the middle of the card is at the placement's
                // origin and it is scaled and tilted around that.
                canvas.shadow(Path::box({-160, -210, 320, 420}, 16), {.blur = 10, .offset = {0, 8}});
                canvas.draw(card, {-160, -210, 320, 420});
            });
        }
        hollow(canvas, {22, 308, 468, 80});
        canvas.write(words, {30, 314, 452, 34}, smallWords(21));
        // The colours share 432 pixels evenly, 108 each for four. Chances of fragments are not
        // written here.
        const double width = 432.0 / static_cast<double>(pool.percents.size());
        writeChances(canvas, pool.percents, {40, 350, width, 30}, {width, 0}, 20);
    };
}

// Has the size and the shrine of the event's poster, so it can take its place.
void noEvent(Canvas& canvas) {
    shrine(canvas, {2, 2, 508, 406}, kDeep, 170);
    icon(canvas, Icon::Calendar, {176, 80, 160, 160});
    canvas.write("限时召唤暂未开放，敬请期待", {30, 290, 452, 44}, smallWords(26));
}

// The event's clock writes its three numbers into the gaps.
Draw clockGround(std::string words) {
    return [=](Canvas& canvas) {
        socket(20)(canvas);
        canvas.write(words, {18, 0, 136, 46}, smallWords(21));
        // The gaps are x 154 to 202, 226 to 266 and 290 to 331; moving a unit changes the room for
        // its number.
        for (const auto& [unit, x] : {std::pair{"天", 202.0}, {"时", 266.0}, {"分", 331.0}})
            canvas.write(unit, {x, 0, 24, 46}, smallWords(20));
    };
}

Draw shine(Path edge) {
    return [=](Canvas& canvas) {
        canvas.shadow(edge, {.tone = {kGold, 1}, .blur = 9, .offset = {0, 0}});
        canvas.shadow(edge, {.tone = {kGoldLight, 1}, .blur = 4, .offset = {0, 0}});
    };
}

// What was drawn lies on it. Nothing shines through: the screen behind is full of words.
void tray(Canvas& canvas) {
    const Rectangle area{2, 2, canvas.width() - 4, canvas.height() - 4};
    const Point light{canvas.width() / 2, canvas.height() / 2};
    panel(canvas, area, 10);
    canvas.inside(Path::box({16, 16, canvas.width() - 32, canvas.height() - 32}, 6), [&] {
        canvas.fill(Paint::round(light, 330, {kViolet, 0.45}, {kViolet, 0}));
        for (Point at : {Point{44, 64}, {560, 76}, {74, 530}, {536, 520}})
            sparkle(canvas, at, 11);
    });
}

void turnArrow(Canvas& canvas) {
    golden(canvas, Path::polygon({{36, 34}, {6, 62}, {15, 34}, {6, 6}}), {.outline = 1.5});
}

void drawAtlas(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("召唤"));
    atlas.add("turn_btn", {42, 68}, turnArrow);
    atlas.add("btn_up", {139, 59}, button(ButtonStyle::Main));
    atlas.add("btn_off", {139, 59}, button(ButtonStyle::Off));
    // Captions are apart from btn_up and btn_off, which have no words, so each fits either button.
    for (const auto& [name, text] : {std::pair{"label", "召唤一次"},
                                     {"label1", "召唤十次"},
                                     {"label2", "去召唤"},
                                     {"count_1", "召唤一次"},
                                     {"count_10", "召唤十次"}})
        atlas.add(name, {116, 32}, caption(text));
    atlas.add("timeBg", {422, 46}, clockGround("限时活动剩余"));
    atlas.add("timeBg1", {422, 46}, clockGround("距离活动开启"));
    atlas.add("tray", {600, 574}, tray);
    atlas.add("gained", {410, 86}, banner("恭喜获得", kCrimson));
    atlas.add("shine", {150, 150}, shine(Path::box({17, 17, 116, 116}, 14)));
    atlas.add("circle_shine", {140, 140}, shine(Path::box({21, 21, 98, 98}, 22)));
    atlas.add("shine2", {360, 360}, rays(0xFFD76A, 16));
    atlas.add("burst", {300, 300}, rays(0xFFFFFF, 18));
    atlas.addGlyphs("font/", "0123456789.", 30, numerals(25), 2);
    for (const auto& [name, text] : {std::pair{"font/c", "折"}, {"font/b", "优"}, {"font/a", "惠"}})
        atlas.addGlyph(name, text, 30, numerals(21, 0xFF9A7A), 3);
}

const Recipe kRecipe{[](Plan& plan) {
    const std::string text = Plan::source("rules/summon.json");
    const auto parsed = engine::parseJson(text, "summon");
    // Rules that do not parse leave an empty Value, and the planning goes on with it.
    const Value rules = parsed ? *parsed : Value();
    // Texts behind the pictures, handed to the plan with each one; a new source that they draw on
    // belongs here too.
    const std::string inputs = text + Plan::source("tables/ci.json") + Plan::sourcesOf("figures");
    const auto add = [&](const std::string& name, Size size, Draw draw) {
        plan.picture("texture/summon/" + name + ".png", size, std::move(draw), inputs);
    };
    plan.atlas("texture/summon/summon", drawAtlas);
    add("bg1", {640, 960}, ground(Place::Grotto, Hour::Dusk, "装备召唤", "潮水退去，洞窟里的宝箱露了出来"));
    add("bg2", {640, 960},
        ground(Place::Temple, Hour::Night, "伙伴召唤", "点亮神殿的灯，远方的伙伴就会赶来"));
    add("bg3", {440, 226}, treasure);
    // Qualities 3 and 4 are blue and purple in kColorNames, in keeping with the names of the two
    // chests.
    add("equip_bg1", {282, 414},
        equipmentPool(Pool(rules["equipment1"]), "海蓝宝箱", kQuality[3],
                      {Icon::Boots, Icon::Sword, Icon::Shield}));
    add("equip_bg2", {282, 414},
        equipmentPool(Pool(rules["equipment2"]), "紫晶宝箱", kQuality[4],
                      {Icon::Ring, Icon::Crown, Icon::Staff}));
    const Pool cards(rules["cards"]);
    add("frame_bg2", kPoster,
        poster(cards, kViolet,
               promise("十连", cards.bestOfTen, "伙伴") + "，首次十连必得" +
                   kColorNames[cards.bestOfFirstTen] + "色"));
    // The rules also name this file, so the picture's name changes with the event's image entry.
    add(rules["event"]["image"].toText(), kPoster,
        poster(Pool(rules["event"]), kGoldDeep, "星落之夜：金色伙伴限时登场"));
    add("frame_bg3", kPoster, noEvent);
}};

} // namespace
} // namespace content::team
