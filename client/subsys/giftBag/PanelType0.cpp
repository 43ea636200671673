/*
 * Fills a paged list with rows to claim and carries out the claims. Pages are asked for through
 * getPageData() and unpacked by readPage(), which gives derived classes the head of the reply
 * first. A row's button leads to claim(), after a question if the entry has one, and a successful
 * claim marks the entry, reloads the list and tells the screen.
 */
#include "client/subsys/giftBag/PanelType0.h"

#include "client/components/Crediting.h"
#include "client/components/Say.h"
#include "client/module/GiftBagModule.h"
#include "client/subsys/giftBag/Pages.h"

namespace client::giftBag {

namespace {

constexpr engine::Rectangle kList{11, 206, PagedList::kRowWidth, 454};

} // namespace

PanelType0::PanelType0(std::string_view key) : PanelType0(key, {.area = kList}) {}

PanelType0::PanelType0(std::string_view key, const Shape& shape) : ServerList(shape), p_key(key) {}

void PanelType0::claim(const Value& entry, int kind) {
    const auto show = whileAlive([this, entry](const Value& reply) {
        // A failed reply may give its reason in "m"; that code then stands in for "r". So {r: 5,
        // m: 7} is reported as 7.
        const bool hasReason = !isDone(reply) && reply["m"].isTrue();
        if (!succeeded(hasReason ? Value::object({{"r", reply["m"]}}) : reply))
            return;
        Value(entry).set("status", "got"); // The list may fail to be read anew.
        updateItems();
        reload();
        tellClaimed(reply);
    });
    GiftBagModule::instance().GetAward(kind, ItemDataType0(entry).getGiftId, crediting("getobj", show));
}

void PanelType0::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    // The list counts its pages 0, 1, 2, and the server is asked for 0, 2, 3.
    GiftBagModule::instance().EnterPage(p_key, numberOf(page), pageSize, std::move(onReply));
}

ServerList::Entries PanelType0::readPage(const Value& reply, int page) {
    readHead(reply["ret"]);
    // Badges are told once for each reading of the list, not again for the pages after the first.
    if (page == 0)
        tellBadges(reply["ret"]["new"]);
    return ServerList::readPage(reply["ret"], page);
}

Ref<engine::DisplayObject> PanelType0::createItem(int) {
    return make<ClaimRow>();
}

void PanelType0::fillRow(engine::DisplayObject& item, const Value& entry) {
    const ItemDataType0 gift(entry);
    auto& row = static_cast<ClaimRow&>(item);
    row.show({.icon = gift.imageId, .name = gift.desLabel, .text = gift.title, .state = gift.state});
    // The handler keeps its own entry and question, and filling the row anew replaces it, so a
    // press claims what the row shows.
    row.onGet = whileAlive([this, entry, question = gift.getTips] {
        if (question.empty())
            claim(entry, kGiftClaim);
        else
            say::ask(question, whileAlive([this, entry] { claim(entry, kGiftClaim); }), "YES", "NO");
    });
}

} // namespace client::giftBag
