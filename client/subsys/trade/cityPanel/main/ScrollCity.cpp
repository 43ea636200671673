/*
 * Runs the city war from the map: it asks for the state of the war, fills one tile per row of the
 * city table and opens the pop-ups. A tap on an open city leads to the detail, and from there to
 * the sign-ups, the records or the battles. While one of these is open the detail is hidden, and
 * closing it brings the detail back. The pop-ups are made once and reused, and the detail is made
 * before the others.
 */
#include "client/subsys/trade/cityPanel/main/ScrollCity.h"

#include <algorithm>
#include <span>

#include "client/components/ImageLoader.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/configs/TradeConfigManager.h"
#include "client/managers/GoodsHelper.h"
#include "client/module/TradeModule.h"
#include "client/net/Codes.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/events/TradeEvent.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Size kView{593, 650};
constexpr engine::Size kMap{1100, 850};
constexpr engine::Color kSea = 0x1E7F92;
constexpr engine::Point kFramePos{-8, -8};
constexpr engine::Point kOwnPos{4, 4};
constexpr engine::Point kFirstView{88, 0}; // Here as many cities as possible are in view.

} // namespace

ScrollCity::ScrollCity() {
    m_map = add<engine::ScrollContainer>({}, kView.width, kView.height);
    // The sea goes in first, so it lies under the picture and shows until that has loaded; the
    // tiles are added later and lie on top.
    m_map->addItem(make<engine::Quad>(kMap.width, kMap.height, kSea));
    auto picture = make<ImageLoader>();
    picture->updateData("texture/trade/city.png");
    m_map->addItem(picture);
    m_map->setScrollPosition(kFirstView);
    // The frame covers the map and must let touches through to it.
    add<engine::Image>(kFramePos, kWar["city/frame"])->setTouchable(false);
    m_own = add<MyCityInfo>(kOwnPos);
    m_own->setVisible(false);
    m_own->onGetReward = whileAlive([this](const MyCityData& city) { claim(city); });
}

// m_detail can be used without a check once there is a pop-up: the other four are made only by
// leaveDetailFor, which needs the detail itself.
void ScrollCity::updateData() {
    // Also when another pop-up has taken its place: it comes back as it is.
    if (std::ranges::any_of(popUps(), [](const Ref<CityDialog>& popUp) { return popUp->stage() != nullptr; }))
        m_detail->look();
    TradeModule::instance().InitCityData(whileAlive([this](const Value& reply) {
        if (succeeded(reply))
            showWar(reply);
    }));
}

void ScrollCity::closePopUps() {
    // Uses hide and not close, since onClosed would open the detail again.
    for (const Ref<CityDialog>& popUp : popUps())
        popUp->hide();
}

void ScrollCity::onDispose() {
    // The pop-ups come from make and not from add, so they are no children of this container and
    // are disposed here.
    for (const Ref<CityDialog>& popUp : popUps())
        popUp->dispose();
}

void ScrollCity::showWar(const Value& war) {
    m_own->setVisible(war["mycity"].isObject());
    if (m_own->isVisible())
        m_own->updateData(MyCityData(war["mycity"]));
    const std::span<const Value> rows = TradeConfigManager::instance().getCityInfo().items();
    // Fits the number of tiles to the table and keeps those that exist. With 5 tiles and 3 rows
    // the last two are disposed; with 3 tiles and 5 rows two are made and wired.
    for (; m_tiles.size() > rows.size(); m_tiles.pop_back())
        m_tiles.back()->dispose();
    while (m_tiles.size() < rows.size()) {
        m_tiles.push_back(make<CityItem>());
        m_tiles.back()->onShowInfo = whileAlive([this](const CityData& city) { showInfo(city); });
        m_map->addItem(m_tiles.back());
    }
    const Value& signedFor = war["signgeCity"];
    for (std::size_t index = 0; index < rows.size(); ++index) {
        const CityData city(rows[index], war);
        m_tiles[index]->updateData(city);
        // The call plays on each open city while the guild has signed up for none (kNoCity), and
        // afterwards only on the city it has chosen. It is off everywhere once isInCityBattle is
        // not 0.
        m_tiles[index]->playEffect(city.isOpen && war["isInCityBattle"].toInt() == 0 &&
                                   (signedFor == kNoCity || signedFor == city.id));
        if (m_detail)
            m_detail->showOwner(city);
    }
}

void ScrollCity::claim(const MyCityData& city) {
    // Holds a copy of the city, because the reference points into m_own, whose data may change
    // before the reply arrives.
    auto showClaimed = whileAlive([this, city] {
        rewards::celebrate(city.reward);
        m_own->setEffect(false);
        m_own->retsetReward(city.nextReward);
    });
    // This callback is not bound to the life of the map: goods that were granted are booked even
    // if the player has left. Only showClaimed, which touches the display, is bound to it.
    TradeModule::instance().GetCityReward(city.id, [goods = city.reward, showClaimed](const Value& reply) {
        if (!succeeded(reply, {{Codes::ERR_OUT_OF_RANGE, Tell::Tip, "TRADE_NO_REWARD"},
                               {Codes::ERR_NOT_JOIN_FIGHT, Tell::Tip, "TRADE_NOT_GET_REWARD"},
                               {Codes::ERR_IS_ALREADY_GET, Tell::Tip, "TRADE_ALREADY_GET_REWARD"}}))
            return;
        // If the server says what it gave, that counts: the office may have changed since the map came.
        GoodsHelper::getGoods(reply["reward"].isObject() ? reply["reward"] : goods);
        showClaimed();
    });
}

// Replaces the city's detail by `popUp`, whose cross leads back to the detail.
template <class PopUp>
PopUp& ScrollCity::leaveDetailFor(Ref<PopUp>& popUp, Return back) {
    // Hidden without onClosed, so that only the new pop-up decides when the detail returns.
    m_detail->hide();
    if (!popUp) {
        popUp = make<PopUp>();
        // Set once, when the pop-up is made, so `back` of the first call holds for its whole life.
        // Each pop-up must therefore be opened with the same value each time.
        popUp->onClosed = whileAlive([this, back] {
            m_detail->open();
            if (back == Return::AsksAnew)
                updateData();
        });
    }
    // The pop-up is already open when the caller passes its data to initData.
    popUp->open();
    return *popUp;
}

void ScrollCity::showInfo(const CityData& city) {
    if (!city.isOpen)
        return say::tip("TRADE_CITY_CLOSE");
    if (!m_detail) {
        m_detail = make<CityInfoPanel>();
        m_detail->onApply = whileAlive([this] { updateData(); });
        m_detail->onCheckApply = whileAlive([this](const std::string& id) {
            leaveDetailFor(m_signedUp).initData(Value::object({{"id", id}}));
        });
        m_detail->onCheckRecord = whileAlive([this](const std::string& id) {
            leaveDetailFor(m_records).initData(Value::object({{"id", id}}));
        });
        m_detail->onEnterFight = whileAlive([this](const std::string& id) { showBattles(id); });
    }
    m_detail->updateData(city);
    m_detail->open();
}

void ScrollCity::showBattles(const std::string& cityId) {
    m_detail->hide();
    TradeModule::instance().GetEnterData(
        cityId, whileAlive([this](const Value& reply) {
            if (!succeeded(reply))
                return;
            // A positive `end` is the time left in battles under way, so the countdown is shown.
            // Otherwise the reply itself holds the pairings and goes to the panel whole.
            if (const double left = reply["end"].toReal(); left > 0)
                return leaveDetailFor(m_fighting, Return::AsksAnew).initData(left);
            leaveDetailFor(m_pairings, Return::AsksAnew).initData(reply);
            m_pairings->onEnter = whileAlive([this](const std::string& id) { join(id); });
        }));
}

void ScrollCity::join(const std::string& cityId) {
    TradeModule::instance().SignList(
        cityId, whileAlive([this, cityId](const Value& reply) {
            // The waiting room gets the city's id and the full reply. The id is captured by value,
            // as the row's text may be gone by then.
            if (succeeded(reply, {{Codes::ERR_CITY_SIGN_FULL, Tell::Tip, "TRADE_JOIN_FULL"},
                                  {Codes::ERR_NOT_IN_JOIN_TIME, Tell::Tip, "TRADE_NOT_IN_JOIN_TIME"}}))
                changePanel(*this, {View::Waiting, Value::object({{"id", cityId}, {"ret", reply}})});
        }));
}

std::vector<Ref<CityDialog>> ScrollCity::popUps() const {
    std::vector<Ref<CityDialog>> made{m_detail, m_signedUp, m_records, m_pairings, m_fighting};
    // Leaves out pop-ups that were not needed yet, so callers can use each entry without a check.
    std::erase_if(made, [](const Ref<CityDialog>& popUp) { return !popUp; });
    return made;
}

} // namespace client::trade::cityPanel
