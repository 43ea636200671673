#pragma once

#include <string>
#include <string_view>

#include "client/components/CardHeadPortrait.h"

namespace client::fight {

// One thing won, with its name below it. Its own 0 is the middle of the head.
class HeadItem final : public engine::Container {
public:
    HeadItem();

    void updateData(std::string_view goodsId = {}, std::string name = {});
    void setCount(int count) { m_head->setCount(count); }

private:
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
};

} // namespace client::fight
