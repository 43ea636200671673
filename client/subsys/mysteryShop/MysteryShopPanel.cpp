/*
 * Runs the merchant's stall: it asks the server for the offers, lays them out and carries
 * purchases through. updateData() fetches the present offers and sets the clock, which calls
 * updateData() again when it runs out. A tapped item goes to the pop-ups, from there to buy(), and
 * onBought() marks the item after a good reply. Forcing new offers leads from askToRefresh()
 * through the player's consent to onRefreshed(). build() must have run first, as it makes the
 * views that these steps use.
 */
#include "client/subsys/mysteryShop/MysteryShopPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/GameButton.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/managers/CatchUp.h"
#include "client/managers/GoodsExpandInfoManager.h"
#include "client/module/MysteryShopModule.h"
#include "client/net/Codes.h"
#include "client/subsys/mysteryShop/Atlas.h"
#include "client/subsys/mysteryShop/ButtonParticle.h"
#include "client/subsys/mysteryShop/CanBuyAnimLayer.h"
#include "client/subsys/mysteryShop/CountTimeTitle.h"
#include "client/subsys/mysteryShop/OfferPopUps.h"
#include "client/subsys/mysteryShop/Purchase.h"
#include "client/subsys/mysteryShop/UserSoul.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client::mysteryShop {

namespace {

constexpr std::string_view kMusic = "texture/common/music/shop_gift.mp3";
constexpr engine::Point kFirstOfferPos{128, 254};
constexpr engine::Point kOfferStep{192, 208};
constexpr int kOffersARow = 3;
constexpr engine::Point kClockPos{316, 646};
constexpr engine::Point kSoulsPos{60, 838};

constexpr int kMostOffers = 100;
constexpr std::string_view kAsTheyAre = "0";
constexpr std::string_view kForced = "1";

} // namespace

MysteryShopPanel::MysteryShopPanel() = default;
// The header only forward-declares several types that the Ref members point to; here their
// definitions are included.
MysteryShopPanel::~MysteryShopPanel() = default;

void MysteryShopPanel::updateData() {
    MysteryShopModule::instance().GetShopData(
        1, kMostOffers, kAsTheyAre, whileAlive([this](const Value& reply) {
            if (!succeeded(reply))
                return;
            // Reached only after a good reply; a failed one leaves the clock as it was.
            m_clock->start(whileAlive([this] { updateData(); }), reply["laveTime"].toReal());
            showOffers(reply, Item::Entrance::Plain);
            showSouls();
        }));
}

MysteryShopPanel::Assets MysteryShopPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/mystery_shop/mystery_shop"});
}

void MysteryShopPanel::onShow() {
    if (!std::exchange(p_isCreate, true))
        build();
    updateData();
}

void MysteryShopPanel::onDispose() {
    // The pop-ups are no child of this panel, so they are disposed of by hand; without build()
    // there are none.
    if (m_popUps)
        m_popUps->dispose();
    PanelBase_SL::onDispose();
}

void MysteryShopPanel::build() {
    auto frame = add<ScreenFrame>(
        {}, ScreenFrame::Look{.title = kMystery["title1"], .ground = kMystery["stall"], .music = kMusic});
    frame->onHome = [] { Game::instance().ChangeMenu(MenuBtnEnum::ACTIVITY); };
    engine::Container& content = frame->content();
    m_shelves = content.add<engine::Container>({});
    m_clock = content.add<CountTimeTitle>(kClockPos);
    m_clock->onForce = whileAlive([this] { askToRefresh(); });
    // Lies over the button's middle, at 466, 746; it takes no touches, so taps still reach the
    // button.
    content.add<ButtonParticle>(kClockPos + CountTimeTitle::kButtonMiddle);
    m_souls = content.add<UserSoul>(kSoulsPos);
    showSouls();
    m_sparkles = content.add<CanBuyAnimLayer>({});
    m_popUps = make<OfferPopUps>();
    m_popUps->onBuy = whileAlive([this](const ItemData& offer) { buy(offer); });
    catchUp::whenOutdated(*this, [this] { updateData(); });
}

void MysteryShopPanel::showOffers(const Value& reply, Item::Entrance entrance) {
    m_popUps->close(); // Its offer may be gone.
    m_refreshPrice = reply["price"].toInt();
    const Value list = reply["shop"];
    const auto offers = list.items();
    // Items are reused: going from 6 offers to 4 disposes of the last two, and going back makes
    // two new ones.
    while (m_items.size() < offers.size())
        addItem();
    for (; m_items.size() > offers.size(); m_items.pop_back())
        m_items.back()->dispose();
    for (std::size_t i = 0; i < offers.size(); ++i)
        m_items[i]->updateData(ItemData::of(offers[i]), entrance);
    m_sparkles->updateData(m_items);
}

void MysteryShopPanel::addItem() {
    const int index = static_cast<int>(m_items.size());
    // From the fourth on, offers go in the second row: index 4 gives column 1 and the place 320,
    // 462.
    const int row = index < kOffersARow ? 0 : 1;
    const int column = index - row * kOffersARow;
    auto item =
        m_shelves->add<Item>(kFirstOfferPos + engine::Point{column * kOfferStep.x, row * kOfferStep.y});
    item->getHead().DisplayObject::setName("offer" + std::to_string(index));
    item->onCheck = whileAlive([this](Item& tapped) { m_popUps->show(tapped.getData()); });
    m_items.push_back(item);
}

void MysteryShopPanel::showSouls() {
    const ItemStore& store = GoodsExpandInfoManager::instance();
    m_souls->updateSoul(store.getItem(GoodsTypeEnum::GOLD), store.getItem(GoodsTypeEnum::SILVER));
}

void MysteryShopPanel::askToRefresh() {
    // Without a price there is nothing to ask the player about, so the offers are fetched first.
    if (!m_refreshPrice)
        return updateData();
    say::ask(LanguageHelper::T2("MYSTERY_COST", *m_refreshPrice), whileAlive([this] {
                 MysteryShopModule::instance().GetShopData(
                     1, kMostOffers, kForced, whileAlive([this](const Value& reply) { onRefreshed(reply); }));
             }));
}

void MysteryShopPanel::onRefreshed(const Value& reply) {
    if (!succeeded(
            reply,
            {{Codes::ERR_NOT_ENOUGH_GOLDPOINT, Tell::Recharge, "MYSTERY_NOT_ENOUGH_MONEY", "LABEL_YES"}},
            Tell::Nothing))
        return;
    say::tip("MYSTERY_REFLESH");
    showOffers(reply, Item::Entrance::Refreshed);
}

void MysteryShopPanel::buy(const ItemData& offer) {
    // The id is copied, since the offer may be replaced before the reply comes.
    purchase(offer, whileAlive([this, id = offer.id](const Value& reply) { onBought(reply, id); }));
}

void MysteryShopPanel::onBought(const Value& reply, const std::string& offerId) {
    if (!succeeded(reply, {{Codes::ERR_ITEM_IS_FULL, Tell::BagFull}}, Tell::Tip))
        return;
    showSouls();
    say::tip("MYSTERY_BUY_SUCESS");
    // Searched by id, as the shelves may have been filled anew while the purchase was under way;
    // then nothing may match.
    for (const Ref<Item>& item : m_items) {
        if (item->getData().id == offerId)
            item->showBought();
    }
}

} // namespace client::mysteryShop
