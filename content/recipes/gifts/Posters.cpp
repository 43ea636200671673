/*
 * Paints the fifteen pictures under texture/gift_bag, one for each row of kPosters. A row holds
 * the words, scene, host and icon, and the painter that arranges them. The recipe plans a picture
 * that calls paintPoster, which clips to a rounded edge, runs the row's painter and then frames
 * the result. Seven rows share the painter list; the other painters begin with paintStage and set
 * counters, hosts and goods over it. Figures such as prices and days are looked up in the gift
 * rules while a painter runs.
 */
#include "content/bake/Recipe.h"
#include "content/figures/Figure.h"
#include "content/kit/Dice.h"
#include "content/kit/Frames.h"
#include "content/texts/Texts.h"
#include "engine/base/Json.h"

namespace content {

// The grounds of the gift bag's pages.
namespace {

using namespace palette;

// The painters use fixed numbers within this size, with 307 as the middle: the title box in
// paintStage starts at 160 and is 294 wide, so 160 + 147 = 307. A new width means moving those
// numbers too.
constexpr Rectangle kPage{0, 0, 614, 708};
constexpr double kListTop = 200;

struct Poster {
    const char* file;
    const char* title;
    const char* line;
    Place place;
    Hour hour;
    // Read through hostOf by the painters that show a figure; machine and monthCards do not call
    // it, so their rows can do without a host.
    const char* host; // The card who presents it.
    Icon thing;
    void (*paint)(Canvas&, const Poster&);
};

Lettering headline(double size, Lettering::Align align = Lettering::Align::Centre) {
    return {.size = size,
            .paint = kGoldLight,
            .outlineWidth = 5,
            .shadowAlpha = 0.5,
            .spacing = 2,
            .align = align};
}

Lettering plain(double size, Lettering::Align align = Lettering::Align::Centre) {
    return {.size = size, .face = Lettering::Face::Sans, .outlineWidth = 3.5, .align = align};
}

Look hostOf(const Poster& poster) {
    return lookOf(poster.host, 3, 4);
}

// The glow comes first so that the figure stands in front of it. It fades to nothing at 210 times
// the scale, which is about 242 pixels from the face at a scale of 1.15.
void paintHost(Canvas& canvas, const Look& host, Point face, double scale) {
    canvas.fill(Path::circle(face, 210 * scale),
                Paint::round(face, 210 * scale, {kGoldLight, 0.55}, {kGoldLight, 0}));
    canvas.placed({.at = face, .scale = scale}, [&] { paintFigure(canvas, host); });
}

// The dice choose x, but y goes down evenly with i, so later things lie lower and cover earlier
// ones. With 9 things in a height of 50 from 300, the centres run from 300 to about 344.
void paintHeap(Canvas& canvas, Icon thing, Rectangle area, int count) {
    Dice dice(count);
    for (int i = 0; i < count; ++i) {
        const double size = dice.between(46, 70);
        const Point at{area.x + dice.between(0, area.width), area.y + area.height * i / count};
        icon(canvas, thing, {at.x - size / 2, at.y - size / 2, size, size});
        if (dice.chance(0.3))
            sparkle(canvas, {at.x - 12, at.y - 14}, 11);
    }
}

// Scenery, and the title over the middle.
void paintStage(Canvas& canvas, const Poster& poster) {
    paintPlace(canvas, kPage, poster.place, {.hour = poster.hour, .horizon = 0.5});
    canvas.fill(Path::box({0, 0, kPage.width, 280}), Paint::down(0, 280, {kNight, 0.85}, {kNight, 0}));
    ribbon(canvas, {117, 16, 380, 62});
    canvas.write(poster.title, {160, 16, 294, 56}, headline(36));
    if (*poster.line)
        canvas.write(poster.line, {30, 84, 554, 34}, plain(22));
}

// A counter across the foot, behind which the host stands.
void paintCounter(Canvas& canvas, double top) {
    // Planks are laid until the foot is covered. From 612 they start at 612 and 674; the second
    // would end at 736, and the clip in paintPoster cuts it off. The test y == top is exact
    // because y starts as a copy of top.
    for (double y = top; y < kPage.height; y += 62)
        plank(canvas, Path::box({-8, y, kPage.width + 16, 62}, 4), y == top ? kWoodLight : kWood);
}

// The scene reaches down to 290 and the host's glow to about 257, both past the head's end at 200.
// The ground must therefore come after them to cover what hangs over, and the golden bar last to
// hide the seam.
void list(Canvas& canvas, const Poster& poster) {
    const Rectangle head{0, 0, kPage.width, kListTop};
    paintPlace(canvas, {0, -110, kPage.width, 400}, poster.place, {.hour = poster.hour, .horizon = 0.55});
    // The dark is gone at x = 520, so the words on the left stay readable and the host around 512
    // stays bright.
    canvas.fill(Path::box(head), Paint::line({0, 0}, {520, 0}, {{0, {kNight, 0.85}}, {1, {kNight, 0}}}));
    paintHost(canvas, atEase(hostOf(poster)), {512, 102}, 0.74);
    icon(canvas, poster.thing, {352, 22, 84, 84});
    canvas.write(poster.title, {28, 14, 320, 56}, headline(42, Lettering::Align::Left));
    canvas.write(poster.line, {28, 74, 330, 32}, plain(20, Lettering::Align::Left));
    canvas.fill(Path::box({0, kListTop, kPage.width, kPage.height}),
                Paint::down(kListTop, kPage.height, kNight, kDeep));
    golden(canvas, Path::box({0, kListTop - 3, kPage.width, 5}), {.outline = 0.5});
}

// Posters promise what the rules say.
constexpr const char* kRules = "rules/gifts.json";

// Takes the key of the first item among the goods as a card's id, then has withFigures look up
// that card's name in tables/ci.json. Further items are not shown.
std::string firstRechargeCard() {
    const engine::Value rules = *engine::parseJson(Plan::source(kRules), kRules);
    const std::string id = rules["firstRecharge"]["goods"]["item"].entries()[0].key;
    return withFigures("${tables/ci.json:" + id + ".name}");
}

// Wraps a path into the rules as a placeholder for withFigures to fill: "monthCardDays" becomes
// "${rules/gifts.json:monthCardDays}".
std::string rule(const std::string& place) {
    return withFigures(std::string("${") + kRules + ":" + place + "}");
}

void opening(Canvas& canvas, const Poster& poster) {
    paintStage(canvas, poster);
    paintHost(canvas, hostOf(poster), {170, 350}, 1.15);
    for (double x : {56, 558})
        paintLantern(canvas, {x, 60}, 24);
    paintCounter(canvas, 590);
    parchment(canvas, {340, 210, 246, 350});
    canvas.write("首充即送", {340, 228, 246, 48}, {.size = 34, .paint = kCrimson});
    double y = 296;
    for (const auto& [thing, words] :
         {std::pair{Icon::Person, "伙伴 " + firstRechargeCard()},
          std::pair{Icon::Pearl, "珍珠*" + rule("firstRecharge.goods.user.point")},
          std::pair{Icon::Coin, "金币*" + rule("firstRecharge.goods.user.gamepoint")}}) {
        // Disc and icon share the centre (394, y + 32). With y at 296, 378 and 460, the last disc
        // ends at 524, inside the parchment's end at 560; a fourth row would not fit.
        solid(canvas, Path::circle({394, y + 32}, 32), kLagoon, {.outline = 2});
        icon(canvas, thing, {368, y + 6, 52, 52});
        canvas.write(
            words, {434, y + 12, 128, 40},
            {.size = 23, .paint = kWoodDark, .face = Lettering::Face::Sans, .align = Lettering::Align::Left});
        y += 82;
    }
}

void wheel(Canvas& canvas, const Poster& poster) {
    paintStage(canvas, poster);
    paintHost(canvas, hostOf(poster), {96, 410}, 0.92);
    paintCounter(canvas, 612);
    golden(canvas, Path::box({176, 211, 412, 412}, 34));
    solid(canvas, Path::box({182, 217, 400, 400}, 29), poster.thing == Icon::Star ? kViolet : kCrimson,
          {.shadow = 0});
    hollow(canvas, {198, 233, 368, 368}, 16, {kNight, 0.85});
    // Each step sets one bulb on each of the four sides, 36 in all. The middle of along is 382,
    // the box's middle across; the upright sides add 35 because its middle down the page is 417.
    for (int bulb = 0; bulb < 9; ++bulb) {
        const double along = 222 + bulb * 40;
        for (Point at :
             {Point{along, 225}, Point{along, 609}, Point{190, along + 35}, Point{574, along + 35}})
            canvas.fill(Path::circle(at, 8),
                        Paint::round(at, 8, {{0, 0xFFFFFF}, {0.5, kGoldLight}, {1, {kGold, 0}}}));
    }
    icon(canvas, poster.thing, {50, 604, 90, 90});
}

void machine(Canvas& canvas, const Poster& poster) {
    paintStage(canvas, poster);
    paintCounter(canvas, 612);
    // Painted before the body, which then hides its left 16 pixels, so that it seems to stick out
    // of the machine's side.
    golden(canvas, Path::box({510, 392, 72, 36}, 14));
    golden(canvas, Path::box({68, 222, 458, 404}, 40));
    solid(canvas, Path::box({77, 231, 440, 386}, 33), kCrimson, {.shadow = 0});
    canvas.write("稳赚不赔", {200, 238, 194, 44}, headline(30));
    for (double x : {152, 398})
        icon(canvas, poster.thing, {x, 238, 44, 44});
    golden(canvas, Path::box({95, 288, 404, 174}, 14));
    hollow(canvas, {102, 295, 390, 160}, 8, kNight);
    hollow(canvas, {102, 474, 390, 120}, 12, {kNight, 0.45});
    paintHeap(canvas, poster.thing, {60, 628, 494, 50}, 30);
}

void meal(Canvas& canvas, const Poster& poster) {
    paintStage(canvas, poster);
    paintHost(canvas, atEase(hostOf(poster)), {307, 305}, 1.15);
    for (double x : {70, 544})
        paintLantern(canvas, {x, 260}, 34);
    // After the host, to hide what is below the counter's edge at 526, and before the fish and the
    // bottle, which stand across that edge.
    paintCounter(canvas, 526);
    icon(canvas, Icon::Fish, {40, 480, 110, 110});
    icon(canvas, Icon::Bottle, {470, 470, 110, 110});
}

void bank(Canvas& canvas, const Poster& poster) {
    paintStage(canvas, poster);
    paintHost(canvas, hostOf(poster), {307, 236}, 0.95);
    paintCounter(canvas, 352);
    paintHeap(canvas, Icon::Diamond, {60, 300, 100, 50}, 9);
    paintHeap(canvas, Icon::Coin, {450, 290, 110, 60}, 16);
}

void codes(Canvas& canvas, const Poster& poster) {
    paintStage(canvas, poster);
    paintHost(canvas, hostOf(poster), {190, 410}, 1.05);
    paintCounter(canvas, 612);
    icon(canvas, Icon::Chest, {380, 450, 190, 190});
    icon(canvas, Icon::Gift, {300, 530, 105, 105});
    canvas.write("新岛民的见面礼：试试 " + rule("codes.0.code"), {40, 640, 534, 40}, plain(25));
}

void monthCards(Canvas& canvas, const Poster& poster) {
    paintStage(canvas, poster);
    struct Card {
        double top;
        const char* name;
        Icon thing;
        Color color;
    };
    for (const Card& card :
         {Card{200, "珍珠月卡", Icon::Pearl, kLagoon}, Card{450, "钻石月卡", Icon::Diamond, kViolet}}) {
        panel(canvas, {20, card.top, 574, 236});
        golden(canvas, Path::box({46, card.top + 28, 172, 180}, 18));
        solid(canvas, Path::box({52, card.top + 34, 160, 168}, 14), card.color, {.shadow = 0});
        icon(canvas, card.thing, {74, card.top + 42, 116, 116});
        canvas.write(rule("monthCardDays") + "天", {52, card.top + 158, 160, 36}, headline(27));
        canvas.write(card.name, {240, card.top + 26, 300, 44}, headline(32, Lettering::Align::Left));
    }
}

constexpr Poster kPosters[] = {
    {"bg", "礼包兑换", "", Place::Beach, Hour::Noon, "13000028", Icon::Gift, codes},
    {"bg1", "海边拉面摊", "到点来一碗，免费恢复体力", Place::Village, Hour::Dusk, "13000006", Icon::Energy,
     meal},
    {"bg2", "成长基金", "一次投入，五倍返还", Place::Temple, Hour::Dawn, "13000016", Icon::Chest, list},
    {"bg3", "开岛庆典", "庆典期间首次充值，好礼寄到邮箱", Place::Village, Hour::Night, "13000018", Icon::Gift,
     opening},
    {"bg4", "月卡", "", Place::Ship, Hour::Dusk, "", Icon::Calendar, monthCards},
    {"bg5", "挥金如土", "花掉的金币越多，回礼越丰厚", Place::Village, Hour::Noon, "13000035", Icon::Coin,
     list},
    {"bg6", "累计充值", "活动期间充值，强力伙伴带回家", Place::Ship, Hour::Dawn, "13000014", Icon::Crown,
     list},
    {"bg7", "福利转盘", "每天免费转，次次都有奖", Place::Beach, Hour::Noon, "13000010", Icon::Gift, wheel},
    {"bg8", "海岛钱庄", "钻石换金币，童叟无欺", Place::Village, Hour::Dawn, "13000033", Icon::Coin, bank},
    {"bg9", "消费好礼", "活动期间消费钻石，额外得好礼", Place::Grotto, Hour::Night, "13000008", Icon::Diamond,
     list},
    {"bg10", "七日登录", "每天上岛看看，第七天送伙伴", Place::Beach, Hour::Dawn, "13000039", Icon::Calendar,
     list},
    {"bg11", "积分转盘", "每转一次都得积分，积分可换好礼", Place::Temple, Hour::Night, "13000032", Icon::Star,
     wheel},
    {"bg12", "摇钻机", "投入钻石，摇出更多钻石", Place::Grotto, Hour::Night, "", Icon::Diamond, machine},
    {"bg13", "每日充值", "每天都能领，零点重新计算", Place::Jungle, Hour::Noon, "13000038", Icon::Gift, list},
    {"bg14", "每日消费", "钻石和珍珠都算数，零点重新计算", Place::Ship, Hour::Dusk, "13000002", Icon::Pearl,
     list},
};

void paintPoster(Canvas& canvas, const Poster& poster) {
    // The edge lies 2 inside the page, so half of the 4 wide dark stroke just reaches the border.
    // Both strokes come after the clip has ended, or their outer halves would be cut off; the gold
    // one leaves a dark line of 1 on either side.
    const Path edge = Path::box({2, 2, kPage.width - 4, kPage.height - 4}, 14);
    canvas.inside(edge, [&] { poster.paint(canvas, poster); });
    canvas.stroke(edge, kWoodDark, 4);
    canvas.stroke(edge, goldPaint(0, kPage.height), 2);
}

const Recipe kRecipe{[](Plan& plan) {
    // What the pictures draw on: the figures' sources, the rules and the recharge card's name. The
    // name is added by itself because it comes from tables/ci.json, not from the rules.
    const std::string inputs = Plan::sourcesOf("figures") + Plan::source(kRules) + firstRechargeCard();
    // The painting function keeps a reference to the row. That holds at any later time because
    // kPosters lives as long as the program; a copy local to the loop would be gone.
    for (const Poster& poster : kPosters) {
        plan.picture(
            "texture/gift_bag/" + std::string(poster.file) + ".png", {kPage.width, kPage.height},
            [&poster](Canvas& canvas) { paintPoster(canvas, poster); }, inputs);
    }
}};

} // namespace

} // namespace content
