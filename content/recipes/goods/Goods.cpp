#include "content/bake/Recipe.h"
#include "content/kit/Buttons.h"
#include "content/kit/Frames.h"
#include "content/recipes/goods/Tile.h"

namespace content {
namespace {

using namespace palette;

constexpr Size kHead{104, 104};
constexpr const char* kFolder = "texture/cards/heads/";

struct Thing {
    const char* id;
    Icon icon;
    int quality;
    Color tint = 0;
};
constexpr Thing kThings[] = {
    {"50000004", Icon::Coin, 2},          // 金币
    {"50000005", Icon::Diamond, 5},       // 钻石
    {"50000006", Icon::Pearl, 4},         // 珍珠
    {"50000018", Icon::Ticket, 4},        // 召唤券
    {"50000019", Icon::Energy, 3},        // 体力
    {"50000020", Icon::Beetle, 4},        // 甲虫
    {"50000021", Icon::Fruit, 3},         // 训练果
    {"50000026", Icon::Soul, 6, kGold},   // 金魂
    {"50000027", Icon::Soul, 4, kViolet}, // 紫魂
    {"50000038", Icon::Mail, 3},          // 未读的信
    {"50000039", Icon::Mail, 0, kSteel},  // 读过的信
    {"50000040", Icon::Mail, 6},          // 未读的通知
    {"50000041", Icon::Mail, 0, kGold},   // 读过的通知
    {"50000061", Icon::Experience, 3},    // 经验
    {"50000062", Icon::Medal, 3},         // 功勋
    {"50000066", Icon::Dice, 2},          // 骰子
    {"50000067", Icon::Potion, 2},        // 药水
    {"50000079", Icon::Guild, 3},         // 公会币
    {"50000080", Icon::Ticket, 2, kLeaf}, // 扫荡券
    // What stars are made of: five kinds in three grades, and the stones of the five elements.
    {"30000001", Icon::Shell, 1},           // 白贝壳
    {"30000002", Icon::Feather, 1, kSteel}, // 海鸥羽
    {"30000003", Icon::Fruit, 1, kLeaf},    // 青椰果
    {"30000004", Icon::Stone, 1, kSteel},   // 星砂石
    {"30000005", Icon::Pearl, 1},           // 小珍珠
    {"30000006", Icon::Shell, 2, kLeaf},    // 翠贝壳
    {"30000007", Icon::Feather, 2},         // 翠鸟羽
    {"30000008", Icon::Fruit, 2},           // 红树果
    {"30000009", Icon::Stone, 2, kLeaf},    // 翠星石
    {"30000010", Icon::Pearl, 3},           // 月光珠
    {"30000011", Icon::Shell, 4, kViolet},  // 幻彩贝
    {"30000012", Icon::Feather, 4, kCoral}, // 凤凰羽
    {"30000013", Icon::Fruit, 4, kGold},    // 黄金果
    {"30000014", Icon::Stone, 4},           // 紫星石
    {"30000015", Icon::Pearl, 5, kCoral},   // 龙宫珠
    {"30000016", Icon::Stone, 5, kGold},    // 金之石
    {"30000017", Icon::Stone, 5, kLeaf},    // 木之石
    {"30000018", Icon::Stone, 5, 0x2E9BFF}, // 水之石
    {"30000019", Icon::Stone, 5, 0xFB3F51}, // 火之石
    {"30000020", Icon::Stone, 5, 0xB07A44}, // 土之石
};

// By the pictures that the guild table names: "emblem1" to "emblem10" for the levels, "guild_…" for the
// skills.
constexpr Icon kEmblems[] = {Icon::Flag,  Icon::Shell, Icon::Compass, Icon::Shield, Icon::Feather,
                             Icon::Arena, Icon::Medal, Icon::Trophy,  Icon::Guild,  Icon::Crown};
constexpr Thing kSkills[] = {
    {"guild_str", Icon::Sword, 5},   {"guild_com", Icon::Shield, 3},  {"guild_int", Icon::Staff, 4},
    {"guild_skill", Icon::Star, 6},  {"guild_gold", Icon::Coin, 2},   {"guild_bargain", Icon::Shop, 3},
    {"guild_stock", Icon::Chest, 4}, {"guild_limit", Icon::Heart, 5},
};
// What the cells of the dice maps give, by the icons of the map table.
constexpr Thing kMapGoods[] = {
    {"courage", Icon::Sword, 5},
    {"wisdom", Icon::Staff, 4},
    {"tough", Icon::Shield, 3},
    {"spark", Icon::Star, 6},
    {"magic", Icon::Summon, 4},
    {"wind", Icon::Wind, 3},
    {"tired", Icon::Sword, 0, palette::kSteel},
    {"dizzy", Icon::Staff, 0, palette::kSteel},
    {"damp", Icon::Shield, 0, palette::kSteel},
    {"desert", Icon::Clock, 0, palette::kWoodLight},
    {"marsh", Icon::Boots, 0, palette::kLeafDark},
    {"40000001", Icon::Map, 2},
    {"40000002", Icon::Bottle, 2},
    {"40000003", Icon::Key, 1, palette::kWoodLight},
    {"40000004", Icon::Fish, 1},
    {"40000096", Icon::Wind, 3},
    {"40000098", Icon::Clock, 0, palette::kWoodLight},
    {"40000099", Icon::Boots, 0, palette::kLeafDark},
};

// An empty place that can be filled.
void plusHead(Canvas& canvas) {
    hollow(canvas, {4, 4, 96, 96}, 14, {0x0F2A40, 0.9});
    canvas.stroke(Path::box({4, 4, 96, 96}, 14), Tone{kGold, 0.8}, 2);
    icon(canvas, Icon::Plus, {27, 27, 50, 50});
}

const Recipe kRecipe{[](Plan& plan) {
    for (const Thing& thing : kThings)
        plan.picture(std::string(kFolder) + thing.id + ".png", kHead,
                     goodsTile(thing.icon, thing.quality, thing.tint));
    for (const Thing& skill : kSkills)
        plan.picture(std::string(kFolder) + skill.id + ".png", kHead,
                     goodsTile(skill.icon, skill.quality, skill.tint));
    for (const Thing& thing : kMapGoods)
        plan.picture(std::string(kFolder) + thing.id + ".png", kHead,
                     goodsTile(thing.icon, thing.quality, thing.tint));
    int level = 0;
    for (Icon emblem : kEmblems) {
        ++level;
        plan.picture(std::string(kFolder) + "emblem" + std::to_string(level) + ".png", kHead,
                     goodsTile(emblem, (level + 2) / 2));
    }
    plan.picture(std::string(kFolder) + "plus.png", kHead, plusHead);
    plan.picture("texture/goods/default_head.png", kHead, goodsTile(Icon::Chest, 0));
    plan.picture("datas/common/msgBoxBGSkin.png", {485, 350},
                 [](Canvas& canvas) { panel(canvas, canvas.area()); });
    plan.picture("datas/bag/bagType_up.png", {114, 44}, button(ButtonStyle::Accept));
    plan.picture("datas/bag/bagType_back.png", {114, 44}, button(ButtonStyle::Quiet));
}};

} // namespace
} // namespace content
