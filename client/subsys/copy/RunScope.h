#pragma once

#include <functional>
#include <string_view>

#include "client/components/Pictures.h"
#include "client/subsys/copy/Forward.h"
#include "client/utils/AsyncUtil.h"
#include "engine/base/Living.h"

namespace client::copy {

inline constexpr Pictures kFightAtlas{"fightpanel"};

// One showing of the dungeon screen. Whatever waits in it, a delay, a reply or an animation, ends with it.
class RunScope final {
public:
    static RunScope& instance();

    RunScope();

    void begin();
    void end();

    engine::Living& life() const { return *m_life; }
    AsyncUtil& async() { return m_async; }

private:
    Ref<engine::Living> m_life;
    AsyncUtil m_async;
};

// A callback that falls silent when the screen is hidden. Until then the screen, its board and the board's
// cells are all there, and may be captured by reference.
template <class F>
auto whileRunning(F callback) {
    return RunScope::instance().life().whileAlive(std::move(callback));
}

void delayInRun(double seconds, std::function<void()> callback);
// Darkens the screen and takes all touches, until the returned function is called or the screen is hidden.
[[nodiscard]] std::function<void()> holdCover();

FightPanel& fightPanel(); // Throws while the dungeon screen isn't shown.
ToolBar& toolBar();
// One of the dungeon's own sounds, by its bare name.
void playSound(std::string_view name);

} // namespace client::copy
