/*
 * Downloads a new program module or package and starts the texture update, all on one shared bar.
 * `updateModule` and `updatePackage` describe their download as a `Program` and give it to
 * `fetch`; `onFetched` then runs its `onKept` or offers a retry. `m_isFetching` and
 * `TextureUpdate::isRunning` together keep a second update from starting, and such a request is
 * dropped, not queued.
 */
#include "client/configs/Updates.h"

#include "client/Edition.h"
#include "client/StageHolder.h"
#include "client/configs/ConfigManager.h"
#include "client/configs/UpdateFailure.h"
#include "client/managers/MessageService.h"
#include "client/native/AneManager.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"

namespace client {

namespace {

constexpr std::string_view kStatus = "更新客户端";
// Both the download's target and the name looked up for installing, so the two stay in step.
constexpr std::string_view kPackage = "newqelgame.apk";

// Only the file name is percent-encoded, not the server part. Version "1.2.3" on platform "x" ends
// in "PLATFORM_x_1_2_3.module".
std::string moduleAddress(const std::string& version) {
    const Edition& edition = Edition::instance();
    return edition.contentServer + engine::percentEncode("PLATFORM_" + edition.platform + "_" +
                                                         engine::replaceAll(version, ".", "_") + ".module");
}

} // namespace

void Updates::updateTextures() {
    if (!m_isFetching && !m_textures.isRunning())
        m_textures.start();
}

// Without `runinshell` the player only gets a message and nothing is fetched. Otherwise the kept
// module takes effect through `reloadApp`, once the player has answered the box.
void Updates::updateModule() {
    if (!StageHolder::instance().runinshell) {
        MessageService::instance().Alert({}, LanguageHelper::T("CONFIG_MANGER_VERSION_NOT_UPDATE"));
        return;
    }
    // The version record isn't changed here: the new program writes its own version when it starts.
    auto restart = [] {
        MessageService::instance().Alert({}, LanguageHelper::T("CONFIG_MANGER_UPDATE_FINISH"),
                                         [](int) { AneManager::instance().ane().reloadApp(); });
    };
    const std::string version = ConfigManager::instance().serverVersions()["client"].toText();
    fetch({.address = moduleAddress(version),
           .path = Edition::instance().modulePath(),
           .place = engine::Files::Place::Stored,
           .caption = "CONFIG_MANGER_UPDATING3",
           .onKept = restart,
           .leastVersion = version,
           .goOnWithout = [] { ConfigManager::instance().complete(); }});
}

// Sets no `goOnWithout`, so even a full disk leaves only retry or "no" here.
void Updates::updatePackage(std::string address) {
    fetch({std::move(address), std::string(kPackage), engine::Files::Place::User, "CONFIG_MANGER_UPDATING4",
           [] {
               AneManager::instance().ane().installFile(
                   engine::Files::instance().find(kPackage, engine::Files::Place::User));
           }});
}

void Updates::fetch(const Program& program) {
    if (m_isFetching || m_textures.isRunning())
        return;
    m_isFetching = true;
    MessageService::instance().Loading();
    ConfigManager::instance().showStatus(std::string(kStatus));
    // The bar must stand before the download starts, since `UpdateBar::set` ignores progress
    // without one.
    m_bar.show(LanguageHelper::T(program.caption));
    auto download = make<SignedDownload>(program.path, program.place);
    download->leastVersion = program.leastVersion;
    download->start(
        program.address, [this, program](SignedDownload::Outcome outcome) { onFetched(program, outcome); },
        [this](std::int64_t loaded, std::int64_t total) {
            // With a total of 0 the share stays 0, which avoids a division by zero.
            const double share = total > 0 ? static_cast<double>(loaded) / static_cast<double>(total) : 0;
            m_bar.set(share, LanguageHelper::T("UPDATING") + UpdateBar::amount(loaded, total));
        });
}

void Updates::onFetched(const Program& program, SignedDownload::Outcome outcome) {
    // Cleared before any callback runs, because a retry goes through `fetch`, which returns at
    // once while this is set.
    m_isFetching = false;
    MessageService& messages = MessageService::instance();
    messages.LoadComplete();
    m_bar.hide();
    if (outcome == SignedDownload::Outcome::Kept) {
        program.onKept();
        return;
    }
    // No `cancel` is given, so declining does nothing more unless the disk is full and
    // `goOnWithout` is set.
    tellUpdateFailure({.isDiskFull = outcome == SignedDownload::Outcome::NoRoom,
                       .retry = [this, program] { fetch(program); },
                       .goOnWithout = program.goOnWithout});
}

// Never creates a bar: `set` drops the numbers if none stands. The caption gets the plain counts,
// not the kilobytes of `UpdateBar::amount`.
void Updates::showTableProgress(std::int64_t loaded, std::int64_t total) {
    const double share = total > 0 ? static_cast<double>(loaded) / static_cast<double>(total) : 0;
    m_bar.set(share, LanguageHelper::T2("CONFIG_MANGER_UPDATING", loaded, total));
}

} // namespace client
