#include "client/configs/Updates.h"

#include "client/Edition.h"
#include "client/StageHolder.h"
#include "client/configs/ConfigManager.h"
#include "client/configs/SignedDownload.h"
#include "client/managers/MessageService.h"
#include "client/native/AneManager.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr std::string_view kStatus = "更新客户端";
constexpr std::string_view kPackage = "newqelgame.apk";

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

void Updates::updateModule() {
    if (!StageHolder::instance().runinshell) {
        MessageService::instance().Alert({}, LanguageHelper::T("CONFIG_MANGER_VERSION_NOT_UPDATE"));
        return;
    }
    fetch({moduleAddress(ConfigManager::instance().serverVersions()["client"].toText()),
           Edition::instance().modulePath(), engine::Files::Place::Stored, "CONFIG_MANGER_UPDATING3",
           [this] { onModuleKept(); }});
}

void Updates::onModuleKept() {
    ConfigManager& config = ConfigManager::instance();
    const Value before = config.configMd5["client"];
    config.configMd5.set("client", config.serverVersions()["client"]);
    config.saveVersions([this, before](bool isSaved) {
        if (isSaved) {
            MessageService::instance().Alert({}, LanguageHelper::T("CONFIG_MANGER_UPDATE_FINISH"),
                                             [](int) { AneManager::instance().ane().reloadApp(); });
            return;
        }
        // A program that is newer than the record says clears the player's files away when it starts.
        ConfigManager::instance().configMd5.set("client", before);
        if (!engine::Files::instance().remove(Edition::instance().modulePath()))
            engine::traceError("a module without its record stays behind");
        offerRetry([this] { updateModule(); });
    });
}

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
    m_bar.show(LanguageHelper::T(program.caption));
    make<SignedDownload>(program.path, program.place)
        ->start(
            program.address, [this, program](bool isKept) { onFetched(program, isKept); },
            [this](std::int64_t loaded, std::int64_t total) {
                const double share = total > 0 ? static_cast<double>(loaded) / static_cast<double>(total) : 0;
                m_bar.set(share, LanguageHelper::T("UPDATING") + UpdateBar::amount(loaded, total));
            });
}

void Updates::onFetched(const Program& program, bool isKept) {
    m_isFetching = false;
    MessageService& messages = MessageService::instance();
    messages.LoadComplete();
    m_bar.hide();
    if (isKept)
        program.onKept();
    else
        offerRetry([this, program] { fetch(program); });
}

void Updates::offerRetry(std::function<void()> retry) {
    MessageService::instance().Confirm(
        {}, LanguageHelper::T("CONFIG_MANGER_UPDATE_ERR"),
        [retry = std::move(retry)](int button) {
            if (button == 0)
                retry();
        },
        {LanguageHelper::T("CONFIG_MANGER_UPDATE_RETRY"), LanguageHelper::T("LABEL_NO")});
}

void Updates::showTableProgress(std::int64_t loaded, std::int64_t total) {
    const double share = total > 0 ? static_cast<double>(loaded) / static_cast<double>(total) : 0;
    m_bar.set(share, LanguageHelper::T2("CONFIG_MANGER_UPDATING", loaded, total));
}

} // namespace client
