#pragma once

#include <array>

#include "client/Basics.h"
#include "client/utils/data/TeamInfo.h"
#include "engine/display/Container.h"
#include "engine/display/Touch.h"

namespace client::formation {

// The battle team as five tiles in two rows, for any screen to add. A card that is dropped on another place
// changes places with it, which is saved at once; a tap leads to the formation screen.
class FormationEditer final : public engine::Container {
public:
    FormationEditer();

    void Show(); // The team as it is now, once its pictures are loaded.

    bool clickAbled = true;

private:
    void StartEdit();
    void onTouch(const engine::Touch& touch);
    void drop(const engine::Touch& touch);
    bool isNearStart() const; // Whether the dragged tile has hardly moved.
    int slotAt(
        engine::Point stagePosition) const; // Not that of the dragged tile; `kNone` where there is none.

    static constexpr int kNone = -1;
    std::array<Ref<engine::Container>, TeamInfo::kSlots> m_views;
    int m_dragged = kNone;
    engine::Point m_start; // Where the dragged tile belongs.
    bool m_isTap = false;  // As long as the finger has hardly moved.
};

} // namespace client::formation
