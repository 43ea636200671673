/*
 * Finds what can be touched on the current screen, gives each thing a word, and picks one at
 * random with a leaning towards those picked least. The counts are kept per screen and word, and
 * only `choose` raises them. `targets` and `choose` do not touch anything; the caller passes the
 * chosen place to `tap`.
 */
#include "tests/support/Finger.h"

#include "client/Game.h"
#include "engine/controls/Button.h"
#include "engine/text/TextField.h"

namespace client {

namespace {

// A higher number makes the choice less random, as the least known thing is then found more often.
constexpr int kLooks = 3; // He looks at so many things, and taps the one that he knows least.

std::string wordFor(const engine::DisplayObject& object, engine::Point place) {
    if (!object.name().empty())
        return object.name();
    if (const auto* button = dynamic_cast<const engine::Button*>(&object); button && !button->label().empty())
        return button->label();
    const auto* text = dynamic_cast<const engine::TextField*>(&object);
    // A text field gives its words even when they are empty; the place serves only objects that
    // are neither named, labelled nor text.
    return text ? text->text() : Finger::toText(place);
}

// The panel is part of the key, so "OK" tapped on one screen is still new on another.
std::string keyOf(const Finger::Target& target) {
    return Game::instance().getCurrentPanelType() + '/' + target.word;
}

} // namespace

std::vector<Finger::Target> Finger::targets() const {
    std::vector<Target> found;
    // The predicate refuses every object, so the search never stops early and visits them all.
    m_player.findIf([&](engine::DisplayObject& object) {
        if (object.hasListener(engine::event::kTouch)) {
            const std::optional<engine::Point> place = m_player.reach(object);
            const engine::Size window = m_player.app().options().window;
            // A reachable object may still lie outside the window, where no finger could touch it.
            if (place && engine::Rectangle{0, 0, window.width, window.height}.contains(*place))
                found.push_back({wordFor(object, *place), *place});
        }
        return false;
    });
    return found;
}

std::optional<Finger::Target> Finger::choose(const std::vector<Target>& targets) {
    if (targets.empty())
        return std::nullopt;
    const Target* best = nullptr;
    for (int look = 0; look < kLooks; ++look) {
        // The upper bound is exclusive, and the same target may come up more than once. With
        // counts of 2, 0 and 1 the second is taken; on a tie the first one seen stays.
        const Target& next = targets[m_random.integer(0, static_cast<int>(targets.size()))];
        if (!best || timesChosen(next) < timesChosen(*best))
            best = &next;
    }
    ++m_chosen[keyOf(*best)];
    return *best;
}

int Finger::timesChosen(const Target& target) const {
    // Looks without `[]`, which would add an entry for each target that was merely considered.
    auto found = m_chosen.find(keyOf(target));
    return found == m_chosen.end() ? 0 : found->second;
}

engine::Point Finger::anywhere() {
    const engine::Size window = m_player.app().options().window;
    return {m_random.real() * window.width, m_random.real() * window.height};
}

void Finger::tap(engine::Point place) const {
    m_player.app().touch(engine::TouchPhase::Began, place);
    m_player.app().touch(engine::TouchPhase::Ended, place);
}

std::string Finger::toText(engine::Point place) {
    // Fractions are cut off: 12.7 and 300.2 give "(12, 300)".
    return '(' + std::to_string(static_cast<int>(place.x)) + ", " +
           std::to_string(static_cast<int>(place.y)) + ')';
}

} // namespace client
