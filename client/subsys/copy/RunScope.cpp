/*
 * Keeps the lifetime of one showing of the dungeon screen, and offers helpers that depend on it.
 * Delays and wrapped callbacks hang on m_life, while clean-ups that must still happen at the end
 * are kept in m_async. begin() has to come before anything is wrapped, or the callback stays
 * silent.
 */
#include "client/subsys/copy/RunScope.h"

#include "client/Game.h"
#include "client/components/Motion.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/subsys/copy/FightPanel.h"
#include "client/subsys/copy/ui/UILayer.h"
#include "engine/base/Run.h"

namespace client::copy {

namespace {

class Life final : public engine::Living {};

} // namespace

RunScope& RunScope::instance() {
    return engine::service<RunScope>();
}

RunScope::RunScope() : m_life(make<Life>()) {
    // Starts out disposed, so life() can be called before the first begin() without meeting a
    // null.
    m_life->dispose();
}

void RunScope::begin() {
    end();
    m_life = make<Life>();
}

void RunScope::end() {
    m_life->dispose();
    m_async.dispose();
}

void delayInRun(double seconds, std::function<void()> callback) {
    later(RunScope::instance().life(), seconds, std::move(callback));
}

std::function<void()> holdCover() {
    MessageBoxManager::instance().addCoverDirect();
    const auto release = [] { MessageBoxManager::instance().removeCoverDirect(); };
    // The cover is released by one of two routes: the returned function, or this clean-up when the
    // run ends. The function withdraws the clean-up first, so the cover isn't removed twice.
    const AsyncUtil::CleanUp cleanUp = RunScope::instance().async().addFunction(release);
    return whileRunning([cleanUp, release] {
        RunScope::instance().async().removeFunction(cleanUp);
        release();
    });
}

FightPanel& fightPanel() {
    FightPanel* screen = Game::instance().fightPanel();
    if (!screen)
        throw std::logic_error("no dungeon screen runs");
    return *screen;
}

ToolBar& toolBar() {
    return *fightPanel().uiLayer().toolBar;
}

void playSound(std::string_view name) {
    SoundManager::instance().play("texture/fight_panel/music/" + std::string(name) + ".mp3");
}

} // namespace client::copy
