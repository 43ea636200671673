#pragma once

#include "client/components/InputField.h"
#include "client/subsys/mail/RelationList.h"

namespace client::mail {

// Where a mail is written to anybody, by name.
class OutBoxPanel final : public engine::Container {
public:
    OutBoxPanel();

    enum class Recipient { Player, System }; // The game itself reads no mail.
    void setRecipient(std::string name, Recipient kind);

private:
    void buildSuggestions();
    void askForNames();
    void showSuggestions(bool areShown);
    std::string_view whyNotSend() const; // A language key; empty when all is well.
    void send();

    Ref<InputField> m_name;
    Ref<InputField> m_text;
    Ref<engine::DisplayObject> m_stamp; // Lies where the suggestions appear.
    Ref<RelationList> m_suggestions;
    std::string m_systemName; // Until the player writes to somebody else.
};

} // namespace client::mail
