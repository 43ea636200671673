#pragma once

#include "client/components/ServerList.h"
#include "client/components/TabPage.h"
#include "client/module/RankModule.h"
#include "client/subsys/rank/BaseItem.h"

namespace client::rank {

// The first fifty of one ranking, under the player's own place in it.
class RankList final : public ServerList, public TabPage {
public:
    struct Kind {
        std::string_view tab; // A language key.
        void (RankModule::*request)(int page, int pageSize, OnReply done);
        std::string_view figure;  // Its key in the reply.
        std::string_view caption; // A language key; none for coins.
        void (*onItemTouch)(const BaseData& row);
    };
    explicit RankList(const Kind& kind);

    void updateData() override { reload(); }
    void askAnew() override { reload(Page::Same); }

protected:
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    Entries readPage(const Value& reply, int page) override;
    Ref<engine::DisplayObject> createItem(int index) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;

private:
    Kind m_kind;
    Ref<engine::TextField> m_ownRank;
};

} // namespace client::rank
