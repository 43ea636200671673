#pragma once

#include "client/components/InputField.h"
#include "client/components/VScrollControl.h"
#include "client/module/ChatModule.h"
#include "client/subsys/chat/ChatScrollText.h"
#include "client/subsys/chat/IPanel.h"
#include "engine/base/Timer.h"

namespace client::chat {

// The base of both channels: a log that is fed by notices, and a line to type into. It asks the server for
// news only while it is on the stage.
class Channel : public engine::Container, public IPanel {
public:
    static constexpr double GET_MESSAGE_DELAY_TIME = 3000; // Milliseconds.

    void setTextVisible(bool isVisible) override;

protected:
    struct Kind {
        std::string_view id; // As the server knows it.
        std::string (*lineOf)(const Value& message);
        double logHeight;
        double inputLeft;
        void (*onSent)() = [] {}; // Also when the channel has been closed meanwhile.
    };
    explicit Channel(const Kind& kind);

    virtual std::string_view whyNotSend() const = 0; // A language key; empty when the player may send.
    virtual ChatModule::AutoBuy autoBuy() const { return ChatModule::AutoBuy::No; }
    virtual std::string_view noteFor(std::string_view code) const = 0; // Empty if the channel has no text.
    void onDispose() override;

private:
    void buildLog();
    void buildInput();
    void receive(const Value& message);
    void showNewLines();
    void writeLines();
    void dropOlderHalf();
    void poll();
    void waitForNextPoll();
    void send();
    void onSendReply(const Value& reply);
    void bringBackUnsent();
    void showNote(std::string_view words);

    Kind m_kind;
    Ref<ChatScrollText> m_log;
    Ref<VScrollControl> m_arrows;
    Ref<InputField> m_input;
    Ref<engine::Timer> m_pollTimer;
    std::string m_unwritten; // The new lines of this frame, which are laid out together.
};

} // namespace client::chat
