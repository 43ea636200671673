#pragma once

#include "client/components/PanelBase_SL.h"
#include "client/components/TabPages.h"

namespace client::chat {

class Channel;

// Where players talk: with the island, or with their guild.
class ChatPanel final : public PanelBase_SL {
protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;

private:
    static Ref<engine::Container> connect(Ref<Channel> channel);
    bool mayOpen(int tab);
    void setTextVisible(bool isVisible);

    Ref<TabPages> m_channels;
};

} // namespace client::chat
