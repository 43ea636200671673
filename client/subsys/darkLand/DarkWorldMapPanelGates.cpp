/*
 * Decides whether a fight or a sweep may start, and sends the sweep. onChallenge and onWipe are
 * called from the select panel and go through their checks in order, stopping at the first that
 * fails. A sweep without enough tickets first fetches the current number from the server and then,
 * if some are still missing, asks the player to pay for them.
 */
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/managers/DarkProgressManager.h"
#include "client/managers/MessageService.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/DarkWorldMapModule.h"
#include "client/subsys/chart/Gates.h"
#include "client/subsys/darkLand/DarkSelectPanel.h"
#include "client/subsys/darkLand/DarkWorldMapPanel.h"
#include "client/subsys/darkLand/Tickets.h"
#include "client/utils/LanguageHelper.h"

namespace client::darkLand {

namespace {

// The lowest VIP level for a sweep of kManySweeps or more; level 2 gets the offer to recharge
// instead.
constexpr int kVipForManySweeps = 3;

} // namespace

// buysTickets is 1 once the player has agreed to pay for missing tickets, otherwise 0.
void DarkWorldMapPanel::wipeServer(const std::string& id, int count, int buysTickets) {
    auto show = whileAlive([this](const Value& reward) {
        if (m_selectPanel)
            m_selectPanel->updateData(m_currentId);
        rewards::showGained(listSweepReward(reward), rewards::Sound::None);
        if (reward.has("equip"))
            checkEquip();
    });
    // Only show depends on the panel. The sweep is credited even if the panel has closed
    // meanwhile, and before show, so that the select panel is updated from the new ticket numbers.
    DarkWorldMapModule::instance().startWipe(id, count, buysTickets, [show](const Value& reply) {
        if (!succeeded(reply))
            return;
        creditSweep(reply);
        show(reply["reward"]);
    });
}

// The energy check is last because it may open an offer of its own, which makes no sense if the
// bag is full.
void DarkWorldMapPanel::onChallenge(const std::string& id) {
    if (m_isFighting || !chart::checkRoomInBag() || !checkEnergy(id, 1))
        return;
    m_currentId = id;
    startChallenge();
}

void DarkWorldMapPanel::onWipe(const std::string& id, int count) {
    const int vipLevel = UserInfoManager::s_user()->vipLv;
    if (m_isFighting || !chart::checkRoomInBag())
        return;
    if (count >= DarkSelectPanel::kManySweeps && vipLevel < kVipForManySweeps)
        return say::offerRecharge("DARK_VIP3_OPEN");
    if (!checkEnergy(id, count))
        return;
    if (ticketsHeld() >= count)
        return wipeServer(id, count);
    // Without a VIP level the sweep ends here, so only VIPs reach the offer to buy tickets.
    if (vipLevel <= 0)
        return say::offerRecharge("DARK_VIP_CAN_BUY_TICKET");
    // Ask the server: a new day or a new VIP level may have brought more tickets.
    DarkWorldMapModule::instance().GetFreeTicket(whileAlive([this, id, count](const Value& reply) {
        if (!isDone(reply))
            return;
        DarkProgressManager::instance().vipTicket = reply["laveNums"].toInt();
        wipeWithFreshTickets(id, count);
    }));
}

// Energy was already checked in onWipe and isn't checked again. The select panel exists, since its
// callback led here.
void DarkWorldMapPanel::wipeWithFreshTickets(const std::string& id, int count) {
    m_selectPanel->updateData(m_currentId);
    // For 10 sweeps with 3 tickets in the bag and 2 for VIPs, 5 are missing, and the question
    // names that number.
    const int missing = count - ticketsHeld();
    if (missing <= 0)
        return wipeServer(id, count);
    MessageService::instance().Confirm("", LanguageHelper::T2("DARK_WIPE_COST", missing),
                                       whileAlive([this, id, count](int button) {
                                           if (button == 0)
                                               wipeServer(id, count, 1);
                                       }));
}

} // namespace client::darkLand
