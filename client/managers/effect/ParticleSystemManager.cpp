/*
 * Loads a picture and a particle description, builds a system from them and, if asked, starts it
 * in a container. addParticle() goes through getParticle() with a callback that does the placing,
 * so both share the same loading and the same ways to fail. The game clock moves a system once its
 * player has been added.
 */
#include "client/managers/effect/ParticleSystemManager.h"

#include "client/managers/TextureManager.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

// Files count upwards, the screen counts downwards.
engine::Xml withTurnedGravity(engine::Xml description) {
    // Works on a copy, since the parameter is taken by value: y = 50 becomes -50 here, while the
    // store keeps 50. Turning the stored description itself would flip the sign again with every
    // further system.
    if (engine::Xml* gravity = description.find("gravity"))
        gravity->set("y", Value(-gravity->number("y")).toText());
    return description;
}

Ref<ManagerParticleSystem> makeSystem(const std::string& imageUrl, const std::string& dataUrl) {
    const engine::Xml* description = TextureManager::sLocalAsset().xml(dataUrl);
    Ref<engine::Texture> picture = TextureManager::GetLocalTexture(imageUrl);
    if (!description || !picture)
        return nullptr; // The store has told which file is missing.
    auto system = ManagerParticleSystem::read(withTurnedGravity(*description), picture, dataUrl);
    if (!system)
        engine::traceError(system.reason());
    return system ? *system : nullptr;
}

} // namespace

ParticleSystemManager& ParticleSystemManager::instance() {
    return engine::service<ParticleSystemManager>();
}

void ParticleSystemManager::getParticle(std::string imageUrl, std::string dataUrl, OnSystem onComplete,
                                        std::function<void()> onFailed) {
    Assets files{byPath(dataUrl), byPath(imageUrl)};
    TextureManager::PrepareAssets(std::move(files), [imageUrl, dataUrl, onComplete = std::move(onComplete),
                                                     onFailed = std::move(onFailed)] {
        if (Ref<ManagerParticleSystem> system = makeSystem(imageUrl, dataUrl))
            onComplete(system);
        else if (onFailed)
            onFailed();
    });
}

void ParticleSystemManager::addParticle(engine::Container& container, Placing placing, std::string imageUrl,
                                        std::string dataUrl, OnSystem onPlayComplete) {
    // Holds the container by plain reference; the whileAlive() below keeps this from running after
    // the container has gone.
    auto onSystem = [&container, placing,
                     onPlayComplete = std::move(onPlayComplete)](const Ref<ManagerParticleSystem>& system) {
        engine::App::instance().gameClock().add(system->player());
        system->start(placing.duration > 0 ? placing.duration : ManagerParticleSystem::kAsDescribed);
        system->setPosition({placing.xPosition, placing.yPosition});
        if (placing.autoDispose) {
            // The listener belongs to the system, so it captures a plain pointer: a counted
            // reference would make the system hold itself. `kept` then carries it through
            // dispose() and the callback, which receives a system that is already disposed of.
            // Without autoDispose there is no such listener, and onPlayComplete isn't called.
            system->on(engine::event::kComplete, [system = system.get(), onPlayComplete] {
                Ref<ManagerParticleSystem> kept(system);
                kept->dispose();
                if (onPlayComplete)
                    onPlayComplete(kept);
            });
        }
        container.addChild(system, placing.zPosition > 0 ? placing.zPosition : engine::Container::kTop);
    };
    // onFailed is passed without the container's whileAlive(), so it is called even when the
    // container has gone.
    getParticle(std::move(imageUrl), std::move(dataUrl), container.whileAlive(std::move(onSystem)),
                std::move(placing.onFailed));
}

} // namespace client
