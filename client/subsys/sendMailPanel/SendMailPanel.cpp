/*
 * Lets the player write a mail to one given recipient and sends it through the friend module.
 * `writeTo` sets the close hook, then fills in the name and shows the panel, at once if it is
 * already shown, or else from `onInitComplete`, which `onShow` calls when the view is built. The
 * recipient's name and the text are kept in the view's own fields, and `send` reads both from
 * there. The reply ends in `onSent`, which empties the text after a success.
 */
#include "client/subsys/sendMailPanel/SendMailPanel.h"

#include "client/Game.h"
#include "client/MenuBtnEnum.h"
#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/managers/MessageBoxManager.h"
#include "client/module/FriendModule.h"
#include "client/subsys/sendMailPanel/Letter.h"
#include "client/utils/Frame.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::sendMailPanel {

namespace {

constexpr Pictures kPictures{"send_mail_panel"};
constexpr engine::Size kSize{600, 520};
constexpr engine::Point kPaperPos{24, 92};
constexpr engine::Rectangle kCaptionPlace{40, 32, 100, 48};
constexpr engine::Rectangle kRecipientPlace{140, 32, 280, 48};
constexpr engine::Rectangle kTextPlace{56, 120, 488, 220};
constexpr engine::Point kSendMiddle{300, 458};
constexpr engine::Point kClosePos{556, -6};

} // namespace

void writeTo(const std::string& name, std::function<void()> onClosed) {
    SendMailPanel& panel = *Game::instance().getMenuAs<SendMailPanel>(MenuBtnEnum::SEND_MAIL_PANEL);
    // Each run hands `hide` a copy of `onClosed`, so the hook still works if the panel is closed
    // again later.
    panel.onClose = [&panel, onClosed = std::move(onClosed)] { panel.hide(onClosed); };
    // The name is captured by value, as `open` may run after the caller's string is gone.
    auto open = [&panel, name] {
        panel.initData(name);
        panel.show();
    };
    // `initData` writes into a label that is null until `build` has run, so a panel that is not up
    // yet has to wait for `onInitComplete`.
    if (panel.isShow())
        open();
    else
        panel.onInitComplete = open;
}

void SendMailPanel::initData(const std::string& name) {
    m_recipient->setText(name);
}

void SendMailPanel::show(Then onGrown) {
    // A panel that is already up stays as it is, and `onGrown` is not called.
    if (MessageBoxManager::instance().isShowing(*this))
        return;
    setTouchable(true);
    MessageBoxManager::instance().AddObject(this, {.onDone = std::move(onGrown)});
}

void SendMailPanel::hide(Then onGone) {
    // Touches end before the removal starts, so no further tap can send or close. `show` turns
    // them on again.
    setTouchable(false);
    MessageBoxManager::instance().RemoveObject(*this, {.onDone = std::move(onGone)});
}

void SendMailPanel::clear() {
    onInitComplete = onClose = nullptr;
}

Assets SendMailPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/send_mail_panel/send_mail_panel"});
}

void SendMailPanel::onShow() {
    // `m_text` doubles as the sign that the view exists. `build` sets `m_recipient` before it, so
    // once this is set, both can be used.
    if (!m_text)
        build();
    tell(onInitComplete);
}

void SendMailPanel::onDispose() {
    clear();
}

void SendMailPanel::build() {
    addChild(Frame::frameBg(kSize.width, kSize.height));
    setPivot({kSize.width / 2, kSize.height / 2});
    addLabel(*this, kCaptionPlace, LanguageHelper::T("MAIL_TO"), outlined(26, ink::kQuiet));
    addGround(*this, kRecipientPlace, Ground::Hollow);
    m_recipient = addLabel(*this, kRecipientPlace, "", centred(26, ink::kName));
    add<engine::Image>(kPaperPos, kPictures["send_mail_bg1"]);
    m_text = addLetterField(*this, kTextPlace);
    addTextButton(*this, kSendMiddle, Dialog::Purpose::Main, "LABEL_SEND")->onClick(whileAlive([this] {
        send();
    }));
    const auto close = add<GameButton>(kClosePos, kCommon["close"]);
    close->setName("closeLetter");
    close->onClick(whileAlive([this] { tell(onClose); }));
}

// Two characters are refused with a tip and three are sent; a text that was just sent is dropped
// without a word.
void SendMailPanel::send() {
    if (m_text->wasJustSent())
        return;
    if (isTooShort(m_text->text()))
        return say::tip("MAIL_NOT_LESS_3_WORD");
    FriendModule::instance().SendMail(m_recipient->text(), m_text->text(),
                                      whileAlive([this](const Value& reply) { onSent(reply); }));
}

void SendMailPanel::onSent(const Value& reply) {
    if (!succeeded(reply, {{.words = LanguageHelper::T("MAIL_SEND_FAIL") + reply["r"].toText()}}))
        return;
    say::tip("MAIL_SEND_SUCESS");
    // Reached only after a success: a failed mail keeps its text, so the player can try again
    // without retyping.
    m_text->setText("");
}

} // namespace client::sendMailPanel
