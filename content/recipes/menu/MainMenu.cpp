/*
 * Turns two tables into the pictures of the main menu. Rows of kBar become plates and rows of
 * kMore become smaller tiles under "more_panel/", so a new entry needs a row and no new code. The
 * recipe at the end hands draw to the plan.
 */
#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"

namespace content {
namespace {

// The name goes into the atlas, the caption onto the picture.
struct Entry {
    const char* name;
    const char* caption;
    Icon icon;
};
constexpr Entry kBar[] = {
    {"mainbtn_up", "主页", Icon::Home},  {"formation_up", "阵容", Icon::Formation},
    {"equip_up", "装备", Icon::Armour},  {"union_up", "公会", Icon::Guild},
    {"summon_up", "召唤", Icon::Summon}, {"shop_up", "商城", Icon::Shop},
};
constexpr Entry kMore[] = {
    {"chat", "聊天", Icon::Chat},      {"title", "称号", Icon::Crown}, {"card_help", "图鉴", Icon::Album},
    {"friend", "好友", Icon::Friends}, {"help", "帮助", Icon::Help},   {"setup", "设置", Icon::Gear},
    {"bag", "背包", Icon::Bag},        {"rank", "排行", Icon::Trophy}, {"switch_count", "换号", Icon::Door},
};

void draw(AtlasPlan& atlas) {
    for (const Entry& entry : kBar)
        atlas.add(entry.name, {101, 110}, plate(entry.icon, entry.caption));
    // The prefix is made a std::string first, because two plain character pointers can't be joined
    // with a plus.
    for (const Entry& entry : kMore)
        atlas.add(std::string("more_panel/") + entry.name, {85, 95}, tile(entry.icon, entry.caption));
    atlas.add("more_panel/bg", {190, 150}, [](Canvas& canvas) { panel(canvas, canvas.area(), 7); });
}

const Recipe kRecipe{[](Plan& plan) { plan.atlas("texture/main_menu/main_menu", draw); }};

} // namespace
} // namespace content
