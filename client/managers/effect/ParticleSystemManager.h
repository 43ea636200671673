#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "engine/animation/ParticleEffect.h"
#include "engine/display/Container.h"

namespace client {

using ManagerParticleSystem = engine::ParticleEffect;

// Short bursts of particles, from a picture and a ".pex" of the local store.
class ParticleSystemManager final {
public:
    using OnSystem = std::function<void(const Ref<ManagerParticleSystem>& system)>;

    static ParticleSystemManager& instance();

    // Not started, and not placed. Only `onFailed` follows when the files can't be had.
    void getParticle(std::string imageUrl, std::string dataUrl, OnSystem onComplete,
                     std::function<void()> onFailed = {});

    struct Placing {
        double xPosition = 0;
        double yPosition = 0;
        int zPosition = 0;                   // 0 is on top.
        double duration = 0;                 // Seconds of emission; 0 is as described.
        bool autoDispose = false;            // Goes by itself at its end, and then calls `onPlayComplete`.
        std::function<void()> onFailed = {}; // It can't be had: whoever waits for its end goes on without.
    };
    void addParticle(engine::Container& container, Placing placing, std::string imageUrl, std::string dataUrl,
                     OnSystem onPlayComplete = {});
};

} // namespace client
