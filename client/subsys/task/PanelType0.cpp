/*
 * Fetches the pages of one task tab through TaskModule, passes on the badge counts that come with
 * the first page, and fills the rows.
 */
#include "client/subsys/task/PanelType0.h"

#include "client/module/TaskModule.h"
#include "client/subsys/giftBag/Pages.h"

namespace client::task {

void PanelType0::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    TaskModule::instance().EnterPage(p_key, numberOf(page), pageSize, std::move(onReply));
}

ServerList::Entries PanelType0::readPage(const Value& reply, int page) {
    if (page == 0)
        tellBadges(reply["new"]);
    return ServerList::readPage(reply, page);
}

void PanelType0::fillRow(engine::DisplayObject& item, const Value& entry) {
    const giftBag::ItemDataType0 task(entry);
    // The cast holds because createItem makes nothing but Items. Both callbacks below keep copies,
    // since entry is only borrowed for this call.
    auto& row = static_cast<Item&>(item);
    row.updateData(task);
    row.onGet = whileAlive([this, entry] { claim(entry, giftBag::kTaskClaim); });
    row.onHead = whileAlive([this, task] {
        if (task.isGiftBag && onShowGiftBagInfo)
            onShowGiftBagInfo(task.giftInfoId);
    });
}

} // namespace client::task
