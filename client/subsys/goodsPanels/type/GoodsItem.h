#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/utils/data/GoodsItemData.h"

namespace client::goodsPanels::type {

// A row of a list of goods: picture, name and number.
class GoodsItem final : public engine::Container {
public:
    static constexpr double kHeight = 125;

    GoodsItem();

    void updateData(const GoodsItemData& goods);

private:
    Ref<CardHeadPortrait> m_head;
    Ref<engine::Image> m_ownPicture;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_count;
};

} // namespace client::goodsPanels::type
