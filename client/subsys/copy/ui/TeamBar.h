#pragma once

#include <functional>
#include <vector>

#include "client/subsys/copy/Forward.h"
#include "client/subsys/copy/ui/teamBarItem/MemberView.h"
#include "engine/display/SlicedImage.h"

namespace client::fight {
class Team;
}

namespace client::copy {

// The team's heads and health. A tap folds it up to the first member; a warning unfolds it again.
class TeamBar final : public engine::Container {
public:
    static constexpr std::size_t kPlaces = 5;

    struct Warning {
        int type = 0;           // 0: nobody is alive; -1: all is well; else the number of `items`.
        std::vector<int> items; // The members that are low or down.

        bool isAllDown() const { return type == 0; }
        bool isAny() const { return type != -1; }
    };

    TeamBar();
    ~TeamBar() override;

    void UpdateData(Ref<fight::Team> team);
    const Ref<fight::Team>& serverFightTeam() const { return m_fightTeam; }
    std::vector<teamBarItem::HpItem*> hpItems() const;
    void setTeamHp(double per); // See `HpItem::setPer`.
    std::size_t changeCount() const { return m_changes.size(); }
    // Heals the team as if after the first `changeCount` changes: traps that were sprung later still hurt.
    void healAsOf(std::size_t changeCount);

    Warning checkIsHaveWarn() const;
    void showTip(); // Sets markers and sound to the present warning.
    void playWardSound(bool plays);

    std::function<void(bool isWarned)> onWarningChange;

protected:
    void onDispose() override;

private:
    void setOpen(bool isOpen);

    Ref<engine::ThreeSlice> m_bg;
    Ref<engine::Container> m_btnContainer;
    Ref<engine::DisplayObject> m_arrow;
    std::vector<Ref<teamBarItem::MemberView>> m_members;
    Ref<fight::Team> m_fightTeam;
    std::vector<double> m_changes; // All values given to `setTeamHp`, in order.
    Ref<SoundHandle> m_hpWardSound;
    bool m_isOpen = true;
};

} // namespace client::copy
