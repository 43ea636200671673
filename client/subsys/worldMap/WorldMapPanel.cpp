/*
 * Takes the chart from loading to departure. The first `Show` asks the server for progress; a good
 * reply is stored in `CopyProgressManager` and `Show` runs again, after which `onShow` builds the
 * screen once. A tap on a copy then opens the sweep pop-up if it or its twin is being swept,
 * resumes a fight under way, or else opens the select pop-up. The file counter and the sweep marks
 * are redrawn from the shared progress whenever that changes through a sweep or a fresh reply.
 */
#include "client/subsys/worldMap/WorldMapPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Motion.h"
#include "client/configs/CopyConfigManager.h"
#include "client/managers/CatchUp.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/Reminders.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/BattleModule.h"
#include "client/net/Codes.h"
#include "client/subsys/chart/Gates.h"
#include "client/subsys/worldMap/Atlases.h"
#include "client/subsys/worldMap/CopyLimits.h"
#include "client/subsys/worldMap/FileLabel.h"
#include "client/subsys/worldMap/MapInfo.h"
#include "client/subsys/worldMap/WorldMap.h"
#include "client/subsys/worldMap/WorldMapPreviewPanel.h"
#include "client/subsys/worldMap/WorldMapSelectPanel.h"
#include "client/subsys/worldMap/WorldMapWipePanel.h"

namespace client::worldMap {

namespace {

constexpr engine::Point kFileLabelPos{316, 161};
constexpr engine::Point kPreviewPos{476, 157};

// Only copies on the chart count: the prologue's copies have no place there.
std::string firstCopyUnderWay() {
    CopyProgressManager& progress = CopyProgressManager::instance();
    // Fights are searched before sweeps, so a fight decides when both are on record. The result is
    // empty if neither has a fitting entry.
    for (const Value& records : {progress.fileRecord(), progress.wipeRecord()}) {
        for (const Value::Entry& record : records.entries()) {
            if (record.value.isTrue() && !record.key.starts_with('1'))
                return record.key;
        }
    }
    return {};
}

} // namespace

WorldMapPanel::WorldMapPanel() : p_wipePanelClass([] { return make<WorldMapWipePanel>(); }) {}
WorldMapPanel::~WorldMapPanel() = default;

void WorldMapPanel::Show(const std::any& info) {
    // An id from an earlier call stays when this one brings none. That matters because
    // `onProgress` calls `Show` again without arguments.
    if (std::string id = chart::scrollToIdOf(info); !id.empty())
        m_scrollToId = std::move(id);
    sweeps::forgetEnded();
    // The base class is held back until progress has arrived, since the buttons of the pages are
    // built from it.
    if (m_hasProgress)
        PanelBase_SL::Show(info);
    else
        BattleModule::instance().GetProcess(whileAlive([this](const Value& reply) { onProgress(reply); }));
}

PanelBase_SL::Assets WorldMapPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/world_map/world_map"});
}

void WorldMapPanel::onShow() {
    // The pager also tells whether the screen has been built, so a repeated showing does not build
    // it twice.
    if (!p_chapterMaps)
        build();
    m_bars.addTo(*this);
    reminders::clear(reminders::kSweepDone);
}

void WorldMapPanel::onDispose() {
    DarkProgressManager::instance().isOutFromDark = false;
    m_bars.takeFrom(*this);
    // The select and preview pop-ups are handed to `MessageBoxManager` instead of being added as
    // children, so this panel has to dispose of them itself. One that was not needed is still
    // null.
    for (Living* popUp :
         std::initializer_list<Living*>{p_selectPanel.get(), p_wipePanel.get(), p_previewPanel.get()}) {
        if (popUp)
            popUp->dispose();
    }
}

// Pages turn sideways only, so the vertical index is ignored.
void WorldMapPanel::scrollToPage(int horizontalPageIndex, int, double animationDuration) {
    p_chapterMaps->turnTo(horizontalPageIndex, animationDuration);
}

void WorldMapPanel::showSelectPanel(const std::string& copyId) {
    if (!MapInfo::instance().getOneBattles(copyId))
        return;
    // The callbacks are set once, with the panel; later calls just fill the same panel with
    // another copy.
    if (!p_selectPanel) {
        p_selectPanel = make<WorldMapSelectPanel>();
        p_selectPanel->onChallenge = whileAlive([this](const std::string& id) { onChallenge(id); });
        p_selectPanel->onShowWipe = whileAlive(
            [this](const std::string& id, int kind) { onShowWipeFromSelect(id, std::to_string(kind)); });
    }
    p_selectPanel->updateData(copyId);
    addSelectPanel();
}

void WorldMapPanel::addSelectPanel() {
    MessageBoxManager::instance().AddObject(p_selectPanel);
}

void WorldMapPanel::onShowWipeFromSelect(const std::string& id, const std::string& type) {
    // The sweep pop-up waits until the select pop-up has gone. The id and type are copied because
    // the callback runs after this method has returned.
    p_selectPanel->leave(whileAlive([this, id, type] { showWipePanel(id, type, From::PopUp); }));
}

void WorldMapPanel::onChallenge(const std::string& id) {
    const Ref<BattleConfigInfo> copy = MapInfo::instance().getOneBattles(id);
    // The select pop-up and a tap on a fight under way both end here, so this check covers either
    // way in.
    if (copy && checkReadyToSetOut(*copy))
        Game::instance().ChangeMenu(MenuBtnEnum::FIGHT, Value::list({id}));
}

void WorldMapPanel::onProgress(const Value& reply) {
    if (!isDone(reply))
        return onShowFailed();
    // Has to be set before `Show`, which would otherwise ask the server again instead of showing
    // the panel.
    m_hasProgress = true;
    takeProgress(reply);
    Show();
}

// A list in `d` replaces the progress. Without one, `d` is used only while nothing is known yet,
// so a later reply of that kind changes just the counts of fights and purchases.
void WorldMapPanel::takeProgress(const Value& reply) {
    CopyProgressManager& progress = CopyProgressManager::instance();
    // Keeps what is known if the reply has no progress.
    if (reply["d"].isList() || (progress.koBattles().empty() && progress.newOpenBattles().empty()))
        progress.updateProgress(reply["d"]);
    progress.foughtTimes = reply["fights"];
    progress.boughtInfos = reply["buys"];
}

void WorldMapPanel::build() {
    // The order matters: the pages are drawn from `MapInfo`, and `showRunsAndSweeps` uses both the
    // pager and the file label without testing for null.
    MapInfo::instance().refill();
    chart::addBackdrop(*this, kMap["world_bg"]);
    buildPages();
    m_fileLabel = add<FileLabel>(kFileLabelPos);
    showRunsAndSweeps();
    auto preview = add<GameButton>(kPreviewPos, kMap["preview_btn"]);
    preview->setName("preview");
    preview->onClick(whileAlive([this] { showPreview(); }));
    chart::addTab(*this, chart::Tab::Journeys, kMap["man_down"], chart::Chosen::Yes);
    p_turnDarkBtn = chart::addTab(*this, chart::Tab::DarkLand, kMap["dark_up"], chart::Chosen::No);
    SoundManager::instance().resumeMainSound();
    // A fresh reply renews the file counter and the sweep marks on the existing pages; a failed
    // one is dropped and the chart stays as it was.
    catchUp::whenOutdated(*this, [this] {
        BattleModule::instance().GetProcess(whileAlive([this](const Value& reply) {
            if (!isDone(reply))
                return;
            takeProgress(reply);
            showRunsAndSweeps();
        }));
    });
    // Looks for ended sweeps on each frame, but redraws only when some were forgotten.
    on(engine::event::kFrame, [this] {
        if (sweeps::forgetEnded())
            showRunsAndSweeps();
    });
}

void WorldMapPanel::buildPages() {
    const chart::OnPlaceTapped onTapped = whileAlive([this](const std::string& id) { onCopyTapped(id); });
    p_chapterMaps =
        make<chart::ChapterPager>([onTapped](int index) { return make<WorldMap>(onTapped, index); });
    p_chapterMaps->addTo(*this, kMap);
    p_chapterMaps->addOpenPages(MapInfo::instance().getallLen());

    // The page is chosen now and kept in the callback; only the turn waits for the delay.
    later(*this, chart::kFirstTurnDelay,
          [this, page = firstPage()] { scrollToPage(page, 0, chart::kFirstTurnSeconds); });
    if (!m_scrollToId.empty())
        later(*this, chart::kAskedPopUpDelay, [this] { showSelectPanel(m_scrollToId); });
}

// A copy that was asked for goes before one under way. Without either, the last page is taken:
// with 5 pages that is index 4. The search uses `normalid()` because the pages hold normal copies,
// so an elite copy leads to the page of its twin.
int WorldMapPanel::firstPage() const {
    const MapInfo& map = MapInfo::instance();
    const int last = p_chapterMaps->itemCount() - 1;
    const Ref<BattleConfigInfo> copy =
        map.getOneBattles(m_scrollToId.empty() ? firstCopyUnderWay() : m_scrollToId);
    return copy ? chart::findPage(map.bigMapList, copy->normalid(), last) : last;
}

void WorldMapPanel::onCopyTapped(const std::string& id) {
    const Ref<BattleConfigInfo> copy = MapInfo::instance().getOneBattles(id);
    // Taps made while the pages are moving are dropped, as are unknown copies and those that fail
    // the level check.
    if (p_chapterMaps->isScrolling() || !copy || !chart::checkLevel(*copy, ""))
        return;
    CopyProgressManager& progress = CopyProgressManager::instance();
    const std::string& normal = copy->normalid();
    // The sweep is asked about first, and `swept` can be the twin of the tapped copy; type "0"
    // means the normal one and "1" the elite one. A fight may also belong to either side, so the
    // normal copy's record decides which of the two is resumed.
    if (const std::string swept = progress.getWipingBattleID(id); !swept.empty())
        showWipePanel(swept, swept == normal ? "0" : "1", From::Chart);
    else if (!progress.isBattleFighting(id))
        showSelectPanel(id);
    else if (progress.fileRecord()[normal].isTrue())
        onChallenge(normal);
    else
        onChallenge(CopyConfigManager::instance().getOtherBattleid(normal));
}

void WorldMapPanel::showWipePanel(const std::string& id, const std::string& type, From from) {
    if (!p_wipePanel) {
        p_wipePanel = p_wipePanelClass();
        p_wipePanel->onFileChange = whileAlive([this](const std::string&) { showRunsAndSweeps(); });
        if (from == From::PopUp) {
            // Closing without a running sweep leads back to the copy's select pop-up; while one
            // runs, the chart stays in view.
            p_wipePanel->onClose = whileAlive([this] {
                if (!p_wipePanel->isWiping())
                    showSelectPanel(p_wipePanel->id());
            });
        }
    }
    p_wipePanel->Show(Value::object({{"id", id}, {"type", type}}));
    p_wipePanel->addToStage();
    onWipePanelShow();
}

void WorldMapPanel::showPreview() {
    if (!p_previewPanel) {
        p_previewPanel = make<WorldMapPreviewPanel>();
        p_previewPanel->onItemSelect = whileAlive([this](const std::string& id) {
            // The choice is treated as a tap on the chart, but only once the preview has gone, so
            // the next pop-up does not open over it.
            p_previewPanel->removeFromStage(whileAlive([this, id] { onCopyTapped(id); }));
        });
        p_previewPanel->updateData();
    }
    p_previewPanel->addToStage();
}

void WorldMapPanel::showRunsAndSweeps() {
    m_fileLabel->updateData(CopyProgressManager::instance().getFileCount(),
                            UserInfoManager::s_user()->maxCopySaveCount);
    // The cast has no check at run time: it relies on the factory in `buildPages`, which makes
    // nothing but `WorldMap` pages.
    for (int page = 0; page < p_chapterMaps->itemCount(); ++page)
        static_cast<WorldMap*>(p_chapterMaps->findPage(page))->updateSweepMarks();
}

} // namespace client::worldMap
