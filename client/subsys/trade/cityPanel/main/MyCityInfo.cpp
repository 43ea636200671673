/*
 * Shows the city of the player's guild with the income that waits there. MyCityData picks the
 * reward to show out of the server's reply, and MyCityInfo turns it into icon, amount and shine. A
 * tap on the emblem only reports the stored city through onGetReward; whoever handles it makes the
 * claim and then calls setEffect and retsetReward to show the new state.
 */
#include "client/subsys/trade/cityPanel/main/MyCityInfo.h"

#include "client/components/Labels.h"
#include "client/configs/TradeConfigManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/cityPanel/cityItem/CityItem.h"
#include "engine/app/App.h"
#include "engine/base/FrameClock.h"
#include "engine/base/Tween.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Point kEmblemPos{10, 10};
constexpr double kEmblemScale = 0.62;
constexpr engine::Point kShineMiddle{66, 50};
constexpr engine::Rectangle kName{128, 12, 84, 36};
constexpr engine::Rectangle kGuild{212, 14, 116, 34};
constexpr engine::Point kCaptionPos{124, 55};
constexpr engine::Point kIconPos{184, 51};
constexpr engine::Point kAmountPos{224, 55};
constexpr double kGlyphGap = -4;
constexpr int kTenThousand = 10000;

} // namespace

MyCityData::MyCityData(const Value& city)
    : id(city["id"].toText()),
      cityName(TradeConfigManager::instance().getCityInfoByID(city["id"])["cityName"].toText()),
      isCanGet(city["canget"].toInt() != 0) {
    // Without a present reward the next one is shown in its place, and nextReward stays empty.
    // With one, the next is kept aside until the claim has succeeded.
    const bool hasReward = city["reward"].isObject();
    ininReward(city[hasReward ? "reward" : "nextReward"]);
    if (hasReward)
        nextReward = city["nextReward"];
}

void MyCityData::ininReward(const Value& goods) {
    // Anything but an object leaves reward, icon and count as they were, so a new MyCityData keeps
    // its default icon and a count of 0.
    if (!goods.isObject())
        return;
    reward = goods;
    for (const auto& [kind, things] : goods.entries()) {
        for (const auto& [thing, amount] : things.entries()) {
            rewardIcon = GoodsHelper::getGoodsIcon(kind, thing);
            rewardCount = amount.toInt();
        }
    }
}

MyCityInfo::MyCityInfo() {
    add<engine::Image>({}, kWar["city/own"]);
    m_emblem = add<GameButton>(kEmblemPos);
    m_emblem->setName("income");
    m_emblem->setScale(kEmblemScale);
    m_emblem->onClick(whileAlive([this] { onGetReward(m_city); }));
    m_shine = addCentred(*this, kShineMiddle, kWar["city/shine"]);
    m_shine->setName("shine");
    // The shine lies over the emblem and would otherwise take the taps meant for it.
    m_shine->setTouchable(false);
    engine::App::instance().gameClock().tween(
        *m_shine, {.seconds = 1, .runs = 0, .thereAndBack = true, .ease = engine::ease::linear},
        {{engine::Property::Alpha, 0.5}});
    m_name = addLabel(*this, kName, "", outlined(25, ink::kName));
    m_guild = addLabel(*this, kGuild, "", outlined(19));
    add<engine::Image>(kCaptionPos, kWar["city/icon"]);
    m_icon = add<engine::Image>(kIconPos);
    m_amount = add<TextureTextField>(kAmountPos, kWar.atlas(), "font5/", "", kGlyphGap);
}

void MyCityInfo::updateData(MyCityData city) {
    m_city = std::move(city);
    m_emblem->setPicture(engine::ButtonState::Up, pictureOfCity(m_city.id));
    m_name->setText(m_city.cityName);
    m_guild->setText(UserInfoManager::s_user()->tradeName);
    setEffect(m_city.isCanGet);
    retsetReward(m_city.reward);
}

void MyCityInfo::retsetReward(const Value& goods) {
    m_city.ininReward(goods);
    // Goods that are no object blank the display, although ininReward has kept the old icon and
    // count in m_city.
    m_icon->setVisible(goods.isObject());
    m_icon->setTexture(kWar["city/icon/" + m_city.rewardIcon]);
    m_amount->setText(goods.isObject() ? amountGlyphs(m_city.rewardCount) : "");
}

std::string amountGlyphs(int amount) {
    if (amount < kTenThousand)
        return std::to_string(amount);
    // Rounds to tenths of ten thousand, halves upwards, in whole numbers: 12,500 gives 125, then
    // 130 / 10 = 13 and "1.3w"; 19,950 gives 199, then 204 / 10 = 20 and "2.0w".
    const int tenths = (amount / (kTenThousand / 100) + 5) / 10;
    return std::to_string(tenths / 10) + "." + std::to_string(tenths % 10) + "w";
}

} // namespace client::trade::cityPanel
