#pragma once

#include "client/managers/guide/panels/fight/BoardHints.h"

#include <functional>
#include <string_view>

namespace client::guide {

// A dungeon during the lessons: the prologue, the second journey, a lost fight, and an elite journey's
// events.
class StrongGuideFightPanel final : public HintingFightPanel {
public:
    void checkAutoBtnOpen();

protected:
    void onShow() override;
    void onDispose() override;
    void onCloseEventTipPanel() override;
    void onActionSubmitHandle(const Value& reply) override;
    void onLoseTipsPanelShow() override;
    void onFightRefused() override;

private:
    void leadToFirstRoll();
    void meetHelpers(copy::GridPoint tile);
    void addHelper(int slot, std::string_view cardId, int army);
    void teachAfterDefeat();
    void followEvents();
    void leadToEvents();
    void showEventPlace();

    Ref<GuideScript> m_script = make<GuideScript>();
    std::string_view m_stepName;
    bool m_hasTaughtDefeat = false;
    std::function<void()> m_releaseRoll; // Set until the events lesson has pointed at something.
};

} // namespace client::guide
