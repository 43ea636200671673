/*
 * Computes the balance tables from formulas and constants. The public functions choose a range and
 * hand a row function to `rows` or `byColour`, which calls it for each number and files the result
 * under that number as text. Row functions keep no state, so a row depends only on its arguments
 * and the constants here.
 */
#include "content/balance/Formulas.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace balance {

namespace {

constexpr int kPlayerLevels = 200;
constexpr int kQuickLevels = 10; // Those of the first evening. After a month, a level takes about two days.
constexpr int kCardLevels = 100;
constexpr int kColours = 6;
constexpr int kMostBreaks = 10;
// The two arrays in starPrice have one entry a star. If this grows, their new entries are 0 until
// filled in.
constexpr int kMostStars = 5;
constexpr int kPricedPurchases = 30;

// Each has its ribbon in recipes/common/Ranks.cpp, and is climbed in three stars; the last has a fourth.
constexpr const char* kRanks[] = {"岛民", "水手", "船员", "猎人", "勇士", "骑士", "船长",
                                  "领主", "将军", "侯爵", "公爵", "岛王", "海皇"};
constexpr int kStarsARank = 3;
// Twelve ranks of three stars and the fourth star of the last: 12 * 3 + 1. Id 0 alone has the
// first rank, so a longer kRanks needs a new number here.
constexpr int kLastTitle = 37;
constexpr int kPerCentATitle = 2;
constexpr const char* kStarNames[] = {"", "一星", "二星", "三星", "四星"};

// The index in kVips is the level, and `exp` rises from one entry to the next.
struct Vip {
    int exp;
    const char* card;
    const char* cardName;
};
constexpr Vip kVips[] = {
    {0, "13000021", "石熊"},         {100, "13000016", "云章"},     {300, "13000006", "柳笛"},
    {1'000, "13000028", "浪花"},     {2'000, "13000011", "芷兰"},   {5'000, "13000018", "风切"},
    {10'000, "13000026", "红鲨"},    {20'000, "13000031", "铁舵"},  {50'000, "13000008", "凌霜"},
    {100'000, "13000024", "寒舟"},   {200'000, "13000032", "月珊"}, {500'000, "13000040", "鹿鸣"},
    {1'000'000, "13000037", "银旗"},
};

// Rounds to the nearest multiple of the step, halves away from zero: 75 in steps of 10 is 7.5,
// then 8, then 80.
int roundedTo(int step, double number) {
    return static_cast<int>(std::round(number / step)) * step;
}

// {"first": row(first), …, "last": row(last)}
template <class Row>
Value rows(int first, int last, Row row) {
    Value table = Value::object();
    // Both ends are included.
    for (int number = first; number <= last; ++number)
        table.set(std::to_string(number), row(number));
    return table;
}

Value title(int id) {
    // Divides by three and rounds up: ids 1 to 3 give rank 1, ids 4 to 6 rank 2. Id 37 would give
    // 13, past the end of kRanks, so it is held at 12.
    const int rank = std::min((id + kStarsARank - 1) / kStarsARank, static_cast<int>(std::size(kRanks)) - 1);
    // Counts from 1 within the rank: id 37 gives 37 - 11 * 3 = 4. Id 0 is set apart, as the same
    // sum would give it 3 stars.
    const int star = id == 0 ? 0 : id - (rank - 1) * kStarsARank;
    Value row = Value::object({{"id", id},
                               {"starlv", star},
                               {"name", std::string(kStarNames[star]) + kRanks[rank]},
                               {"lv", rank},
                               {"needvalue", roundedTo(10, 50 * std::pow(id, 1.35))},
                               {"decvalue", 2 * id},
                               {"frewardgamepoint", 1000 * id},
                               {"frewardpoint", 5 * id},
                               {"dayrewardgamepoint", 300 * id},
                               {"dayrewardpoint", id}});
    // The first raises the captain's three figures, the fourth the chance of a skill.
    const Value bonuses[] = {kPerCentATitle * id / 100.0, 0, 0, 2 * id / 1000.0};
    // The columns count from 1, the array from 0. Title 37 gets 0.74, 0, 0 and 0.074; title 0 gets
    // zeros throughout.
    for (int bonus = 1; bonus <= std::ssize(bonuses); ++bonus) {
        row.set("uppro" + std::to_string(bonus), id == 0 ? 0 : bonus);
        row.set("uptype" + std::to_string(bonus), id == 0 ? 0 : 1);
        row.set("upparma" + std::to_string(bonus), bonuses[bonus - 1]);
    }
    const std::string number = std::to_string(id);
    row.set("ctlvalue", id);
    row.set("desc", id == 0 ? "刚上岛的新面孔。"
                            : "队长攻击、法术和生命提高" + std::to_string(kPerCentATitle * id) +
                                  "%，统御增加" + number + "。");
    return row;
}

// The level is an index into kVips, so it must be 0 to 12. Figures that also appear in the texts
// are computed once, to keep both in step.
Value vip(int level) {
    const int energyPurchases = 2 + level;
    const int arenaPurchases = 1 + level;
    const int bag = 100 + 20 * level;
    const std::string energyText = "每日可购买体力" + std::to_string(energyPurchases) + "次";
    const std::string bagText = "伙伴背包容量" + std::to_string(bag);
    // "\\n" puts a backslash and an n into the text, not a line break.
    std::string text = std::string("赠送伙伴：") + kVips[level].cardName + "\\n" + energyText +
                       "\\n竞技场每日可购买挑战" + std::to_string(arenaPurchases) + "次\\n" + bagText;
    if (level > 0)
        text += "\\n副本每日可重置" + std::to_string(level) + "次";
    return Value::object({{"energy_count", energyPurchases},
                          {"pvp_count", arenaPurchases},
                          {"train", (100 + 5 * level) / 100.0},
                          {"prestige", 0},
                          {"exp", kVips[level].exp},
                          {"bag", bag},
                          {"risks", level},
                          {"cardid", kVips[level].card},
                          {"carddesc", text},
                          {"suitdesc", ""},
                          {"beetedesc", ""},
                          {"exploitdesc", ""},
                          {"gamepointdesc", ""},
                          {"bagdesc", bagText},
                          {"traindesc", ""},
                          {"enerydesc", energyText},
                          {"following", 20 + 5 * level},
                          {"follower", 50 + 10 * level},
                          {"handsels", 5 + level},
                          {"gets", 5 + level},
                          {"oldMan", 1 + level},
                          {"darks", Value::object({{"count", level}})}});
}

Value breakRow(int colour, int done) {
    // The + 1 keeps the row for 0 from being free. Colour 3 with `done` at 1 needs 3 * 2 = 6 souls
    // and 2400 * 2^1.25, about 5708, which is rounded to 5700. The half to return is taken before
    // rounding: 2854 becomes 2900.
    const int souls = colour * (done + 1);
    const double coins = 800 * colour * std::pow(done + 1, 1.25);
    return Value::object({{"color", colour},
                          {"breakTime", done},
                          {"soul", souls},
                          {"gamepoint", roundedTo(100, coins)},
                          {"cancelGoldPoint", 10 + 5 * (colour + done)},
                          {"returnGamePoint", roundedTo(100, coins / 2)},
                          {"returnSoul", souls / 2}});
}

Value starGain(int colour, int star) {
    // Colour 6 at star 5 gives 2 * 7 * 5 / 100 = 0.7 for the first three; the skill follows the
    // star alone, here 0.05. Star 0 gives zeros.
    const double share = 2 * (1 + colour) * star / 100.0; // The stars of plain cards are easy to come by.
    return Value::list({Value::list({"com", share}), Value::list({"str", share}), Value::list({"int", share}),
                        Value::list({"skill", star / 100.0})});
}

// In the order of `StarConfigInfo`.
Value starPrice(int colour, int star) {
    // Both arrays are read at star - 1, so the star must be 1 to 5.
    constexpr int kSouls[kMostStars] = {1, 1, 1, 2, 2};
    constexpr double kOfEachMaterial[kMostStars] = {0, 2, 2, 1, 0.5}; // Times the colour.
    // Colour 6 at star 5 has 12 + 20 = 32, which leaves 0.68 for the first figure of the list.
    const int failure = 2 * colour + 5 * (star - 1);                  // Per cent.
    // Readers know these figures by position alone, so the order must stay. Rounding up matters at
    // star 5, where an odd colour gives a half: 3 * 0.5 becomes 2.
    return Value::list({(100 - failure) / 100.0, failure / 100.0, 0, 1, 1000 * colour * star * star, 0,
                        star - 1, static_cast<int>(std::ceil(colour * kOfEachMaterial[star - 1])),
                        kSouls[star - 1]});
}

// Such a table for every colour of cards.
Value byColour(int first, int last, Value (*row)(int colour, int number)) {
    // The outer keys are the colours 1 to 6, the inner ones run from `first` to `last`.
    return rows(1, kColours, [=](int colour) {
        return rows(first, last, [=](int number) { return row(colour, number); });
    });
}

} // namespace

Value playerLevels() {
    return rows(0, kPlayerLevels - 1, [](int gained) {
        // Keys count the levels gained, 0 to 199; the row itself holds the level, 1 to 200.
        const int level = gained + 1;
        // The second, steeper curve sets in after ten gained levels. Without max, pow would get a
        // negative base with a broken exponent and return NaN.
        const double exp =
            30 * std::pow(gained, 2.05) + 42 * std::pow(std::max(gained - kQuickLevels, 0), 2.6);
        // `ctl` multiplies before it divides and drops the fraction: level 2 gives 19 + 10 / 3 =
        // 22.
        return Value::object(
            {{"ctl", 19 + level * 5 / 3}, {"engry", 150}, {"lv", level}, {"needexp", roundedTo(10, exp)}});
    });
}

// The same for all colours: dearer levels would take back much of what a better card is worth.
Value cardLevels() {
    // Entry n belongs to n levels gained; the list begins 0, 90, 390.
    Value begins = Value::list();
    for (int gained = 0; gained < kCardLevels; ++gained)
        begins.append(roundedTo(10, 88 * std::pow(gained, 2.15)));
    return rows(1, kColours, [&](int) { return begins; });
}

Value titles() {
    return rows(0, kLastTitle, title);
}

Value vipLevels() {
    // The price rises with every second purchase: the first two cost 20, the next two 30.
    auto energyPrice = [](int purchase) {
        return Value::object({{"price", 10 + 10 * ((purchase + 1) / 2)}});
    };
    // Here the first two cost 10. `riskPrice` grows by 20 each time and stays at 400 from the
    // twentieth on.
    auto fightPrices = [](int purchase) {
        return Value::object(
            {{"price", 10 * ((purchase + 1) / 2)}, {"riskPrice", std::min(20 * purchase, 400)}});
    };
    // The last level follows from the length of kVips, so a new entry there adds a row.
    return Value::object({{"VIP_MAIN", rows(0, static_cast<int>(std::size(kVips)) - 1, vip)},
                          {"ENERGY_PRICE", rows(1, kPricedPurchases, energyPrice)},
                          {"PVP_PRICE", rows(1, kPricedPurchases, fightPrices)}});
}

Value breaks() {
    return byColour(0, kMostBreaks, breakRow);
}

Value stars() {
    // Gains include star 0, but prices begin at star 1, because starPrice looks up star - 1.
    return Value::object({{"STAR_POWER_UP_TABLE", byColour(0, kMostStars, starGain)},
                          {"STAR_RATE_TABLE", byColour(1, kMostStars, starPrice)}});
}

} // namespace balance
