#pragma once

#include <string>
#include <string_view>

#include "client/components/CardHeadPortrait.h"
#include "client/components/OptimizeScrollContainer.h"
#include "client/configs/datas/BattleConfigInfo.h"

namespace client::chart {

// One thing that a battle may give, with its name below it.
class GoodsItem final : public engine::Container {
public:
    explicit GoodsItem(Ref<engine::Texture> frame);

    void setHead(std::string_view id, CardHeadPortrait::Marks marks) { m_head->setHead(id, marks); }
    void setName(std::string text) { m_name->setText(std::move(text)); }

private:
    Ref<CardHeadPortrait> m_head;
    Ref<engine::TextField> m_name;
};

// All that a battle may give, in a row that scrolls sideways.
class DropRow final : public OptimizeScrollContainer {
public:
    explicit DropRow(Ref<engine::Texture> frame = {}); // Without frames, the heads stand on their plates.

    void show(const CampaignBattle& battle);

private:
    Ref<engine::Texture> m_frame;
};

// The text of a battle's pop-up, which begins indented.
Ref<engine::TextField> addDescription(engine::Container& popUp, const engine::Rectangle& place);
std::string descriptionOf(const CampaignBattle& battle);

} // namespace client::chart
