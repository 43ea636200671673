/*
 * Shows the opening event as a poster with a clock and, below, either a recharge button or a tip.
 * The constructor builds all of it once, and initData then asks the server for the page and fills
 * in the time, the badges and the choice between button and tip. A refused reply leaves the panel
 * as it was.
 */
#include "client/subsys/giftBag/ActivePanel.h"

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/module/GiftBagModule.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/subsys/shop/RoadToRecharge.h"

namespace client::giftBag {

namespace {

constexpr std::string_view kCountDown = "com.subsys.giftBag.ActiveCountDown";
constexpr engine::Point kClockPos{154, 130};
constexpr engine::Point kButtonPos{kPageMiddle, 654};
constexpr double kButtonWidth = 220;

} // namespace

ActivePanel::ActivePanel() {
    addPoster(*this, "bg3");
    m_recharge = addTextButton(*this, kButtonPos, Dialog::Purpose::Main, "LABEL_RECHARGE", kButtonWidth);
    m_recharge->on(engine::event::kTriggered, shop::goToRecharge);
    // Shares its place with the recharge button, so at most one of the two may be visible.
    m_tip = addCentred(*this, kButtonPos, kGifts["tip"]);
    m_tip->setVisible(false);
    m_clock = add<ActiveCountDown>(kClockPos, kCountDown, ActiveCountDown::Down::ToMinutes);
}

void ActivePanel::initData() {
    GiftBagModule::instance().EnterPage(kKey, 0, 0, whileAlive([this](const Value& reply) {
                                            if (!succeeded(reply))
                                                return;
                                            const Value& page = reply["ret"];
                                            m_clock->updateData(page["time"].toReal());
                                            tellBadges(page["new"]);
                                            // Both lines read the same flag with opposite sense,
                                            // which keeps button and tip from overlapping.
                                            m_recharge->setVisible(page["isDisplay"].isTrue());
                                            m_tip->setVisible(!page["isDisplay"].isTrue());
                                        }));
}

} // namespace client::giftBag
