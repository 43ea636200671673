/*
 * Lists the applications to a guild page by page and lets an officer accept or refuse the ticked
 * ones together. Ticks are kept as uids in m_picked, not in the rows, so they do not depend on
 * which rows are shown; updateItems prunes those whose entry is gone. Replies pass through hasPage
 * and readPage for the list and through onDecided for a verdict, and both ways test whether the
 * right to see applications has been lost. After a successful verdict the list is reloaded.
 */
#include "client/subsys/trade/JoinApplyPanel.h"

#include <algorithm>

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/module/TradeModule.h"
#include "client/net/Codes.h"
#include "client/subsys/trade/controls/TopInfoBar.h"
#include "client/subsys/trade/events/TradeEvent.h"
#include "client/subsys/trade/members/PlayerItem.h"

namespace client::trade {

namespace {

constexpr engine::Point kBarPos{10, 114};
constexpr double kListTop = 250;
constexpr engine::Point kNobodyMiddle{320, 490};
constexpr double kAcceptX = 130;
constexpr double kRefuseX = 320;
constexpr double kAllX = 510;

} // namespace

JoinApplyPanel::JoinApplyPanel() : PersonList(kListTop) {
    p_updateDataEventHash = {TradeEvent::TRADE_DONATE_CHANGED, TradeEvent::CHANGE_JOB};
    m_bar = add<TopInfoBar>(kBarPos);
    m_nobody = addCentred(*this, kNobodyMiddle, kTrade["bg"]);
    m_nobody->setName("nobody");
    m_nobody->setVisible(false);
    addAction(kAcceptX, Dialog::Purpose::Accept, "TRADE_PASS", [this] { decide(Verdict::Accept); });
    addAction(kRefuseX, Dialog::Purpose::Quiet, "TRADE_REFUSE", [this] { decide(Verdict::Refuse); });
    addAction(kAllX, Dialog::Purpose::Plain, "TRADE_ALL", [this] { tickAll(); });
}

// Defined here because the header only forward-declares TopInfoBar, which is complete in this
// file.
JoinApplyPanel::~JoinApplyPanel() = default;

void JoinApplyPanel::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    const auto onPage = [this, onReply = std::move(onReply)](const Value& reply) {
        // Goes first, so that the rows and the count below are read after the list has had the
        // reply.
        onReply(reply);
        if (!isDone(reply))
            return;
        m_nobody->setVisible(shownRows().empty());
        setPagingVisible(recordCount() > 0);
    };
    TradeModule::instance().ApplayTradeData(page, pageSize, whileAlive(onPage));
}

bool JoinApplyPanel::hasPage(const Value& reply, int) {
    return !leavesWithoutRights(reply) && succeeded(reply);
}

ServerList::Entries JoinApplyPanel::readPage(const Value& reply, int page) {
    m_bar->updateData(reply);
    return PersonList::readPage(reply, page);
}

// Who has withdrawn, or was let in by somebody else, must not stay picked unseen.
void JoinApplyPanel::updateItems() {
    PersonList::updateItems();
    std::erase_if(m_picked, [this](const std::string& uid) { return entriesWith("uid", uid).empty(); });
}

Ref<PersonRow> JoinApplyPanel::createRow() {
    return make<PlayerItem>();
}

bool JoinApplyPanel::isTicked(const BaseData& person) const {
    return std::ranges::find(m_picked, person.uid) != m_picked.end();
}

void JoinApplyPanel::setTicked(const BaseData& person, bool isSet) {
    // A uid already there is not added again, so ticking twice keeps its place in the order.
    if (!isSet)
        std::erase(m_picked, person.uid);
    else if (!isTicked(person))
        m_picked.push_back(person.uid);
}

void JoinApplyPanel::decide(Verdict verdict) {
    if (m_picked.empty())
        return say::tip("还没选择成员");
    // Sends a copy; m_picked itself stays until the server agrees, so a failed verdict keeps the
    // ticks.
    const Value picked = Value::list(std::vector<Value>(m_picked.begin(), m_picked.end()));
    const auto send = verdict == Verdict::Accept ? &TradeModule::PassApply : &TradeModule::RefuseApply;
    (TradeModule::instance().*send)(
        picked, whileAlive([this, verdict](const Value& reply) { onDecided(reply, verdict); }));
}

void JoinApplyPanel::onDecided(const Value& reply, Verdict verdict) {
    // Tested before succeeded, so that a full guild gets its own message and a reload; the ticks
    // stay.
    if (verdict == Verdict::Accept && reply["r"] == Codes::ERR_UNIONS_MEMBERS_FULLED) {
        say::alert("公会人数已满");
        return reload();
    }
    if (leavesWithoutRights(reply) || !succeeded(reply))
        return;
    say::tip("操作成功");
    // The ticks are moved out first, so m_picked is already empty and the loop walks a list of its
    // own while dropEntries works.
    for (const std::string& uid : std::exchange(m_picked, {}))
        dropEntries("uid", uid);
    m_nobody->setVisible(shownRows().empty());
    reload();
}

void JoinApplyPanel::tickAll() {
    const std::vector<Ref<PersonRow>> rows = shownRows();
    if (rows.empty())
        return say::tip("没有入会申请");
    const auto ticked =
        std::ranges::count_if(rows, [this](const auto& row) { return isTicked(row->getData()); });
    // With 4 rows and none ticked, all get ticked; with 4 of 4, all are cleared. With 3 of 4 the
    // last action is reversed, so unticking one after ticking all and tapping again clears the
    // rest.
    m_ticksAll = ticked == 0 || (ticked < std::ssize(rows) && !m_ticksAll);
    for (const Ref<PersonRow>& row : rows)
        setTicked(row->getData(), m_ticksAll);
    showTicks();
}

// A player who has lost the office may not see applications any more, and goes back to the hall.
bool JoinApplyPanel::leavesWithoutRights(const Value& reply) {
    if (reply["r"] != Codes::ERR_NOT_ENOUGH_AUTHOR || succeeded(reply))
        return false;
    changePanel(*this, {.type = View::Hall, .clear = true});
    // True tells the callers to stop, as the panel is being left.
    return true;
}

} // namespace client::trade
