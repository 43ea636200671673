/*
 * Runs a wheel page whose spins are limited by a number that the server keeps. initData loads the
 * clock, the spins left and the prizes. A press on the start button sends StartWeal if spins are
 * left; the reply brings the new number and the slot to stop at, and the prize is celebrated once
 * the light stands there. A player below kLeastLevel sees the same page under a cover, with the
 * wheel switched off.
 */
#include "client/subsys/giftBag/weal/WealPanel.h"

#include "client/components/Crediting.h"
#include "client/components/Labels.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/GiftBagModule.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/utils/LanguageHelper.h"

namespace client::giftBag {

namespace {

constexpr std::string_view WEAL_COUNT_DONW = "com.subsys.giftBag.Weal";
constexpr int kLeastLevel = 20;
constexpr engine::Point kClockPos{118, 130};
constexpr engine::Rectangle kSpins{242, 636, 280, 44};
constexpr engine::Rectangle kLockPlate{67, 372, 480, 90};

} // namespace

WealPanel::WealPanel() {
    addPoster(*this, "bg7");
    m_wheel = add<Wheel>({});
    m_wheel->onStart = whileAlive([this] { onStartHandler(); });
    m_clock = add<ActiveCountDown>(kClockPos, WEAL_COUNT_DONW, ActiveCountDown::Down::ToSeconds);
    addGround(*this, kSpins, Ground::Hollow);
    m_spinsLabel = addLabel(*this, kSpins, "", centred(22));
    // Comes last, so that the cover lies over the parts added before it. The level is read only
    // here: level 19 is locked, 20 is not, and a page already built stays as it is when the level
    // rises.
    if (UserInfoManager::s_user()->level() < kLeastLevel)
        lock();
}

void WealPanel::initData() {
    GiftBagModule::instance().EnterPage(kKey, 0, 0, whileAlive([this](const Value& reply) {
                                            if (!succeeded(reply))
                                                return;
                                            m_clock->updateData(reply["laveTime"].toReal());
                                            setSpinsLeft(reply["laveNums"].toInt());
                                            m_wheel->showPrizes(reply["reward"]);
                                        }));
}

void WealPanel::lock() {
    m_wheel->setTouchable(false);
    addGround(*this, {0, 0, kPage.width, kPage.height}, Ground::Hollow)->setAlpha(0.75);
    addGround(*this, kLockPlate, Ground::GoldRow);
    addLabel(*this, kLockPlate, LanguageHelper::T("GIFT_WEAL_LV_LIMIT"), centred(26));
}

void WealPanel::setSpinsLeft(int spins) {
    m_spinsLeft = spins;
    m_spinsLabel->setText(LanguageHelper::T2("GIFT_WEAL_SPINS", spins));
}

void WealPanel::onStartHandler() {
    // The number is 0 until the page's reply arrives, so a press before that ends here too.
    if (m_spinsLeft <= 0)
        return say::alert("ERROR_CODE_NOT_TIMES");
    beginSuspense();
    GiftBagModule::instance().StartWeal(
        crediting("reward", whileAlive([this](const Value& reply) {
                      if (!succeeded(reply))
                          return endSuspense();
                      // The number drops as soon as the reply is there, while the prize and the
                      // end of the suspense wait for the wheel.
                      setSpinsLeft(reply["laveNums"].toInt());
                      // The prize is copied into the callback, which runs long after this handler
                      // has returned.
                      m_wheel->spinTo(reply["sort"].toInt(), whileAlive([this, prize = reply["reward"]] {
                                          endSuspense();
                                          rewards::celebrate(prize);
                                      }));
                  })));
}

} // namespace client::giftBag
