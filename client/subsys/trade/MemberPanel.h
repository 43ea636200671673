#pragma once

#include "client/subsys/trade/members/MemberList.h"

namespace client::trade {

// The guild's members, and the ways out of it: one's own, another's, and everybody's.
class MemberPanel final : public MemberList {
public:
    MemberPanel();

private:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    Ref<PersonRow> createRow() override;
    bool mayTick(const BaseData& person) const override;
    void showActions() override;

    void askToKick();
    void kick(const BaseData& member);
    void askToTransfer();
    void transfer(const BaseData& member);

    Ref<GameButton> m_dissolve;
    Ref<GameButton> m_quit;
    Ref<GameButton> m_transfer;
    Ref<GameButton> m_kick;
};

} // namespace client::trade
