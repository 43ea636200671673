/*
 * Takes the client from its stored files to the point where the login can begin, in two steps made
 * of callbacks. The first reads the stored server list, asks the update servers for a newer one,
 * and reads the stored versions. The second sends these versions to the server; the answer leads
 * to an alert, or through the tables to the program and the textures. Between the callbacks,
 * connectConfig, configMd5 and m_serverConfigRes hold the state, and m_localcomplete keeps the
 * second step back until the stored files are checked. What the screens should hear waits in
 * m_cacheCalls until SetHandel is called.
 */
#include "client/configs/ConfigManager.h"

#include <algorithm>

#include "client/Edition.h"
#include "client/StageHolder.h"
#include "client/configs/ClientVersion.h"
#include "client/configs/ServerAddresses.h"
#include "client/configs/StoredPack.h"
#include "client/configs/UpdateService.h"
#include "client/managers/MessageService.h"
#include "client/net/Codes.h"
#include "client/net/Connecter.h"
#include "client/net/ProtocolHelper.h"
#include "client/utils/DBStore.h"
#include "client/utils/FilePathEnum.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/Device.h"
#include "engine/base/Run.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

// The pause between two looks at m_localcomplete while a check is waiting for it.
constexpr double kLocalVersionsMilliseconds = 200;

void alert(std::string content, MessageService::Answer answer = {}) {
    MessageService::instance().Alert({}, std::move(content), std::move(answer));
}

} // namespace

ConfigManager& ConfigManager::instance() {
    return engine::service<ConfigManager>();
}

void ConfigManager::StartLoad() {
    DBStore::GetDB(FilePathEnum::CONFIG_SERVER, [this](const std::string& text) { readServerList(text); });
    DBStore::GetDB(FilePathEnum::CONFIG_MD5_TXT, [this](const std::string& text) { readVersions(text); });
    // The text is looked up only when it is shown, because the language file is still being read.
    tell([this] { showStatus(LanguageHelper::T("CONFIG_MANGER_CHEKING")); });
}

void ConfigManager::SetHandel(Handler onComplete, Handler onConnectConfigComplete, Status onStatus) {
    completeHandler = std::move(onComplete);
    m_connectConfigComplete = std::move(onConnectConfigComplete);
    m_statusHandle = std::move(onStatus);
    // Set before the queue is worked off, so that a call which tells something more gets through
    // at once. The queue is moved out first, so the loop never walks over a vector that is
    // changing.
    m_hasHandlers = true;
    for (const Handler& call : std::exchange(m_cacheCalls, {}))
        call();
}

// Keeps one handler only: a second call before the check is finished replaces the first one's
// handler.
void ConfigManager::whenFilesAreChecked(Handler handler) {
    if (m_localcomplete)
        handler();
    else
        m_onFilesChecked = std::move(handler);
}

void ConfigManager::SetUpdateHandel(Handler onStartUpdate, Handler onUpdateComplete) {
    m_startUpdate = std::move(onStartUpdate);
    m_updateComplete = std::move(onUpdateComplete);
}

// Calls at once, or as soon as the handlers are set.
void ConfigManager::tell(Handler call) {
    if (m_hasHandlers)
        call();
    else
        m_cacheCalls.push_back(std::move(call));
}

void ConfigManager::showStatus(std::string text) {
    // The text is moved into the call because the call may run long after this method has
    // returned.
    tell([this, text = std::move(text)] {
        if (m_statusHandle)
            m_statusHandle(text);
    });
}

void ConfigManager::complete() {
    tell([this] {
        // Looked up when the call runs, not when it is queued. The copy keeps the function alive
        // even if it sets another handler while it runs.
        if (Handler handler = completeHandler)
            handler();
    });
}

void ConfigManager::startUpdate() {
    if (Handler handler = m_startUpdate)
        handler();
}

void ConfigManager::updateComplete() {
    if (Handler handler = m_updateComplete)
        handler();
}

// The server list.

void ConfigManager::readServerList(const std::string& text) {
    connectConfig = ServerAddresses::parseUsable(text);
    // Without this fallback there would be no update server to ask. The shipped list isn't stored
    // here, only used for this run until a better one arrives.
    if (connectConfig.isNull()) {
        engine::traceError("the stored server list is of no use; taking the shipped one");
        connectConfig = ServerAddresses::shipped();
    }
    askUpdateServers();
}

void ConfigManager::askUpdateServers() {
    auto pointAt = [](const Value& address) {
        Connecter::instance().setGameserver(Value::object({{"iport", address}, {"id", "update"}}));
    };
    pointAt(connectConfig["server"]["update"][0]);
    Connecter& connecter = Connecter::instance();
    // Asks one update server after the other. A try has failed only when none of them has answered.
    connecter.detourHandle = [pointAt, addresses = ServerAddresses::updateServers(connectConfig),
                              asked = std::size_t{0}]() mutable {
        if (addresses.empty())
            return false;
        // With three addresses, failures lead to 1, 2 and then 0: the first two return true for
        // another try, the third returns false and leaves the connecter pointing at the first
        // server again. With a single address, the first failure already returns false.
        asked = (asked + 1) % addresses.size();
        pointAt(addresses[asked]);
        return asked != 0;
    };
    std::string model = engine::Device::instance().model();
    // The digest of the list in use tells the server whether a newer one must be sent. An unknown
    // model goes out as null, so that the places of the other values stay the same.
    const auto question = connecter.SendNow("C_GSVR",
                                            Value::list({connectConfig["md5"], Edition::instance().platform,
                                                         model.empty() ? Value() : model, kVersion}),
                                            [this](const Value& reply) { onServerListChecked(reply); });
    question->doubt = Doubt::Nothing;
}

void ConfigManager::onServerListChecked(const Value& reply) {
    // The detour is meant for the update servers alone; if it stayed, a later request that fails
    // would be sent to one of them.
    Connecter::instance().detourHandle = nullptr;
    if (reply.has("skip"))
        DBStore::SaveDB(FilePathEnum::VIDEO_CONFIG, reply["skip"].toText());
    // A reply that is done means that our list is current. Any other reply, a failure included,
    // goes to takeNewList, which sorts out what it can't use.
    if (!isDone(reply))
        takeNewList(reply);
    tell([this] {
        // Taken out before it is called, so it runs once only; unlike completeHandler, it isn't
        // kept for later rounds.
        if (Handler handler = std::exchange(m_connectConfigComplete, nullptr))
            handler();
    });
    hasGetConnectConfig = true;
}

void ConfigManager::takeNewList(const Value& reply) {
    Value list = ServerAddresses::parseUsable(reply["d"].toText());
    if (!list.isObject())
        return; // A failure, or a list that leads nowhere: the stored one still serves.
    // Stored with the list, because the next start sends it back as the digest in the question.
    list.set("md5", reply["m"]);
    Value server = list["server"];
    // The last login belongs to this player and not to the server's list: whatever arrives under
    // this key is dropped, and our own entry is carried over if there is one.
    server.remove("lastLoginGameServer");
    if (const Value& last = connectConfig["server"]["lastLoginGameServer"]; last.isList())
        server.set("lastLoginGameServer", last);
    connectConfig = list;
    SaveConnectConfig();
}

void ConfigManager::SaveConnectConfig() const {
    DBStore::SaveDB(FilePathEnum::CONFIG_SERVER, ProtocolHelper::Encode(connectConfig));
}

const Value& ConfigManager::GetServerObjectByServerID(const Value& id) const {
    const Value& servers = connectConfig["server"]["gameserver"];
    for (const Value& server : servers.items()) {
        if (server["id"] == id)
            return server;
    }
    // An unknown id, such as that of a server which has been taken off the list, leads to the
    // first server.
    return servers[0];
}

const Value& ConfigManager::GetLastLoginServer() const {
    const Value& last = connectConfig["server"]["lastLoginGameServer"][0];
    return GetServerObjectByServerID(last == "1" ? Value("s2") : last); // "s2" was called "1" at first.
}

// The local versions.

void ConfigManager::readVersions(const std::string& text) {
    Value versions = text.empty() ? Value() : ProtocolHelper::Decode(text);
    // A text that is missing or can't be read as an object counts as no versions at all, so no
    // table has a known digest.
    configMd5 = versions.isObject() ? versions : Value::object();
    const std::string& package = Edition::instance().packageVersion;
    // Where no "package" is stored, the "client" version stands in for it.
    const Value storedBy = configMd5[configMd5.has("package") ? "package" : "client"];
    // Above 0 means that the files were stored under an older package: "1.2.0" stored and "1.3.0"
    // installed, for example. With equal versions, or nothing stored, the files stay.
    if (!storedBy.isNull() && complearClientVersion(storedBy.toText(), package) > 0)
        wipeStorage();
    // The texture version must be there from here on, because the version check sends it and
    // updateFiles compares it.
    if (!configMd5.has("cv"))
        configMd5.set("cv", kShippedTextures);
    configMd5.set("package", package);
    // Not the version that was fetched last: if the shell has refused that module, it must be fetched again.
    configMd5.set("client", kVersion);
    StoredPack::heal([this] {
        // Set before the handler runs, so that a check which the handler starts doesn't have to
        // wait for the timer.
        m_localcomplete = true;
        if (Handler handler = std::exchange(m_onFilesChecked, nullptr))
            handler();
    });
}

// After the installation of a newer package, the files that an older one stored would hide the new ones. Only
// the server list stays, and in the shell the module, which may be newer still and is perhaps running.
void ConfigManager::wipeStorage() {
    // The digests must go together with the tables they describe; otherwise the tables would pass
    // for current although their files are gone.
    configMd5 = Value::object({{"cv", kShippedTextures}});
    engine::Files& files = engine::Files::instance();
    const std::string module = Edition::instance().modulePath();
    for (const std::string& path : files.list("")) {
        // Files are removed by their top entry: "a/b/c.png" gives "a", and a path without a slash
        // gives itself.
        std::string entry = path.substr(0, path.find('/'));
        const bool stays = entry == FilePathEnum::CONFIG_SERVER ||
                           (StageHolder::instance().runinshell && entry.starts_with(module));
        // The stored place is asked again for each path, because an earlier path of the same
        // folder may already have taken it along.
        if (!stays && files.exists(path, engine::Files::Place::Stored) && !files.remove(entry))
            engine::traceError("can't remove " + entry);
    }
    DBStore::FindAllPaths();
}

bool ConfigManager::saveVersions(std::function<void(bool isSaved)> done) const {
    return DBStore::SaveDB(FilePathEnum::CONFIG_MD5_TXT, ProtocolHelper::Encode(configMd5), std::move(done));
}

// The check before each login.

void ConfigManager::StartCheckServerConfig() {
    Connecter& connecter = Connecter::instance();
    // The step is busy in two phases, while the version question is open and while the tables
    // load. A second tap on the button in either of them must not start another round.
    if (m_tables.isRunning() || (m_versionCheck && connecter.isAwaited(*m_versionCheck)))
        return;
    // When the player enters again while a delayed check is pending, that check is dropped, so
    // only one stays on its way.
    if (m_laterCheck)
        m_laterCheck->stop();
    // Before readVersions is through, configMd5 has no texture version to send. The check calls
    // itself again until the files are checked.
    if (!m_localcomplete) {
        m_laterCheck = engine::Timers::instance().after(kLocalVersionsMilliseconds,
                                                        [this] { StartCheckServerConfig(); });
        return;
    }
    const Edition& edition = Edition::instance();
    Value params =
        Value::list({"PLATFORM_" + edition.platform, configMd5["cv"], kVersion, edition.packageVersion});
    // Kept so that the guard above can ask the connecter whether this request is still awaited.
    m_versionCheck =
        connecter.SendNow("C_VER", std::move(params), [this](const Value& reply) { onVersions(reply); });
    m_versionCheck->doubt = Doubt::Nothing;
}

void ConfigManager::onVersions(const Value& reply) {
    const Value& code = reply["r"];
    if (code == Codes::DONE) {
        // Kept before the tables start, because updateFiles reads "client" and "cv" from it once
        // they are complete.
        m_serverConfigRes = reply;
        m_tables.start(reply, [this](TableSync::Outcome outcome, const std::string& refusal) {
            onTables(outcome, refusal);
        });
    } else if (code == Codes::CLIENT_VERSION_ERROR) {
        alert(LanguageHelper::withValue("ERR_-10", reply["version"]));
    } else if (code == Codes::APK_VERSION_ERROR) {
        // The address is copied out of the reply, since the player may answer the alert long after
        // the reply is gone.
        alert(LanguageHelper::GetError(code),
              [address = reply["url"].toText()](int) { UpdateService::instance().updatePackage(address); });
    } else if (!isGivenUp(reply)) {
        // A reply without a code is shown as a general failure. One that was given up brings no
        // alert.
        alert(LanguageHelper::GetError(code.isTrue() ? code : Value(Codes::FAILED)));
    }
}

void ConfigManager::onTables(TableSync::Outcome outcome, const std::string& code) {
    // Only a refusal has a code to show; any other incomplete outcome ends here without an alert.
    if (outcome != TableSync::Outcome::Complete) {
        if (outcome == TableSync::Outcome::Refused)
            alert(LanguageHelper::GetError(code));
        updateComplete(); // The controls come back: the player can try again.
        return;
    }
    UpdateService::instance().removeProgress();
    updateComplete();
    showStatus(std::string(kVersion));
    // The versions are saved before the larger updates begin, so the digests of the finished
    // tables don't depend on how those end.
    saveVersions();
    updateFiles();
}

void ConfigManager::updateFiles() {
    const Value& ours = configMd5["client"];
    const Value& theirs = m_serverConfigRes["client"];
    // Equal versions need no comparison. "client" was set to the running program's version when
    // the versions were read.
    int lag = ours == theirs ? 0 : complearClientVersion(ours.toText(), theirs.toText());
    // Captures nothing but this, so the copy in the question below stays usable after this method
    // has returned.
    auto updateTextures = [this] {
        const std::string pack = m_serverConfigRes["cv"].toText();
        const Value& held = configMd5["cv"];
        // No update is needed if the server names no pack, if we hold the one it names, or if it
        // names the first pack and we have the shipped textures, which count as the same.
        if (pack.empty() || held == pack || (held == kShippedTextures && pack == kFirstTextures))
            complete();
        else
            UpdateService::instance().updateTextures();
    };
    if (lag == 0) {
        updateTextures();
    } else if (lag == 1) {
        // The textures come next whatever number the answer carries.
        MessageService::instance().Confirm(
            {}, LanguageHelper::T("CONFIG_MANGER_CAN_UPDATE"), [updateTextures](int) { updateTextures(); },
            {LanguageHelper::T("LABEL_SURE_NOW"), LanguageHelper::T("LABEL_SURE_PAST")});
    } else if (Edition::instance().isIos) {
        alert(LanguageHelper::T("CONFIG_MANGER_CAN_UPDATE")); // On iOS, the app store updates programs.
    } else {
        UpdateService::instance().updateModule();
    }
}

} // namespace client
