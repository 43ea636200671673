/*
 * Shows one prize of a wheel as a portrait with a count, inside a frame that is hidden until
 * setFrame lights it.
 */
#include "client/subsys/giftBag/weal/WealItem.h"

#include "client/components/Labels.h"
#include "client/subsys/giftBag/Pages.h"

namespace client::giftBag {

namespace {

constexpr engine::Point kMiddle{52.25, 52.25};
constexpr double kHeadScale = 0.95;

} // namespace

WealData::WealData(const Value& entry)
    : id(entry["id"].toInt()), head(entry["icon"].toText()), count(entry["parmas"].toText()) {
    // Keeps what stands before the first bar: "5|0|1" becomes "5". Without a bar, `find` gives
    // npos and the whole text stays.
    count = count.substr(0, count.find('|'));
}

WealItem::WealItem()
    : m_head(add<CardHeadPortrait>(kMiddle)), m_frame(addCentred(*this, kMiddle, kGifts["weal/frame"])) {
    setTouchable(false);
    m_head->setScale(kHeadScale);
    m_frame->setName("lit");
    setFrame(false);
}

void WealItem::updateData(const WealData& data) {
    m_head->setHead(data.head);
    m_head->setCount(data.count);
}

} // namespace client::giftBag
