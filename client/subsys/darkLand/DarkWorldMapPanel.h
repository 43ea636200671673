#pragma once

#include <optional>
#include <string>

#include "client/components/PanelBase_SL.h"
#include "client/managers/BattlePlayer.h"
#include "client/subsys/chart/ChapterPager.h"
#include "client/subsys/chart/ChartFrame.h"
#include "client/subsys/darkLand/DarkFightData.h"

namespace client::darkLand {

class DarkSelectPanel;

// The chart of the dark land, whose battles are fought round by round, or swept for tickets.
class DarkWorldMapPanel : public PanelBase_SL {
public:
    DarkWorldMapPanel();
    ~DarkWorldMapPanel() override;

    void Show(const std::any& info = {}) override; // A `Value` {"scrollToId": battle id} opens that battle.

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void refresh() override;
    void onDispose() override;

    virtual void addSelectPanel();
    virtual void scrollToPage(int horizontalPageIndex, int verticalPageIndex, double animationDuration = 0);
    virtual void wipeServer(const std::string& id, int count, int buysTickets = 0);
    virtual void startChallenge(); // Asks for the next round of the current battle.
    virtual void playFight(const Value& record, const BattlePlayer::PlayOptions& options);
    virtual void playerEnter(const std::string& leader, const std::string& enemy);
    virtual void onStartFight() {}  // A round's record has come, and is about to be shown.
    virtual void onFinishFight() {} // The result screen has closed.
    virtual void checkEquip();

    Ref<chart::ChapterPager> p_chapterMaps; // Its items are `DarkWorldMap`s.
    std::optional<DarkFightData> p_fightData;

private:
    // The chart: DarkWorldMapPanel.cpp.
    // Without an answer `onFailed` runs, and the next visit asks again.
    void askForProgress(std::function<void()> onProgress, std::function<void()> onFailed = {});
    void build();
    int firstPage() const;
    void onBattleTapped(const std::string& id);
    void showSelectPanel(const std::string& id);
    void hideSelectPanel();
    void showNewProgress();

    // The checks before a fight or a sweep: DarkWorldMapPanelGates.cpp.
    void onChallenge(const std::string& id);
    void onWipe(const std::string& id, int count);
    void wipeWithFreshTickets(const std::string& id, int count);

    // The chain of rounds: DarkWorldMapPanelFight.cpp.
    void playRound(const DarkFightData& round);
    void onRoundShown();
    void showResult();
    void onResultClosed();
    void abortChain();

    std::string m_scrollToId;
    std::string m_currentId;
    bool m_isFighting = false;
    bool m_hasRecord = false; // The record of the present round has come.
    chart::BorrowedBars m_bars;
    Ref<DarkSelectPanel> m_selectPanel;
};

} // namespace client::darkLand
