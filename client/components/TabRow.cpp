/*
 * Builds the tabs of the row and hangs count badges on them. The constructor hands the base class
 * translated captions, a factory for the toggles and a gap; the number of captions decides the gap
 * and, unless a width is given, the width too. Badges are made by `setCount` on first use and
 * found again by their name.
 */
#include "client/components/TabRow.h"

#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/components/TipSprite.h"
#include "client/managers/sound/SoundManager.h"
#include "client/utils/LanguageHelper.h"

namespace client {

namespace {

// `gapOf` and `widthOf` must switch at the same count, or a narrowed row would not come out at
// `kRowWidth`.
constexpr std::size_t kFitting = 4;
constexpr double kGap = 15;
constexpr double kNarrowGap = 5;
constexpr double kRowWidth = 610;
constexpr double kCaptionSize = 23;
constexpr double kTabEnd = 24;
constexpr engine::Point kBadgeFromCorner{-34, -12};
constexpr engine::Point kBadgeFromNarrowCorner{-34, -23}; // On narrow tabs the caption reaches the corner.

double gapOf(std::size_t tabs) {
    return tabs > kFitting ? kNarrowGap : kGap;
}

double widthOf(std::size_t tabs) {
    const auto count = static_cast<double>(tabs);
    // Five tabs: four gaps of 5 leave 590 of the 610, so each tab is 118 wide. Up to four tabs
    // keep the full 142.
    return tabs > kFitting ? (kRowWidth - (count - 1) * kNarrowGap) / count : TabRow::kTab.width;
}

std::vector<engine::TabBar::Tab> tabsOf(const std::vector<std::string>& captions) {
    std::vector<engine::TabBar::Tab> tabs;
    for (const std::string& caption : captions)
        tabs.push_back({.label = LanguageHelper::T(caption)});
    return tabs;
}

Ref<engine::Toggle> makeTab(int index, double width) {
    auto tab = make<engine::Toggle>();
    tab->setSkin([width](engine::ButtonState state) {
        const bool isLit = state == engine::ButtonState::Selected || state == engine::ButtonState::Down;
        // The middle part is reckoned from the normal tab, 142 - 2 * 24 = 94, and not from
        // `width`; the finished skin is then set to the width wanted.
        auto skin = make<engine::ThreeSlice>(kCommon[isLit ? "tab/chosen" : "tab/resting"], kTabEnd,
                                             TabRow::kTab.width - 2 * kTabEnd);
        skin->setWidth(width);
        return skin;
    });
    tab->setLabelStyle(outlined(kCaptionSize));
    tab->setName("tab" + std::to_string(index));
    tab->onClick([] { SoundManager::instance().play(SoundManager::kClickSound); });
    return tab;
}

} // namespace

TabRow::TabRow(const std::vector<std::string>& captions, double tabWidth)
    : TabBar(
          tabsOf(captions),
          [width = tabWidth > 0 ? tabWidth : widthOf(captions.size())](const Tab&, int index) {
              return makeTab(index, width);
          },
          gapOf(captions.size())) {}

void TabRow::setCount(int index, int count) {
    const Ref<engine::Toggle> button = tab(index);
    if (!button)
        return;
    Ref<TipSprite> badge = dynamic_cast<TipSprite*>(button->child("badge"));
    if (!badge) {
        // A tab 118 wide gets its badge at (84, -23), one of the full 142 at (108, -12).
        const engine::Point offset = button->width() < kTab.width ? kBadgeFromNarrowCorner : kBadgeFromCorner;
        badge = button->add<TipSprite>(engine::Point{button->width(), 0} + offset);
        badge->setName("badge");
        badge->setTouchable(false);
        badge->showsEveryCount = true;
    }
    badge->setTipCount(count);
}

} // namespace client
