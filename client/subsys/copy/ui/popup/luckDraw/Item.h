#pragma once

#include <functional>

#include "client/subsys/copy/Forward.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client::copy::luckDraw {

// One prize of the draw.
struct ItemData {
    int price = 0; // The price of the draw that reveals this prize, in diamonds.
    Value rewardObject;
};

// One card of the draw, around its own place.
class Item final : public engine::Container {
public:
    Item();
    ~Item() override;

    void resetState(); // Turns the card face down and takes its hints away.
    void update(const ItemData& prize);
    void switchShowTween(std::function<void()> onComplete);

    void SetClickTipsVisible(bool isVisible) { m_clickTip->setVisible(isVisible); }
    void SetTipsVisible(bool isVisible) { m_drawTip->setVisible(isVisible); }
    void SetPrice(std::optional<int> price);

    bool isCover() const { return m_isCover; } // Face down. Changes as soon as a flip begins.
    const ItemData& getData() const { return m_data; }

private:
    void showSide();

    Ref<engine::Container> m_flipping;
    Ref<CardHeadPortrait> m_face;
    Ref<engine::Image> m_back;
    Ref<engine::Image> m_clickTip;
    Ref<engine::Image> m_drawTip;
    Ref<TextureLabel> m_price;
    ItemData m_data;
    bool m_isCover = true;
};

} // namespace client::copy::luckDraw
