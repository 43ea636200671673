#pragma once

#include "client/components/ServerList.h"
#include "client/components/TabPage.h"
#include "client/subsys/mail/BaseListItem.h"
#include "client/subsys/mail/ReadView.h"

namespace client::mail {

// The received mails, to be read, emptied and thrown away.
class InBoxPanel final : public ServerList, public TabPage {
public:
    InBoxPanel();

    void updateData() override;
    void askAnew() override;

    std::function<void(const ListItemData& mail)> onReply;

protected:
    void getPageData(int page, int pageSize, RequestInfo::Callback onPage) override;
    Entries readPage(const Value& reply, int page) override;
    Ref<engine::DisplayObject> createItem(int index) override;
    void fillRow(engine::DisplayObject& item, const Value& entry) override;
    void showFlipPage(bool isRight) override;
    void updateItems() override;
    void onDispose() override;

private:
    void open(const ListItemData& mail);
    void showReader(const ListItemData& mail, const Value& reply);
    void keepReaderInView();
    void takeGoods();
    void askToDelete(const ListItemData& mail);

    Ref<ReadView> m_reader; // An item of the list while it is open, behind its letter's row.
    Ref<engine::TextField> m_count;
};

} // namespace client::mail
