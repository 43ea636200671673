/*
 * Builds the sort menu, lets it grow and shrink, and reports the chosen order by its index. A tap
 * on an entry goes through `choose`, which tells `onChanged` only about a change. `toggleIn` and
 * `drop` keep track of whether the menu is open, while `show` and `hide` only animate; both run
 * through `scale`, so a new animation replaces the one before.
 */
#include "client/subsys/selectCardPanel/SearchList.h"

#include "client/components/GameButton.h"
#include "client/subsys/selectCardPanel/SortFields.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"
#include "engine/display/Image.h"

namespace client::selectCardPanel {

namespace {

// The index is the only link to `kMenuOrders` in SortFields.cpp, so both tables must keep the same
// order: entry 2 is "search_quality_down" there as well.
constexpr std::string_view kEntries[SortFields::kMenuEntries] = {
    "search_level_down", "search_level_up",  "search_quality_down",
    "search_quality_up", "search_star_down", "search_star_up",
};
constexpr engine::Point kFirstEntryPos{56, 35};
constexpr engine::Point kEntryStep{0, 43};
constexpr double kSeconds = 0.5;

} // namespace

SearchList::SearchList(const Pictures& pictures) {
    // With the frame's width as the pivot's x, the menu's position means its upper right corner.
    setPivot({add<engine::Image>({}, pictures["search_panel/search_frame"])->width(), 0});
    for (int index = 0; index < SortFields::kMenuEntries; ++index) {
        // Entry 0 stands at y = 35 and entry 2 at 35 + 2 * 43 = 121.
        Ref<GameButton> entry = add<GameButton>(kFirstEntryPos + kEntryStep * index,
                                                pictures["search_panel/" + std::string(kEntries[index])]);
        entry->setName(std::string(kEntries[index]));
        entry->onClick(whileAlive([this, index] { choose(index); }));
    }
}

void SearchList::show(std::function<void()> onComplete) {
    scale(0, 1, std::move(onComplete));
}

void SearchList::hide(std::function<void()> onComplete) {
    scale(1, 0, whileAlive([this, onComplete = std::move(onComplete)] {
              removeFromParent();
              if (onComplete)
                  onComplete();
          }));
}

void SearchList::toggleIn(engine::Container& parent) {
    // Flips at the tap and not at the end of the animation, so a tap while the menu still shrinks
    // opens it again.
    m_isShown = !m_isShown;
    if (!m_isShown)
        return hide();
    parent.addChild(this);
    show();
}

void SearchList::drop() {
    m_isShown = false;
    removeFromParent();
}

void SearchList::choose(int index) {
    // The index is stored in any case: taps on 2, 2 and 3 tell 2 and 3. The initial -1 matches no
    // entry, so the first tap is told.
    if (std::exchange(m_chosen, index) == index)
        return;
    tell(onChanged, index);
}

void SearchList::scale(double from, double to, std::function<void()> onComplete) {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    clock.stopTweens(*this); // Else an unfinished `hide` would remove the menu that was opened again.
    setScale(from);
    clock.tween(*this,
                {.seconds = kSeconds, .ease = engine::ease::easeOutExpo, .onComplete = std::move(onComplete)},
                {{engine::Property::Scale, to}});
}

} // namespace client::selectCardPanel
