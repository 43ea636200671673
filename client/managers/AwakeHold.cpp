/*
 * Keeps the device awake through one `Holds` object that askers share: the service knows it only
 * by a weak pointer, so the last asker's release destroys it and lets the device sleep.
 */
#include "client/managers/AwakeHold.h"

#include "engine/app/App.h"
#include "engine/base/Run.h"

namespace client {

// Lives as long as anybody holds it.
struct AwakeHold::Holds {
    Holds() { app->setKeepAwake(true); }
    ~Holds() {
        // The last asker may outlive the app, so the app is called only while its life cell says
        // it lives.
        if (life->living())
            app->setKeepAwake(false);
    }

    engine::App* app = &engine::App::instance();
    engine::Ref<engine::LifeCell> life = app->lifeCell();
};

struct AwakeHold::Shared {
    std::weak_ptr<Holds> holds;
};

void AwakeHold::set(bool isHeld) {
    if (!isHeld) {
        m_holds = nullptr;
        return;
    }
    std::weak_ptr<Holds>& shared = engine::service<Shared>().holds;
    m_holds = shared.expired() ? std::make_shared<Holds>() : shared.lock();
    shared = m_holds;
}

int AwakeHold::count() {
    return static_cast<int>(engine::service<Shared>().holds.use_count());
}

} // namespace client
