/*
 * Takes a panel from `Show` through loading to a built view, and to its end. `Show` locks the game
 * layer; a current screen then waits for `catchUp`, `startLoadSkins` has the declared files
 * prepared, and `onSkinsReady` unlocks the layer and calls `onShow`. The lock is one switch shared
 * by the panels, so whoever ends the loading must release it, be it `onSkinsReady` or `takeApart`.
 * Calls that come back later are wrapped in `whileAlive`, since the panel may be gone by then.
 */
#include "client/components/PanelBase_SL.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/ScreenCover.h"
#include "client/components/AnswerSkin.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/managers/CatchUp.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/utils/Hooks.h"
#include "engine/base/Trace.h"

namespace client {

PanelBase_SL::PanelBase_SL(int width, int height) : KSprite_SL(width, height) {}
PanelBase_SL::~PanelBase_SL() = default;

void PanelBase_SL::Show(const std::any&) {
    LayerManager::instance().gameParent->setTouchable(false);
    m_isLoading = true;
    if (Game::instance().isCurrent(*this)) // The screen will read the stores: bring them up to date first.
        catchUp::then(whileAlive([this] { startLoadSkins(); }));
    else
        startLoadSkins();
}

void PanelBase_SL::Hide() {
    OnClose();
}

void PanelBase_SL::OnClose() {
    tell(m_onClose, *this);
}

void PanelBase_SL::setOnClosePanelHandle(std::function<void(PanelBase_SL&)> handle) {
    m_onClose = std::move(handle);
}

PanelBase_SL::Assets PanelBase_SL::createNeedSkinInfos() {
    return {};
}

void PanelBase_SL::startLoadSkins() {
    Assets assets = createNeedSkinInfos();
    // With nothing to load the panel goes straight on, so `onShow` can run before `Show` returns.
    if (assets.empty()) {
        onSkinsLoadComplete();
        return;
    }
    auto done = whileAlive([this] { onSkinsLoadComplete(); });
    // A negative priority marks a bar that stays for the whole run, so its files go to the global
    // assets.
    if (m_priority < 0)
        TextureManager::PrepareGlobalAssets(std::move(assets), std::move(done));
    else
        TextureManager::PrepareAssets(std::move(assets), std::move(done));
}

void PanelBase_SL::onSkinsLoadComplete() {
    if (Game::instance().isCurrent(*this)) // A pop-up must not uncover a screen that is not built yet.
        ScreenCover::instance().remove();
    onSkinsReady();
}

void PanelBase_SL::onSkinsReady() {
    m_isLoading = false;
    // Must come before `onShow`: if that opens another screen, its `Show` locks the layer again,
    // and a later unlock here would undo that lock.
    LayerManager::instance().gameParent->setTouchable(true);
    Ref<PanelBase_SL> self = this; // `onShow` may open another screen and close this one.
    bool isBuilt = false;
    engine::guarded("building a screen", [&] {
        onShow();
        isBuilt = true;
    });
    // `onShow` has closed this panel, so neither the failure path nor `onShowComplete` may follow.
    // `self` keeps the object there for this test.
    if (isDisposed())
        return;
    if (!isBuilt) {
        // A half-built panel may lack its close button, so it is taken off whenever it is shown as a pop-up.
        on(engine::event::kFrame, [this] {
            MessageBoxManager& messages = MessageBoxManager::instance();
            if (!m_isShow && !m_isLoading && messages.isShowing(*this))
                messages.RemoveObject(*this);
        });
        Game::instance().leaveBroken(*this);
        return;
    }
    // `Show` may run many times, but the panel subscribes only after its first complete show. A
    // second subscription would call `refresh` twice for each correction.
    if (!std::exchange(m_isShow, true))
        catchUp::news().on(catchUp::kCorrected, whileAlive([this] { refresh(); }));
    tell(onShowComplete);
}

void PanelBase_SL::onShowFailed() {
    ScreenCover::instance().remove();
    Game::instance().ChangeMenu(MenuBtnEnum::MAIL);
}

void PanelBase_SL::onClickCloseBtn() {
    // The owner hears of the closing before the menu changes.
    OnClose();
    Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
}

Ref<GameButton> PanelBase_SL::createCloseBtn() {
    auto button = make<GameButton>(TextureManager::GetGlobalTexture(kDeclineSkin), "BACK");
    button->setLabelStyle(outlined(20));
    button->onClick(whileAlive([this] { onClickCloseBtn(); }));
    return button;
}

void PanelBase_SL::doWhenCreated(std::function<void()> call) {
    m_waitingCalls.push_back(std::move(call));
}

void PanelBase_SL::doCreatedCall() {
    while (!m_waitingCalls.empty()) {
        // Taken out of the queue before it runs, so a call may itself add calls: they go to the
        // end and run in this same loop.
        std::function<void()> call = std::move(m_waitingCalls.front());
        m_waitingCalls.pop_front();
        call();
    }
}

void PanelBase_SL::takeApart() {
    // From here on `OnClose` has no owner left to tell.
    m_onClose = nullptr;
    if (m_isLoading) // `Show` has locked the screens, and nobody else would unlock them.
        LayerManager::instance().gameParent->setTouchable(true);
    KSprite_SL::takeApart();
}

} // namespace client
