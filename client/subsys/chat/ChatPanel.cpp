/*
 * Shows the world and guild channels as two tabs in one frame. Each tab makes its channel through
 * `connect`, which lets a tapped name open that player's view. `mayOpen` keeps a player without a
 * guild out of the guild tab. The channels' texts are hidden while an alert or a player's view is
 * up, and shown again when it closes.
 */
#include "client/subsys/chat/ChatPanel.h"

#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/components/ScreenFrame.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/chat/SendMessegePanel.h"
#include "client/subsys/chat/SendTradeMessegePanel.h"
#include "client/subsys/playerPanel/Players.h"

namespace client::chat {

namespace {

constexpr Pictures kPictures{"chat"};
constexpr int kWorldTab = 0;
constexpr int kGuildTab = 1;

} // namespace

Assets ChatPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/chat/chat"});
}

void ChatPanel::onShow() {
    // A later show keeps the tabs, and with them the logs.
    if (m_channels)
        return;
    const auto frame = add<ScreenFrame>({}, ScreenFrame::Look{.title = kPictures["title"]});
    m_channels = frame->content().add<TabPages>(
        {}, std::vector<TabPages::Tab>{
                {"CHAT_TAB_WORLD", [] { return connect(make<SendMessegePanel>()); }},
                {"CHAT_TAB_TRADE", [] { return connect(make<SendTradeMessegePanel>()); }}});
    // Set before the first `select`, so that no tab opens unasked.
    m_channels->mayOpen = [this](int tab) { return mayOpen(tab); };
    m_channels->select(kWorldTab);
}

Ref<engine::Container> ChatPanel::connect(Ref<Channel> channel) {
    channel->onNameTouch = [from = channel.get()](const std::string& name) {
        // The player's view may close after the channel is gone, hence the guard on `from`.
        playerPanel::showPlayer(name, {.onBack = from->whileAlive([from] { from->setTextVisible(true); }),
                                       .givesWayToMail = true});
    };
    return channel;
}

bool ChatPanel::mayOpen(int tab) {
    if (tab != kGuildTab || !UserInfoManager::s_user()->tradeId.empty())
        return true;
    setTextVisible(false);
    say::alert("CHAT_NOT_JOINT_TRADE", whileAlive([this] { setTextVisible(true); }));
    return false;
}

void ChatPanel::setTextVisible(bool isVisible) {
    // The cast holds because both tabs get their page from `connect`, which takes nothing but a
    // `Channel`.
    static_cast<Channel*>(m_channels->current())->setTextVisible(isVisible);
}

} // namespace client::chat
