#pragma once

#include "client/components/CardHeadPortrait.h"

namespace client::shop {

// The picture of a ware around its own place, with the marks that praise it.
class HeadType0 final : public engine::Container {
public:
    HeadType0();

    void setHeadId(std::string_view id) { m_head->setHead(id); }
    void setHot(bool isHot) { showMark(m_hot, "shop/hot_icon", isHot); }
    void setRecommend(bool isRecommended) { showMark(m_recommend, "recharge/recommend_icon", isRecommended); }

private:
    void showMark(Ref<engine::Image>& mark, std::string_view picture, bool isShown);

    Ref<CardHeadPortrait> m_head;
    Ref<engine::Image> m_hot;
    Ref<engine::Image> m_recommend;
};

} // namespace client::shop
