/*
 * Draws one open letter and folds it out and in by scaling its paper vertically. setMail fills the
 * texts and picks the button; fadeIn and faceOut both go through foldTo, whose tween drives the
 * scale. height follows that scale, so the owner can place the rows below anew at each onUpdate.
 * Clicks are handed on through the three public callbacks.
 */
#include "client/subsys/mail/ReadView.h"

#include "client/components/Dialog.h"
#include "client/components/InputField.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/subsys/sendMailPanel/Letter.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"

namespace client::mail {

namespace {

constexpr Pictures kPictures{"mail"};
constexpr engine::Point kPaperPos{8, 0};
constexpr double kPaperHeight = 340;
constexpr engine::Rectangle kTextPlace{36, 30, 476, 190};
constexpr engine::Rectangle kNamePlace{370, 230, 172, 36};
constexpr engine::Rectangle kTimePlace{370, 266, 172, 30};
// Shared by the reply and take buttons, of which setMail shows one at a time.
constexpr engine::Point kButtonMiddle{288, 268};
constexpr engine::Point kClosePos{518, 4};
constexpr double kUnfoldSeconds = 0.8;
constexpr double kFoldSeconds = 0.5;

engine::TextStyle signature(double size) {
    engine::TextStyle style = InputField::letterStyle(size);
    style.indent = 0;
    style.align = engine::HAlign::Right;
    return style;
}

} // namespace

ReadView::ReadView() : m_paper(add<engine::Container>(kPaperPos)) {
    m_paper->add<engine::Image>({}, kPictures["send_mail_bg1"]);
    m_text = addLabel(*m_paper, kTextPlace, "", InputField::letterStyle(sendMailPanel::kLetterFontSize));
    m_name = addLabel(*m_paper, kNamePlace, "", signature(24));
    m_time = addLabel(*m_paper, kTimePlace, "", signature(18));
    m_reply = addTextButton(*m_paper, kButtonMiddle, Dialog::Purpose::Plain, "MAIL_REPLY");
    m_take = addTextButton(*m_paper, kButtonMiddle, Dialog::Purpose::Accept, "MAIL_TAKE");
    const auto close = m_paper->add<GameButton>(kClosePos, kCommon["close"]);
    close->setName("fold");
    // Refers to the member itself instead of copying it: the callbacks are still empty during
    // construction, and what the owner assigns later is found at the click.
    auto connect = [this](GameButton& button, const std::function<void()>& callback) {
        button.onClick(whileAlive([&callback] { tell(callback); }));
    };
    connect(*m_reply, onReply);
    connect(*m_take, onGetReward);
    connect(*close, onClose);
}

void ReadView::setMail(ListItemData mail, std::string text, const Value& isHasAttach) {
    m_mail = std::move(mail);
    m_text->setText(std::move(text));
    m_name->setText(m_mail.name());
    m_time->setText(m_mail.time());
    // With "0" the reply button shows, with other values the take button. With "-1" that button
    // stays visible but takes no touches, since the goods are gone.
    m_reply->setVisible(isHasAttach == "0");
    m_take->setVisible(isHasAttach != "0");
    setBtnTouchable(isHasAttach != "-1");
}

void ReadView::fadeIn(std::function<void()> onUpdate) {
    // An opening starts from nothing. faceOut sets no start, so a letter closed while it unfolds
    // shrinks from the scale it has reached.
    m_paper->setScaleY(0);
    foldTo(1, {.seconds = kUnfoldSeconds, .ease = engine::ease::easeOutBounce}, std::move(onUpdate));
}

void ReadView::faceOut(std::function<void()> onComplete, std::function<void()> onUpdate) {
    foldTo(0,
           {.seconds = kFoldSeconds, .ease = engine::ease::easeOutExpo, .onComplete = std::move(onComplete)},
           std::move(onUpdate));
}

double ReadView::height() const {
    // Halfway, at scale 0.5, the letter counts as 170 high.
    return kPaperHeight * m_paper->scaleY();
}

void ReadView::foldTo(double scale, engine::TweenOptions options, std::function<void()> onUpdate) {
    // Two tweens on ScaleY would pull against each other, so the earlier one is stopped first.
    if (m_motion)
        m_motion->stop();
    // Called without a check, so callers must pass a function that isn't empty.
    options.onUpdate = [onUpdate = std::move(onUpdate)](double) { onUpdate(); };
    m_motion = engine::App::instance().gameClock().tween(*m_paper, std::move(options),
                                                         {{engine::Property::ScaleY, scale}});
}

} // namespace client::mail
