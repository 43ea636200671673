#pragma once

#include "client/components/OptimizeScrollContainer.h"

namespace client::equip {

// The battles of the dark land ("way:ID") in which a piece or a fragment can be won. A tap leads there.
class GettedWayPanel final : public engine::Container {
public:
    GettedWayPanel();

    // The equipment screen will open on that card when the player comes back.
    void updateData(std::string_view sourceID, std::string cardID);
    // The battle's row, scrolled into view; null when the thing can't be won there.
    engine::DisplayObject* findWay(std::string_view battleId);

private:
    void onBattleChosen(const std::string& battleId);
    void jump(const std::string& battleId);

    Ref<OptimizeScrollContainer> m_list;
    std::string m_cardID;
};

} // namespace client::equip
