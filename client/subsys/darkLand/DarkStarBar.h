#pragma once

#include <array>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client::darkLand {

// Up to three stars in a row.
class DarkStarBar final : public engine::Container {
public:
    static constexpr int kMostStars = 3;
    enum class Type { OnButton, InPopUp };
    enum class Sockets { Yes, No }; // Dark places for the stars that are missing.

    explicit DarkStarBar(Type type);

    void update(int count, Sockets sockets = Sockets::No);

private:
    Ref<engine::Container> m_sockets;
    std::array<Ref<engine::Image>, kMostStars> m_stars;
};

} // namespace client::darkLand
