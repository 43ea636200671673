/*
 * Shows one line of a dialogue: a portrait, a framed text with an icon after its last letter, and
 * a row of answer buttons. `updateData` fills all of them and can let the box slide in. The frame,
 * text and icon share `m_plate` and so stretch together, while the portrait moves by itself and
 * the buttons stay still. `settle` brings a slide to its end state at once.
 */
#include "client/managers/guide/control/DialogBox.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/managers/guide/control/Atlas.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"
#include "engine/base/FrameClock.h"
#include "engine/display/SlicedImage.h"

namespace client::guide {

namespace {

using engine::Property;

constexpr engine::Size kFrame{580, 150};
constexpr engine::Rectangle kFrameMiddle{20, 20, 30, 20};
constexpr engine::Rectangle kText{187, 22, 370, 112};
constexpr double kTextSize = 23;
constexpr engine::Point kPortraitPos{92, 118};
constexpr double kPortraitScale = 0.52;
// Added to the last letter's box as the text field reports it. A letter at x 300 puts the icon at
// 528; one at 400 would give 628, which is cut to `kIconMostX`, 556.
constexpr engine::Point kIconFromLastLetter{228, 38};
constexpr double kIconMostX = 556;
constexpr double kSlideSeconds = 0.5;
constexpr double kLabelWidth = 114;
constexpr double kLabelGaps = 350;
constexpr double kLabelRowWidth = 566;
constexpr double kLabelY = 135;
constexpr double kLabelSize = 25;

} // namespace

DialogBox::DialogBox() : m_plate(add<engine::Container>({})) {
    m_plate->add<engine::NineSlice>({}, kGuide["dialog"], kFrameMiddle)->resize(kFrame.width, kFrame.height);
    m_text = addLabel(*m_plate, kText, "",
                      {.size = kTextSize, .color = engine::kWhite, .bold = true, .lineSpacing = 4});
    m_portrait = add<CardView>(kPortraitPos);
    m_portrait->setScale(kPortraitScale);
    m_portrait->setVisible(false);
    m_labels = add<engine::Container>({0, kLabelY});
    // A box taken away in the middle of a slide would otherwise come back half open.
    on(engine::event::kRemovedFromStage, [this] { settle(); });
}

void DialogBox::updateData(const DialogBoxData& line, Entrance entrance) {
    m_text->setText(line.text);
    // Read after the new text is set, since the icon follows that text's last letter.
    const engine::Rectangle last = m_text->lastCharacterBox();
    ShowTextIcon({std::min(last.x + kIconFromLastLetter.x, kIconMostX), last.y + kIconFromLastLetter.y});
    if (!line.cardId.empty()) {
        m_portrait->setSouceId(line.cardId, CardView::Extras::None);
        m_portrait->setVisible(true);
    }
    if (entrance == Entrance::SlidesIn)
        slideIn();
    showLabels(line.labels);
}

void DialogBox::ShowTextIcon(engine::Point at) {
    m_icon->setPosition(at);
    m_plate->addChild(m_icon);
}

void DialogBox::slideIn() {
    // Ends a slide that still runs, whose tweens would work against the new ones.
    settle();
    m_portrait->setY(0);
    m_plate->setScaleX(0);
    engine::FrameClock& clock = engine::App::instance().gameClock();
    m_async.addTween(clock.tween(*m_portrait, {.seconds = kSlideSeconds}, {{Property::Y, kPortraitPos.y}}));
    m_async.addTween(clock.tween(*m_plate, {.seconds = kSlideSeconds}, {{Property::ScaleX, 1}}));
}

void DialogBox::settle() {
    // The tweens go first, so that none can overwrite the final values set below.
    m_async.dispose();
    m_portrait->setY(kPortraitPos.y);
    m_plate->setScaleX(1);
}

void DialogBox::showLabels(const std::vector<std::string>& labels) {
    m_labels->disposeChildren();
    const int count = static_cast<int>(labels.size());
    for (int i = 0; i < count; ++i) {
        // The more buttons, the smaller the gaps, and the row is centred. Two labels give a step
        // of 114 + 350 / 4 = 201.5 and a left edge of (566 - 201.5 - 114) / 2 = 125.25, so they
        // stand at 125.25 and 326.75. Without labels the loop is skipped, and with it the division
        // by zero.
        const double step = kLabelWidth + kLabelGaps / (2 * count);
        const double left = (kLabelRowWidth - step * (count - 1) - kLabelWidth) / 2;
        const auto button = m_labels->add<GameButton>({left + step * i, 0}, kCommon["bagType_up"], labels[i]);
        button->setLabelStyle(outlined(kLabelSize));
        button->onClick(whileAlive([this, i] { tell(onLabelBtnClick, i); }));
    }
}

} // namespace client::guide
