/*
 * Brings the stored texture pack to the version that the server names under "cv". Callbacks lead
 * from step to step: fetch the new list, compare it with the stored one, read the notes of an
 * interrupted update, download what differs, then record the new version and install the textures
 * again. finish() hands control back to ConfigManager, whereas fail() and a cancelled update stop
 * without doing so. The callbacks hold a plain `this`, so the object must outlive them.
 */
#include "client/configs/TextureUpdate.h"

#include <set>

#include "client/Edition.h"
#include "client/configs/ConfigManager.h"
#include "client/configs/StoredPack.h"
#include "client/configs/UpdateFailure.h"
#include "client/managers/MessageService.h"
#include "client/managers/TextureManager.h"
#include "client/utils/DBStore.h"
#include "client/utils/FilePathEnum.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

Value parse(const std::string& text) {
    engine::Result<Value> list = engine::parseJson(text, "the list of a texture pack");
    return list ? *list : Value();
}

// Also called by the downloads, once for each finished file. A line that can't be written doesn't
// stop the update; it only costs the chance to skip that file later.
void writeProcess(const std::string& line) {
    if (!engine::Files::instance().append(FilePathEnum::UPDATE_PROCESS, line + "\n"))
        engine::traceError("an update won't be able to go on where it stops");
}

} // namespace

void TextureUpdate::start() {
    m_isRunning = true;
    m_tag = ConfigManager::instance().serverVersions()["cv"].toText();
    engine::Http::instance().get({.address = Edition::instance().contentServer + "texture_version/" +
                                             engine::percentEncode(m_tag) + ".txt"},
                                 [this](const engine::HttpReply& reply) { onManifest(reply); });
}

void TextureUpdate::onManifest(const engine::HttpReply& reply) {
    // A failed request and a broken list both become null here, so the one test below covers them.
    Value current = reply.isOk() ? parse(reply.body) : Value();
    if (!current["data"].isObject()) {
        fail();
        return;
    }
    // The text is kept as it came, because it becomes the stored list once the update is complete.
    m_manifest = reply.body;
    DBStore::GetDB(FilePathEnum::TEXTURE_MANIFEST,
                   [this, current](const std::string& text) { compare(parse(text), current); });
}

// Lists what must be fetched: first the pictures whose entry has changed, then the new ones. Names
// that are missing from the current list are not reported.
TextureUpdate::Pictures TextureUpdate::changes(const Value& stored, const Value& current) {
    Pictures changed, added;
    for (const auto& [name, sum] : current["data"].entries()) {
        // Whole entries are compared, so a change behind the comma also counts. Only the part
        // before it is handed on as the digest: "ab12,340" gives "ab12".
        if (stored["data"][name] == sum)
            continue;
        std::string md5 = sum.toText();
        TextureDownloads::Picture picture{engine::replaceAll(name, "\\", "/"), md5.substr(0, md5.find(','))};
        (stored["data"].has(name) ? changed : added).push_back(std::move(picture));
    }
    changed.insert(changed.end(), added.begin(), added.end());
    return changed;
}

void TextureUpdate::compare(const Value& stored, const Value& current) {
    m_changes = changes(stored, current);
    if (m_changes.empty()) {
        finish();
        return;
    }
    MessageService::instance().Loading();
    // This must come before the first download. If the program stops halfway, the new files don't
    // match the stored list, and the next heal() would remove them without this one.
    StoredPack::expect(m_manifest);
    m_bar.show(LanguageHelper::T("CONFIG_MANGER_UPDATING1") + std::to_string(m_changes.size()));
    DBStore::GetDB(FilePathEnum::UPDATE_PROCESS, [this](const std::string& text) { resume(text); });
}

// The first line names the pack. Each other line names a file that was fetched already.
void TextureUpdate::resume(const std::string& process) {
    std::vector<std::string> lines = engine::split(process, "\n");
    std::set<std::string> done;
    // Notes count only for the pack they name. With tag "7" and the lines "7" and "a.png", the
    // file "a.png" is not fetched again.
    if (lines.front() == m_tag) {
        done.insert(lines.begin() + 1, lines.end());
    } else {
        // Names noted for another pack must not be skipped in this one, so the notes start afresh
        // with the new tag.
        if (!engine::Files::instance().remove(FilePathEnum::UPDATE_PROCESS))
            engine::traceError("the notes of an older update stay behind");
        writeProcess(m_tag);
    }
    TextureDownloads& downloads = TextureDownloads::instance();
    downloads.onSingleDownloadComplete = writeProcess;
    downloads.onDownLoadProcess = [this](std::size_t left, std::int64_t loaded, std::int64_t total) {
        onProgress(left, loaded, total);
    };
    downloads.onDownLoadFailed = [this](bool isDiskFull) { onStuck(isDiskFull); };
    downloads.onDownLoadComplete = [this] { onFetched(); };
    if (!downloads.UpdateCards(m_tag, m_changes, std::move(done)))
        fail();
}

void TextureUpdate::onProgress(std::size_t left, std::int64_t loaded, std::int64_t total) {
    const auto count = static_cast<double>(m_changes.size());
    // `left` still includes the file being loaded. With 10 files, 7 left and half of the current
    // one loaded, 3 are done and the bar stands at (3 + 0.5) / 10 = 0.35. The division is possible
    // because compare() ends early when there are no changes.
    const std::size_t begun = m_changes.size() - left;
    const double share = total > 0 ? static_cast<double>(loaded) / static_cast<double>(total) : 0;
    m_bar.set((static_cast<double>(begun) + share) / count,
              LanguageHelper::T("UPDATING") + std::to_string(begun) + "/" + std::to_string(m_changes.size()) +
                  UpdateBar::amount(loaded, total));
}

// Called when a file could not be fetched in several tries.
void TextureUpdate::onStuck(bool isDiskFull) {
    MessageService::instance().LoadComplete();
    auto retry = [] {
        MessageService::instance().Loading();
        TextureDownloads::instance().resume();
    };
    // The notes and the expected list stay on the disk, so a later update to the same pack can go
    // on from here.
    auto cancel = [this] {
        m_bar.hide();
        m_isRunning = false;
    };
    tellUpdateFailure({isDiskFull, retry, [this] { goOnWithout(); }, cancel});
}

// Takes the new files away again: without the rest, a new atlas may lack its description.
void TextureUpdate::goOnWithout() {
    // The expected list has to go first: while it stands, heal() counts the new files as right and
    // would leave them in place.
    StoredPack::expect({});
    StoredPack::heal([this] {
        m_bar.hide();
        finish();
    });
}

void TextureUpdate::onFetched() {
    m_bar.hide();
    MessageService::instance().LoadComplete();
    ConfigManager& config = ConfigManager::instance();
    config.configMd5.set("cv", m_tag);
    // The expected list is given up only when the new list is stored. Otherwise the new files
    // would match neither list, and heal() would remove them.
    if (DBStore::SaveDB(FilePathEnum::TEXTURE_MANIFEST, m_manifest))
        StoredPack::expect({});
    // The update goes on whether or not the versions could be saved. The paths are searched again
    // before the textures are installed, so that the new files are known by then.
    config.saveVersions([this](bool) {
        DBStore::FindAllPaths();
        TextureManager::reInstall([this] { finish(); });
    });
}

// Reached when the list can't be used or the downloads can't be started. ConfigManager::complete()
// is not called, so the player is left with the message.
void TextureUpdate::fail() {
    m_isRunning = false;
    m_bar.hide();
    MessageService& messages = MessageService::instance();
    messages.LoadComplete();
    messages.Alert({}, LanguageHelper::T("CONFIG_MANGER_CONNECT_ERR"));
}

void TextureUpdate::finish() {
    // Cleared first, so that whatever complete() sets off finds this update ended.
    m_isRunning = false;
    ConfigManager::instance().complete();
}

} // namespace client
