#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/Basics.h"
#include "client/configs/TableSync.h"
#include "client/net/RequestInfo.h"
#include "engine/base/Timer.h"

namespace client {

// Carries the client from its start to the login: the server list, the version check, the tables, the
// updates. What the program knows about servers, versions and the next login stands here.
class ConfigManager final {
public:
    using Handler = std::function<void()>;
    using Status = std::function<void(const std::string& text)>;

    static ConfigManager& instance();

    // First step: reads the server list and asks whether it is current. Handlers that are set later are then
    // told what has happened until then.
    void StartLoad();
    void SetHandel(Handler onComplete, Handler onConnectConfigComplete, Status onStatus);
    // Calls back when the stored files of the texture pack are checked. Only then may pictures be loaded.
    void whenFilesAreChecked(Handler handler);
    Handler completeHandler; // Everything is up to date: the login can begin.

    // Second step, each time the player enters: versions, tables, updates. Does nothing while it runs. The
    // two hooks hide and show the controls of the entry screen.
    void StartCheckServerConfig();
    void SetUpdateHandel(Handler onStartUpdate, Handler onUpdateComplete);

    const Value& GetServerObjectByServerID(const Value& id) const;
    const Value& GetLastLoginServer() const;
    void SaveConnectConfig() const;

    Value connectConfig; // {"server": {"login", "update", "gameserver", "lastLoginGameServer"…}, "md5"}
    bool hasGetConnectConfig = false;   // The update server has answered in this run.
    Value configMd5 = Value::object();  // The digests of the stored tables; "cv", "client", "package".
    Value configInfo = Value::object(); // Every table of this run by its key.
    const Value& StarConfig() const { return configInfo["cs"]; }

    std::string loginaccount; // These three are used by the next login.
    std::string loginpass;
    Value loginParmas = Value::object();

    // For the updates that follow the tables.
    const Value& serverVersions() const { return m_serverConfigRes; } // The last answer to the version check.
    bool saveVersions(std::function<void(bool isSaved)> done = {}) const;
    void startUpdate();
    void updateComplete();
    void showStatus(std::string text);
    void complete();

private:
    void tell(Handler call);

    void readServerList(const std::string& text);
    void askUpdateServers();
    void onServerListChecked(const Value& reply);
    void takeNewList(const Value& reply);

    void readVersions(const std::string& text);
    void wipeStorage();

    void onVersions(const Value& reply);
    void onTables(TableSync::Outcome outcome, const std::string& code);
    void updateFiles();

    Handler m_connectConfigComplete;
    Status m_statusHandle;
    Handler m_startUpdate;
    Handler m_updateComplete;
    bool m_hasHandlers = false;
    std::vector<Handler> m_cacheCalls;
    bool m_localcomplete = false;
    Handler m_onFilesChecked;
    Ref<RequestInfo> m_versionCheck;
    Ref<engine::Timer> m_laterCheck;
    Value m_serverConfigRes;
    TableSync m_tables;
};

} // namespace client
