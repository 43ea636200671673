/*
 * Builds the chart of dark land battles and keeps it in step with the player's progress. Show
 * makes sure that the progress is known, asking the server if need be, before the base class shows
 * the panel; onShow then builds the content once. A tapped battle goes through onBattleTapped to
 * showSelectPanel, whose two callbacks lead to the checks before a fight or a sweep. m_scrollToId
 * is the battle that the caller asked for, while m_currentId is the one last selected, on which
 * fights and refreshes work.
 */
#include "client/subsys/darkLand/DarkWorldMapPanel.h"

#include "client/components/Motion.h"
#include "client/configs/DarkCopyConfigManager.h"
#include "client/managers/CatchUp.h"
#include "client/managers/DarkMapInfo.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/module/DarkWorldMapModule.h"
#include "client/net/Codes.h"
#include "client/subsys/chart/Gates.h"
#include "client/subsys/darkLand/Atlas.h"
#include "client/subsys/darkLand/DarkSelectPanel.h"
#include "client/subsys/darkLand/DarkWorldMap.h"
#include "client/utils/LanguageHelper.h"

namespace client::darkLand {

namespace {

constexpr std::string_view kFramePicture = "texture/darkWorldMap/world_bg.png";

void askForFreeTickets() {
    DarkWorldMapModule::instance().GetFreeTicket([](const Value& reply) {
        if (isDone(reply))
            DarkProgressManager::instance().vipTicket = reply["laveNums"].toInt();
    });
}

// The index lives in a singleton that outlasts the panel, so it is emptied first; otherwise a
// second build would add the same battles again. Only ids that start with '2' get in.
void refillIndex() {
    chart::PageIndex& index = DarkMapInfo::instance().bigMapList;
    index.clear();
    for (const Ref<DarkBattleConfigInfo>& battle : DarkCopyConfigManager::instance().battleConfig()) {
        if (battle->id.starts_with('2'))
            chart::addToIndex(index, *battle);
    }
}

} // namespace

DarkWorldMapPanel::DarkWorldMapPanel() = default;
DarkWorldMapPanel::~DarkWorldMapPanel() = default;

// A call without an id leaves the one from an earlier call in place.
void DarkWorldMapPanel::Show(const std::any& info) {
    if (std::string id = chart::scrollToIdOf(info); !id.empty())
        m_scrollToId = std::move(id);
    const DarkProgressManager& progress = DarkProgressManager::instance();
    // Not in one batch with the progress: the chart must open even if the server fails at the tickets.
    const auto show = [this, &progress, lackedTickets = progress.vipTicket == 0] {
        // lackedTickets was read before the request, whose reply overwrites vipTicket. A VIP who
        // had none before it therefore still asks, even if the reply has just brought some.
        if ((lackedTickets || progress.vipTicket == 0) && UserInfoManager::s_user()->vipLv > 0)
            askForFreeTickets();
        PanelBase_SL::Show();
    };
    if (progress.isKnown())
        return show();
    askForProgress(show, [this] { onShowFailed(); });
}

PanelBase_SL::Assets DarkWorldMapPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/darkWorldMap/darkWorldMap"}, {kFramePicture});
}

// p_chapterMaps doubles as the sign that the content is built. The bars are added outside that
// test, on each showing.
void DarkWorldMapPanel::onShow() {
    if (!p_chapterMaps)
        build();
    m_bars.addTo(*this);
}

// The select panel was handed to MessageBoxManager and is no child of this one, so it is disposed
// here by hand.
void DarkWorldMapPanel::onDispose() {
    DarkProgressManager::instance().isOutFromDark = true;
    m_bars.takeFrom(*this);
    if (m_selectPanel)
        m_selectPanel->dispose();
}

void DarkWorldMapPanel::addSelectPanel() {
    MessageBoxManager::instance().AddObject(m_selectPanel, {.dims = false});
}

// The chart turns sideways only, so the vertical index is ignored.
void DarkWorldMapPanel::scrollToPage(int horizontalPageIndex, int, double animationDuration) {
    p_chapterMaps->turnTo(horizontalPageIndex, animationDuration);
}

void DarkWorldMapPanel::checkEquip() {
    m_bars.checkEquip();
}

void DarkWorldMapPanel::askForProgress(std::function<void()> onProgress, std::function<void()> onFailed) {
    DarkWorldMapModule::instance().GetProcess(
        whileAlive([onProgress = std::move(onProgress), onFailed = std::move(onFailed)](const Value& reply) {
            // onFailed may be empty, and calling an empty std::function throws, hence the test.
            if (!isDone(reply))
                return onFailed ? onFailed() : void();
            DarkProgressManager& progress = DarkProgressManager::instance();
            // Both values are stored before onProgress runs, because the callbacks read them: Show
            // looks at vipTicket and showNewProgress at the number of open pages.
            progress.updateProgress(reply["d"]);
            progress.vipTicket = reply["laveNums"].toInt();
            onProgress();
        }));
}

// The order matters: firstPage searches the index that refillIndex fills, and it counts the pages
// that addOpenPages adds.
void DarkWorldMapPanel::build() {
    refillIndex();
    chart::addBackdrop(*this, TextureManager::GetLocalTexture(kFramePicture));
    const chart::OnPlaceTapped onTapped = whileAlive([this](const std::string& id) { onBattleTapped(id); });
    p_chapterMaps =
        make<chart::ChapterPager>([onTapped](int index) { return make<DarkWorldMap>(onTapped, index); });
    p_chapterMaps->addTo(*this, kDark);
    p_chapterMaps->addOpenPages(DarkMapInfo::instance().getallLen());
    chart::addTab(*this, chart::Tab::Journeys, kDark["man_up"], chart::Chosen::No);
    chart::addTab(*this, chart::Tab::DarkLand, kDark["dark_down"], chart::Chosen::Yes);
    SoundManager::instance().resumeMainSound();

    // The page is worked out now and only the turning waits. showNewProgress does it the other way
    // round and counts the pages when its delay is over.
    later(*this, chart::kFirstTurnDelay,
          [this, page = firstPage()] { scrollToPage(page, 0, chart::kFirstTurnSeconds); });
    if (!m_scrollToId.empty())
        later(*this, chart::kAskedPopUpDelay, [this] { showSelectPanel(m_scrollToId); });
    // No onFailed is given here: if the request fails, the chart simply stays as it is.
    catchUp::whenOutdated(*this, [this] {
        askForProgress([this] {
            showNewProgress();
            refresh();
        });
    });
}

void DarkWorldMapPanel::refresh() {
    if (m_selectPanel)
        m_selectPanel->updateData(m_currentId);
}

// If no battle is found for m_scrollToId, this is the last open page: with 5 pages, index 4.
int DarkWorldMapPanel::firstPage() const {
    const DarkMapInfo& map = DarkMapInfo::instance();
    const int last = p_chapterMaps->itemCount() - 1;
    const Ref<DarkBattleConfigInfo> battle = map.getOneBattles(m_scrollToId);
    return battle ? chart::findPage(map.bigMapList, battle->normalid(), last) : last;
}

// A tap during a page turn is ignored. The level check stands last because it needs a battle that
// exists.
void DarkWorldMapPanel::onBattleTapped(const std::string& id) {
    const Ref<DarkBattleConfigInfo> battle = DarkMapInfo::instance().getOneBattles(id);
    if (battle && !p_chapterMaps->isScrolling() && chart::checkLevel(*battle, LanguageHelper::T("TIPS")))
        showSelectPanel(id);
}

// Refusing during a fight also protects m_currentId, from which startChallenge forms the id of
// each further round. The panel is made at the first call and reused afterwards.
void DarkWorldMapPanel::showSelectPanel(const std::string& id) {
    if (m_isFighting || !DarkMapInfo::instance().getOneBattles(id))
        return;
    m_currentId = id;
    if (!m_selectPanel) {
        m_selectPanel = make<DarkSelectPanel>();
        m_selectPanel->onWipe = whileAlive([this](const std::string& id, int count) { onWipe(id, count); });
        m_selectPanel->onChallenge = whileAlive([this](const std::string& id) { onChallenge(id); });
    }
    m_selectPanel->updateData(id);
    addSelectPanel();
}

// Takes the panel off the screen but keeps the object for the next showSelectPanel.
void DarkWorldMapPanel::hideSelectPanel() {
    if (m_selectPanel)
        MessageBoxManager::instance().RemoveObject(*m_selectPanel, {.hasEffect = false});
}

// New pages are added first, so that the loop updates them along with the old ones. The cast holds
// because the pager's factory in build makes nothing but DarkWorldMaps.
void DarkWorldMapPanel::showNewProgress() {
    const bool hasNewPage = p_chapterMaps->addOpenPages(DarkMapInfo::instance().getallLen());
    for (int page = 0; page < p_chapterMaps->itemCount(); ++page)
        static_cast<DarkWorldMap*>(p_chapterMaps->findPage(page))->updateBtns();
    // The chart turns by itself only if a page has opened; otherwise the player stays on the page
    // in view.
    if (hasNewPage) {
        later(*this, chart::kFirstTurnDelay,
              [this] { scrollToPage(p_chapterMaps->itemCount() - 1, 0, chart::kFirstTurnSeconds); });
    }
}

} // namespace client::darkLand
