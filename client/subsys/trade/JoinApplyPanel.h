#pragma once

#include "client/subsys/trade/members/PersonList.h"

namespace client::trade {

class TopInfoBar;

// Those who ask to join the guild. An officer ticks some, and accepts or refuses them all at once.
class JoinApplyPanel final : public PersonList {
public:
    JoinApplyPanel();
    ~JoinApplyPanel() override;

private:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    bool hasPage(const Value& reply, int page) override;
    Entries readPage(const Value& reply, int page) override;
    void updateItems() override;
    Ref<PersonRow> createRow() override;
    bool mayTick(const BaseData&) const override { return true; }
    bool isTicked(const BaseData& person) const override;
    void setTicked(const BaseData& person, bool isSet) override;

    enum class Verdict { Accept, Refuse };
    void decide(Verdict verdict);
    void onDecided(const Value& reply, Verdict verdict);
    void tickAll();
    bool leavesWithoutRights(const Value& reply);

    Ref<TopInfoBar> m_bar;
    Ref<engine::Image> m_nobody;
    std::vector<std::string> m_picked; // In the order of the ticks.
    bool m_ticksAll = false;           // What `tickAll` did last; it alternates while only some are ticked.
};

} // namespace client::trade
