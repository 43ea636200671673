/*
 * Builds and fills the pop-up for one card. updateData just stores its input until the first
 * onShow has built the widgets; from then on it also refreshes them at once, and each onShow
 * refreshes them again. updateDisplay spreads m_card over the title, picture, figures, skill rows
 * and buttons. Taps on the buttons reach onButton, the corner goes straight to close, and the name
 * of a copy leads to goTo. m_title doubles as the sign that build has run.
 */
#include "client/subsys/card/CardPanel.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "client/components/ImageButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/configs/CardExpConfig.h"
#include "client/configs/SkillConfigManager.h"
#include "client/managers/CopyProgressManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/module/BattleModule.h"
#include "client/subsys/card/CopyJump.h"
#include "client/subsys/card/JumpGetWayItem.h"
#include "client/subsys/card/SkillItem.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/Card.h"

namespace client::card {

namespace {

using engine::Point;

constexpr Pictures kCard{"card"};
constexpr double kTitleSize = 35;
constexpr engine::Rectangle kTitle{62, 18, 500, 60};
constexpr Point kClosePos{562, -8};
constexpr Point kHaloMiddle{180, 212};
constexpr Point kCardPos{180, 308};
constexpr double kCardScale = 0.6;
constexpr Point kSeriesPos{30, 88};
constexpr Point kTypePos{30, 146};
constexpr Point kPowerPos{80, 344};
constexpr double kPowerTextX = 88;
constexpr Point kFirstFigurePos{342, 90};
constexpr Point kFigureStep{0, 59};
constexpr double kFigureIconX = 12;
constexpr double kGlyphGap = -4;
constexpr Point kSheetPos{24, 390};
constexpr Point kGetWayPos{40, 402};
constexpr Point kFirstRowPos{40, 450};
constexpr Point kRowStep{0, 70};
constexpr double kButtonsY = 738;
constexpr double kButtonWidth = 141;
constexpr double kButtonGaps = 200; // The width of a gap, times the number of buttons.

// The level and the stars that unlock the final skill.
constexpr int kFinalLevel = 65;
constexpr int kFinalStars = 3;

// One bar with a figure. The name is for finding the label, and an empty icon means that the bar
// has none.
struct Figure {
    const char* name;
    const char* font;
    const char* icon;
    double textX;
};
// Must keep the order of the texts in showFigures and the length of m_figures, as all three are
// matched by index.
constexpr Figure kFigures[] = {{"cardLevel", "font/", "", 12},
                               {"cardCom", "font1/", "com", 126},
                               {"cardStr", "font1/", "str", 126},
                               {"cardInt", "font1/", "int", 126},
                               {"cardLeader", "font/", "", 12}};
constexpr std::string_view kRowLabels[] = {"CARD_SKILL", "CARD_RANDOM_SKILL", "CARD_FINAL_SKILL",
                                           "CARD_DETAIL"};
// The values index m_rows and kRowLabels, and showSkills also derives the skill's place in the
// config from them, so they can't be reordered freely.
enum Row { Passive, Random, Final, Story };

std::string closeLabel() {
    return LanguageHelper::T("LABEL_CLOSE");
}

} // namespace

// Defined here, where JumpGetWayItem and SkillItem are complete types; the header just declares
// their names.
CardPanel::CardPanel() = default;
CardPanel::~CardPanel() = default;

void CardPanel::updateData(Ref<CardInfo> card, std::vector<std::string> buttons, Values values) {
    m_card = std::move(card);
    // The close entry stands at index 2 because the index picks the face, here "btns/2".
    m_entries = buttons.empty() ? std::vector<std::string>{"", "", closeLabel()} : std::move(buttons);
    m_values = values;
    // Before the first showing there are no widgets to fill; onShow catches up.
    if (m_title)
        updateDisplay();
}

void CardPanel::Alert() {
    // Tells close that the pop-up was put up here and has to be removed by it.
    m_isAlerted = true;
    MessageBoxManager::instance().AddObject(this);
}

Assets CardPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/card/card"});
}

void CardPanel::onShow() {
    if (!m_title)
        build();
    updateDisplay();
}

void CardPanel::onDispose() {
    // Dropping the listeners also lets go of whatever they captured.
    onClose = nullptr;
    onBtnClick = nullptr;
}

void CardPanel::build() {
    const Ref<engine::Container> frame = Frame::frame3();
    addChild(frame);
    setPivot({frame->width() / 2, frame->height() / 2});
    // Four copies of one picture at the same point, turned by 0, 90, 180 and 270 degrees, make up
    // the halo.
    for (int quarter = 0; quarter < 4; ++quarter)
        add<engine::Image>(kHaloMiddle, kCard["role_bg"])->setRotation(quarter * std::numbers::pi / 2);
    m_title = addLabel(*this, kTitle, "", centred(kTitleSize));
    m_view = add<CardView>(kCardPos);
    m_view->setScale(kCardScale);
    m_series = add<engine::Image>(kSeriesPos);
    m_typeIcon = add<engine::Image>(kTypePos);
    buildFigures();

    add<engine::Image>(kSheetPos, kCard["frame"]);
    m_getWay = add<JumpGetWayItem>(kGetWayPos);
    m_getWay->onTouchTxt = whileAlive([this](const std::string& copyId) { goTo(copyId); });
    for (int row = Passive; row <= Story; ++row)
        m_rows[row] = add<SkillItem>(kFirstRowPos + kRowStep * row, LanguageHelper::T(kRowLabels[row]));
    m_buttons = add<engine::Container>({frame->width() / 2, kButtonsY});
    const Ref<GameButton> corner = add<GameButton>(kClosePos, kCard["close_btn1"]);
    corner->setName("closeCardCorner");
    corner->onClick(whileAlive([this] { close(); }));
}

void CardPanel::buildFigures() {
    for (int index = 0; const Figure& figure : kFigures) {
        const Ref<TextureLabel> label = add<TextureLabel>(kFirstFigurePos + kFigureStep * index,
                                                          kCard.atlas(), figure.font, "", kGlyphGap);
        label->setName(figure.name);
        label->setBgTexture(kCard["property_bar"]);
        if (*figure.icon)
            label->setIconTexture(kCard[figure.icon]);
        label->setIconOffsetX(kFigureIconX);
        label->setTextOffsetX(figure.textX);
        m_figures[index++] = label;
    }
    m_power = add<TextureLabel>(kPowerPos, kCard.atlas(), "font1/", "", kGlyphGap);
    m_power->setName("cardPower");
    m_power->setIconTexture(kCard["label"]);
    m_power->setTextOffsetX(kPowerTextX);
}

void CardPanel::updateDisplay() {
    // The panel may be shown before updateData has brought a card.
    if (!m_card)
        return;
    const CardConfigInfo& kind = *m_card->statusConfig;
    const ShownName name = shownName(*m_card);
    m_title->setText(name.text);
    m_title->setColor(name.color);
    m_view->setCardInfo(m_card);
    m_view->setQuality(kind.color);
    // A kind without a type or series gets a null texture, so that the previous card's icon does
    // not stay.
    m_typeIcon->setTexture(kind.cardType.empty() ? nullptr : kCard["type" + kind.cardType]);
    m_series->setTexture(kind.type == 0 ? nullptr : kCard["card_type/" + std::to_string(kind.type)]);
    m_getWay->updateData(kind.gettedWay, kind.gettedWayId);
    showFigures();
    showSkills();
    updateBtnByData();
}

void CardPanel::showFigures() {
    using std::to_string;
    const Card card(m_card);
    const bool isBase = m_values == Values::Base;
    // In the order of kFigures. Level 30 with a limit of 80 reads "<Lv>30l80". Values::Base
    // changes just the three in the middle.
    const std::string texts[] = {
        "<Lv>" + to_string(card.lv()) + "l" + to_string(m_card->lvLimit),
        to_string(isBase ? card.old_com() : card.cur_com()),
        to_string(isBase ? card.old_str() : card.cur_str()),
        to_string(isBase ? card.old_int() : card.cur_int()),
        "d " + to_string(card.leader()),
    };
    for (std::size_t index = 0; index < m_figures.size(); ++index)
        m_figures[index]->setText(texts[index]);
    m_power->setText(to_string(card.cur_power()));
}

void CardPanel::showSkills() {
    const CardConfigInfo& kind = *m_card->statusConfig;
    // Fills a row and returns whether its skill exists. The config's skills are read one place
    // further on: Passive takes index 1, Final index 3. An unknown skill leaves the name empty and
    // shows the "no skill" text.
    const auto show = [&](Row row) {
        const auto skill = SkillConfigManager::instance().getConfigInfoByKey(kind.skills[row + 1].toText());
        m_rows[row]->setSkill(skill ? skill->name : "",
                              skill ? skill->desc : LanguageHelper::T("CARD_NO_SKILL"));
        return skill != nullptr;
    };
    show(Passive);
    // The rate is in percent either way: old_skill is a fraction and gets scaled, 0.14 giving 1400
    // / 100 = 14, while cur_skill is taken as it comes.
    const Card card(m_card);
    // Rounded to two decimals, as 0.14 times 100 is not exactly 14.
    const double rate =
        m_values == Values::Base ? std::round(card.old_skill() * 10'000) / 100 : card.cur_skill();
    m_rows[Random]->setRioText(show(Random) ? LanguageHelper::T2("CARD_TRIGGER_PERCENT", rate) : "");
    // Both conditions must hold: level 70 with two stars still leaves the skill locked.
    const bool isUnlocked = CardExpConfig::instance().GetLv(m_card->exp, kind.color) >= kFinalLevel &&
                            m_card->starLv >= kFinalStars;
    // show(Final) has to stand first. It also fills the row, and && would skip it for an unlocked
    // skill if the operands were swapped.
    m_rows[Final]->setCondition(show(Final) && !isUnlocked, kind.color);
    // The empty name makes SkillItem use its taller box for the story.
    m_rows[Story]->setSkill("", kind.desc);
}

void CardPanel::updateBtnByData() {
    m_buttons->disposeChildren();
    const double count = static_cast<double>(m_entries.size() - std::ranges::count(m_entries, ""));
    // Centres the row on the container's origin. Two buttons take 2 * 141 + 200 / 2 = 382, so the
    // first starts at -191 and the second at -191 + 141 + 100 = 50, ending at 191.
    double x = -(count * kButtonWidth + kButtonGaps * (count - 1) / count) / 2;
    for (std::size_t position = 0; position < m_entries.size(); ++position) {
        const std::string& entry = m_entries[position];
        if (entry.empty())
            continue;
        // Counts the empty entries too: in {"", "use"} the only button gets face 1, not 0.
        const std::string face = std::to_string(position);
        const bool closes = entry == closeLabel();
        const Ref<ImageButton> button = m_buttons->add<ImageButton>(
            {x, 0}, kCard[closes ? "btn_quiet" : "btn"], nullptr, kCard["btns/" + face]);
        button->setName(closes ? "closeCard" : "cardButton" + face);
        // The handler takes a copy of the entry, because the reference points into m_entries,
        // which the next updateData replaces.
        button->onClick(whileAlive([this, entry] { onButton(entry); }));
        x += kButtonWidth + kButtonGaps / count;
    }
}

void CardPanel::onButton(const std::string& entry) {
    if (!MessageBoxManager::instance().isShowing(*this)) // The pop-up is closing: a second tap.
        return;
    // The listener hears of the close entry too, after closing has begun. If Alert did not show
    // the pop-up, onClose has already run by then.
    if (entry == closeLabel())
        close();
    tell(onBtnClick, entry);
}

void CardPanel::close() {
    MessageBoxManager& messages = MessageBoxManager::instance();
    // Checked here as well, since the corner button does not pass through onButton.
    if (!messages.isShowing(*this))
        return;
    const auto onGone = whileAlive([this] { tell(onClose); });
    // Resetting the flag in the same step keeps the next showing from inheriting it. After Alert,
    // onClose waits until the removal is done; otherwise it runs at once, and its owner takes the
    // pop-up away.
    if (std::exchange(m_isAlerted, false))
        messages.RemoveObject(*this, {.onDone = onGone});
    else
        onGone();
}

void CardPanel::goTo(const std::string& copyId) {
    // jumpToCopy needs the progress. If it is already here the jump happens at once; otherwise it
    // is fetched first, and a failed reply leaves the player on this panel.
    if (!CopyProgressManager::instance().copyProgress().isNull()) {
        jumpToCopy(copyId);
        return;
    }
    // copyId is captured by value, as the reply may come after this call has returned.
    BattleModule::instance().GetProcess(whileAlive([copyId](const Value& reply) {
        if (!succeeded(reply))
            return;
        CopyProgressManager::instance().updateProgress(reply["d"]);
        jumpToCopy(copyId);
    }));
}

} // namespace client::card
