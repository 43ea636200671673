/*
 * Lists members by the week's ranking and lets whoever may change jobs promote or demote one. The
 * steps run in a chain: `askForOffices` fetches the possible offices for the ticked member,
 * `offer` shows them in a picker, and `changeOffice` sends the choice. The direction is handed
 * along all the way, so both buttons share this path.
 */
#include "client/subsys/trade/WeekRankPanel.h"

#include "client/components/GameButton.h"
#include "client/components/Say.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/controls/JobControl.h"
#include "client/subsys/trade/controls/PermissionControl.h"
#include "client/subsys/trade/members/WeekRankItem.h"

namespace client::trade {

namespace {

constexpr double kPromoteX = 220;
constexpr double kDemoteX = 420;

} // namespace

WeekRankPanel::WeekRankPanel() : MemberList("TRADE_WEEK_RANKING") {
    m_promote = addAction(kPromoteX, Dialog::Purpose::Accept, "TRADE_PROMOTE",
                          [this] { askForOffices(TradeModule::kPromote); });
    m_demote = addAction(kDemoteX, Dialog::Purpose::Plain, "TRADE_DEMOTE",
                         [this] { askForOffices(TradeModule::kDemote); });
    // Sets the buttons for the office known now, so they are right from the start.
    showActions();
}

WeekRankPanel::~WeekRankPanel() = default;

void WeekRankPanel::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    TradeModule::instance().GetWeekRankData(page, pageSize, std::move(onReply));
}

Ref<PersonRow> WeekRankPanel::createRow() {
    return make<WeekRankItem>();
}

bool WeekRankPanel::mayTick(const BaseData& person) const {
    // The leader's row cannot be ticked, so the leader's office is out of reach of both buttons.
    return PermissionControl::changeJob(office()) && person.officalLv != Office::kLeader;
}

void WeekRankPanel::showActions() {
    const bool leads = PermissionControl::changeJob(office());
    m_promote->setVisible(leads);
    m_demote->setVisible(leads);
    // Whoever loses the right while the picker is open must not go on choosing.
    if (m_picker && !leads)
        m_picker->close();
}

void WeekRankPanel::onDispose() {
    if (m_picker)
        m_picker->dispose();
    MemberList::onDispose();
}

void WeekRankPanel::askForOffices(int direction) {
    const std::optional<BaseData> member = needSelection();
    if (!member)
        return;
    // A vice leader can rise no further here; the lead changes hands through the transfer in
    // `MemberPanel`.
    if (direction == TradeModule::kPromote && member->officalLv == Office::kViceLeader)
        return say::tip("TRADE_NOT_UP_VICE_CHAIRMAN");
    const auto onReply = [this, member, direction](const Value& reply) {
        if (isGranted(reply))
            offer(reply["officalTitles"], *member, direction);
    };
    TradeModule::instance().GetPromoteListData(direction, member->uid, whileAlive(onReply));
}

void WeekRankPanel::offer(const Value& offices, const BaseData& member, int direction) {
    if (!m_picker)
        m_picker = make<JobControl>();
    // The picker is reused, so the callback is replaced each time; an old one would still act on
    // the previous member. The member is captured as a copy.
    m_picker->onChosen = whileAlive(
        [this, member, direction](const std::string& office) { changeOffice(member, direction, office); });
    m_picker->updateData(offices, member.name, direction);
    m_picker->open();
}

void WeekRankPanel::changeOffice(const BaseData& member, int direction, const std::string& office) {
    const auto onReply = [this, direction](const Value& reply) {
        if (!isGranted(reply))
            return;
        say::tip(direction == TradeModule::kPromote ? "TRADE_PROMOTE_SUCESS" : "TRADE_DOWN_SUCESS");
        clearSelection();
        reload();
    };
    TradeModule::instance().Promote(direction, member.uid, member.name, office, whileAlive(onReply));
}

} // namespace client::trade
