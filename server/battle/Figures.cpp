/*
 * Computes the figures that a card fights with, and the power they amount to. `figuresOf` takes
 * com, str and int through the same steps: growth by level and stars, then training and equipment,
 * then the shares of title and guild. The chance of a skill is summed apart from them and cut as
 * text. Rounding happens between the steps, so merging two of them changes results.
 */
#include "server/battle/Figures.h"

#include <cmath>

// Keep this step for step like client/utils/data/Card.cpp: another order of the steps rounds differently.

namespace server::battle {

namespace {

constexpr double kShareAtLevelZero = 0.2;
constexpr double kShareOfLevel = 0.01;
constexpr double kPowerOfSkilledInt = 2.5;
constexpr double kPowerOfCom = 0.1435;
constexpr std::size_t kSkillCharacters = 5;
constexpr int kSkillInStarRow = 3;

// Ties the table keys of a figure to the members that hold it, so that one loop serves all three.
// `inStarRow` is its place in a row of the star table, where place 3 belongs to the skill.
struct Stat {
    std::string_view key;
    int inStarRow;
    std::string_view stageKey;
    int OwnedCard::Training::*training;
    double Bonus::*bonus;
    int Figures::*figure;
};
constexpr Stat kStats[] = {
    {"com", 0, "addSumCom", &OwnedCard::Training::com, &Bonus::com, &Figures::com},
    {"str", 1, "addSumStr", &OwnedCard::Training::str, &Bonus::str, &Figures::str},
    {"int", 2, "addSumInt", &OwnedCard::Training::intelligence, &Bonus::intelligence, &Figures::intelligence},
};

double realOrZero(const Value& value) {
    const double real = value.toReal();
    // A NaN would spread through the whole sum, so it counts as no bonus.
    return std::isnan(real) ? 0 : real;
}

int equipmentBonus(const Tables& tables, const OwnedCard& card, const Stat& stat) {
    const Value table = tables["equip"];
    int sum = table["NIAN"][card.row(tables)["series"].toText()][card.stage() + 1][stat.stageKey].toInt();
    for (int slot = 0; slot < OwnedCard::kEquipmentSlots; ++slot)
        sum += table["EQUIP"][card.worn(slot)][stat.key].toInt();
    return sum;
}

// Cuts the number to five characters, the decimal point included.
double asShown(double percent) {
    // Cuts and does not round: 33.339 becomes 33.33. A tiny number is written with an exponent,
    // and cutting 1.234e-7 would leave 1.234, hence the 0.
    const std::string text = Value(percent).toText();
    return text.find("e-") != text.npos ? 0 : Value(text.substr(0, kSkillCharacters)).toReal();
}

} // namespace

Bonus Bonus::read(const Value& shares) {
    return {realOrZero(shares["str"]), realOrZero(shares["int"]), realOrZero(shares["com"]),
            realOrZero(shares["skill"])};
}

int Figures::power() const {
    // With a skill of 40, str 1000, int 800 and com 4000 this adds 600 + 800 + 574.
    const double skilled = skill / 100;
    return Value(str * (1 - skilled) + intelligence * kPowerOfSkilledInt * skilled + com * kPowerOfCom)
        .toInt();
}

Figures figuresOf(const Tables& tables, const OwnedCard& card, const Value& title, const Bonus& guild) {
    const Value row = card.row(tables);
    const Value stars = tables["cs"]["STAR_POWER_UP_TABLE"][row["color"].toText()][card.star()];
    // Level 30 gives 0.5 of the table's figure, level 80 all of it.
    const double share = kShareAtLevelZero + card.level(tables) * kShareOfLevel;
    const OwnedCard::Training training = card.training();
    Figures figures;
    for (const Stat& stat : kStats) {
        // A figure of 1000 at level 30 with a star share of 0.1 grows to 550. Training of 20 and
        // equipment of 30 make it 600, rounded here, and only then a title share of 0.1 makes it
        // 660.
        const double grown = row[stat.key].toInt() * share * (1 + realOrZero(stars[stat.inStarRow][1]));
        const double full =
            std::floor(grown + training.*stat.training + equipmentBonus(tables, card, stat) + 0.5);
        figures.*stat.figure = Value(full * (1 + realOrZero(title["upparma1"]) + guild.*stat.bonus)).toInt();
    }
    const double rate = realOrZero(row["skillpro"]) + realOrZero(title["upparma4"]) +
                        realOrZero(stars[kSkillInStarRow][1]) + guild.skill;
    figures.skill = asShown(rate * 100);
    return figures;
}

Bonus guildBonus(const Tables& tables, const Value& skills) {
    const Value rows = tables["unions"]["KILL_CFG"]["KILL"];
    Value shares = Value::object();
    for (const Value& skill : skills.items()) {
        const std::string stat = skill["kill"].toText();
        // The first skill for a stat counts; later ones for the same stat are passed over.
        if (!shares.has(stat))
            shares.set(stat, rows[stat][skill["lv"].toInt()]["ret"][stat]);
    }
    return Bonus::read(shares);
}

} // namespace server::battle
