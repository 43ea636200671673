#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/utils/data/GoodsItemData.h"

namespace client::summon {

// One drawn thing, which glows until it has been looked at.
class CardItem final : public CardHeadPortrait {
public:
    explicit CardItem(const GoodsItemData& thing);

    void createShine1();
    void createCircleShine();
    void createShine2(); // Rays that turn behind it.
    void endShine();

    void showWholeCard(); // Replaces the head, which is too small to be shown large.

private:
    void pulse(std::string_view picture);

    Ref<engine::Image> m_shine;
    Ref<engine::TextField> m_name;
};

} // namespace client::summon
