#pragma once

#include <memory>
#include <string_view>

#include "engine/base/Animatable.h"
#include "engine/base/Result.h"
#include "engine/base/Xml.h"
#include "engine/display/DisplayObject.h"

namespace engine {

// Many small pictures that are thrown, fall and fade. `content/FORMATS.md` tells what a ".pex" holds. Put
// `player()` on a frame clock to run it. Raises "complete" when emission is over and the last one is gone.
class ParticleEffect final : public DisplayObject {
public:
    static Result<Ref<ParticleEffect>> read(const Xml& description, Ref<Texture> picture, std::string_view source);
    ~ParticleEffect() override;

    static constexpr double kAsDescribed = -1;
    void start(double seconds = kAsDescribed);
    void stop();
    void setEmitter(Point position);
    int particleCount() const;
    Ref<Animatable> player();

    DisplayObject* hit(Point) override { return nullptr; }
    Rectangle ownBounds() const override;
    void draw(Painter& painter) override;

private:
    struct Data;
    ParticleEffect();
    std::unique_ptr<Data> m_data;
};

}  // namespace engine
