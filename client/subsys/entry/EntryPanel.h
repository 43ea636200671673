#pragma once

#include <string>

#include "client/components/PanelBase_SL.h"
#include "engine/display/Touch.h"
#include "engine/text/TextField.h"

namespace client {
class NoticePanel;
}

namespace client::entry {

class ServerPicker;

// The first screen: who plays, on which game server, and the button that leads in.
class EntryPanel final : public PanelBase_SL {
public:
    EntryPanel();
    ~EntryPanel() override;

protected:
    Assets createNeedSkinInfos() override;
    void onShow() override;
    void onDispose() override;

private:
    void buildPictures();
    void buildButtons();
    void buildTexts();

    void readAccounts();
    void refreshAccountLine();
    void askAccount();
    void onLoginData(bool isOk, const std::string& account, const std::string& password, const Value& params);

    void openServerPicker();
    void chooseServer(const Value& id);
    void refreshServerLine();
    void showLoginServer();
    void changeLoginServer(const engine::Touch& touch);

    void enter();
    void proceed();

    Ref<NoticePanel> m_notice;        // Opens by itself, and stays open when this screen goes.
    Ref<engine::Container> m_options; // Hidden while files are brought up to date.
    Ref<engine::TextField> m_accountLine;
    Ref<engine::TextField> m_serverLine;
    Ref<engine::TextField> m_loginServer;
    Ref<ServerPicker> m_picker;
    Value m_serverId;
    Value m_accounts;      // What is remembered from earlier logins.
    std::string m_account; // The one that is shown; empty when there is none.
};

} // namespace client::entry
