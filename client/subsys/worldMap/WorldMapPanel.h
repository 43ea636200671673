/*
 * Declares the chart's panel in two halves: protected virtual steps and shared parts that a
 * derived panel can change or use, and a private half that loads progress, builds the screen and
 * decides where a tap leads. The private half calls the virtual steps, so an override takes effect
 * without changes to the routing.
 */
#pragma once

#include <functional>
#include <string>

#include "client/components/PanelBase_SL.h"
#include "client/managers/Reminders.h"
#include "client/subsys/chart/ChapterPager.h"
#include "client/subsys/chart/ChartFrame.h"
#include "client/subsys/worldMap/Sweeps.h"

namespace client::worldMap {

class FileLabel;
class WorldMapPreviewPanel;
class WorldMapSelectPanel;
class WorldMapWipePanel;

// The sea chart: the chapters of the campaign, from which copies are entered or swept.
class WorldMapPanel : public PanelBase_SL {
public:
    static constexpr std::string_view WIPE_CLOCK = reminders::kSweepClock;

    WorldMapPanel();
    // Defined in the source file, where the pop-up classes declared above are complete, as their
    // `Ref`s need on release.
    ~WorldMapPanel() override;

    void Show(const std::any& info = {}) override; // A `Value` {"scrollToId": copy id} opens that copy.

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override;

    virtual void scrollToPage(int horizontalPageIndex, int verticalPageIndex, double animationDuration = 0);
    virtual void showSelectPanel(const std::string& copyId);
    virtual void addSelectPanel();
    virtual void onShowWipeFromSelect(const std::string& id, const std::string& type);
    virtual void onChallenge(const std::string& id);
    // Called at each opening of the sweep pop-up, after it has been filled and put on the stage.
    virtual void onWipePanelShow() {}

    Ref<chart::ChapterPager> p_chapterMaps; // Its items are `WorldMap`s.
    Ref<WorldMapSelectPanel> p_selectPanel; // The three pop-ups are made on first need.
    Ref<WorldMapWipePanel> p_wipePanel;
    Ref<WorldMapPreviewPanel> p_previewPanel;
    Ref<engine::Image> p_turnDarkBtn;
    // Called when the sweep pop-up is first needed, so a derived class that wants its own kind
    // must replace it before then.
    std::function<Ref<WorldMapWipePanel>()> p_wipePanelClass;

private:
    enum class From { Chart, PopUp };

    void onProgress(const Value& reply);
    void takeProgress(const Value& reply);
    void build();
    void buildPages();
    int firstPage() const;
    void onCopyTapped(const std::string& id);
    void showWipePanel(const std::string& id, const std::string& type, From from);
    void showPreview();
    void showRunsAndSweeps();

    // Empty until a caller asks for a copy; then it sets the first page and the pop-up to open.
    std::string m_scrollToId;
    bool m_hasProgress = false;
    chart::BorrowedBars m_bars;
    Ref<FileLabel> m_fileLabel;
};

} // namespace client::worldMap
