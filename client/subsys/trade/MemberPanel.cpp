/*
 * Shows the guild's members in pages and lets the player quit, dissolve the guild, kick a member
 * or hand over the lead. The player's office decides which buttons are visible and which rows can
 * be ticked. Each of these actions asks for confirmation first and sends its request only then.
 * Kicking and transferring work on the ticked member and refresh the list after a granted reply.
 */
#include "client/subsys/trade/MemberPanel.h"

#include "client/components/GameButton.h"
#include "client/components/Say.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/controls/PermissionControl.h"
#include "client/subsys/trade/events/TradeEvent.h"
#include "client/subsys/trade/members/BaseItem.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

using Purpose = Dialog::Purpose;

constexpr double kLeaveX = 88;
constexpr double kTransferX = 228;
constexpr double kKickX = 368;
constexpr double kWeekX = 530;
constexpr double kActionWidth = 128;
constexpr double kWeekWidth = 172;

// Without `whileAlive`: the news of the lost guild may close the screen before the reply to these two.
void quit() {
    TradeModule::instance().ExitTrade([](const Value& reply) {
        if (!succeeded(reply))
            return;
        // Emptied only after a successful reply, so a refused exit leaves the skills as they were.
        UserInfoManager::s_user()->personSkills = Value::list();
        say::tip("TRADE_OUT_SUCESS");
    });
}

void dissolve() {
    TradeModule::instance().DissolveMember([](const Value& reply) {
        if (succeeded(reply))
            say::tip("TRADE_DISMISS");
    });
}

} // namespace

MemberPanel::MemberPanel() : MemberList("TRADE_MEMBERS") {
    // Dissolving and quitting share one place, `kLeaveX`; `showActions` makes exactly one of the
    // two visible.
    m_dissolve = addAction(
        kLeaveX, Purpose::Quiet, "TRADE_DISSOLVE", [] { say::ask("TRADE_SURE_DIMISS", dissolve); },
        kActionWidth);
    m_quit = addAction(
        kLeaveX, Purpose::Quiet, "TRADE_QUIT", [] { say::ask("确定要退出公会吗？", quit); }, kActionWidth);
    m_transfer = addAction(
        kTransferX, Purpose::Plain, "TRADE_TRANSFER", [this] { askToTransfer(); }, kActionWidth);
    m_kick = addAction(
        kKickX, Purpose::Plain, "TRADE_KICK", [this] { askToKick(); }, kActionWidth);
    addAction(
        kWeekX, Purpose::Plain, "TRADE_WEEK_RANKING", [this] { changePanel(*this, {View::WeekRanking}); },
        kWeekWidth);
    // Hidden until `showActions` has an office to judge by. The week ranking button is open to
    // everybody and stays visible.
    for (const Ref<GameButton>& button : {m_dissolve, m_quit, m_transfer, m_kick})
        button->setVisible(false);
}

void MemberPanel::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    TradeModule::instance().GetMemberListData(page, pageSize, std::move(onReply));
}

Ref<PersonRow> MemberPanel::createRow() {
    return make<MemberItem>();
}

bool MemberPanel::mayTick(const BaseData& person) const {
    // The comparison is strict: a member of equal office cannot be ticked, only one of lower
    // office.
    return PermissionControl::kick(office()) && office() > person.officalLv;
}

void MemberPanel::showActions() {
    m_dissolve->setVisible(PermissionControl::dissolve(office()));
    m_quit->setVisible(!PermissionControl::dissolve(office()));
    m_transfer->setVisible(PermissionControl::transfer(office()));
    m_kick->setVisible(PermissionControl::kick(office()));
}

void MemberPanel::askToKick() {
    // The member is copied into the callback, so a selection that changes while the question is
    // open does not change who is kicked.
    if (const std::optional<BaseData> member = needSelection())
        say::ask(LanguageHelper::T2("TRADE_KICK_SOMEONE", member->name),
                 whileAlive([this, member] { kick(*member); }));
}

void MemberPanel::kick(const BaseData& member) {
    // `member` is a reference that may be gone when the reply comes, so the uid is copied.
    const auto onReply = [this, uid = member.uid](const Value& reply) {
        if (!isGranted(reply))
            return;
        say::tip("TRADE_KICK_SUCESS");
        clearSelection();
        // The row goes at once, without waiting for the reloaded page.
        dropEntries("uid", uid);
        reload(Page::Same); // Somebody of the next page has moved up.
    };
    TradeModule::instance().KickMember(member.uid, member.name, whileAlive(onReply));
}

void MemberPanel::askToTransfer() {
    if (const std::optional<BaseData> member = needSelection())
        say::ask("TRADE_SURE_TRANSFER", whileAlive([this, member] { transfer(*member); }));
}

void MemberPanel::transfer(const BaseData& member) {
    const auto onReply = [this](const Value& reply) {
        if (!isGranted(reply))
            return;
        clearSelection();
        say::tip("TRADE_TRANSFER_SUCESS");
        // The transfer changes offices, so the rows have to be fetched again.
        reload();
    };
    TradeModule::instance().TransferBoss(member.uid, member.name, whileAlive(onReply));
}

} // namespace client::trade
