/*
 * Builds a head from a picture and the marks that its id calls for. setHead stores the id, sets
 * the marks from it, shows the default head and starts loading the real one, which showHead puts
 * in when it has come. Most marks are images that showPart makes on first use, and place sorts
 * them into layers counted from the head's own index. The leader's label and the lock share one
 * cover, so their setters go through setOnCover, which keeps the cover's visibility in step with
 * both.
 */
#include "client/components/CardHeadPortrait.h"

#include "client/configs/CardConfigManager.h"
#include "client/configs/EquipConfigManager.h"
#include "client/configs/EquipFragConfigManager.h"
#include "client/configs/FragConfigManager.h"
#include "client/managers/CardInfoManager.h"
#include "client/managers/EquipFragInfoManager.h"
#include "client/managers/EquipInfoManager.h"
#include "client/managers/FragInfoManager.h"
#include "client/managers/TextureManager.h"

namespace client {

namespace {

constexpr engine::Point kEquipFramePlace{-45, -45};
constexpr engine::Point kCardColorPlace{-58, -57};
constexpr engine::Point kSoulIconPlace{30, -67};
constexpr engine::Point kFragIconPlace{8, -45};
constexpr engine::Point kQualityPlace{-90, -15};
constexpr double kQualityScale = 0.5;
constexpr engine::Point kLevelPlace{5, 25};
constexpr double kLevelGap = -3;
constexpr engine::Point kLockPlace{22, 16};
constexpr engine::Point kCountPlace{47, 27};
constexpr engine::Point kEquipCountPlace{30, 15};
constexpr engine::Size kNameSize{128, 30};

// Puts the picture's middle on the origin. It works from the present size, so it is called again
// after a new texture is set.
void center(engine::Image& picture) {
    picture.setPosition({-picture.width() / 2, -picture.height() / 2});
}

// A part that was never needed is not made just to be hidden.
void hide(const Ref<engine::Image>& part) {
    if (part)
        part->setVisible(false);
}

// The grade of a card or of a card's fragment; 0 for everything else.
int gradeOf(std::string_view id) {
    if (FragInfoManager::IsFragById(id))
        return FragConfigManager::instance().getFragInfo(std::string(id))->color;
    if (EquipFragInfoManager::IsEquipFragById(id))
        return 0;
    Ref<CardConfigInfo> card = CardConfigManager::instance().getCardConfigBySourceID(id);
    return card ? card->color : 0;
}

// Tries the id as equipment first, then as a fragment whose equipment gives the colour. If neither
// is found the colour is 1, so that a frame texture can still be named.
int equipColorOf(std::string_view id) {
    const EquipConfigManager& equips = EquipConfigManager::instance();
    std::string_view sourceId = EquipInfoManager::getSourceIdFromId(id);
    Ref<EquipConfigInfo> equip = equips.getEquipConfig(sourceId);
    if (!equip)
        equip = equips.getEquipConfig(EquipInfoManager::GetEquipSourceIDByFragID(sourceId));
    return equip ? equip->color : 1;
}

bool isEquipOrItsFragment(std::string_view id) {
    return EquipInfoManager::IsEquip(id) || EquipFragInfoManager::IsEquipFragById(id);
}

} // namespace

CardHeadPortrait::CardHeadPortrait()
    : m_head(add<engine::Image>({}, TextureManager::GetGlobalTexture("DefaultCardHead"))) {
    center(*m_head);
}

CardHeadPortrait::~CardHeadPortrait() = default;

void CardHeadPortrait::setHead(std::string_view cardId, Marks marks) {
    // Stored first, because setEquipQuality and setCount look things up by cardID and not by a
    // parameter.
    cardID = cardId;
    int grade = marks.quality ? gradeOf(cardID) : 0;
    // Grade 0 is passed on as -1: setQuality hides the icon only below 0 and would show one for 0.
    setQuality(grade > 0 ? grade : -1);
    // Without a record the colour below becomes 0, which also removes the frame that an earlier
    // card left.
    Ref<CardInfo> card = marks.cardEquipColor && CardInfoManager::IsRavikById(cardID)
                             ? CardInfoManager::GetCardInfo(cardID)
                             : nullptr;
    setCardEquipColor(card ? card->equipColor : 0);
    // While the head loads, the last one must not stand beside the new name.
    m_head->setTexture(TextureManager::GetGlobalTexture("DefaultCardHead"));
    center(*m_head);
    // Started after the default head is in place, so that a picture that is ready at once is not
    // covered by it again.
    m_picture.load(*this, TextureManager::GetCardHeadSkin(EquipInfoManager::getSourceIdFromId(cardID)),
                   [this] { showHead(); });
    // A mark that is switched off here, or the plate below, keeps the state it had; quality and
    // card colour are hidden instead when switched off.
    if (marks.soulIcon)
        setSoulIconVisible(CardInfoManager::IsSoulById(cardID));
    const bool isEquip = isEquipOrItsFragment(cardID);
    setEquipQuality(isEquip);
    if (marks.plate)
        setBgVisible(!isEquip);
    setFragIcon(FragInfoManager::IsFragById(cardID) || EquipFragInfoManager::IsEquipFragById(cardID));
}

void CardHeadPortrait::showHead() {
    m_head->setTexture(TextureManager::GetHeroHeadTexture(m_picture.path()));
    // The loaded head may differ in size from the default one, so it is centred anew.
    center(*m_head);
}

void CardHeadPortrait::place(engine::DisplayObject& part, Layer layer) {
    // Holds the part while it has no parent.
    Ref<engine::DisplayObject> kept(&part);
    part.removeFromParent();
    // Read after the removal, because taking out a part below the head moves the head down by one.
    // With plate, colour and head at 0, 1 and 2, removing the colour leaves the head at 1, and
    // inserting at 1 puts the colour back under it. The old index 2 would put it over the head.
    int head = indexOf(*m_head);
    // Index 0 pushes the others up, so the part placed last at the Bottom lies lowest; UnderHead
    // and OverHead land directly beside the head.
    int index = layer == Layer::Bottom      ? 0
                : layer == Layer::UnderHead ? head
                : layer == Layer::OverHead  ? head + 1
                                            : kTop;
    addChild(kept, index);
}

// Made when it is first needed, then kept.
void CardHeadPortrait::showPart(Ref<engine::Image>& part, const std::string& texture, Layer layer,
                                std::optional<engine::Point> position) {
    if (!part)
        part = make<engine::Image>();
    part->setTexture(TextureManager::GetCommonTexture(texture));
    part->setVisible(true);
    // Comes after the texture is set, since centring needs the new size.
    if (position)
        part->setPosition(*position);
    else
        center(*part);
    // Placed again at each showing, so the part shown last lies above the earlier ones at the Top.
    place(*part, layer);
}

void CardHeadPortrait::setBgVisible(bool isVisible) {
    if (isVisible)
        showPart(m_background, "card_head_portrait/bg", Layer::Bottom);
    else
        hide(m_background);
}

void CardHeadPortrait::setQuality(int value) {
    // Hides or shows an icon that exists already; a value below 0 then returns without making one.
    if (m_quality)
        m_quality->setVisible(value >= 0);
    if (value < 0)
        return;
    if (!m_quality) {
        m_quality = add<QualityIconHolder>(kQualityPlace);
        m_quality->setScale(kQualityScale);
    }
    m_quality->updateDisplay(value);
}

void CardHeadPortrait::setCardEquipColor(int value) {
    // The value is part of the texture's name: 3 asks for "card_color/3".
    if (value > 0)
        showPart(m_cardColor, "card_color/" + std::to_string(value), Layer::UnderHead, kCardColorPlace);
    else
        hide(m_cardColor);
}

void CardHeadPortrait::setEquipQuality(bool isVisible) {
    if (isVisible) {
        std::string color = std::to_string(equipColorOf(cardID));
        showPart(m_equipFrame, "equip_color/" + color, Layer::Bottom, kEquipFramePlace);
    } else {
        hide(m_equipFrame);
    }
}

void CardHeadPortrait::setLevel(int value) {
    if (m_level)
        m_level->setVisible(value >= 0);
    if (value < 0)
        return;
    if (!m_level)
        m_level = make<TextureTextField>(TextureManager::GetGlobalTextureAtlas("common"),
                                         "card_head_portrait/font/", "", kLevelGap);
    m_level->setPosition(kLevelPlace);
    // Level 12 becomes "<lv.>12", a tag followed by the digits.
    m_level->setText("<lv.>" + std::to_string(value));
    // Brought to the top at each call, over a cover that was shown before it.
    place(*m_level, Layer::Top);
}

void CardHeadPortrait::setSoulIconVisible(bool isVisible) {
    if (isVisible)
        showPart(m_soulIcon, "card_head_portrait/soul_icon", Layer::OverHead, kSoulIconPlace);
    else
        hide(m_soulIcon);
}

void CardHeadPortrait::setFragIcon(bool isVisible) {
    if (isVisible)
        showPart(m_fragIcon, "frag", Layer::OverHead, kFragIconPlace);
    else
        hide(m_fragIcon);
}

void CardHeadPortrait::setCount(std::string_view text) {
    if (m_count)
        m_count->setVisible(!text.empty());
    if (text.empty())
        return;
    if (!m_count) {
        // Looked up once, when the first count is shown, so setHead must have run by then for the
        // place to suit the thing.
        bool isEquip = EquipConfigManager::instance().getEquipConfig(cardID) ||
                       EquipFragConfigManager::instance().getFragInfo(cardID);
        m_count = add<TextureTextField>(isEquip ? kEquipCountPlace : kCountPlace,
                                        TextureManager::GetGlobalTextureAtlas("common"),
                                        "card_head_portrait/font1/");
    }
    m_count->setText(text);
    // The pivot at the text's width makes the right edge stay put while the text grows to the
    // left. At x 47, a text 40 wide runs from 7 to 47. It is set after each change of text, as the
    // width changes too.
    m_count->setPivot({m_count->textWidth(), 0});
}

void CardHeadPortrait::setName(std::string text) {
    if (!m_name) {
        engine::TextStyle style{.size = 20,
                                .color = engine::kWhite,
                                .align = engine::HAlign::Center,
                                .vertical = engine::VAlign::Middle};
        m_name = add<engine::TextField>({}, kNameSize.width, kNameSize.height, "", style);
    }
    m_name->setText(std::move(text));
}

void CardHeadPortrait::setCoverVisible(bool isVisible) {
    // showPart runs only for the first cover. Run again, it would lift the cover over a label or
    // lock that already lies on it.
    if (isVisible && !m_cover)
        showPart(m_cover, "card_head_portrait/cover", Layer::Top);
    else if (m_cover)
        m_cover->setVisible(isVisible || getLeaderVisible() || getLockVisible());
}

void CardHeadPortrait::setLeaderVisible(bool isVisible) {
    setOnCover(m_leader, "card_head_portrait/label", {}, isVisible);
}

void CardHeadPortrait::setLockVisible(bool isVisible) {
    setOnCover(m_lock, "card_head_portrait/lock", kLockPlace, isVisible);
}

void CardHeadPortrait::setOnCover(Ref<engine::Image>& part, const std::string& texture,
                                  std::optional<engine::Point> position, bool isVisible) {
    if (isVisible) {
        // The cover comes first, so that the part placed after it lies on top.
        setCoverVisible(true);
        showPart(part, texture, Layer::Top, position);
    } else if (part) {
        // Hidden before the cover is asked to go, because setCoverVisible looks at what is still
        // visible. With label and lock both shown, hiding the lock leaves the cover for the label;
        // hiding the label next takes the cover away.
        part->setVisible(false);
        setCoverVisible(false);
    }
}

} // namespace client
