/*
 * Sells wares for diamonds, adds an energy entry to the pages of the server, and shows how full
 * the bag is. readPage notes when a page came, and on each frame showTimes passes the seconds
 * since then to the rows, so that times run on without new requests. A purchase goes to
 * offerEnergy for energy and to a ConfirmBuyPanel for other wares. The bag's text is renewed when
 * a page arrives, the tab is selected, a ware is bought or catchUp reports a correction.
 */
#include "client/subsys/shop/StorePanel.h"

#include "client/components/Labels.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/managers/CatchUp.h"
#include "client/managers/GoodsHelper.h"
#include "client/module/ShopModule.h"
#include "client/subsys/bag/Capacity.h"
#include "client/subsys/shop/Atlas.h"
#include "client/subsys/shop/ConfirmBuyPanel.h"
#include "client/subsys/shop/EnergyPurchase.h"
#include "client/subsys/shop/ItemType0.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Time.h"

namespace client::shop {

namespace {

constexpr engine::Rectangle kList{24, 190, PagedList::kRowWidth, 644};
constexpr double kRowGap = 4;
constexpr engine::Rectangle kBagCaption{394, 840, 94, 36};
constexpr engine::Rectangle kBagGround{492, 840, 120, 36};
constexpr double kBagTextDown = 4;
constexpr double kGlyphGap = -5;

// Built here in the form of a server entry, so that ItemDataType0::of can read it like the rest.
// It carries no price; fillRow sets that.
Value energyEntry() {
    return Value::object(
        {{"id", ItemDataType0::kEnergyId},
         {"cardId", GoodsHelper::getGoodsIcon(GoodsTypeEnum::USER, GoodsTypeEnum::ENERGY_POTION)},
         {"name", LanguageHelper::T("STORE_ENERGY")},
         {"des", LanguageHelper::T("STORE_GET_ENERGY")},
         {"discount", 1},
         {"time", 0},
         {"ispoint", true},
         {"isHot", true},
         {"sort", 1}});
}

} // namespace

StorePanel::StorePanel() : PanelType0({.area = kList, .gap = kRowGap}) {
    addLabel(*this, kBagCaption, LanguageHelper::T("SHOP_MY_BAG"),
             outlined(20, ink::kName, engine::HAlign::Right));
    addGround(*this, kBagGround, Ground::Hollow);
    m_bag = add<TextureTextField>({kBagGround.x, kBagGround.y + kBagTextDown}, kCommon.atlas(), "digits/", "",
                                  kGlyphGap);
    m_bag->setWidth(kBagGround.width);
    p_scrollContainer->setIsCheckChildTouch(true);
    p_scrollContainer->onChildTouch = whileAlive([this](engine::DisplayObject& row, const engine::Touch&) {
        onRowTapped(static_cast<ItemType0&>(row));
    });
    on(engine::event::kFrame, [this] { showTimes(); });
    catchUp::news().on(catchUp::kCorrected, whileAlive([this] { showBag(); }));
}

// Defined here, where ConfirmBuyPanel is a complete type; the header only declares it.
StorePanel::~StorePanel() = default;

double StorePanel::secondsSinceArrival() {
    // Measured from the arrival of the shown page: one that came at 10000 ms gives 2.5 at 12500
    // ms.
    return static_cast<double>(engine::Time::instance().milliseconds() - m_arrivals[shownPage()]) / 1000;
}

void StorePanel::showTimes() {
    for (int row = 0; row < p_scrollContainer->itemCount(); ++row)
        static_cast<ItemType0*>(p_scrollContainer->itemAt(row))->updateDisplayByTime(secondsSinceArrival());
}

void StorePanel::getPageData(int page, int pageSize, RequestInfo::Callback onReply) {
    ShopModule::instance().GetStorePageData(page + 1, pageSize, std::move(onReply));
}

StorePanel::Entries StorePanel::readPage(const Value& reply, int page) {
    // Kept by page number, so that a page that is loaded again starts its count afresh and leaves
    // the others alone.
    m_arrivals[page] = engine::Time::instance().milliseconds();
    showBag();
    // A copy, so that the energy entry is not appended to the reply itself. A reply without a list
    // still gives a page, with energy alone on it.
    Value wares = reply["list"].isList() ? reply["list"].copy() : Value::list();
    wares.append(energyEntry());
    // The server's "itemcount" is passed on as it is; the added energy entry is not counted in it.
    return PanelType0::readPage(Value::object({{"list", wares}, {"itemcount", reply["itemcount"]}}), page);
}

Ref<engine::DisplayObject> StorePanel::createItem(int) {
    auto row = make<ItemType0>();
    row->onBuy = whileAlive([this](ItemType0& tapped) { onItemBuy(tapped); });
    return row;
}

void StorePanel::fillRow(engine::DisplayObject& item, const Value& entry) {
    auto& row = static_cast<ItemType0&>(item);
    row.updateData(ItemDataType0::of(entry));
    // Must follow updateData, because the row's own data tell whether it is energy. The price is
    // asked for anew each time the row is filled.
    if (row.getData().isEnergy())
        row.updatePrice(nextEnergyPrice());
    row.updateDisplayByTime(secondsSinceArrival());
}

void StorePanel::showBag() {
    // The letter "l" parts the two numbers: 12 places taken of 50 give "12l50".
    m_bag->setText(std::to_string(bag::placesTaken()) + "l" + std::to_string(bag::capacity()));
}

void StorePanel::onItemBuy(const ItemType0& row) {
    const ItemDataType0& ware = row.getData();
    // Energy has no ConfirmBuyPanel. The callback refills the rows, which brings the next energy
    // price through fillRow.
    if (ware.isEnergy())
        return offerEnergy(whileAlive([this] { updateItems(); }));
    // Made at the first purchase and kept. Its callbacks are set once, while the ware is handed
    // over before each opening. A changed price reloads the list, a purchase renews the bag.
    if (!m_confirm) {
        m_confirm = make<ConfirmBuyPanel>();
        m_confirm->onBought = whileAlive([this] { showBag(); });
        m_confirm->onPriceChanged = whileAlive([this] { reload(); });
    }
    m_confirm->updateData({.id = ware.id, .name = ware.name, .goldPoint = ware.unitPrice()});
    m_confirm->open();
}

// A tap on a gift bag fetches and shows its contents; other rows ignore it.
void StorePanel::onRowTapped(const ItemType0& row) {
    if (!row.getData().isGiftBag)
        return;
    ShopModule::instance().GetGiftBagInfo(row.getData().id, whileAlive([](const Value& reply) {
                                              if (succeeded(reply))
                                                  rewards::showContents(reply["l"]);
                                          }));
}

} // namespace client::shop
