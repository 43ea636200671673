/*
 * Turns the server's card array into a record and back. `Format` reads the plain fields itself and
 * leaves breaks, training and equipment to methods that unpack one packed value each. `ToArray`
 * writes the first nine positions in the same order, and `Clone` relies on that round trip, so a
 * change of the layout must be made on both sides.
 */
#include "client/utils/data/CardInfo.h"

#include <algorithm>
#include <stdexcept>

#include "client/configs/CardConfigManager.h"
#include "engine/base/Text.h"

namespace client {

namespace {

constexpr int kFirstLvLimit = 30;
constexpr int kBreakGroups = 10;
constexpr int kBitsOfGroup = 3;
constexpr int kGroupMask = 7;
constexpr int kFirstEquipColor = 1;
constexpr int kMostEquipColor = 9999; // Far beyond every table; more is a damaged record.

std::string trainingText(int str, int intelligence, int com) {
    return std::to_string(str) + "|" + std::to_string(intelligence) + "|" + std::to_string(com);
}

// In a battle, a card array has its health where the array of an owned card has the equipment.
bool isBattleForm(const Value& equips) {
    return !equips.isList() && equips.isTrue();
}

// An equipment's own id ends with "|" and its source id.
void cutToSourceIds(Value equips) {
    for (int slot = 0; slot < static_cast<int>(equips.size()); ++slot) {
        std::string id = equips[slot].toText();
        std::size_t bar = id.find('|');
        // "12|305" becomes "305"; an id without a bar stays as it is.
        if (bar != std::string::npos)
            equips.set(slot, id.substr(bar + 1));
    }
}

} // namespace

// The empty row lets `name` and `skin` read `statusConfig` without a null test.
CardInfo::CardInfo() : statusConfig(make<CardConfigInfo>()) {}

void CardInfo::Format(const Value& card) {
    // Looked up before any field is written, so a card of unknown kind throws and leaves the
    // record as it was.
    Ref<CardConfigInfo> config = CardConfigManager::instance().getCardConfigBySourceID(card[1].toText());
    if (!config)
        throw std::runtime_error("未找到相关配置");
    statusConfig = std::move(config);
    // Must come before `readEquips`, which reads and extends this array.
    cardInfoArgs = card;
    id = card[0].toText();
    sourceID = card[1].toText();
    exp = card[2].toInt();
    starLv = std::max(0, card[3].toInt());
    FormatBreakValue(card[4].toInt());
    SetTrain(card[5]);
    SetNewTrain(card[6]);
    readEquips(card[7]);
}

void CardInfo::readEquips(const Value& worn) {
    if (isBattleForm(worn)) {
        // Both values are taken out first, because `worn` may refer into the array that is changed
        // below. The record's equipment and colour are left alone.
        Value army = worn;
        Value largest = cardInfoArgs[8];
        cardInfoArgs.set(9, army);
        cardInfoArgs.set(10, largest);
        return;
    }
    cutToSourceIds(worn);
    equips = worn.isList() ? worn : Value::list();
    const int color = cardInfoArgs.size() > 8 ? cardInfoArgs[8].toInt() : -1;
    // The array holds the colour less 1, so -1 or a missing entry gives 0, no colour, and 0 gives
    // 1. The upper bound also keeps the addition from overflowing.
    equipColor = color >= 0 && color <= kMostEquipColor ? color + 1 : 0;
}

void CardInfo::FormatBreakValue(int breakValue) {
    if (breakValue == -1)
        return;
    m_breakValue = breakValue;
    lvLimit = kFirstLvLimit;
    breaks.clear();
    // Each break takes three bits, the newest the lowest. Reading from the top puts the newest
    // last: 21 is 2 * 8 + 5, which gives breaks of 2 and 5 and a limit of 37.
    for (int group = kBreakGroups - 1; group >= 0; --group) {
        int levels = (breakValue >> (group * kBitsOfGroup)) & kGroupMask;
        if (levels > 0) {
            breaks.push_back(levels);
            lvLimit += levels;
        }
    }
}

Value CardInfo::ToArray() const {
    // The army is not written, so the clone of a battle card has none. The copied list keeps later
    // equipment changes in one record out of the other.
    return Value::list({id, sourceID, exp, starLv, m_breakValue,
                        trainingText(train_str, train_int, train_com),
                        trainingText(train_new_str, train_new_int, train_new_com),
                        equips.isList() ? equips.copy() : Value::list(), equipColor - 1});
}

Ref<CardInfo> CardInfo::Clone() const {
    return make<CardInfo>(ToArray());
}

bool CardInfo::isRaised() const {
    // Colour 1 is the starting colour and does not count, nor does training that is offered but
    // not yet taken.
    return exp > 0 || starLv > 0 || !breaks.empty() || train_str != 0 || train_int != 0 || train_com != 0 ||
           equipColor > kFirstEquipColor || std::ranges::any_of(equips.items(), &Value::isTrue);
}

CardInfo::Training CardInfo::GetTraninArray(const Value& text) {
    std::vector<std::string> parts = engine::split(text.toText(), "|");
    if (parts.size() != 3)
        return {};
    return {Value(parts[0]).toInt(), Value(parts[1]).toInt(), Value(parts[2]).toInt()};
}

void CardInfo::SetTrain(const Value& text) {
    // Damaged text gives three zeros, which replace the old training.
    Training training = GetTraninArray(text);
    train_str = training.str;
    train_int = training.intelligence;
    train_com = training.com;
}

void CardInfo::SetNewTrain(const Value& text) {
    Training training = GetTraninArray(text);
    train_new_str = training.str;
    train_new_int = training.intelligence;
    train_new_com = training.com;
}

std::string CardInfo::skin() const {
    return statusConfig->imageID.empty() ? sourceID
                                         : "texture/cards/normal/" + statusConfig->imageID + ".png";
}

} // namespace client
