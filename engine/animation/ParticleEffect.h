#pragma once

#include <string_view>
#include <vector>

#include "engine/animation/ParticleSettings.h"
#include "engine/base/Animatable.h"
#include "engine/base/Random.h"
#include "engine/base/Result.h"
#include "engine/base/Xml.h"
#include "engine/display/DisplayObject.h"

namespace engine {

// Many small pictures that are thrown, fall and fade. `content/FORMATS.md` tells what a ".pex" holds; here a
// positive gravity `y` falls. Put `player()` on a frame clock to run it. Raises "complete" when emission is
// over and the last one is gone.
class ParticleEffect final : public DisplayObject {
public:
    static Result<Ref<ParticleEffect>> read(const Xml& description, Ref<Texture> picture,
                                            std::string_view source);
    ~ParticleEffect() override;

    static constexpr double kAsDescribed = -1;
    void start(double seconds = kAsDescribed); // Particles of an earlier start fly on.
    void stop();                               // No new particles come.
    int particleCount() const { return static_cast<int>(m_particles.size()); }
    Ref<Animatable> player();

    DisplayObject* hit(Point) override { return nullptr; }
    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

private:
    struct Particle {
        Point position;
        Point speed;
        double age = 0;
        double life = 1;
        double size = 1;
        double rotation = 0;
    };

    ParticleEffect(const ParticleSettings& settings, Ref<Texture> picture);
    void advance(double seconds);
    void emit(double seconds);
    void add(double age);
    Point startPlace();
    double random(const Spread& spread);
    void move(Particle& particle, double seconds) const;
    double scaleOf(const Particle& particle) const;

    ParticleSettings m_settings;
    Ref<Texture> m_picture;
    Ref<Animatable> m_player;
    Random m_random;
    std::vector<Particle> m_particles;
    double m_emissionLeft = 0;
    double m_due = 0; // Particles to emit; the fraction waits for the next frame.
    bool m_isRunning = false;
};

} // namespace engine
