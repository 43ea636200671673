/*
 * Runs a guessing game in which each turn shows a hand and asks for the one that loses to it,
 * beats it or equals it. Starting a game draws a random key and stores it with the level as "run";
 * claiming derives the turns again from that key, counts the right answers and turns them into
 * coins. The stored run links the two commands, and a claim without it is refused.
 */
#include <algorithm>
#include <string>
#include <string_view>

#include "server/Commands.h"
#include "server/Goods.h"
#include "server/Player.h"
#include "server/World.h"
#include "server/activities/Activity.h"

namespace server {

namespace {

constexpr int kHands = 3;
constexpr int kPointsAnAnswer = 3;

Value listLevels(Player& player, Call& call) {
    Activity game(call.world, player, "guess");
    Value levels = Value::object();
    for (const auto& [key, level] : game.rules()["levels"].entries())
        levels.set(key, Value::object({{"energy", level["energy"]},
                                       {"laveNums", game.triesLeft(key)},
                                       {"date", level["seconds"]}}));
    return done({{"curFBInfo", levels}});
}

// A game is paid for only when its reward is given, so one that is cut off costs nothing.
Value start(Player& player, Call& call) {
    Activity game(call.world, player, "guess");
    const std::string level = call.params[0].toText();
    if (!game.rules()["levels"].has(level))
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    game.needOpen();
    // Tries and energy are only checked here; claim is where they are spent.
    game.needTry(level);
    game.needEnergy(game.rules()["levels"][level]["energy"].toInt());
    needRoomInBag(call.world, player);
    std::string id;
    // With the word that the client appends, the length is odd: so no turns repeat within a game.
    for (int i = 0; i < 61; ++i)
        id += static_cast<char>('a' + call.world.random.integer(0, 24));
    // Replaces a run that was started but not claimed.
    game.state().set("run", Value::object({{"level", level}, {"id", id}}));
    return done({{"guessId", id}});
}

// Client and server read the turns from the key in the same way: a label (lose, win, draw), then a hand.
int countRight(std::string_view key, std::string_view answers) {
    // A letter's code modulo 3 is the choice: 'a' is 97 and gives 1. Positions wrap around the
    // key, which must not be empty. Each turn uses two letters, so an odd length of 5 gives the
    // pairs 01, 23, 40, 12, 34 before repeating, while an even length would repeat after half as
    // many turns.
    const auto choiceAt = [key](std::size_t position) {
        return static_cast<unsigned char>(key[position % key.size()]) % kHands;
    };
    int right = 0;
    for (std::size_t turn = 0; turn < answers.size(); ++turn) {
        const int label = choiceAt(2 * turn);
        const int hand = choiceAt(2 * turn + 1);
        // With hand 1, label 0 (lose) wants 0, label 1 (win) wants 2 and label 2 (draw) wants 1.
        // Adding 2 keeps the sum from going below zero.
        right += answers[turn] - '0' == (hand + 2 - label) % kHands;
    }
    return right;
}

Value claim(Player& player, Call& call) {
    Activity game(call.world, player, "guess");
    const Value run = game.state()["run"];
    if (!run.isObject())
        throw Refusal(Codes::ERR_PLAYER_NOT_IN_MATCH);
    const Value& level = game.rules()["levels"][run["level"].text()];
    const std::string answers = call.params[0].toText();
    // Makes sure that each character less '0' is a hand. An empty answer passes and scores
    // nothing.
    if (answers.find_first_not_of("012") != answers.npos)
        throw Refusal(Codes::ERR_OUT_OF_RANGE);
    // The most turns that fit into the time, plus one: 30 seconds at 1.5 a turn give 21.
    const auto mostTurns =
        static_cast<std::size_t>(level["seconds"].toReal() / game.rules()["fastestTurn"].toReal()) + 1;
    const int right =
        countRight(run["id"].toText() + game.rules()["word"].toText(), answers.substr(0, mostTurns));
    // Each wrong answer cancels a right one: 7 right of 10 give 3 * (14 - 10) = 12 points, and
    // less than half right gives 0. Answers beyond mostTurns are not compared but still count in
    // the size, so they lower the points.
    const int points = std::max(kPointsAnAnswer * (2 * right - static_cast<int>(answers.size())), 0);
    // Once removed, the run cannot be claimed again.
    game.state().remove("run");
    game.useTry(run["level"].text());
    game.takeEnergy(level["energy"].toInt());
    call.did(Deeds::kFingersGuessed);
    const Value coins =
        goodsOf("user", "gamepoint", level["coins"].toInt() + points * level["coinsAPoint"].toInt());
    return done({{"reward", give(call.world, player, coins)},
                 {"corrects", right},
                 {"evaluate", points >= level["good"].toInt()     ? "2"
                              : points >= level["normal"].toInt() ? "1"
                                                                  : "0"}});
}

} // namespace

void addFingerGuess(Commands& commands) {
    using namespace param;
    commands.add("ACT_GUESSINFO", listLevels);
    commands.add("ACT_STARTGUESS", start, {text});
    commands.add("ACT_GUESSREWARD", claim, {text});
}

} // namespace server
