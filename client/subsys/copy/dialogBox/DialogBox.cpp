/*
 * Builds a speech box piece by piece and reports how it was closed. The owner sets the two
 * callbacks and adds the message, speaker and options it needs. Without options, a tap or
 * automatic play closes the box and calls onNextDialog; with options, only a click on one of them
 * closes it, through onSelectOption. In both cases the box is disposed before the callback, so a
 * new box can be opened from there.
 */
#include "client/subsys/copy/dialogBox/DialogBox.h"

#include "client/components/CardView.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/managers/AutoClickManager.h"
#include "client/managers/TextureManager.h"
#include "client/subsys/copy/RunScope.h"
#include "engine/app/App.h"
#include "engine/display/SlicedImage.h"
#include "engine/display/Touch.h"

namespace client::copy {

namespace {

constexpr engine::Size kSize{580, 150};
constexpr engine::Rectangle kFrameMiddle{20, 20, 30, 20};
constexpr engine::Point kWavesPos{424, 20};
constexpr double kWavesScale = 1.4;
constexpr engine::Rectangle kMessagePlace{50, 20, 490, 100};
const engine::TextStyle kMessageStyle{.size = 22, .color = engine::kWhite, .bold = true, .lineSpacing = 4};

constexpr double kHeadY = 10;
constexpr double kHeadScale = 0.8;
constexpr engine::Size kPlate{178, 37};
constexpr engine::Rectangle kPlateMiddle{20, 5, 20, 29};
constexpr double kPlateY = -50;
constexpr double kNameMargin = 14;
constexpr double kNameSize = 18;

constexpr engine::Point kNextPos{530, 110};
constexpr double kNextBob = 6;
constexpr double kNextSeconds = 0.4;

constexpr engine::Rectangle kOptionsPlace{40, 84, 500, 58};
constexpr double kOptionGap = 20;
constexpr double kOptionMargin = 14;
constexpr double kOptionTextSize = 20;

} // namespace

DialogBox::DialogBox() {
    auto frame = add<engine::NineSlice>({}, kFightAtlas["dialog"], kFrameMiddle);
    frame->resize(kSize.width, kSize.height);
    frame->setName("dialog");
    add<engine::Image>(kWavesPos, TextureManager::GetCommonTexture("boxbg_dec1"))->setScale(kWavesScale);
    on(engine::event::kTouch, [this](engine::Event& event) {
        const engine::Touch& touch = *event.data<engine::Touch>();
        // A cancelled touch also ends, but it is no tap and must not skip the words.
        if (touch.phase == engine::TouchPhase::Ended && !touch.isCancelled)
            onTap();
    });
    AutoClickManager::instance().on(AutoClickEvent::AUTO_CLICK, whileAlive([this] { onTap(); }));
}

DialogBox::~DialogBox() = default;

void DialogBox::addMsg(std::string text) {
    m_message = addLabel(*this, kMessagePlace, std::move(text), kMessageStyle);
}

// Call it after addMsg, as only a message that is already there is shortened, to 84 - 20 = 64, to
// make room. The list must not be empty, because its size is a divisor.
void DialogBox::addOptions(const std::vector<std::string>& labels) {
    m_hasOptions = true;
    if (m_message)
        m_message->setHeight(kOptionsPlace.y - kMessagePlace.y);
    const int count = static_cast<int>(labels.size());
    // The gap is added once to the whole width because the last option has none after it. Two
    // options give a step of 260 and a width of 240, at x 40 and 300, ending at 540.
    const double step = (kOptionsPlace.width + kOptionGap) / count;
    const double width = step - kOptionGap;
    for (int i = 0; i < count; ++i) {
        auto option = add<GameButton>({kOptionsPlace.x + step * i, kOptionsPlace.y}, kFightAtlas["option"]);
        option->setWidth(width);
        option->setName("option" + std::to_string(i));
        addLabel(*option, {kOptionMargin, 4, width - 2 * kOptionMargin, kOptionsPlace.height - 10},
                 std::to_string(i + 1) + '.' + labels[i], centred(kOptionTextSize));
        option->onClick(whileAlive([this, i] {
            dispose();
            onSelectOption(i);
        }));
    }
}

// The arrow is only a sign, moving between y 110 and 116. It has no click of its own; a tap
// anywhere on the box goes on.
void DialogBox::addNextButton() {
    auto arrow = add<engine::Image>(kNextPos, kFightAtlas["btn"]);
    engine::App::instance().gameClock().tween(*arrow,
                                              {.seconds = kNextSeconds, .runs = 0, .thereAndBack = true},
                                              {{engine::Property::Y, kNextPos.y + kNextBob}});
}

void DialogBox::addHead(std::string_view cardSourceId, double x) {
    auto speaker = make<CardView>();
    speaker->setSouceId(cardSourceId, CardView::Extras::None);
    speaker->setPosition({x, kHeadY});
    speaker->setScale(kHeadScale);
    // Index 0 puts the card behind the frame, which covers its lower part.
    addChild(speaker, 0);
}

// `x` is the middle of the plate: 89 puts its left edge at 0, and 491 its right edge at 580, flush
// with the box.
void DialogBox::addName(std::string name, double x) {
    const double left = x - kPlate.width / 2;
    add<engine::NineSlice>({left, kPlateY}, kFightAtlas["name"], kPlateMiddle)
        ->resize(kPlate.width, kPlate.height);
    addLabel(*this, {left + kNameMargin, kPlateY, kPlate.width - 2 * kNameMargin, kPlate.height},
             std::move(name), centred(kNameSize));
}

void DialogBox::onTap() {
    // Taps and automatic play can both arrive for the same box, so one that is already disposed
    // must not call onNextDialog again.
    if (m_hasOptions || isDisposed())
        return;
    // Disposing or the callback may drop the last reference to the box while this method is still
    // running; `self` holds it until the end.
    const Ref<DialogBox> self = this;
    dispose();
    onNextDialog();
}

} // namespace client::copy
