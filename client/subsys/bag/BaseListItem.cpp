/*
 * Lays out one row of a bag list: head, name, a line below the name, and optional parts. setHead()
 * sets id, name and note, and showEntry() builds on it for cards and souls. Toggle and price are
 * made when first shown, so rows that never show them carry none.
 */
#include "client/subsys/bag/BaseListItem.h"

#include "client/components/Labels.h"
#include "client/components/PagedList.h"
#include "client/subsys/card/Cards.h"
#include "client/utils/LanguageHelper.h"

namespace client::bag {

namespace {

using engine::Point;

constexpr engine::Rectangle kHeadGround{14, 6, 96, 96};
// The middle of kHeadGround: 14 + 96 / 2 = 62 and 6 + 96 / 2 = 54.
constexpr Point kHeadPos{62, 54};
constexpr double kHeadScale = 0.86;
constexpr engine::Rectangle kName{130, 12, 220, 40};
constexpr engine::Rectangle kNote{130, 60, 220, 32};
constexpr Point kLevelPos{130, 62};
constexpr Point kStarsPos{226, 62};
constexpr double kGlyphGap = -5;
constexpr Point kSignPos{356, 16};
constexpr Point kCoinPos{392, 76};
constexpr engine::Rectangle kPrice{414, 58, 100, 36};
constexpr Point kTogglePos{524, 30};

} // namespace

BaseListItem::BaseListItem() {
    setReportedSize(PagedList::kRowWidth, kHeight);
    addGround(*this, {0, 0, PagedList::kRowWidth, kHeight}, Ground::Row);
    addGround(*this, kHeadGround, Ground::Hollow);
    m_head = add<CardHeadPortrait>(kHeadPos);
    m_head->setScale(kHeadScale);
    m_name = addLabel(*this, kName, LanguageHelper::T("BAG_CARD_NAME"), outlined(27));
    m_note = addLabel(*this, kNote, "", outlined(20, ink::kQuiet));
    m_level = add<TextureTextField>(kLevelPos, kPicker.atlas(), "font/", "", kGlyphGap);
    m_stars = add<TextureTextField>(kStarsPos, kPicker.atlas(), "font/");
    m_sign = add<engine::Image>(kSignPos, kBag["selected_sign"]);
    m_sign->setVisible(false);
}

void BaseListItem::setHead(const std::string& id, std::string name, engine::Color color) {
    setName("row:" + id);
    // The qualified call sets the name of the display object itself, whatever setName
    // CardHeadPortrait may have of its own.
    m_head->DisplayObject::setName("head:" + id);
    m_head->setHead(id, {.cardEquipColor = true});
    m_name->setText(std::move(name));
    m_name->setColor(color);
    m_note->setText(card::noteOn(id));
}

void BaseListItem::showEntry(const CardItemData& entry) {
    const CardInfo& card = *entry.cardInfo();
    const card::ShownName name = card::shownName(card);
    setHead(entry.actualSourceId(), name.text, name.color);
    // The note and the level share a place at x 130, so a ravik shows its level and any other
    // entry its note. Both are set each time, which lets a row take another entry.
    m_note->setVisible(!entry.isRavik());
    m_level->setText(entry.isRavik() ? "l" + std::to_string(entry.level()) : "");
    // A starLv of 3 gives "<star><star><star>"; 0 gives an empty text, which clears the stars of
    // an earlier entry.
    std::string stars;
    for (int star = 0; star < card.starLv; ++star)
        stars += "<star>";
    m_stars->setText(stars);
    setSelectedSignVisible(entry.preview);
}

void BaseListItem::showToggle(bool isOn) {
    if (!m_toggle)
        m_toggle = add<engine::Image>(kTogglePos);
    m_toggle->setTexture(kPicker[isOn ? "toggle_btn1" : "toggle_btn"]);
}

void BaseListItem::showPrice(std::int64_t coins) {
    // m_price also tells whether the coin picture is there; later calls change only the text.
    if (!m_price) {
        addCentred(*this, kCoinPos, kCommon["coin_icon"]);
        m_price = addLabel(*this, kPrice, "", outlined(22, ink::kName));
    }
    m_price->setText(std::to_string(coins));
}

} // namespace client::bag
