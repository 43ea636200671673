#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/Basics.h"

namespace client {

// Carries the client from its start to the login: the server list, the version check, the tables, the
// updates. What the program knows about servers, versions and the next login stands here.
class ConfigManager final {
public:
    using Handler = std::function<void()>;
    using Status = std::function<void(const std::string& text)>;

    static ConfigManager& instance();
    ConfigManager();

    // First step: reads the server list and asks whether it is current. Handlers may come later; what
    // happened before them is told then.
    void StartLoad();
    void SetHandel(Handler onComplete, Handler onConnectConfigComplete, Status onStatus);
    Handler completeHandler; // Everything is current: log in.

    // Second step, each time the player enters: versions, tables, updates. The two hooks hide and show the
    // controls of the entry screen.
    void StartCheckServerConfig();
    void SetUpdateHandel(Handler onStartUpdate, Handler onUpdateComplete);

    const Value& GetServerObjectByServerID(const Value& id) const;
    const Value& GetLastLoginServer() const;
    void SaveConnectConfig();

    Value connectConfig; // {"server": {"login", "update", "gameserver", "lastLoginGameServer"…}, "md5"}
    bool hasGetConnectConfig = false;   // The update server has answered in this run.
    Value configMd5;                    // The digests of the stored tables, "cv" and "client".
    Value configInfo = Value::object(); // Every table of this run by its key.
    const Value& StarConfig() const { return configInfo["cs"]; }

    std::string loginaccount;
    std::string loginpass;
    Value loginParmas = Value::object();
};

} // namespace client
