#pragma once

#include <array>

#include "client/subsys/upgrade/BreakPoint.h"
#include "client/subsys/upgrade/Controls.h"
#include "client/subsys/upgrade/NumberLabel.h"
#include "client/subsys/upgrade/TargetPage.h"

namespace client::upgrade {

// The tab on which coins raise a card's level limit, ten times, and diamonds undo the newest of these breaks.
class BreakPanel : public TargetPage {
public:
    BreakPanel();

protected:
    // For the tutorial.
    virtual void breakServer(const std::string& cardId, OnReply done);
    virtual void confirmBreak() {}         // The player has agreed to the price.
    virtual void breakCompleteHandler() {} // The effects have ended.
    virtual void confirmUnbreak() {}
    virtual void unbreakCompleteHandler() {}

private:
    bool isRunning() const final { return m_isAnimating; }
    void onSelectRoleCardConfirm(const Ref<CardInfo>& card) final;

    int breakCount() const;
    int undoPrice() const;
    void updatePoints();
    void showCounts();
    void showLevel();

    void pointTouchHandler();
    void breakByCardInfo();
    void unBreakHandler();
    void askToUndo(std::vector<std::string> questions);
    void unBreakByCardInfo();
    bool accept(const Value& reply);
    void playEffects(int point, const Burst& burst, std::function<void()> onDone);

    std::array<Ref<BreakPoint>, 10> m_points;
    Ref<BreakHintPoint> m_hint;
    Ref<TextureTextField> m_level;
    Ref<NumberLabel> m_count;
    Ref<NumberLabel> m_undoCost;
    bool m_isAnimating = false;
};

} // namespace client::upgrade
