/*
 * Switches between screens and keeps the running ones in a map by key. A change asks the gates,
 * lets the current screen save, hides everything, disposes all but the bars, and then builds or
 * shows the new panel. Panels may ask for other screens at any point of this, so a request made
 * during closing is put off, and later steps check that their panel is still the current one. A
 * panel that fails to show leads the player home through the work queue.
 */
#include "client/Game.h"

#include "client/MenuBtnEnum.h"
#include "client/ScreenCover.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/animation/AnimationManager.h"
#include "client/managers/guide/GuideManager.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/equip/EquipPanel.h"
#include "client/utils/DesignSurface.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"

namespace client {

namespace {

// Which class is built for a key now.
const MakePanel& classOf(const PanelInfo& info) {
    const GuideManager& guide = GuideManager::instance();
    if (guide.isUpdateData()) {
        // A strong tutorial never falls back on the weak one's class.
        if (guide.isStrongGuiding())
            return info.strongGuidePanelClass ? info.strongGuidePanelClass : info.panelClass;
        // Without a class of its own, a weak tutorial uses the plain one.
        if (guide.isWeakGuiding() && info.weakGuidePanelClass)
            return info.weakGuidePanelClass;
    }
    return info.panelClass;
}

} // namespace

Game& Game::instance() {
    return engine::service<Game>();
}

Game::Game() {
    registerAllScreens(m_registry);
    LayerManager& layers = LayerManager::instance();
    layers.InitGameView(*this);
    const DesignSurface surface = DesignSurface::current();
    for (engine::DisplayObject* view : {static_cast<engine::DisplayObject*>(this),
                                        static_cast<engine::DisplayObject*>(layers.nativeParent.get())}) {
        view->setScale(surface.scale);
        view->setPosition(surface.gap);
    }
    engine::App::instance().gameStage().addChild(this);
    MessageBoxManager::instance().InitStage(*layers.messageParent);
    // The bar is looked up at each change of the user, because it may not be built yet or may be
    // disposed; nothing is made for it here.
    UserInfoManager::instance().on(UserInfoManager::USER_INFO_CHANGE, whileAlive([this] {
                                       if (Ref<PanelBase_SL> roleBar = findMenu(MenuBtnEnum::ROLE))
                                           roleBar->Show();
                                   }));
}

Game::~Game() = default;

// A gate that refuses tells the player why itself.
bool Game::mayChange(std::string_view key, const PanelInfo& info) {
    // Both gates must agree, the tutorial's first; a gate that is not there counts as agreement.
    const GuideManager& guide = GuideManager::instance();
    IPanelChangeControl* gate = guide.isUpdateData() ? guide.getPanelChange(key) : nullptr;
    if (gate && !gate->checkStart())
        return false;
    return !info.panelChangeControl || info.panelChangeControl->checkStart();
}

void Game::ChangeMenu(std::string_view asked, const std::any& givenInfo) {
    const PanelInfo& panelInfo = m_registry.entry(asked);
    // The gates are asked when the postponed change runs, not now. There is one slot, so of
    // several requests during closing the last one wins.
    if (m_isClosing) {
        m_nextChange = [this, key = std::string(asked), givenInfo] { ChangeMenu(key, givenInfo); };
        return;
    }
    // Copies, because both may belong to the screen that is closed now.
    if (mayChange(asked, panelInfo))
        leaveScreen([this, key = std::string(asked), info = givenInfo] { change(key, info); });
}

// A screen may call `go` later, so code after this call must not expect the change to be done.
// With no current screen, as at the first change, `go` runs at once.
void Game::leaveScreen(std::function<void()> go) {
    if (const Ref<PanelBase_SL> screen = findMenu(m_currentKey))
        screen->beforeLeaving(std::move(go));
    else
        go();
}

void Game::change(const std::string& key, const std::any& info) {
    // Set before the closing, so panels that are being hidden already see the key of the screen to
    // come.
    m_currentKey = key;
    engine::trace("screen: " + key);
    raise(GameEvent::PANEL_CHANGED_BEGIN);
    ScreenCover::instance().show(*this);
    m_isClosing = true;
    engine::guarded("closing the screens", [this] { closeRunning(); });
    m_isClosing = false;
    // Taken out first, so that it runs once, and a change nested in the showing below starts with
    // an empty slot.
    const std::function<void()> nextChange = std::exchange(m_nextChange, nullptr);
    // A bar that survived the closing is shown again by forceShow; a new panel is shown by
    // initShow, which is true by default.
    Ref<PanelBase_SL> panel = getMenu(key, {.info = info, .forceShow = true});
    if (m_currentKey == key && isCurrent(*panel)) { // Showing it may have opened another screen.
        LayerManager::instance().gameParent->addChild(panel, 0);
        if (panel->isShow() && !panel->isLoading()) // A bar that an earlier screen has built.
            ScreenCover::instance().remove();
    }
    raise(GameEvent::PANEL_CHANGED_END);
    if (nextChange)
        nextChange();
}

equip::EquipPanel* Game::equipPanel() const {
    return dynamic_cast<equip::EquipPanel*>(findMenu(MenuBtnEnum::EQUIP).get());
}

// Works in two passes, so that every panel is hidden before the first one is disposed. A negative
// priority marks a bar, which is hidden but kept in the map.
void Game::closeRunning() {
    engine::Container& layer = *LayerManager::instance().gameParent;
    const auto running = m_running; // A copy: a panel that is hidden may close or open others.
    for (const auto& [key, panel] : running) {
        // Guarded one by one: a panel that fails to hide is still taken off the layer, and the
        // others still get their turn.
        engine::guarded("hiding " + key, [&panel = panel] { panel->Hide(); });
        layer.removeChild(*panel);
    }
    TextureManager::CleanLocal();
    for (const auto& [key, panel] : running) {
        if (panel->priority() < 0)
            continue;
        // The bars stay for the whole run: take them out of the screen before it is disposed.
        for (const auto& [barKey, bar] : running) {
            if (bar->priority() < 0 && bar->isBelow(*panel))
                bar->removeFromParent();
        }
        // Hiding may have put another panel under this key, and that one must stay in the map.
        if (findMenu(key) == panel)
            m_running.erase(key);
        panel->dispose();
    }
    AnimationManager::instance().clear();
}

Ref<PanelBase_SL> Game::getMenu(std::string_view key, const MenuRequest& request) {
    if (Ref<PanelBase_SL> running = findMenu(key)) {
        if (request.forceShow)
            show(*running, request.info);
        return running;
    }
    const PanelInfo& info = m_registry.entry(key);
    Ref<PanelBase_SL> panel = classOf(info)();
    // closeRunning later decides by this number whether the panel is disposed or stays.
    panel->setPriority(info.priority);
    // Stored before it is shown, because code that runs meanwhile may look the panel up.
    m_running.insert_or_assign(std::string(key), panel);
    if (request.initShow)
        show(*panel, request.info);
    return panel;
}

Ref<PanelBase_SL> Game::findMenu(std::string_view key) const {
    auto found = m_running.find(key);
    // A disposed panel may still stand in the map. It counts as absent, so getMenu builds a new
    // one in its place.
    return found == m_running.end() || found->second->isDisposed() ? nullptr : found->second;
}

copy::FightPanel* Game::fightPanel() const {
    return dynamic_cast<copy::FightPanel*>(findMenu(MenuBtnEnum::FIGHT).get());
}

void Game::show(PanelBase_SL& panel, const std::any& info) {
    // Stays false when Show throws, as the line that sets it is then never reached.
    bool isShown = false;
    engine::guarded("showing a screen", [&] {
        panel.Show(info);
        isShown = true;
    });
    if (!isShown)
        leaveBroken(panel);
}

void Game::leaveBroken(const PanelBase_SL& panel) {
    // The unlocking is done for any failed panel, even one that is not the current screen, such as
    // a bar.
    LayerManager::instance().gameParent->setTouchable(true);
    ScreenCover::instance().remove();
    std::string_view home = UserInfoManager::s_user() ? MenuBtnEnum::MAIN : MenuBtnEnum::ENTRY;
    // When the home screen itself has failed, opening it again could go on without end.
    if (!isCurrent(panel) || m_currentKey == home)
        return;
    // Posted, because the failure may come from within a change that has yet to finish.
    engine::WorkQueue::instance().post([this, home, broken = m_currentKey] {
        if (m_currentKey == broken) // Unless the player has opened another screen meanwhile.
            ChangeMenu(home);
    });
}

} // namespace client
