/*
 * Works out a card's figures from its record and the level, star, equipment, title and guild data
 * each time they are read. The figures come in grades: the bare table row, the row scaled by
 * level, and the card with its bonuses. The three current stats share one formula, `current`, and
 * a `Stat` of member pointers tells it which field to read from each source; skill rate and power
 * build on the results. The constructor takes status, colour name and drops once, so a later
 * change of the record does not reach them.
 */
#include "client/utils/data/Card.h"

#include <algorithm>
#include <bit>
#include <cmath>

#include "client/configs/CardExpConfig.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/StarConfigManager.h"
#include "client/configs/TitleConfigManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client {

namespace {

constexpr double kShareAtLevelZero = 0.2;
constexpr double kShareOfLevel = 0.01;
constexpr double kPowerOfSkilledInt = 2.5;
constexpr double kPowerOfCom = 0.1435;
constexpr std::size_t kSkillCharacters = 5;
constexpr int kLands = Card::HILL | Card::FOREST | Card::PLAIN | Card::RIVER | Card::CITY;

// Where the parts of one of the three figures come from.
struct Stat {
    int CardConfigInfo::*base;
    double StarPropChangeConfigInfo::*star;
    int CardInfo::*training;
    int EquipConfigInfo::*equipment;
    int NianConfigInfo::*equipColour;
    std::string_view guildSkill;
};
constexpr Stat kInt = {&CardConfigInfo::int_,     &StarPropChangeConfigInfo::int1, &CardInfo::train_int,
                       &EquipConfigInfo::add_int, &NianConfigInfo::addSumInt,      TradeSkillEnums::INT};
constexpr Stat kStr = {&CardConfigInfo::str,      &StarPropChangeConfigInfo::str1, &CardInfo::train_str,
                       &EquipConfigInfo::add_str, &NianConfigInfo::addSumStr,      TradeSkillEnums::STR};
constexpr Stat kCom = {&CardConfigInfo::com,      &StarPropChangeConfigInfo::com1, &CardInfo::train_com,
                       &EquipConfigInfo::add_com, &NianConfigInfo::addSumCom,      TradeSkillEnums::COM};

// Missing rows and values count as nothing.
double orZero(double value) {
    // A single NaN would otherwise spread through every sum and product that it enters.
    return std::isnan(value) ? 0 : value;
}

int cut(double value) {
    return Value(value).toInt();
}

double share(int level) {
    // Level 1 gives 0.21 of the table value, level 30 gives 0.5 and level 80 the whole; higher
    // levels go beyond it.
    return kShareAtLevelZero + level * kShareOfLevel;
}

double starChange(const CardInfo& card, double StarPropChangeConfigInfo::*part) {
    // The result is added to the growth factor, not to the stat, so a missing row leaves the
    // factor as it was.
    auto row = StarConfigManager::instance().GetStarPropChange(card.statusConfig->color, card.starLv);
    return row ? orZero((*row).*part) : 0;
}

int equipmentBonus(const CardInfo& card, const Stat& stat) {
    const EquipConfigManager& equipment = EquipConfigManager::instance();
    int sum = 0;
    for (const Value& id : card.equips.items()) {
        // Empty slots and ids that the table lacks add nothing.
        if (Ref<EquipConfigInfo> worn = id.isTrue() ? equipment.getEquipConfig(id.toText()) : nullptr)
            sum += (*worn).*stat.equipment;
    }
    // The colour bonus goes by the card's type and counts once for the whole set, however many
    // pieces are worn.
    Ref<NianConfigInfo> colour = equipment.getNianConfig(card.statusConfig->type, card.equipColor);
    return sum + (colour ? (*colour).*stat.equipColour : 0);
}

double guildBonus(std::string_view skill) {
    return orZero(TradeInfoManager::instance().getSkillAddition(skill));
}

bool isCaptain(const CardInfo& card) {
    Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    Ref<CardInfo> captain = team ? team->master() : nullptr;
    // Matched by kind through the source id, so another record of the same kind, such as a clone,
    // counts too. `master` falls back on the first card when no captain is set, and that card then
    // gets the title's bonus.
    return captain && captain->sourceID == card.sourceID;
}

double titleBonus(const CardInfo& card, double TitleConfigInfo::*part) {
    const Ref<UserInfo>& user = UserInfoManager::s_user();
    if (!user || !isCaptain(card))
        return 0;
    auto title = TitleConfigManager::instance().getTitleConfigInfoByKey(std::to_string(user->titlelv));
    return title ? orZero((*title).*part) : 0;
}

int current(const Card& card, const Stat& stat) {
    const CardInfo& info = *card.cardInfo;
    // `star` of the Card counts in `perStar`, while `starLv` of the record picks the row for
    // `starChange`. A base of 100 at level 30 without stars grows to 100 * 0.5 * 1 = 50.
    double grown =
        (*info.statusConfig).*stat.base * share(card.lv()) * (card.perStar() + starChange(info, stat.star));
    // Training and equipment are flat amounts, untouched by level and stars; adding 0.5 before the
    // floor rounds to the nearest whole number. 50.4 grown, 5 trained and 10 worn give 65.
    double full = std::floor(grown + info.*stat.training + equipmentBonus(info, stat) + 0.5);
    // Title and guild rates are added before they multiply: 0.1 and 0.05 raise 65 by 15 per cent
    // to 74.75, which is then cut.
    return cut(full * (1 + card.cur_titleRio() + guildBonus(stat.guildSkill)));
}

} // namespace

Card::Card(Ref<CardInfo> card, const Value& drops) : cardInfo(std::move(card)) {
    for (const Value& drop : drops.items()) {
        if (drop["card"] == cardInfo->id)
            dropItems.append(drop);
    }
    status |= cardInfo->statusConfig->row["group"].toInt();
    // Colours count from 1. A colour of 0 or less wraps round to a huge index, fails the test
    // below and leaves the name empty.
    std::size_t colour = static_cast<std::size_t>(color() - 1);
    if (colour < COLORNAME_ARRAY.size())
        colorname = COLORNAME_ARRAY[colour];
    // CardInfo puts the army and the largest army at 9 and 10 when the record came from a battle.
    // No listener can be set yet, so this first value is announced to nobody.
    const Value& array = cardInfo->cardInfoArgs;
    const double army = array[9].toReal(); // Not a number outside a battle.
    const double largest = array[10].toReal();
    if (std::isfinite(army) && std::isfinite(largest))
        SetFightArmy(army, largest);
}

int Card::lv() const {
    if (cardInfo->exp == 0)
        return 1;
    // Experience may run ahead of the limit: a table level of 42 with a limit of 35 counts as 35,
    // until a break raises the limit.
    return std::min(CardExpConfig::instance().GetLv(cardInfo->exp, color()), cardInfo->lvLimit);
}

int Card::color() const {
    return cardInfo->statusConfig->color;
}

int Card::leader() const {
    return cardInfo->statusConfig->getLeader(cardInfo->starLv);
}

int Card::cur_int() const {
    return current(*this, kInt);
}

int Card::cur_str() const {
    return current(*this, kStr);
}

int Card::cur_com() const {
    return current(*this, kCom);
}

double Card::cur_skill() const {
    // All four parts are fractions that add up; the result is a percentage.
    double rate = old_skill() + cur_titleSKillRio() +
                  starChange(*cardInfo, &StarPropChangeConfigInfo::skill1) +
                  guildBonus(TradeSkillEnums::SKILL);
    // Cut to the five characters that are shown, the point among them.
    std::string text = Value(rate * 100).toText();
    // A tiny number is written with an exponent, and cutting 1.234e-7 to five characters would
    // turn it into 1.234, so it counts as 0.
    bool isAlmostNothing = text.find("e-") != std::string::npos;
    // The text is cut, not rounded: 12.3456 gives 12.34 and 5.4329 gives 5.432.
    return isAlmostNothing ? 0 : Value(text.substr(0, kSkillCharacters)).toReal();
}

int Card::cur_power() const {
    double skilled = cur_skill() / 100;
    // The skill rate shifts the weight from strength to intelligence. With strength 100,
    // intelligence 80, command 200 and a rate of 20, it is 80 + 40 + 28.7 = 148.7 before the cut.
    return cut(cur_str() * (1 - skilled) + cur_int() * kPowerOfSkilledInt * skilled +
               cur_com() * kPowerOfCom);
}

double Card::cur_titleRio() const {
    return titleBonus(*cardInfo, &TitleConfigInfo::upparma1);
}

double Card::cur_titleSKillRio() const {
    return titleBonus(*cardInfo, &TitleConfigInfo::upparma4);
}

int Card::old_int() const {
    // Stars, training and equipment are left out: a table value of 95 at level 10 gives 28.5, so
    // 28.
    return cut(std::floor(s_int() * share(lv())));
}

int Card::old_str() const {
    return cut(std::floor(s_str() * share(lv())));
}

int Card::old_com() const {
    return cut(std::floor(s_com() * share(lv())));
}

double Card::old_skill() const {
    return orZero(cardInfo->statusConfig->skillPercent);
}

int Card::old_power() const {
    // The mean of the three stats plus 10 for each kind of land: 28, 30 and 32 with two lands give
    // 30 + 20 = 50.
    return cut((old_int() + old_str() + old_com()) / 3.0 + GetLandsNum() * 10);
}

int Card::max_int() const {
    // The highest level is the card's present limit, so this figure rises with each break.
    return cut(std::floor(s_int() * share(cardInfo->lvLimit) * perStar()));
}

int Card::max_str() const {
    return cut(std::floor(s_str() * share(cardInfo->lvLimit) * perStar()));
}

int Card::max_com() const {
    return cut(std::floor(s_com() * share(cardInfo->lvLimit) * perStar()));
}

int Card::max_power() const {
    return cut((max_int() + max_str() + max_com()) / 3.0 * perStar() + GetLandsNum() * 10);
}

int Card::s_int() const {
    return cardInfo->statusConfig->int_;
}

int Card::s_str() const {
    return cardInfo->statusConfig->str;
}

int Card::s_com() const {
    return cardInfo->statusConfig->com;
}

int Card::s_power() const {
    return cut((s_int() + s_str() + s_com()) / 3.0 + GetLandsNum() * 10);
}

int Card::GetLandsNum() const {
    // Each land is one bit, and the mask keeps the faction bits out of the count: 2048 + 8 + 1 has
    // two lands.
    return std::popcount(static_cast<unsigned>(status & kLands));
}

int Card::group() const {
    for (int faction : {WU, SHU, WEI}) {
        if (Has(faction))
            return faction;
    }
    return OTHER;
}

std::string_view Card::groupDisplay() const {
    switch (group()) {
        case WU:
            return "吴";
        case SHU:
            return "蜀";
        case WEI:
            return "魏";
        default:
            return "群";
    }
}

Value Card::ToSaveObj() const {
    // Describes the kind, not this very card: the id is the source id and the stats are the
    // table's. Only `ctl` depends on the star level.
    return Value::object({{"id", cardInfo->sourceID},
                          {"name", cardInfo->name()},
                          {"int", s_int()},
                          {"str", s_str()},
                          {"com", s_com()},
                          {"ctl", s_ctl()},
                          {"status", status},
                          {"color", color()},
                          {"kind", cardInfo->statusConfig->kind}});
}

std::string Card::toText() const {
    return "<Card id:" + cardInfo->id + " fightarmy:" + Value(fight_army).toText() + ">";
}

void Card::SetFightArmy(double army, double largest) {
    // Both values are written before the call, so the listener never sees a new army beside an old
    // maximum.
    fight_army = army;
    fight_max_army = largest;
    if (onArmyChange)
        onArmyChange(*this);
}

void Card::DecFightArmy(double damage) {
    // Damage of 1200 to an army of 980 leaves 0, and healing by 50 stops at a maximum of 1000. The
    // inner max keeps the upper bound from falling below the lower one, which `std::clamp` does
    // not allow.
    SetFightArmy(std::clamp(fight_army - damage, 0.0, std::max(fight_max_army, 0.0)), fight_max_army);
}

} // namespace client
