#pragma once

#include "client/components/TextureTextField.h"
#include "client/utils/data/CardInfo.h"

namespace client::upgrade {

// A card's stars in a row, into which a new one strikes.
class StarsBar final : public engine::Container {
public:
    StarsBar();

    void setStar(int count);
    void updateData(const Ref<CardInfo>& card) { setStar(card ? card->starLv : 0); }
    // `onComplete` comes when the star has arrived, and shows the new count.
    void playSuccessAnim(int starsBefore, std::function<void()> onComplete);

private:
    void strike(std::function<void()> onComplete);

    Ref<engine::Container> m_particles;
    Ref<TextureTextField> m_starsBar;
};

} // namespace client::upgrade
