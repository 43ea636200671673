#pragma once

#include "client/components/CardHeadPortrait.h"

namespace client::equip {

// A piece or a fragment in a recipe, or on the way through the recipes. 113 by 113 from its place.
class EquipHead1 final : public engine::Container {
public:
    static constexpr double kSize = 113;

    explicit EquipHead1(std::string_view sourceID);

    const std::string& sourceID() const { return m_portrait->cardID; }
    void setFrame(bool isOn) { m_frame->setVisible(isOn); }
    void setCount(int have, int need);
    void playEffect(); // A shine.

private:
    Ref<CardHeadPortrait> m_portrait;
    Ref<engine::Image> m_frame;
};

} // namespace client::equip
