#pragma once

#include "client/subsys/friend/EnergyList.h"

namespace client::friend_ {

// The players who follow the user, with the energy that they have sent.
class FanPanel final : public EnergyList {
public:
    FanPanel();

protected:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;
    void onRowButton(const PlayerData& player) override;
    void onPageButton() override;
};

} // namespace client::friend_
