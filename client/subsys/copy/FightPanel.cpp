/*
 * Takes the dungeon screen from opening to leaving. `Show` loads the pictures and asks the server
 * to enter, `onShow` builds the board and the controls, and the entry reply then starts the run or
 * is refused. Reply and view may be ready in either order, so a reply that comes first waits in
 * `m_earlyReply`. `createNeedSkinInfos` must have run before `Show` reads `m_canShowMap`, since a
 * bad map must stop the request. `Hide` ends the run's timers, popups and music.
 */
#include "client/subsys/copy/FightPanel.h"

#include <algorithm>
#include <numbers>

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Crediting.h"
#include "client/components/Motion.h"
#include "client/components/Say.h"
#include "client/configs/CopyConfigManager.h"
#include "client/managers/CatchUp.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/MessageService.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/net/Codes.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/fightPanelClass/ActionManager.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/cells/CellTypes.h"
#include "client/subsys/copy/tool/RollButton.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "client/subsys/copy/ui/popup/EventTipPanel.h"
#include "client/subsys/copy/ui/popup/PopupHelper.h"
#include "client/subsys/copy/ui/popup/PopupManager.h"
#include "client/subsys/copy/utils/DungeonMusic.h"
#include "client/subsys/copy/utils/MapData.h"
#include "client/subsys/fight/BattleEntrance.h"
#include "client/subsys/fight/Team.h"
#include "client/subsys/role/RolePanel.h"
#include "client/utils/DesignSurface.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Trace.h"

namespace client::copy {

namespace {

constexpr engine::Rectangle kShowRect{0, 265, 640, 960};
constexpr double kBoardTop = 160;
constexpr double kBorderLeft = 10;
constexpr double kBorderMiddle = 3;
constexpr engine::Point kRollFromCorner{20, 10};

void addBorder(engine::Container& screen) {
    const auto [width, height] = DesignSurface::kSize;
    // The corners go clockwise, and each line starts at its corner and is turned a quarter further
    // than the one before: right, down, left, up. On a screen 960 high, the upright lines are 960
    // - 160 = 800 long.
    const engine::Point corners[] = {{0, kBoardTop}, {width, kBoardTop}, {width, height}, {0, height}};
    for (int side = 0; const engine::Point& corner : corners) {
        auto line = screen.add<engine::ThreeSlice>(corner, kFightAtlas["border"], kBorderLeft, kBorderMiddle);
        line->setWidth(side % 2 == 0 ? width : height - kBoardTop);
        // `side` is counted up here, in its last use of the round, so the width above must be set
        // first.
        line->setRotation(side++ * std::numbers::pi / 2);
        line->setTouchable(false);
    }
}

// Of a run that goes on, the server may first have ended a fight, and given what the talk after it brings.
void compareResumed(const Value& entry) {
    if (entry["d"]["pickuped"].isEmpty())
        return;
    catchUp::doubtGoods();
    catchUp::then([] {});
}

void leaveWith(std::string_view words) {
    say::alert(words, [] { Game::instance().ChangeMenu(MenuBtnEnum::MAIN); });
}

} // namespace

// The board comes from a replaceable function, so a subclass can put in its own board at any time
// before `buildBoard` calls it.
FightPanel::FightPanel() : battleMapClass([] { return make<BattleMap>(); }) {
    // The action manager is shared and holds one handler, so a new screen takes over from the one
    // before. The call goes through the virtual method, which lets a subclass handle the answers
    // its own way.
    ActionManager::instance().OnSubmitHandle =
        whileAlive([this](const Value& reply) { onActionSubmitHandle(reply); });
}

FightPanel::~FightPanel() = default;

AsyncUtil& FightPanel::async() {
    return RunScope::instance().async();
}

PopupHelper* FightPanel::popupHelper() {
    // Null also while the screen is being hidden, because `Hide` empties `m_popupHelper` before it
    // disposes of the popups. Callers must check.
    const FightPanel* screen = Game::instance().fightPanel();
    return screen ? screen->m_popupHelper.get() : nullptr;
}

void FightPanel::Show(const std::any& info) {
    // Information of another type leaves `p_cid` as it was.
    if (const Value* arguments = std::any_cast<Value>(&info))
        p_cid = (*arguments)[0].toText();
    m_startshowtime = std::chrono::steady_clock::now();
    Game::instance().getMenu(MenuBtnEnum::ROLE); // The role bar loads at the same time.
    PanelBase_SL::Show(info);
    // Don't enter a copy whose map can't be shown: the run would stay open on the server for good.
    if (m_canShowMap) {
        auto onReply = whileAlive([this](const Value& reply) { onEnterMissionCallback(reply); });
        BattleModule::instance().EnterBigMission(p_cid, settling(compareResumed, onReply));
    }
}

void FightPanel::Hide() {
    // What could still send steps or roll is stopped first, before the parts it works on are taken
    // away.
    ActionManager::instance().leave();
    m_isRunning = false;
    m_autoPlay.stop();
    RunScope::instance().end();
    // The role bar is one of the game's menus and only borrowed here. It is taken off before the
    // base class hides the screen, so that it is no longer among the children by then.
    if (m_rolePanel)
        removeChild(*m_rolePanel);
    PanelBase_SL::Hide();
    PopupManager::instance().closeAll();
    // Moved out first, so that code which runs during the disposal gets null from `popupHelper`
    // and not a half-disposed helper.
    if (const std::unique_ptr<PopupHelper> popups = std::move(m_popupHelper))
        popups->dispose();
    if (p_eventTipPanel)
        p_eventTipPanel->dispose();
    // There is no music yet when the player leaves before the run has started.
    if (m_bgSound)
        m_bgSound->stop();
}

void FightPanel::setBgSound(bool plays) {
    // Without music, so before the run has started, both calls do nothing.
    if (m_bgSound && plays)
        m_bgSound->resume();
    else if (m_bgSound)
        m_bgSound->pause();
}

Assets FightPanel::createNeedSkinInfos() {
    Assets assets =
        atlasFiles({"texture/fight_panel/fightpanel"},
                   {"texture/fight_panel/music/jump.mp3", CellTypes::CELL_SENTO, CellTypes::CELL_DIALOG});
    try {
        // The map is read already here because only it knows which atlases it needs. If it is bad,
        // the common pictures are still loaded, so the screen can be built and can tell the player
        // why he must leave.
        const Ref<MapData> map = MapData::ofCopy(p_cid);
        for (const std::string& atlas : map->GetUsingAtlas())
            std::ranges::copy(atlasFiles({"texture/maps/" + atlas}), std::back_inserter(assets));
    } catch (const BadMap& fault) {
        engine::traceError("copy " + p_cid + ": " + fault.what());
        m_canShowMap = false;
    }
    return assets;
}

void FightPanel::onShow() {
    // The view is built once only. A second call would add every layer and listener again.
    if (m_showComplete)
        return;
    traceSinceShow("Texture Complete");
    ActionManager::instance().isInBattemap = true;
    ActionManager::instance().ClearAction();
    RunScope::instance().begin();
    m_popupHelper = std::make_unique<PopupHelper>();
    buildBoard();
    buildControls();
    // Set after both builds, since `onEnterMissionCallback` takes it as the sign that `p_mapPanel`
    // and `p_uiLayer` exist.
    m_showComplete = true;
    if (!m_earlyReply.isNull()) // A frame later, when subclasses have built their parts, too.
        later(*this, 0, [this] { onEnterMissionCallback(m_earlyReply); });
    // No entry was requested in this case, so no reply will come to lead the player out.
    if (!m_canShowMap)
        leaveWith("FIGHT_BAD_MAP");
}

void FightPanel::buildBoard() {
    add<engine::Image>({}, TextureManager::GetGlobalTexture("bg1"));
    // The captain is made here but gets his place only when `startRun` hands him to the board's
    // `Init`.
    p_role = make<Role>(fight::ownCaptain());
    p_mapPanel = battleMapClass();
    p_mapPanel->SetShowRect(kShowRect);
    addChild(p_mapPanel);
    addBorder(*this);
    addChild(m_rolePanel = Game::instance().getMenuAs<role::RolePanel>(MenuBtnEnum::ROLE));
}

void FightPanel::buildControls() {
    p_uiLayer = add<UILayer>({});
    p_uiLayer->toolBar->onCallback = [this](int tool) { onTool(tool); };
    p_uiLayer->selfMotionBtn->onClick(whileAlive([this] { onSelfMotionHandler(); }));
    p_uiLayer->speedUpBtn->onClick([] { say::tip("FIGHT_NOT_OPEN"); });

    p_rollBtn = add<RollButton>({});
    const auto [width, height] = DesignSurface::kSize;
    // The button keeps its distance from the lower right corner whatever its size. On a screen of
    // 640 by 960, a button of 100 by 80 lands at (520, 870).
    p_rollBtn->setPosition(engine::Point{width - p_rollBtn->width(), height - p_rollBtn->height()} -
                           kRollFromCorner);
    p_rollBtn->onClick(whileAlive([this] { onTriggerRoll(); }));

    // The listener below reports later changes only, so the present counts are shown once by hand.
    showMessageCounts();
    UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE,
                                   whileRunning([this] { showMessageCounts(); }));
    NotificationManager& notices = NotificationManager::instance();
    // A notice may have come before the screen was built, so the stored one is looked up before
    // listening for new ones.
    p_uiLayer->msgBar->setSkyArenaCount(notices.getNoticeObject(MessageBCEnum::NO_PVP).isNull() ? 0 : 1);
    notices.on(MessageBCEnum::NO_PVP, whileRunning([this] { p_uiLayer->msgBar->setSkyArenaCount(1); }));
}

void FightPanel::showMessageCounts() {
    const UserInfo& user = *UserInfoManager::s_user();
    p_uiLayer->msgBar->setgiftBagCount(user.gifttips);
    p_uiLayer->msgBar->setMailCount(user.mails);
    p_uiLayer->msgBar->setTaskCount(user.tasktips);
}

void FightPanel::onEnterMissionCallback(const Value& reply) {
    if (!m_showComplete) {
        // `onShow` passes this copy in again once the view is there.
        m_earlyReply = reply;
        return;
    }
    if (!isDone(reply))
        return refuseEntry(reply);
    try {
        startRun(reply);
    } catch (const std::runtime_error& fault) {
        engine::traceError("copy " + p_cid + ": " + fault.what());
        leaveWith("FIGHT_BAD_MAP");
    }
}

void FightPanel::startRun(const Value& reply) {
    const std::string copyId = reply["copyid"].toText();
    const Value& run = reply["d"];
    const auto team = make<fight::Team>(reply["t"], fight::CardCache::Bypass);
    ActionManager::instance().Init(copyId, run);
    // This can throw, so it comes before the music, the bars and the counts. After a failure none
    // of those has been touched and `m_isRunning` is still false.
    p_mapPanel->Init(copyId, run, MapData::ofCopy(p_cid), p_role);
    SoundManager::instance().pauseMainSound();
    m_bgSound = SoundManager::instance().streamMusic(dungeonMusicOf(copyId));
    p_uiLayer->teamBar->UpdateData(team);
    CopyProgressManager::instance().updateProgress(reply["p"]);
    m_propData = {.dice = reply["tools"]["dice"].toInt(), .heal = reply["tools"]["healing"].toInt()};
    p_uiLayer->toolBar->setDiceCount(m_propData.dice);
    p_uiLayer->toolBar->setMedicineCount(m_propData.heal);
    p_mapPanel->initBuff(run["buff"], run["item"]);
    // A normal copy has no event tips, so its button is switched off instead of getting a handler.
    if (CopyConfigManager::instance().getBattleInfoByID(p_cid)->isNormal())
        p_uiLayer->msgBar->setButtonTouchable(MessageBar::kEvents, false);
    else
        p_uiLayer->msgBar->onShowEventTips = [this] { onShowEventTips(); };
    // Set last, because `isRunning` promises a board that the reply has filled.
    m_isRunning = true;
    traceSinceShow("ShowComplete");
}

void FightPanel::refuseEntry(const Value& reply) {
    // Every refusal but the full bag closes the screen once the player has answered the message.
    // Codes without words of their own get the general error text, filled with the reply's
    // parameters.
    const std::string code = reply["r"].toText();
    if (code == Codes::ERR_ITEM_IS_FULL)
        MessageService::instance().AlertBagFullMsg(); // The player can leave by the exit button.
    else if (code == Codes::ERR_NOT_ENOUGH_ENERGY)
        leaveWith("ERROR_CODE_NOT_ENERGY");
    else if (code == Codes::ERR_BEYOND_MAX_ARCHIVE)
        leaveWith("ERROR_CODE_BEYOND_MAX_ARCHIVE");
    else
        leaveWith(LanguageHelper::GetError(code, reply["msgparma"]));
}

void FightPanel::traceSinceShow(std::string_view what) const {
    using namespace std::chrono;
    const auto taken = duration_cast<milliseconds>(steady_clock::now() - m_startshowtime);
    engine::trace(std::string(what) + ' ' + std::to_string(taken.count()));
}

} // namespace client::copy
