#pragma once

#include "client/subsys/trade/members/MemberList.h"

namespace client::trade {

class JobControl;

// The members by what they have given this week. Here the leader gives and takes offices.
class WeekRankPanel final : public MemberList {
public:
    WeekRankPanel();
    ~WeekRankPanel() override;

private:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    Ref<PersonRow> createRow() override;
    bool mayTick(const BaseData& person) const override;
    void showActions() override;
    void onDispose() override;

    // Directions are those of `TradeModule`.
    void askForOffices(int direction);
    void offer(const Value& offices, const BaseData& member, int direction);
    void changeOffice(const BaseData& member, int direction, const std::string& office);

    Ref<GameButton> m_promote;
    Ref<GameButton> m_demote;
    Ref<JobControl> m_picker;
};

} // namespace client::trade
