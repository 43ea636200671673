#pragma once

#include "client/components/CheckBox_SL.h"
#include "client/subsys/chat/BeetleTip.h"
#include "client/subsys/chat/Channel.h"

namespace client::chat {

// The channel of the whole island. Every line costs a beetle.
class SendMessegePanel final : public Channel {
public:
    SendMessegePanel();

protected:
    std::string_view whyNotSend() const override;
    ChatModule::AutoBuy autoBuy() const override;
    std::string_view noteFor(std::string_view code) const override;

private:
    Ref<BeetleTip> m_beetles;
    Ref<CheckBox_SL> m_autoBuy;
};

} // namespace client::chat
