/*
 * Draws the pictures of the player, chat, friends, mail and ranking screens, an atlas for each,
 * and a small one for writing a letter. The recipe at the end names the atlases, and the draw
 * functions fill them with pictures of a given size. paper and tag measure from their canvas, so
 * paper can serve three sizes, while stage and medal hold fixed points that suit the size they are
 * added with.
 */
#include "content/bake/ScreenParts.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/kit/Lettering.h"

namespace content {
namespace {

using namespace palette;

// A letter's paper: an airmail edge below, and a postmark where no text goes.
void paper(Canvas& canvas) {
    const double width = canvas.width();
    const double foot = canvas.height() - 26;
    parchment(canvas, {4, 4, width - 8, canvas.height() - 10});
    int stripe = 0;
    // Each stripe is 30 wide in a step of 34, leaving gaps of 4. At 552 wide the last begins at
    // 470 and ends at 500; the bound keeps the stripes more than 22 from the right edge.
    for (double x = 28; x < width - 52; x += 34) {
        canvas.fill(Path::polygon({{x + 8, foot}, {x + 30, foot}, {x + 22, foot + 7}, {x, foot + 7}}),
                    Tone{stripe++ % 2 ? kLagoon : kCoral, 0.6});
    }
    const Point mark{84, foot - 48};
    // One layer, so that ring, seahorse and waves fade together and their crossings do not show
    // darker.
    canvas.layer({.alpha = 0.22}, [&] {
        canvas.stroke(Path::circle(mark, 36), kWood, 3);
        icon(canvas, Icon::Seahorse, {mark.x - 26, mark.y - 26, 52, 52});
        for (double y : {-14.0, 0.0, 14.0}) {
            // The waves begin 44 from the centre, 8 beyond the ring's radius of 36.
            const Point from = mark + Point{44, y};
            canvas.stroke(
                Path::thread({from, from + Point{22, -5}, from + Point{44, 5}, from + Point{66, 0}}), kWood,
                2.5);
        }
    });
}

void stamp(Canvas& canvas) {
    const Rectangle sheet{8, 8, canvas.width() - 16, canvas.height() - 16};
    // A layer of its own, so that erasing bites into the sheet alone and not into what may lie
    // beneath.
    canvas.layer({}, [&] {
        canvas.fill(Path::box(sheet), kParchment);
        // Holes start half a step in. For 128 by 142 the sheet is 112 by 126, which is 8 and 9
        // steps of 14, so the last hole also sits 7 from its corner. A side that is not 16 plus a
        // multiple of 14 loses this symmetry.
        for (double x = sheet.x + 7; x < sheet.x + sheet.width; x += 14) {
            canvas.erase(Path::circle({x, sheet.y}, 4));
            canvas.erase(Path::circle({x, sheet.y + sheet.height}, 4));
        }
        for (double y = sheet.y + 7; y < sheet.y + sheet.height; y += 14) {
            canvas.erase(Path::circle({sheet.x, y}, 4));
            canvas.erase(Path::circle({sheet.x + sheet.width, y}, 4));
        }
    });
    canvas.fill(Path::box({20, 20, canvas.width() - 40, canvas.height() - 40}, 4),
                Paint::down(20, canvas.height() - 20, kShallows, kLagoon));
    icon(canvas, Icon::Bottle, {22, 30, 84, 84});
}

// Light from behind, and a round stone for the card to stand on.
void stage(Canvas& canvas) {
    const Point middle{canvas.width() / 2, 160};
    canvas.layer({.alpha = 0.45, .blur = 24}, [&] { canvas.fill(Path::oval(middle, 135, 105), kShallows); });
    canvas.layer({.alpha = 0.3, .blur = 3},
                 [&] { canvas.fill(Path::star(middle, 156, 16, 0.62), kGoldLight); });
    const Point foot{middle.x, 286};
    // The darker oval, 8 lower, shows below the light one as the side of the stone.
    solid(canvas, Path::oval(foot + Point{0, 8}, 150, 26), kWoodDark);
    solid(canvas, Path::oval(foot, 150, 24), kWoodLight, {.shadow = 0});
    canvas.stroke(Path::oval(foot, 134, 18), kGold, 2);
    for (Point at : {Point{52, 70}, Point{352, 104}, Point{70, 214}, Point{334, 228}})
        sparkle(canvas, at, 10, 0.8);
}

Draw medal(int place, Color metal, Color band) {
    return [=](Canvas& canvas) {
        const Point middle{36, 34};
        // Mirrored by side, the tails reach out to x 10 and 62. They come before the star, which
        // hides their upper ends.
        for (double side : {-1.0, 1.0}) {
            solid(canvas,
                  Path::polygon({{36, 44},
                                 {36 + 20 * side, 40},
                                 {36 + 26 * side, 74},
                                 {36 + 16 * side, 68},
                                 {36 + 8 * side, 78}}),
                  band, {.outline = 2});
        }
        solid(canvas, Path::star(middle, 31, 14, 0.86), metal, {.outline = 2});
        canvas.stroke(Path::circle(middle, 21), Tone{kInk, 0.35}, 2);
        Lettering digit = numerals(30, 0xFFFFFF);
        canvas.write(std::to_string(place), {16, 14, 40, 40}, digit);
    };
}

Draw tag(std::string words, Color color) {
    return [=](Canvas& canvas) {
        solid(canvas, Path::box({2, 2, canvas.width() - 4, canvas.height() - 6}, 11), color,
              {.outline = 1.5});
        canvas.write(words, {4, 1, canvas.width() - 8, canvas.height() - 5},
                     {.size = 17, .face = Lettering::Face::Sans, .outlineWidth = 1.2});
    };
}

void drawPlayer(AtlasPlan& atlas) {
    atlas.add("stage", {400, 330}, stage);
    atlas.add("arrow_left", {62, 62}, knob(ButtonStyle::Plain, Icon::Left));
    atlas.add("arrow_right", {62, 62}, knob(ButtonStyle::Plain, Icon::Right));
}

void drawChat(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("聊天"));
    atlas.add("icon", {56, 56}, picture(Icon::Beetle));
}

void drawFriends(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("好友"));
    atlas.add("search_btn", {84, 48}, button(ButtonStyle::Plain, "查找"));
    atlas.add("logo", {92, 30}, tag("互相关注", kCoral));
}

void drawMail(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("邮件"));
    atlas.add("new_icon", {54, 30}, tag("未读", kCrimson));
    atlas.add("stamp", {128, 142}, stamp);
    atlas.add("label1", {40, 40}, picture(Icon::Mail));
    // The atlas for writing a letter also has a send_mail_bg1, but at 552 by 330, so the name
    // alone does not tell the size.
    atlas.add("send_mail_bg1", {576, 340}, paper);
    atlas.add("send_mail_bg", {552, 440}, paper);
}

void drawRanks(AtlasPlan& atlas) {
    atlas.add("title", {220, 50}, title("排行榜"));
    addNumerals(atlas, "font/", 36);
    // medal paints the number it is given and the name repeats it, so both must change together.
    atlas.add("font/x1", {72, 82}, medal(1, kGold, kCrimson));
    atlas.add("font/x2", {72, 82}, medal(2, kSteel, kLagoon));
    atlas.add("font/x3", {72, 82}, medal(3, kWoodLight, kLeafDark));
}

const Recipe kRecipe{[](Plan& plan) {
    plan.atlas("texture/player_panel/player_panel", drawPlayer);
    plan.atlas("texture/send_mail_panel/send_mail_panel", [](AtlasPlan& atlas) {
        atlas.add("send_mail_bg1", {552, 330}, paper);
    });
    plan.atlas("texture/chat/chat", drawChat);
    plan.atlas("texture/friend/friend", drawFriends);
    plan.atlas("texture/mail/mail", drawMail);
    plan.atlas("texture/rank/rank", drawRanks);
}};

} // namespace
} // namespace content
