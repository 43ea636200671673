#pragma once

#include <functional>
#include <string_view>

#include "client/Basics.h"
#include "engine/assets/Atlas.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client::fight {

// The head of the result screen: the emblem of victory or defeat, with the stars below it.
class ResultBanner final : public engine::Container {
public:
    using Then = std::function<void()>;

    explicit ResultBanner(Ref<engine::Atlas> atlas);

    void showVictory(Then then);
    void showDefeat(Then then);
    void showStars(int count);

private:
    Ref<engine::Image> addCentred(std::string_view picture, engine::Point place);
    Ref<engine::Image> addRay(double turn, int turns, Then grown);
    void lift(std::string_view picture, engine::Point place, engine::Ease ease, double scale, double alpha,
              Then then);

    Ref<engine::Atlas> m_atlas;
    Ref<engine::Container> m_stars;
};

} // namespace client::fight
