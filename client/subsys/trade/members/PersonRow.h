#pragma once

#include "client/components/CardHeadPortrait.h"
#include "client/subsys/trade/controls/ToggleLabel.h"
#include "client/subsys/trade/members/BaseData.h"
#include "client/subsys/trade/panels/IItem.h"
#include "engine/display/Touch.h"

namespace client::trade {

// A player in a list, with a tick at the right end.
class PersonRow : public engine::Container, public IItem {
public:
    static constexpr double kHeight = 116;

    void updateData(const Value& entry) override;
    const BaseData& getData() const { return m_data; }

    // A tap on the head shows the player; one anywhere else flips the tick, if there is one.
    void tap(const engine::Touch& touch);
    bool toggleSelect() const { return m_toggle->isSelected(); }
    void showTick(bool isVisible, bool isSet); // Doesn't call `onChange`.

    std::function<void(PersonRow& row)> onChange;
    std::function<void(const std::string& name)> onShowTeam;

protected:
    explicit PersonRow(double left); // Where the head begins.
    double textLeft() const { return m_name->x(); }

private:
    BaseData m_data;
    Ref<engine::DisplayObject> m_ownGround;
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
    Ref<TextureTextField> m_level;
    Ref<ToggleLabel> m_toggle;
};

} // namespace client::trade
