/*
 * Takes a notice of several lines and sends it to the server. The dialog does not close itself
 * after a success: onCreate tells the owner, who does. After a failure it stays open with the text
 * still in the field.
 */
#include "client/subsys/trade/controls/NoteControl.h"

#include "client/components/Say.h"
#include "client/module/TradeModule.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

constexpr engine::Size kSize{520, 350};
constexpr engine::Point kInputPos{45, 88};
constexpr engine::Size kInputSize{430, 150};
constexpr int kLongestNote = 40;

} // namespace

NoteControl::NoteControl() : FormDialog(kSize, "TRADE_NOTE_TITLE") {
    m_input = add<InputField>(kInputPos, InputField::Form{.size = kInputSize,
                                                          .maxChars = kLongestNote,
                                                          .prompt = LanguageHelper::T("TRADE_NOTE_PROMPT")});
    m_input->input().setMultiline(true);
}

void NoteControl::show() {
    m_input->setText({});
    open();
}

void NoteControl::confirm() {
    // Copied once for both the request and the reply, so onCreate gets what was sent even if the
    // field is edited while the reply is on its way.
    const std::string text = m_input->text();
    TradeModule::instance().CreateNote(text, whileAlive([this, text](const Value& reply) {
                                           if (succeeded(reply))
                                               tell(onCreate, text);
                                       }));
}

} // namespace client::trade
