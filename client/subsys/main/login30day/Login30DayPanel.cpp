/*
 * Lists the sign-in gifts in a grid, shows the tapped one in an info panel and claims it from
 * there. The server's list in m_days feeds the cells, and their states give the number of claimed
 * days and the notice's "laveDay", which in turn decides which day may be claimed. After a claim
 * the day is marked here at once, and then the list is fetched anew.
 */
#include "client/subsys/main/login30day/Login30DayPanel.h"

#include "client/components/Crediting.h"
#include "client/components/Labels.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/managers/CatchUp.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/GiftBagModule.h"
#include "client/net/MessageBCEnum.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::main {

namespace {

constexpr engine::Size kSize{604, 812};
constexpr engine::Rectangle kCount{40, 68, 524, 36};
constexpr double kStep = Login30Item::kSide;
// Five columns of 110 make the area 550 wide, and its height of 660 has room for six rows, so
// thirty days fit.
constexpr giftBag::CellArea::Grid kGrid{
    .area = {27, 116, 5 * kStep, 6 * kStep}, .columns = 5, .step = {kStep, kStep}};
constexpr int kMostDays = 50;

// The notice's own data, so changes to it are kept. Null when the thirty days are over.
Value run() {
    return NotificationManager::instance().getNoticeObject(MessageBCEnum::NO_LOGIN_30)["info"];
}

} // namespace

Login30DayPanel::Login30DayPanel() : Dialog(kSize, "签到奖励"), m_info(make<LoginInfoPanel>("GIFT_CLAIM")) {
    m_count = addLabel(*this, kCount, "", centred(22, ink::kGood));
    showCount(0);
    m_grid = add<giftBag::CellArea>({}, kGrid);
    m_grid->onTap =
        whileAlive([this](engine::DisplayObject& cell) { showDay(static_cast<Login30Item&>(cell)); });
    m_info->onBuy = whileAlive([this] { claim(); });
    // News of outdated data reloads the list just while the panel is on the stage.
    catchUp::news().on(catchUp::kOutdated, whileAlive([this] {
                           if (stage())
                               updateData();
                       }));
}

void Login30DayPanel::updateData() {
    GiftBagModule::instance().EnterPage("login30", 0, kMostDays, whileAlive([this](const Value& reply) {
                                            if (!isDone(reply))
                                                return;
                                            // Replaced only by a successful reply, so a failed one
                                            // leaves the days on show as they were.
                                            m_days = reply["ret"]["list"];
                                            showDays();
                                        }));
}

// Brings everything on show in line with m_days: cells, count, the info panel's button and the
// notice. Cells are made when the list first reaches them and reused afterwards, so m_chosen stays
// valid over an update.
void Login30DayPanel::showDays() {
    int claimed = 0;
    for (std::size_t day = 0; day < m_days.size(); ++day) {
        if (day == m_cells.size())
            m_grid->addCell(m_cells.emplace_back(make<Login30Item>()));
        m_cells[day]->update(m_days[day]);
        // The comparison adds 1 for a claimed day and 0 for another.
        claimed += m_cells[day]->getData().status == ClaimRow::State::Claimed;
    }
    showCount(claimed);
    if (m_chosen)
        m_info->setBtnTouchable(m_chosen->getData().status == ClaimRow::State::Ready);
    // Not one less than the notice says: that may be out of date, and would block the next day's gift.
    if (Value info = run(); info.isObject())
        info.set("laveDay", std::ssize(m_days.items()) - claimed);
}

void Login30DayPanel::showCount(int signedDays) {
    m_count->setText(LanguageHelper::T2("累计签到{0}次", signedDays));
}

// Remembers the cell and not its data, so that claim and showDays see the state of the day after
// later updates.
void Login30DayPanel::showDay(Login30Item& cell) {
    m_chosen = &cell;
    const LoginItemData& day = cell.getData();
    m_info->updateData({day.icon, day.title, day.desc});
    m_info->setBtnTouchable(day.status == ClaimRow::State::Ready);
    m_info->show();
}

// Runs from the info panel, which showDay opens, so m_chosen is set by then. Without the notice
// the thirty days are over and nothing is sent.
void Login30DayPanel::claim() {
    const LoginItemData& day = m_chosen->getData();
    if (run().isNull())
        return;
    if (day.status != ClaimRow::State::Ready)
        return say::tip(day.status == ClaimRow::State::Waiting ? "未到领取时间！" : "已领取！");
    // Admits just the first day after the claimed ones. With 30 cells and 4 days claimed, showDays
    // has set "laveDay" to 26, and 30 - 26 + 1 = 5 is the day that passes.
    if (day.sort != std::ssize(m_cells) - run()["laveDay"].toInt() + 1)
        return;
    // Doesn't touch the panel, so it needs no whileAlive, unlike the step that shows the result.
    auto count = [](const Value&) { UserInfoManager::s_user()->count(&UserInfo::logintips, -1); };
    auto show = whileAlive([this](const Value& reply) { onClaimed(reply); });
    GiftBagModule::instance().GetAward(giftBag::kSignInClaim, day.id,
                                       settling(count, crediting("getobj", show)));
}

void Login30DayPanel::onClaimed(const Value& reply) {
    if (!succeeded(reply))
        return;
    rewards::celebrate(reply["getobj"]);
    // Days count from 1 and the list from 0, so the list must be in the order of the days: day 5
    // is entry 4. The mark lets showDays count the gift before the new list arrives.
    Value(m_days[m_chosen->getData().sort - 1]).set("status", "got");
    showDays();
    // Must follow showDays, which has just lowered "laveDay": with all 30 days claimed it is 0.
    if (run().isObject() && run()["laveDay"].toInt() <= 0)
        tell(onFinish30Day);
    updateData();
    if (UserInfoManager::s_user()->logintips <= 0)
        tell(onGotGifth);
}

// The info panel is made on its own and not added as a child here, so it is disposed of
// explicitly.
void Login30DayPanel::onDispose() {
    m_info->dispose();
}

} // namespace client::main
