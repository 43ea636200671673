#pragma once

#include "client/components/CardHeadPortrait.h"

namespace client::giftBag {

// One prize of a wheel.
struct WealData {
    explicit WealData(const Value& entry = {});

    int id;
    std::string head;
    std::string count;
};

// A place on a wheel, which lights up while the light passes.
class WealItem final : public engine::Container {
public:
    WealItem();

    void updateData(const WealData& data);
    void setFrame(bool isLit) { m_frame->setVisible(isLit); }

private:
    Ref<CardHeadPortrait> m_head;
    Ref<engine::Image> m_frame;
};

} // namespace client::giftBag
