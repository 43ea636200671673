#pragma once

#include <any>
#include <string>
#include <string_view>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

// What stands around the pages of both charts.
namespace client::chart {

inline constexpr double kFirstTurnDelay = 0.1;
inline constexpr double kFirstTurnSeconds = 0.2;
inline constexpr double kAskedPopUpDelay = 0.5;

std::string scrollToIdOf(const std::any& info); // Reads a `Value` {"scrollToId"}; empty without one.

void addBackdrop(engine::Container& screen, Ref<engine::Texture> frame);

enum class Tab { Journeys, DarkLand };
enum class Chosen { Yes, No }; // A tap on a tab that is not chosen leads to its chart.
Ref<engine::Image> addTab(engine::Container& screen, Tab tab, Ref<engine::Texture> picture, Chosen chosen);

// The role bar and the menu bar, which outlive the screen that shows them.
class BorrowedBars {
public:
    void addTo(engine::Container& screen);
    void takeFrom(engine::Container& screen);
    void checkEquip();

private:
    Ref<engine::DisplayObject> m_role;
    Ref<engine::DisplayObject> m_menu;
};

} // namespace client::chart
