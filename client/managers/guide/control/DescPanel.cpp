/*
 * Builds a small card with a picture, a name and a text, and shows it through the message box
 * manager. While it is shown, a listener on the whole stage waits for a touch to end. That touch
 * and the close button both lead to `closeHandler`, which takes the panel and its listener away
 * and reports `onClose`.
 */
#include "client/managers/guide/control/DescPanel.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/guide/control/Atlas.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"
#include "engine/display/SlicedImage.h"
#include "engine/display/Stage.h"
#include "engine/display/Touch.h"

#include <utility>

namespace client::guide {

namespace {

constexpr engine::Size kSize{425, 265};
constexpr engine::Point kTitleMiddle{kSize.width / 2, 14};
constexpr engine::Point kClosePos{385, -10};
constexpr engine::Point kCardPos{84, 216};
constexpr double kCardScale = 0.46;
constexpr engine::Rectangle kBlock{156, 56, 245, 182};
constexpr engine::Rectangle kBlockMiddle{16, 16, 16, 16};
constexpr engine::Rectangle kName{170, 62, 217, 36};
constexpr engine::Rectangle kContent{170, 102, 219, 128};

} // namespace

DescPanel::DescPanel() {
    // With the pivot in the middle, the panel's position means its centre.
    setPivot({kSize.width / 2, kSize.height / 2});
    addChild(Frame::frameBg(kSize.width, kSize.height));
    addCentred(*this, kTitleMiddle, kGuide["tip_title"]);
    add<engine::NineSlice>({kBlock.x, kBlock.y}, kGuide["block"], kBlockMiddle)
        ->resize(kBlock.width, kBlock.height);
    m_name = addLabel(*this, kName, "", outlined(24, ink::kName));
    m_content = addLabel(*this, kContent, "", {.size = 20, .color = engine::kWhite});
    m_card = add<CardView>(kCardPos);
    m_card->setScale(kCardScale);
    const auto close = add<GameButton>(kClosePos, kGuide["close_btn"]);
    close->setName("close");
    close->onClick(whileAlive([this] { closeHandler(); }));
}

void DescPanel::addToStage() {
    MessageBoxManager::instance().AddObject(this);
    engine::Stage& stage = engine::App::instance().gameStage();
    // Drops the listener of an earlier call, so showing the panel twice doesn't leave two of them
    // on the stage.
    stage.off(m_touches);
    m_touches = stage.on(engine::event::kTouch, whileAlive([this](const engine::Event& event) {
                             if (event.data<engine::Touch>()->phase == engine::TouchPhase::Ended)
                                 closeHandler();
                         }));
}

void DescPanel::removeToStage() {
    // The id is reset along with the listener, so a later call doesn't use an old one.
    engine::App::instance().gameStage().off(std::exchange(m_touches, 0));
    MessageBoxManager::instance().RemoveObject(*this);
}

void DescPanel::closeHandler() {
    // Must be read before the removal. One tap on the button can arrive here twice, by the button
    // and by the stage; the second time the panel is no longer showing, so `onClose` is told once.
    const bool wasOpen = MessageBoxManager::instance().isShowing(*this);
    removeToStage();
    if (wasOpen)
        tell(onClose);
}

} // namespace client::guide
