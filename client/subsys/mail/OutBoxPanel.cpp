/*
 * Takes a recipient's name and a letter, checks both and sends them through MailModule. Typing a
 * name asks for names that fit, and the reply fills a list that takes the stamp's place. A choice
 * from that list goes through setRecipient, as does a reply begun in the inbox. m_systemName
 * remembers a recipient that reads no mail, so that whyNotSend can turn the letter back.
 */
#include "client/subsys/mail/OutBoxPanel.h"

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/managers/LayerManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/MailModule.h"
#include "client/net/Codes.h"
#include "client/subsys/sendMailPanel/Letter.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"
#include "engine/display/Touch.h"

namespace client::mail {

namespace {

constexpr Pictures kPictures{"mail"};
constexpr engine::Rectangle kPane{13, 185, 614, 700};
constexpr engine::Rectangle kCaptionPlace{50, 258, 100, 54};
constexpr engine::Rectangle kNamePlace{146, 258, 224, 54};
// Beside the name, which the player types on.
constexpr engine::Point kSuggestionsPos{386, 204};
// Falls inside the suggestion list, which is 216 by 160 and so covers 386 to 602 across and 204 to
// 364 down. That is why showSuggestions shows one of the two at a time.
constexpr engine::Point kStampMiddle{500, 284};
constexpr engine::Point kPaperPos{44, 368};
constexpr engine::Rectangle kTextPlace{76, 398, 488, 260};
constexpr engine::Point kSendMiddle{320, 840};
constexpr int kLongestName = 6;

} // namespace

OutBoxPanel::OutBoxPanel() {
    addGround(*this, kPane, Ground::Pane);
    addLabel(*this, kCaptionPlace, LanguageHelper::T("MAIL_TO"), outlined(26, ink::kName));
    m_name = add<InputField>({kNamePlace.x, kNamePlace.y},
                             InputField::Form{.size = {kNamePlace.width, kNamePlace.height},
                                              .maxChars = kLongestName,
                                              .prompt = LanguageHelper::T("MAIL_NAME_PROMPT")});
    m_name->input().setName("recipient");
    // Typing makes the name the player's own, so the mark of a system recipient goes before names
    // are asked for.
    m_name->input().on(LayoutTextEvent::INPUT_TEXTCHANGE, whileAlive([this] {
                           m_systemName.clear();
                           askForNames();
                       }));
    // Coming back to the field asks anew if an earlier reply has left names in the list; otherwise
    // the list waits for typing.
    m_name->input().on(engine::event::kFocusIn, whileAlive([this] {
                           if (!m_suggestions->data().empty())
                               askForNames();
                       }));
    add<engine::Image>(kPaperPos, kPictures["send_mail_bg"]);
    m_text = sendMailPanel::addLetterField(*this, kTextPlace);
    addTextButton(*this, kSendMiddle, Dialog::Purpose::Main, "LABEL_SEND")->onClick(whileAlive([this] {
        send();
    }));
    buildSuggestions();
}

void OutBoxPanel::setRecipient(std::string name, Recipient kind) {
    // The name must be copied before the next line moves it away. For a Player the mark is
    // emptied, which lifts an earlier System block.
    m_systemName = kind == Recipient::System ? name : "";
    m_name->setText(std::move(name));
    showSuggestions(false);
}

void OutBoxPanel::buildSuggestions() {
    m_stamp = addCentred(*this, kStampMiddle, kPictures["stamp"]);
    m_suggestions = add<RelationList>(kSuggestionsPos);
    showSuggestions(false);
    m_suggestions->on(engine::event::kChange, whileAlive([this] {
                          // An index below 0 means that nothing is chosen, and it would reach
                          // outside the data.
                          if (const int chosen = m_suggestions->selectedIndex(); chosen >= 0)
                              setRecipient(m_suggestions->data()[chosen].toText(), Recipient::Player);
                      }));
    // Listens on the game's parent layer rather than on this panel, to hear of touches beside it
    // too. The list goes away when a touch begins, unless it begins on one of the two fields or on
    // the list itself, which must stay to take the choice.
    LayerManager::instance().gameParent->on(
        engine::event::kTouch, whileAlive([this](engine::Event& event) {
            const engine::Touch& touch = *event.data<engine::Touch>();
            const bool isTyping = touch.beganIn(*m_name) || touch.beganIn(*m_text);
            if (touch.phase == engine::TouchPhase::Began && !isTyping && !touch.beganIn(*m_suggestions))
                showSuggestions(false);
        }));
}

void OutBoxPanel::askForNames() {
    MailModule::instance().GetRelationData(m_name->text(), whileAlive([this](const Value& reply) {
                                               // A failed or empty reply leaves the list and the
                                               // stamp as they are.
                                               if (!isDone(reply) || reply["names"].isEmpty())
                                                   return;
                                               m_suggestions->updateData(reply["names"]);
                                               showSuggestions(true);
                                           }));
}

void OutBoxPanel::showSuggestions(bool areShown) {
    m_suggestions->setVisible(areShown);
    m_stamp->setVisible(!areShown);
}

std::string_view OutBoxPanel::whyNotSend() const {
    // The first check that fails gives the key. The empty name has to be caught before the next
    // test, because m_systemName is empty too for an ordinary recipient and would match it.
    if (m_name->text().empty())
        return "MAIL_NAME_NOT_NULL";
    if (m_name->text() == m_systemName)
        return "MAIL_NOT_SEND_TO_SYS";
    if (sendMailPanel::isTooShort(m_text->text()))
        return "MAIL_NOT_LESS_3_WORD";
    // Both names go through trimName, so that like is compared with like.
    const bool isSelf = engine::trimName(m_name->text()) == engine::trimName(UserInfoManager::s_user()->name);
    return isSelf ? "MAIL_NOT_SEND_SELF" : "";
}

void OutBoxPanel::send() {
    if (const std::string_view why = whyNotSend(); !why.empty())
        return say::alert(why);
    MailModule::instance().SendMail(m_name->text(), m_text->text(), whileAlive([this](const Value& reply) {
                                        // The letter is cleared after a success alone; when
                                        // sending fails the player keeps the text. The recipient's
                                        // name stays in both cases.
                                        if (!succeeded(reply, {{Codes::ERR_USER_NOT_EXIST}}))
                                            return;
                                        m_text->setText("");
                                        say::alert("MAIL_SEND_SUCESS");
                                    }));
}

} // namespace client::mail
