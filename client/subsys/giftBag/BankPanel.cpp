/*
 * Offers one exchange of goods for a reward, with the number of exchanges left and the user's
 * diamonds. initData fetches the offer, and show keeps it in m_offer and draws it. exchange checks
 * that offer, sends the request and, on success, books the goods, counts the offer down and asks
 * the server again. Pressing the button before the first offer has arrived does nothing.
 */
#include "client/subsys/giftBag/BankPanel.h"

#include "client/components/Crediting.h"
#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/configs/VipConfigManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/ItemStore.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/GiftBagModule.h"
#include "client/net/Codes.h"
#include "client/subsys/giftBag/Pages.h"
#include "client/subsys/shop/RoadToRecharge.h"
#include "client/utils/LanguageHelper.h"

namespace client::giftBag {

namespace {

constexpr engine::Rectangle kBox{47, 370, 520, 250};
constexpr engine::Point kPricePos{177, 446};
constexpr engine::Point kArrowPos{kPageMiddle, 446};
constexpr engine::Point kRewardPos{437, 446};
constexpr engine::Rectangle kCount{70, 520, 260, 42};
constexpr engine::Rectangle kDiamondsGround{350, 520, 194, 42};
constexpr engine::Point kDiamondPos{374, 541};
constexpr engine::Rectangle kDiamonds{398, 520, 140, 42};
constexpr engine::Rectangle kVipNote{60, 570, 494, 38};
constexpr engine::Point kExchangePos{207, 660};
constexpr engine::Point kRechargePos{407, 660};

// If there are several things, only the last is shown.
void showIcon(CardHeadPortrait& head, const Value& goods) {
    // Goods are nested as section, key, number. Empty goods leave an empty icon name and a count
    // of 0.
    std::string icon;
    int count = 0;
    for (const auto& [section, things] : goods.entries()) {
        for (const auto& [key, number] : things.entries()) {
            icon = GoodsHelper::getGoodsIcon(section, key);
            count = number.toInt();
        }
    }
    head.setHead(icon);
    head.setCount(count);
}

// Books the exchange in the client's copy of the goods. The reward goes in first, so a price that
// the copy cannot pay does not keep the reward out.
void book(const Value& offer) {
    GoodsHelper::getGoods(offer["reward"]);
    try {
        GoodsHelper::reduceGoods(offer["price"]);
    } catch (const MissingGoods&) {
        // The server has taken the price, though our copy lacks it. The next comparison corrects the copy.
    }
}

} // namespace

BankPanel::BankPanel() {
    addPoster(*this, "bg8");
    addGround(*this, kBox, Ground::Row);
    m_price = add<CardHeadPortrait>(kPricePos);
    m_reward = add<CardHeadPortrait>(kRewardPos);
    addCentred(*this, kArrowPos, kGifts["bank/arrow"]);
    addGround(*this, kCount, Ground::Hollow);
    m_count = addLabel(*this, kCount, "", centred(21));
    addGround(*this, kDiamondsGround, Ground::Hollow);
    addCentred(*this, kDiamondPos, kCommon["diamond_icon"]);
    m_diamonds = addLabel(*this, kDiamonds, "", outlined(22));
    addLabel(*this, kVipNote, LanguageHelper::T2("BANK_VIP_UPGRADE", UserInfoManager::s_user()->vipLv),
             centred(20, ink::kName));
    addTextButton(*this, kExchangePos, Dialog::Purpose::Accept, "BANK_EXCHANGE")->onClick(whileAlive([this] {
        exchange();
    }));
    addTextButton(*this, kRechargePos, Dialog::Purpose::Plain, "LABEL_RECHARGE")->onClick(shop::goToRecharge);
}

void BankPanel::initData() {
    GiftBagModule::instance().EnterPage(kKey, 0, 0, whileAlive([this](const Value& reply) {
                                            if (succeeded(reply))
                                                show(reply["curInfo"]);
                                        }));
}

void BankPanel::show(const Value& offer) {
    m_offer = offer;
    const UserInfo& user = *UserInfoManager::s_user();
    const Ref<VipConfigInfo> vip = VipConfigManager::instance().getVipConfigByKey(std::to_string(user.vipLv));
    // A VIP level without a configuration shows 0 as its limit.
    m_count->setText(LanguageHelper::T2("BANK_COUNT", offer["lave"], vip ? vip->canConvert : 0));
    m_diamonds->setText(Value(user.goldPoint).toText());
    showIcon(*m_price, offer["price"]);
    showIcon(*m_reward, offer["reward"]);
}

void BankPanel::exchange() {
    if (m_offer.isNull())
        return;
    // Spares a request that is bound to fail; the server's own refusal for this reason is told
    // below in the same words.
    if (m_offer["lave"].toInt() <= 0)
        return say::tip("BANK_NOT_ENOUGH_COUNT");
    // Keeps the offer as it stood at the press and does not use the panel, so the booking needs
    // neither m_offer nor a panel that still exists.
    auto settle = [offer = m_offer](const Value&) { book(offer); };
    auto onReply = whileAlive([this](const Value& reply) {
        if (!succeeded(reply, {{Codes::ERR_BANK_NOT_ENOUGH, Tell::Tip, "BANK_NOT_ENOUGH_COUNT"}}))
            return;
        rewards::celebrate(m_offer["reward"]);
        // Shows the new number at once: with 3 left, the label says 2 before the server answers.
        // The initData call below then replaces this guess with the server's offer.
        m_offer.set("lave", m_offer["lave"].toInt() - 1);
        show(m_offer);
        initData();
    });
    GiftBagModule::instance().Convert(settling(settle, onReply));
}

} // namespace client::giftBag
