/*
 * Lays out a frame, two texts and a row of buttons, and gives at most one answer. A press passes
 * the button's index to `callBack` and then closes through `autoClick`, which hands the box to
 * `onCloseHandle`; the owner does the removing. Every touch that reaches the box ends in it, also
 * beside its frame.
 */
#include "client/managers/MessageBox.h"

#include "client/components/AnswerSkin.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"
#include "engine/base/Text.h"
#include "engine/base/Trace.h"
#include "engine/text/TextField.h"

namespace client {

namespace {

constexpr engine::Size kSize{500, 298};
constexpr engine::Rectangle kTitlePlace{0, 15, 500, 50};
constexpr engine::Rectangle kTextPlace{30, 60, 440, 166};
constexpr double kTitleSize = 35;
constexpr double kTextSize = 25;
constexpr double kButtonWidth = 114;
constexpr double kButtonY = 242;
constexpr double kGapsWidth = 350;

// Four characters of the usual size would lie on the button's rim.
double captionSize(std::string_view caption) {
    // Counts characters, not bytes: three Chinese characters take nine bytes in UTF-8 but still
    // get size 25, and a fourth brings the size down to 21.
    constexpr std::size_t kRoomFor = 3;
    constexpr double kSmaller = 21;
    return engine::toUtf32(caption).size() > kRoomFor ? kSmaller : kTextSize;
}

} // namespace

MessageBox::MessageBox(MessageBoxData data) : KSprite_SL(kSize.width, kSize.height), m_data(std::move(data)) {
    // Position, scale and rotation then refer to the middle of the box.
    setPivot({kSize.width / 2, kSize.height / 2});
    Ref<engine::Container> frame = Frame::frame1();
    frame->setPosition({(kSize.width - frame->width()) / 2, (kSize.height - frame->height()) / 2});
    frame->setTouchable(false);
    addChild(frame);
    addText(kTitlePlace, m_data.title, kTitleSize);
    addText(kTextPlace, m_data.content, kTextSize);
    addButtons();
}

void MessageBox::addText(const engine::Rectangle& place, const std::string& text, double size) {
    engine::TextStyle style{.size = size,
                            .color = engine::kWhite,
                            .bold = true,
                            .align = engine::HAlign::Center,
                            .vertical = engine::VAlign::Middle};
    auto field = add<engine::TextField>({place.x, place.y}, place.width, place.height, text, style);
    field->setShrinkToFit(true);
    field->setTouchable(false);
}

void MessageBox::addButtons() {
    const auto count = static_cast<double>(m_data.btnLabels.size());
    // The gap shrinks as buttons are added. Two get 350 / 4 = 87.5 between them, a row of 315.5
    // that starts at x = 92.25. Three get about 58.3, a row of about 458.7. Four would need
    // 587.25, more than the box's 500.
    const double gap = kGapsWidth / (2 * count);
    const double rowWidth = kButtonWidth * count + gap * (count - 1);
    engine::Point place{(kSize.width - rowWidth) / 2, kButtonY};
    for (int i = 0; i < static_cast<int>(m_data.btnLabels.size()); ++i) {
        const std::string& caption = m_data.btnLabels[i];
        auto button = add<GameButton>(place, TextureManager::GetGlobalTexture(answerSkin(caption)), caption);
        button->setLabelStyle(centred(captionSize(caption)));
        button->onClick(whileAlive([this, i] { onButton(i); }));
        place.x += kButtonWidth + gap;
    }
}

void MessageBox::onButton(int index) {
    if (m_isAnswered) // The box is closing already.
        return;
    // Set before the answer is given, so nothing that the answer sets off can make the box answer
    // again.
    m_isAnswered = true;
    if (m_data.callBack)
        engine::guarded("the answer to a box", [&] { m_data.callBack(index); });
    // Closes after the answer, so `callBack` runs while the box still counts as open, and a box
    // that it opens lies over this one.
    autoClick();
}

engine::DisplayObject* MessageBox::hit(engine::Point local) {
    // With two or more buttons, a quick second tap could choose by accident, so the buttons stay
    // out of reach until the pop-ups have settled. A single button leaves nothing to choose
    // wrongly.
    const bool isTooSoon = m_data.btnLabels.size() > 1 && !MessageBoxManager::instance().isSettled();
    engine::DisplayObject* part = isTooSoon ? nullptr : KSprite_SL::hit(local);
    // Where no part is hit, the box takes the touch itself, so nothing below gets it.
    return part ? part : this;
}

void MessageBox::autoClick() {
    // A button pressed while the box is on its way out gives no answer any more. The handler is
    // taken out before it is called, so a second closing finds none.
    m_isAnswered = true;
    tell(std::exchange(onCloseHandle, nullptr), *this);
}

} // namespace client
