/*
 * Shows one material slot: a portrait with held and needed counts, or an empty frame. The
 * constructor adds the parts that its type calls for, and `updateData` stores new figures before
 * `updateDisplay` derives every mark from them. A filled suit slot keeps whichever caption
 * `setSuitTxt` set last, so the caller chooses between name and general word.
 */
#include "client/subsys/upgrade/HeadType1.h"

#include "client/components/Labels.h"
#include "client/managers/GoodsHelper.h"
#include "client/subsys/upgrade/Controls.h"

namespace client::upgrade {

namespace {

constexpr engine::Point kMarkMiddle{60, 50};
constexpr engine::Point kSoulIconMiddle{106, 14};
constexpr engine::Point kNameMiddle{60, 130};
constexpr engine::Rectangle kName{6, 117, 108, 26};
constexpr double kNameSize = 18;

} // namespace

HeadType1::HeadType1(Type type) : m_type(type) {
    if (type == Type::SOUL)
        addCentred(*this, kHeadPos, kUpgrade["soullabel"]);
    m_head = add<CardHeadPortrait>(kHeadPos);
    m_cover = addCentred(*this, kHeadPos, kCommon["card_head_portrait/cover"]);
    m_shortMark = addCentred(*this, kMarkMiddle, kUpgrade["label"]);
    m_noCostMark = addCentred(*this, kHeadPos, kUpgrade["label1"]);
    if (type == Type::SOUL)
        addCentred(*this, kSoulIconMiddle, kUpgrade["soulicon"]);
    if (type == Type::SUIT) {
        m_suitLabel = addCentred(*this, kNameMiddle, kUpgrade["label_suit"]);
        m_namePlate = add<engine::Container>({});
        addCentred(*m_namePlate, kNameMiddle, kUpgrade["starNameBg"]);
        m_name = addLabel(*m_namePlate, kName, "", centred(kNameSize, ink::kName));
    }
    updateDisplay();
}

void HeadType1::updateData(std::string sourceId, int needCount, int heldCount) {
    m_sourceId = std::move(sourceId);
    m_needCount = needCount;
    m_count = heldCount;
    updateDisplay();
}

void HeadType1::updateDisplay() {
    const bool isFilled = !m_sourceId.empty();
    // Fragments are never marked as short, whatever their counts say.
    const bool isShort = isFilled && !isEnough() && m_type != Type::FRAG;
    // The initial need of -1 keeps a new suit slot from passing for one that costs nothing.
    const bool isFree = !isFilled && m_type == Type::SUIT && m_needCount == 0;
    m_head->setVisible(isFilled);
    setCoverVisible(isShort);
    m_cover->setVisible(isFree);
    m_shortMark->setVisible(isShort);
    m_noCostMark->setVisible(isFree);
    if (!isFilled) {
        setSuitTxt(false);
        return;
    }
    setCardHead(m_sourceId);
    // Held comes before needed: 3 held of 5 gives "3l5".
    m_head->setCount(std::to_string(m_count) + "l" + std::to_string(m_needCount));
    // Types other than SUIT have no name field, so the pointer is null for them.
    if (m_name)
        m_name->setText(itemName());
}

void HeadType1::setSuitTxt(bool showsName) {
    if (m_type != Type::SUIT)
        return;
    m_namePlate->setVisible(showsName);
    m_suitLabel->setVisible(!showsName);
}

void HeadType1::setCardHead(std::string_view id) {
    m_head->setVisible(true);
    m_head->setHead(id);
}

std::string HeadType1::itemName() const {
    return GoodsHelper::getGoodsName(GoodsTypeEnum::SUIT, m_sourceId);
}

} // namespace client::upgrade
