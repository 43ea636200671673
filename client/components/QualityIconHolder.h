#pragma once

#include "client/Basics.h"
#include "client/components/optimizedMc.h"
#include "engine/display/Container.h"

namespace client {

// The badge of a card's quality: a picture for the grades 0 to 3, a film for 4 to 6.
class QualityIconHolder final : public engine::Container {
public:
    QualityIconHolder();
    ~QualityIconHolder() override;

    void updateDisplay(int value);

private:
    void showFilm(std::vector<Ref<engine::Texture>> frames);

    Ref<engine::Image> m_still;
    Ref<optimizedMc> m_film;
};

} // namespace client
