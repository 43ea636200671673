/*
 * Runs a game as a loop of turns that only the clock ends. initData starts the clock and puts up
 * the first turn; a tap goes to answer, which adds a digit, shows a mark and, after a pause, has
 * nextTurn put up the next one. The turn index, the answered flag and the digits move on together,
 * one digit for a turn. initData has to run before a tap or a call of turn(), as there is no turn
 * until then.
 */
#include "client/subsys/fingerGuess/GameState.h"

#include <string_view>
#include <utility>

#include "client/components/ButtonSprite.h"
#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/components/OnTap.h"
#include "client/managers/sound/SoundManager.h"
#include "client/utils/Hooks.h"
#include "engine/display/Touch.h"

namespace client::fingerGuess {

namespace {

constexpr engine::Point kTopPos{20, 20};
constexpr engine::Point kBoxMiddle{320, 530};
constexpr engine::Point kLabelMiddle{320, 334};
constexpr engine::Point kHandMiddle{320, 550};
constexpr engine::Rectangle kClock{510, 290, 110, 110};
constexpr engine::Point kFirstButton{30, 756};
constexpr engine::Point kButtonStep{200, 0};
constexpr engine::Point kButtonMiddle{90, 78};
constexpr double kButtonHandScale = 0.46;
constexpr std::string_view kKeys[] = {"game/key4", "game/key2", "game/key0"};
// Both the growth of the mark and the pause before the next turn, so that the mark is at full size
// when it goes.
constexpr double kTurnSeconds = 0.5;

Ref<engine::Texture> handPicture(int hand) {
    return kPictures["game/finger/" + std::to_string(hand)];
}

} // namespace

GameState::GameState() : m_top(add<TopPanel>(kTopPos)) {
    addCentred(*this, kBoxMiddle, kPictures["game/box"]);
    addCentred(*this, kLabelMiddle, kPictures["game/target_label/bg"]);
    m_label = addCentred(*this, kLabelMiddle, kPictures["game/target_label/0"]);
    m_hand = addCentred(*this, kHandMiddle, handPicture(0));
    add<engine::Image>({kClock.x, kClock.y}, kPictures["game/timeBg"]);
    m_clock = add<Clock>({kClock.x, kClock.y}, engine::Size{kClock.width, kClock.height}, "game/font/");
    // Hands over a copy of the digits, so they stay valid even if the handler gets rid of this
    // state.
    m_clock->onComplete = whileAlive([this] { tell(onComplete, std::string(m_answers)); });
    for (int hand = 0; hand < std::ssize(kKeys); ++hand)
        addButton(hand);
    // Wrong comes first and right second, because answer() uses its bool as the index.
    m_marks = {addCentred(*this, kHandMiddle, kPictures["game/wrong"]),
               addCentred(*this, kHandMiddle, kPictures["game/right"])};
    for (const Ref<engine::Image>& mark : m_marks)
        mark->setVisible(false);
}

void GameState::initData(double seconds, std::string gameKey) {
    m_gameKey = std::move(gameKey);
    m_turnIndex = 0;
    m_clock->start(seconds, "game");
    startOneFight();
}

void GameState::startOneFight() {
    m_isAnswered = false;
    // The turn takes the old index and the member moves on: the first turn gets 0 and leaves 1 for
    // the next.
    m_turn.emplace(m_gameKey, m_turnIndex++);
    m_label->setTexture(kPictures["game/target_label/" + std::to_string(m_turn->label)]);
    m_hand->setTexture(handPicture(m_turn->hand));
}

void GameState::addButton(int hand) {
    // The hand is also the column: hand 2 stands at x = 30 + 2 * 200 = 430.
    auto button = add<ButtonSprite>(kFirstButton + kButtonStep * hand);
    button->setName("hand" + std::to_string(hand));
    auto face = make<engine::Container>();
    face->add<engine::Image>({}, kPictures[kKeys[hand]]);
    addCentred(*face, kButtonMiddle, handPicture(hand))->setScale(kButtonHandScale);
    button->addChildToContent(face);
    // Answers as soon as the finger comes down; the sound hangs on the button's own event instead.
    onTouch(*button, engine::TouchPhase::Began, whileAlive([this, hand] { answer(hand); }));
    button->on(engine::event::kTriggered, [] { SoundManager::instance().play(SoundManager::kClickSound); });
}

void GameState::answer(int hand) {
    // The server matches digits and turns by their place: a second digit would put all later ones out of
    // step.
    if (std::exchange(m_isAnswered, true))
        return;
    // Only the button is recorded, not whether it was right. An answer given just before the clock
    // runs out still counts, as it is added before the pause.
    m_answers += std::to_string(hand);
    const bool isRight = hand == m_turn->rightButton();
    engine::Image& mark = *m_marks[isRight];
    mark.setVisible(true);
    mark.setScale(0);
    move(mark, {.seconds = kTurnSeconds, .ease = engine::ease::easeOutBounce},
         {{engine::Property::Scale, 1}});
    m_top->showEffect(isRight);
    later(*this, kTurnSeconds, [this] { nextTurn(); });
}

void GameState::nextTurn() {
    for (const Ref<engine::Image>& mark : m_marks)
        mark->setVisible(false);
    startOneFight();
}

} // namespace client::fingerGuess
