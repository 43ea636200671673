/*
 * Brings the player's team into a scripted battle card by card, by holding the cards back and
 * playing a list of cues. Each cue runs as dialogue, card, pause, and then hands the rest of the
 * list to the next call. The same field object must serve both rounds.
 */
#include "client/managers/guide/panels/dark/GuideFightField.h"

#include <utility>

namespace client::guide {

namespace {

using Cue = GuideFightField::Cue;

constexpr int kCaptainSlot = 4;
constexpr double kSecondsToFirstWord = 1;
constexpr Cue kIslanders[] = {
    {"juqing6", 0, 1}, {"juqing7", 2, 1}, {"juqing8", 3, 1}, {"juqing9", 5, 0.2}, {"juqing17", {}, 0}};
constexpr Cue kHeroes[] = {
    {"juqing10", 5, 1}, {"juqing11", 4, 1}, {"juqing12", 0, 1}, {"juqing13", 2, 1}, {"juqing14", 3, 1}};

} // namespace

void GuideFightField::showCards(BeforeUpperTeam beforeUpperTeam, Call onCardsShown) {
    // The script made in the first round marks every later call as the second.
    const bool isFirstRound = !m_script;
    m_script = make<GuideScript>();
    p_async.addFunction([script = m_script] { script->dispose(); });
    m_waiting = std::exchange(teamA->cards, {});
    if (isFirstRound)
        teamA->cards[kCaptainSlot] = m_waiting[kCaptainSlot];
    // The empty callback keeps the battle from starting; `play` passes the real one on at the end.
    FightField::showCards(std::move(beforeUpperTeam), {});
    if (isFirstRound)
        m_script->after(kSecondsToFirstWord, [this, onCardsShown] { play(kIslanders, onCardsShown); });
    else
        play(kHeroes, onCardsShown);
}

// The cues are static arrays, so the waiting callbacks may keep a span of them. `kIslanders` adds
// slots 0, 2, 3 and 5 to the captain in slot 4; its fifth cue only speaks.
void GuideFightField::play(std::span<const Cue> cues, Call onCardsShown) {
    if (cues.empty()) // All cards have come: this puts the effects on top and lets the battle begin.
        return FightField::showCards({}, std::move(onCardsShown));
    m_script->talk(cues.front().dialogue, [this, cues, onCardsShown] {
        if (const std::optional<int> slot = cues.front().slot) {
            teamA->cards[*slot] = m_waiting[*slot];
            dropLowerCard(*slot);
        }
        m_script->after(cues.front().seconds,
                        [this, cues, onCardsShown] { play(cues.subspan(1), onCardsShown); });
    });
}

} // namespace client::guide
