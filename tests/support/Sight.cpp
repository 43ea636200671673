/*
 * Reads the tree of display objects as a player would, so that tests can look for an object or
 * compare a whole screen. words() walks the tree from the first child to the last and collects
 * what wordOf() makes of each object, without what changes with time. find() walks it the other
 * way, from the last child to the first, and stops at the first match. Both pass over invisible
 * objects together with everything below them.
 */
#include "tests/support/Sight.h"

#include <regex>

#include "client/components/TextureTextField.h"
#include "client/components/TimeDigits.h"
#include "client/subsys/giftBag/ActiveCountDown.h"
#include "client/subsys/giftBag/goldPointLucky/RankScroll.h"
#include "client/subsys/skyArena/BroadcastingPanel.h"
#include "client/subsys/skyArena/ProvokeFrame.h"
#include "client/subsys/upgrade/TipSprite.h"
#include "client/subsys/worldMap/TimeClockLabel.h"
#include "engine/controls/Button.h"
#include "engine/text/TextField.h"

namespace client::sight {

namespace {

// What counts down, as "05:06:07", "5小时6分7秒" and the pictures "05l06l07".
std::string withoutTimes(const std::string& text) {
    // The time is cut out and the rest stays: "Ends in 05:06:07" becomes "Ends in ". Two groups
    // are enough for the first form, so "12:30" goes as well.
    static const std::regex kTime("[0-9]+(:[0-9]{2})+|[0-9]{2}l[0-9]{2}l[0-9]{2}|[0-9]+小时[0-9]+分[0-9]+秒");
    return std::regex_replace(text, kTime, "");
}

std::string wordOf(const engine::DisplayObject& object) {
    if (const auto* text = dynamic_cast<const engine::TextField*>(&object))
        return withoutTimes(text->text());
    if (const auto* number = dynamic_cast<const TextureTextField*>(&object))
        return withoutTimes(number->text());
    // A button with neither name nor label adds no word of its own, but addWords() still goes
    // through its children if it is a container.
    const auto* button = dynamic_cast<const engine::Button*>(&object);
    if (!button || (button->name().empty() && button->label().empty()))
        return {};
    // The space stands even if one of the two is empty, so a button with only the name "close"
    // reads "close ", or "(close )" when it can't be touched.
    const std::string name = button->name() + ' ' + button->label();
    return button->isTouchable() ? name : '(' + name + ')';
}

template <class... Kinds>
bool isAny(engine::DisplayObject& object) {
    return (... || (dynamic_cast<Kinds*>(&object) != nullptr));
}

// Clocks, what is only said to pass the time, and by how much a figure has just changed.
bool changesByItself(engine::DisplayObject& object) {
    return object.name() == "smallTalk" || object.name() == "change" ||
           isAny<TimeDigits, giftBag::ActiveCountDown, giftBag::RankScroll, worldMap::TimeClockLabel,
                 skyArena::BroadcastingPanel, skyArena::ProvokeFrame, upgrade::TipSprite>(object);
}

void addWords(engine::Container& below, std::vector<std::string>& words) {
    for (int i = 0; i < below.childCount(); ++i) {
        const engine::Ref<engine::DisplayObject> child = below.childAt(i);
        // Skipping comes before the descent, so a clock's children are left out too. Full
        // transparency counts as hidden here, while find() asks only for visibility.
        if (!child->isVisible() || child->alpha() == 0 || changesByItself(*child))
            continue;
        if (std::string word = wordOf(*child); !word.empty())
            words.push_back(std::move(word));
        if (auto* container = dynamic_cast<engine::Container*>(child.get()))
            addWords(*container, words);
    }
}

} // namespace

bool shows(const engine::DisplayObject& object, std::string_view words) {
    // The whole text must match, not a part of it, and times are not cut out as they are for
    // words().
    if (const auto* text = dynamic_cast<const engine::TextField*>(&object))
        return text->text() == words;
    const auto* button = dynamic_cast<const engine::Button*>(&object);
    return button && button->label() == words;
}

engine::Ref<engine::DisplayObject> find(engine::Container& below,
                                        const std::function<bool(engine::DisplayObject& object)>& isMeant) {
    for (int i = below.childCount() - 1; i >= 0; --i) {
        engine::Ref<engine::DisplayObject> child = below.childAt(i);
        if (!child->isVisible())
            continue;
        // An object is tested before its children, so when both a container and something in it
        // match, the container is returned.
        if (isMeant(*child))
            return child;
        auto* container = dynamic_cast<engine::Container*>(child.get());
        if (engine::Ref<engine::DisplayObject> found = container ? find(*container, isMeant) : nullptr)
            return found;
    }
    return nullptr;
}

std::vector<std::string> words(engine::Container& below) {
    std::vector<std::string> words;
    addWords(below, words);
    return words;
}

} // namespace client::sight
