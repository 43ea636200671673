/*
 * Sends the server the platform, the texture checksum and the version, and decides from the reply
 * whether the player is told to update. A refused version gets a plain message; a newer one gets a
 * message whose answer reloads the program. The last request is kept between calls, so a second
 * start while the first is still awaited sends nothing.
 */
#include "client/subsys/main/VersionCheck.h"

#include "client/Edition.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/MessageService.h"
#include "client/native/AneManager.h"
#include "client/net/Codes.h"
#include "client/net/Connecter.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Run.h"
#include "engine/base/Text.h"

namespace client::main {

namespace {

struct Question {
    Ref<RequestInfo> request; // The last one sent.
};

struct Version {
    int major = 0;
    int minor = 0;
};

// Takes the first two parts and drops the rest, so "3.4.7" becomes 3 and 4. A missing part counts
// as 0: "3" becomes 3 and 0.
Version read(std::string_view text) {
    const std::vector<std::string> parts = engine::split(text, ".");
    auto part = [&](std::size_t index) { return index < parts.size() ? Value(parts[index]).toInt() : 0; };
    return {part(0), part(1)};
}

// The order of the tests matters: a refusal is told first, whatever else the reply holds, and the
// comparison of versions comes last.
void onReply(const Value& reply) {
    MessageService& messages = MessageService::instance();
    if (reply["r"] == Codes::CLIENT_VERSION_ERROR) {
        messages.Alert("", LanguageHelper::withValue("ERR_-10", reply["version"]));
        return;
    }
    // This start knew of the update, but could not install it, as on a full disk: a restart would not help.
    if (reply["client"] == ConfigManager::instance().serverVersions()["client"])
        return;
    const std::string mine = ConfigManager::instance().configMd5["client"].toText();
    const auto device = Edition::instance().isIos ? VersionCheck::Device::Ios : VersionCheck::Device::Other;
    if (isDone(reply) && VersionCheck::needsRestart(mine, reply["client"].toText(), device)) {
        messages.Alert("", LanguageHelper::T("有新版客户端,需要重启游戏"),
                       [](int) { AneManager::instance().ane().reloadApp(); });
    }
}

} // namespace

void VersionCheck::start() {
    Connecter& connecter = Connecter::instance();
    // Held by a service, as start is static and has no object of its own to remember the request
    // in.
    Ref<RequestInfo>& question = engine::service<Question>().request;
    if (question && connecter.isAwaited(*question)) // He may come and go faster than the server answers.
        return;
    const Edition& edition = Edition::instance();
    const Value textures = ConfigManager::instance().configMd5["cv"];
    question = connecter.SendNow("C_VER", Value::list({edition.platform, textures, kVersion, kVersion}),
                                 onReply, PlayerWaits::No);
    question->doubt = Doubt::Goods;
}

// The major number decides alone when it differs: 1.9 against 2.0 needs a restart on any device,
// 2.0 against 1.9 on none. With equal majors, 1.2 against 1.3 needs one except on iOS.
bool VersionCheck::needsRestart(std::string_view mine, std::string_view servers, Device device) {
    const Version local = read(mine);
    const Version current = read(servers);
    if (local.major != current.major)
        return local.major < current.major;
    return device != Device::Ios && local.minor < current.minor;
}

} // namespace client::main
