/*
 * Turns server replies into the game's data, and computes each turn from the game's key alone, so
 * that the same key gives the same turns.
 */
#include "client/subsys/fingerGuess/FingerGuessData.h"

#include <algorithm>
#include <vector>

#include "client/Edition.h"
#include "client/managers/GoodsHelper.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/GoodsItemData.h"

namespace client::fingerGuess {

namespace {

constexpr int kHands = 3;
constexpr int kPointsAnAnswer = 3;

// Positions wrap around the key, which must not be empty. The cast keeps bytes above 127 from
// giving a negative remainder; 'a' is 97 and gives 1.
int choiceAt(std::string_view key, int position) {
    return static_cast<unsigned char>(key[position % key.size()]) % kHands;
}

} // namespace

FingerGuessData::FingerGuessData(const Value& reply) {
    for (int level = 1; level <= std::ssize(listsData); ++level) {
        const Value& entry = reply["curFBInfo"][std::to_string(level)];
        listsData[level - 1] = {level, entry["energy"].toInt(), entry["laveNums"].toInt(),
                                entry["date"].toReal()};
    }
}

void FightData::reset(int newLevel, double seconds, const Value& reply) {
    level = newLevel;
    time = seconds;
    guessId = reply["guessId"].toText() + Edition::instance().guessWord;
}

Turn::Turn(std::string_view gameKey, int index)
    : label(choiceAt(gameKey, 2 * index)), hand(choiceAt(gameKey, 2 * index + 1)) {}

int Turn::rightButton() const {
    // Label 0 gives the hand before, 1 the next and 2 the same. For hand 0 that is 2, 1 and 0;
    // adding 2 keeps the sum from going negative.
    return (hand + 2 - label) % kHands;
}

RewardData::RewardData(const Value& reply, std::string_view answers)
    : rightCount(reply["corrects"].toInt()),
      wrongCount(static_cast<int>(answers.size()) - rightCount),
      integralCount(std::max(kPointsAnAnswer * (rightCount - wrongCount), 0)),
      evaluate(reply["evaluate"].toText()) {
    if (const std::vector<GoodsItemData> goods = GoodsHelper::ConvertToArr(reply["reward"]); !goods.empty()) {
        imageId = goods.front().imageId;
        desc = LanguageHelper::T2("FINGER_GET", goods.front().name, goods.front().count);
    }
}

} // namespace client::fingerGuess
