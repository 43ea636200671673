/*
 * Draws one row of the picker and redraws it for whichever entry it is given. The constructor
 * builds all parts once; `updateData` stores the entry first, since the show methods read it, and
 * then sets texts, pictures, lock and choice. Touch handling depends on the layering: the body can
 * be shut off by a lock while the head frame, a sibling of the body, still takes touches. A change
 * of choice is reported through `onSelectChanged`, and the listener is left to copy it into the
 * entry.
 */
#include "client/subsys/selectCardPanel/CardItem.h"

#include "client/components/Labels.h"
#include "client/configs/FragConfigManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/subsys/card/Cards.h"
#include "client/subsys/selectCardPanel/Atlas.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::selectCardPanel {

namespace {

using engine::Point;

constexpr double kHeight = 108;
constexpr Point kHeadFramePos{12, 4};
constexpr Point kHeadPos{62, 54};
constexpr double kHeadScale = 0.86;
constexpr Point kBadgePos{94, 0};
constexpr engine::Rectangle kName{130, 10, 190, 38};
constexpr engine::Rectangle kNote{130, 60, 220, 32};
constexpr Point kLevelPos{130, 62};
constexpr Point kLevelBesideName{322, 16};
constexpr Point kLevelToStars{96, 0};
constexpr Point kEquipmentPos{130, 55};
constexpr Point kFigurePos{408, 14};
constexpr double kFigureHeight = 30;
constexpr double kFigureTextX = 84;
constexpr double kGlyphGap = -5;
constexpr Point kSignPos{420, 58};
constexpr Point kTogglePos{520, 50};

const engine::TextStyle kNameStyle{.size = 27,
                                   .color = engine::kWhite,
                                   .bold = true,
                                   .vertical = engine::VAlign::Middle,
                                   .outline = {.color = 0x0C2036, .width = 2}};

} // namespace

CardItem::CardItem() {
    scaleWhenDown = 1;
    setReportedSize(-1, kHeight);
    m_body = add<engine::Container>({});
    m_body->add<engine::Image>({}, kPicker["item_bg"]);
    m_name = m_body->add<engine::TextField>({kName.x, kName.y}, kName.width, kName.height,
                                            LanguageHelper::T("SELECT_CARD_NAME"), kNameStyle);
    m_name->setWrap(false);
    m_name->setShrinkToFit(true);
    m_note = addLabel(*m_body, kNote, "", outlined(20, ink::kQuiet));
    m_level = m_body->add<TextureTextField>({}, kPicker.atlas(), "font/", "", kGlyphGap);
    m_stars = m_body->add<TextureTextField>({}, kPicker.atlas(), "font/");
    m_figure = m_body->add<TextureLabel>(kFigurePos, kPicker.atlas(), "font1/", "", kGlyphGap);
    m_figure->setHeight(kFigureHeight);
    m_figure->setTextOffsetX(kFigureTextX);
    m_equipment = m_body->add<EquipList>(kEquipmentPos);
    m_sign = m_body->add<engine::Image>(kSignPos, kPicker["selected_sign"]);
    m_sign->setVisible(false);

    // Added to the row and not to the body, so that a locked row can still be tapped on its head.
    m_headFrame = add<engine::Image>(kHeadFramePos, kPicker["frame3"]);
    m_head = add<CardHeadPortrait>(kHeadPos);
    m_head->setScale(kHeadScale);
    // The portrait lies over the frame. With touches off, a tap there lands on the frame, which is
    // what `head()` hands out for comparison with the touch target.
    m_head->setTouchable(false);
    m_badge = add<engine::Image>(kBadgePos, kPicker["new_icon"]);
    m_toggle = add<engine::Image>(kTogglePos, kPicker["toggle_btn"]);
    m_lock = add<engine::Image>(kTogglePos, kPicker["lock_icon"]);
    // These marks lie over the body or the head frame and must not become the touch target
    // themselves.
    for (const Ref<engine::Image>& mark : {m_badge, m_toggle, m_lock})
        mark->setTouchable(false);
}

void CardItem::updateData(Ref<CardItemData> entry) {
    m_entry = std::move(entry);
    const std::string& id = m_entry->actualSourceId();
    setName("pick:" + id);
    m_headFrame->setName("head:" + id);
    m_head->setHead(id, {.cardEquipColor = true});
    m_head->setCount(m_entry->num);
    showName();
    showGrowth();
    showFigure();
    showEquipment();
    setLock(m_entry->isLocked);
    // Comes last: the listener may read the row's entry, which by now is the new one.
    setSelected(m_entry->isSelected);
}

// Setting the state it already has neither redraws nor reports. The new state is stored before the
// listener is told, so the listener may call this again to undo the choice.
void CardItem::setSelected(bool isSelected) {
    if (std::exchange(m_isSelected, isSelected) == isSelected)
        return;
    m_toggle->setTexture(kPicker[isSelected ? "toggle_btn1" : "toggle_btn"]);
    tell(onSelectChanged, *this);
}

void CardItem::setLock(bool isLocked) {
    m_lock->setVisible(isLocked);
    // Only the body stops taking touches; the choice stays as it is, so a row can be both chosen
    // and locked.
    m_body->setTouchable(!isLocked);
}

void CardItem::showName() {
    card::ShownName name = card::shownName(*m_entry->cardInfo());
    // A fragment takes its name from the fragment table but keeps the colour of the card it stands
    // for.
    if (FragInfoManager::IsFragById(m_entry->sourceId()))
        name.text = FragConfigManager::instance().getFragInfo(m_entry->sourceId())->name;
    m_name->setText(name.text);
    m_name->setColor(name.color);
}

// An owned card shows its level, such as "l12" in picture glyphs, and no note; other entries show
// a note and no level. The stars are one tag each, so a `starLv` of 3 gives three tags.
void CardItem::showGrowth() {
    std::string stars;
    for (int star = 0; star < m_entry->cardInfo()->starLv; ++star)
        stars += "<star>";
    m_stars->setText(stars);
    m_note->setText(m_entry->isRavik() ? "" : card::noteOn(m_entry->sourceId()));
    m_level->setText(m_entry->isRavik() ? "l" + std::to_string(m_entry->level()) : "");
    // The equipment starts at y 55 and would cover a level at y 62, so the level moves up beside
    // the name. The stars follow at 96 to its right: x 226 in the usual place, x 418 beside the
    // name.
    m_level->setPosition(m_entry->hasEquip ? kLevelBesideName : kLevelPos);
    m_stars->setPosition(m_level->position() + kLevelToStars);
}

// Shows one figure at most. Leadership wins when both are asked for, but only an owned card has
// it; another entry falls back to experience if `hasExp` is set, and otherwise shows nothing.
void CardItem::showFigure() {
    const bool showsLeadership = m_entry->hasLeader && m_entry->isRavik();
    m_figure->setVisible(showsLeadership || m_entry->hasExp);
    if (!m_figure->isVisible())
        return;
    m_figure->setIconTexture(kPicker[showsLeadership ? "font1/k" : "font1/j"]);
    m_figure->setText(std::to_string(showsLeadership ? m_entry->leadership() : m_entry->feedExp()));
}

void CardItem::showEquipment() {
    const bool isShown = m_entry->hasEquip && m_entry->isRavik();
    if (isShown)
        m_equipment->updateData(*m_entry->cardInfo());
    m_equipment->setVisible(isShown);
    // The equipment is asked only when it has just been filled. Otherwise it may still hold the
    // cards of an entry that this row showed before.
    m_badge->setVisible(isShown && m_equipment->isNeedBubble());
}

} // namespace client::selectCardPanel
