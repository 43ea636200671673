#pragma once

#include "client/components/CardHeadPortrait.h"

namespace client::rank {

// One place of a ranking.
struct BaseData {
    std::string head; // The source id of a card.
    std::string name;
    int vip = 0;
    int rank = 0;
    std::int64_t figure = 0; // What the ranking goes by.
};

// Its row. The figure stands behind a caption, or behind a coin when there is none.
class BaseItem final : public engine::Container {
public:
    explicit BaseItem(std::string caption);

    void updateData(BaseData data);
    const BaseData& data() const { return m_data; }

private:
    BaseData m_data;
    std::string m_caption;
    Ref<engine::DisplayObject> m_ownGround;
    Ref<TextureTextField> m_rank;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::Image> m_vip;
    Ref<engine::TextField> m_name;
    Ref<engine::TextField> m_figure;
};

} // namespace client::rank
