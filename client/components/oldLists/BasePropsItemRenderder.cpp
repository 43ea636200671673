/*
 * Builds and fills the row for one kind of card. Skin, head and figures are live children, while
 * the other texts, the flag and the lock belong to p_staticView and show only after
 * BaseListItemRenderer::freshView has drawn them into the picture. The figures stay out of the
 * picture because they may come later, from CardInfoManager, and can then appear without another
 * drawing. Taps leave the row as events that carry its record.
 */
#include "client/components/oldLists/BasePropsItemRenderder.h"

#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/CardViewManager.h"
#include "client/utils/data/Card.h"

namespace client::oldLists {

namespace {

using engine::Point;

constexpr engine::Rectangle kSkinMiddle{24, 24, 452, 52};
constexpr Point kHeadPos{52, 49};
constexpr double kHeadScale = 0.74;
constexpr engine::Rectangle kIndex{102, 10, 40, 34};
constexpr engine::Rectangle kName{142, 10, 150, 34};
constexpr engine::Rectangle kCount{298, 10, 76, 34};
constexpr Point kTroopsPos{104, 56};
constexpr Point kPowerPos{204, 56};
constexpr Point kFlagPos{304, 56};
// Placed relative to a figure's icon: x is the distance from the icon to the text, and y isn't
// used.
constexpr engine::Rectangle kFigure{32, 0, 66, 28};
constexpr engine::Rectangle kCountry{334, 56, 48, 28};
constexpr engine::Rectangle kPrice{366, 54, 118, 32};
constexpr Point kLockPos{68, 58};
constexpr double kTextSize = 20;

} // namespace

BasePropsItemRenderder::BasePropsItemRenderder(int width, int height) : BaseListItemRenderer(width, height) {}

void BasePropsItemRenderder::setOpStatus(std::string_view status) {
    const bool isForSale = status == "SELL";
    // Before the first record m_price is still null, so data must be tested first. An unchanged
    // status needs no new drawing.
    if (!data() || m_price->isVisible() == isForSale)
        return;
    m_price->setVisible(isForSale);
    // Names the base's method to redraw the picture alone; the override would also hide the
    // figures and look up the card again.
    BaseListItemRenderer::freshView();
}

void BasePropsItemRenderder::select() {
    raise(SELECT_OP_EVENT, data());
}

void BasePropsItemRenderder::initData(const Ref<BasePropsRendererData>& record) {
    setName("row:" + record->id);
}

void BasePropsItemRenderder::initView() {
    auto skin = add<engine::NineSlice>({}, kCommon["itemBG"], kSkinMiddle);
    skin->resize(width(), height());
    auto frame = make<engine::Image>(kCommon["iconBG1"]);
    frame->setPivotToCenter();
    m_head = make<CardHeadPortrait>();
    auto head = add<ButtonSprite>(kHeadPos);
    head->setScale(kHeadScale);
    head->addChildToContent(frame);
    head->addChildToContent(m_head);
    head->on(engine::event::kTriggered, [this](engine::Event& event) {
        // Keeps a tap on the head from going further up, where it could count as a tap on the row
        // as well.
        event.stop();
        raise(CHECK_INFO_EVENT, data());
    });

    m_figures = add<engine::Container>({});
    m_figures->setTouchable(false);
    addFigure(kTroopsPos, "hp", m_troops);
    addFigure(kPowerPos, "power", m_power);

    KSprite_SL& still = *p_staticView;
    m_index = addLabel(still, kIndex, "", outlined(kTextSize, ink::kQuiet));
    m_name = addLabel(still, kName, "", outlined(24));
    m_count = addLabel(still, kCount, "", outlined(kTextSize, ink::kName, engine::HAlign::Right));
    m_flag = still.add<engine::Image>(kFlagPos, kCommon["group"]);
    m_country = addLabel(still, kCountry, "", outlined(kTextSize));
    m_price = addLabel(still, kPrice, "", outlined(kTextSize, ink::kName, engine::HAlign::Right));
    // Hidden until setOpStatus is called with "SELL".
    m_price->setVisible(false);
    m_lock = still.add<engine::Image>(kLockPos, kCommon["lockIcon"]);
    // Comes last so that the picture lies above skin, head and figures; the base makes it
    // untouchable, so it doesn't take the head's taps.
    BaseListItemRenderer::initView();
}

void BasePropsItemRenderder::freshView() {
    const BasePropsRendererData& record = *data();
    // Named through DisplayObject, whatever CardHeadPortrait itself does under that name.
    m_head->DisplayObject::setName("head:" + record.id);
    m_head->setHead(record.id);
    m_index->setText(std::to_string(record.index));
    m_name->setText(record.name);
    // A card that the table doesn't know gets the plain colour.
    m_name->setColor(record.customData ? CardViewManager::sGetColorByName(record.customData->color)
                                       : ink::kPlain);
    m_count->setText("*" + std::to_string(record.num));
    m_country->setText(record.country);
    m_flag->setVisible(!record.country.empty());
    m_price->setText("价格:" + std::to_string(record.price));
    m_lock->setVisible(record.lock);
    // Draws the picture from what was set above, so a change to the still parts must come before
    // this call.
    BaseListItemRenderer::freshView();

    // The row may have shown another card's figures until now; onGetCardInfo shows them again once
    // they are right. For souls they stay hidden.
    m_figures->setVisible(false);
    if (CardInfoManager::IsSoulById(record.id))
        return;
    if (const Ref<CardInfo> known = CardInfoManager::GetCardInfo(record.id))
        return onGetCardInfo(known); // At once: a row that is drawn anew must not flicker.
    // The callback holds its own Ref to the record it asked for, so that record stays alive for
    // the comparison even after the row has dropped it.
    CardInfoManager::SyncGetCardInfo(record.id, whileAlive([this, asked = data()](const Ref<CardInfo>& card) {
                                         if (asked == data()) // The row may show another card by now.
                                             onGetCardInfo(card);
                                     }));
}

void BasePropsItemRenderder::onGetCardInfo(const Ref<CardInfo>& card) {
    const Card figures(card);
    m_troops->setText(std::to_string(figures.cur_army()));
    m_power->setText(std::to_string(figures.cur_power()));
    m_figures->setVisible(true);
}

void BasePropsItemRenderder::addFigure(Point place, std::string_view icon, Ref<engine::TextField>& text) {
    m_figures->add<engine::Image>(place, kCommon[icon]);
    // The troops icon at 104, 56 gets its text at 136, 56, with a width of 66 and a height of 28.
    text = addLabel(*m_figures, {place.x + kFigure.x, place.y, kFigure.width, kFigure.height}, "",
                    outlined(kTextSize));
}

} // namespace client::oldLists
