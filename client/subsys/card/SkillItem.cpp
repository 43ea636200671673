/*
 * Lays out one row of text: a caption on the left, a name and a note on the first line, a
 * description below. The constructor creates the fields empty and the setters fill them.
 * setRioText and setCondition write to the same note, each in its own colour, so the later call
 * wins. JumpGetWayItem borrows addRowLabel to line its caption up with these rows.
 */
#include "client/subsys/card/SkillItem.h"

#include "client/utils/LanguageHelper.h"

namespace client::card {

namespace {

using engine::Rectangle;

constexpr Rectangle kLabel{0, 0, 96, 30};
constexpr Rectangle kName{104, 0, 150, 30};
// Starts at 260, just after the name, which ends at 104 + 150 = 254.
constexpr Rectangle kNote{260, 0, 286, 30};
constexpr Rectangle kDescription{104, 30, 446, 34};
// Same left edge and width as kDescription, so setSkill needs to change just the y and the height.
constexpr Rectangle kStory{104, 2, 446, 58};
constexpr int kEvolvedColor = 5;
constexpr engine::Color kRateColor = 0x9BE87A;
constexpr engine::Color kConditionColor = 0xFF9A7A;

const engine::TextStyle kLabelStyle{
    .size = 21, .color = 0xF3C04E, .bold = true, .vertical = engine::VAlign::Middle};
const engine::TextStyle kNameStyle{
    .size = 22, .color = engine::kWhite, .bold = true, .vertical = engine::VAlign::Middle};
const engine::TextStyle kNoteStyle{
    .size = 18, .align = engine::HAlign::Right, .vertical = engine::VAlign::Middle};
const engine::TextStyle kDescriptionStyle{.size = 19, .color = 0xCFE8EA};

Ref<engine::TextField> addText(engine::Container& row, Rectangle box, const engine::TextStyle& style) {
    Ref<engine::TextField> text =
        row.add<engine::TextField>({box.x, box.y}, box.width, box.height, "", style);
    text->setShrinkToFit(true);
    return text;
}

} // namespace

// The Container base is built before the members, so their initialisers can already add children
// to it.
SkillItem::SkillItem(std::string label)
    : m_name(addText(*this, kName, kNameStyle)),
      m_note(addText(*this, kNote, kNoteStyle)),
      m_description(addText(*this, kDescription, kDescriptionStyle)) {
    addRowLabel(*this, std::move(label));
}

void SkillItem::setSkill(std::string name, std::string description) {
    // Chosen before the name is moved from at the end.
    const Rectangle& box = name.empty() ? kStory : kDescription;
    m_description->setY(box.y);
    m_description->setHeight(box.height);
    m_description->setText(std::move(description));
    m_name->setText(std::move(name));
}

void SkillItem::setRioText(std::string text) {
    m_note->setColor(kRateColor);
    m_note->setText(std::move(text));
}

void SkillItem::setCondition(bool isShown, int cardColor) {
    m_note->setColor(kConditionColor);
    // Hiding the condition clears the note, including a rate set earlier. Colour 5 picks
    // "CARD_UNLOCK_0", other colours "CARD_UNLOCK_1".
    m_note->setText(
        isShown ? LanguageHelper::T(cardColor == kEvolvedColor ? "CARD_UNLOCK_0" : "CARD_UNLOCK_1") : "");
}

void addRowLabel(engine::Container& row, std::string label) {
    addText(row, kLabel, kLabelStyle)->setText(std::move(label));
}

} // namespace client::card
