#include "client/utils/TextureDownloads.h"

#include <algorithm>

#include "client/Edition.h"
#include "client/utils/Hooks.h"
#include "engine/base/Run.h"
#include "engine/base/Text.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr int kMostAttempts = 3;

} // namespace

TextureDownloads& TextureDownloads::instance() {
    return engine::service<TextureDownloads>();
}

bool TextureDownloads::isPackPath(std::string_view path) {
    auto isName = [](const std::string& name) { return !name.empty() && name != "."; };
    return engine::Files::isSafe(path) && std::ranges::all_of(engine::split(path, "/"), isName);
}

bool TextureDownloads::isDebris(std::string_view path) {
    constexpr std::string_view kDebris = "thumbs.db";
    std::string_view name = path.substr(path.find_last_of("/\\") + 1);
    return std::ranges::equal(name, kDebris, {}, [](unsigned char c) { return std::tolower(c); });
}

std::string TextureDownloads::storedPath(std::string_view path) {
    const std::string& root = Edition::instance().textureFolder;
    return (root.empty() ? "texture/" : root + "/texture/") + std::string(path);
}

bool TextureDownloads::UpdateCards(std::string tag, std::vector<Picture> pictures,
                                   std::set<std::string> done) {
    if (!std::ranges::all_of(pictures, isPackPath, &Picture::path)) {
        engine::traceError("a texture pack names files outside its folder");
        return false;
    }
    m_tag = std::move(tag);
    m_waiting = std::move(pictures);
    m_done = std::move(done);
    m_attempts = 0;
    next();
    return true;
}

void TextureDownloads::resume() {
    next();
}

void TextureDownloads::next() {
    while (!m_waiting.empty()) {
        Picture picture = std::move(m_waiting.back());
        m_waiting.pop_back();
        if (!m_done.contains(picture.path)) {
            fetch(std::move(picture));
            return;
        }
    }
    onDownLoadProcess = nullptr;
    tell(std::exchange(onDownLoadComplete, nullptr));
}

void TextureDownloads::fetch(Picture picture) {
    auto file = make<LFile>(storedPath(picture.path));
    file->sourceURL = picture.path;
    file->expectedMd5 = picture.md5;
    file->on(LProgressEvent::FILE_DOWN_PROGRESS, [this](engine::Event& event) {
        auto progress = event.data<LProgressEvent>();
        tell(onDownLoadProcess, m_waiting.size(), progress->bytesLoaded, progress->bytesTotal);
    });
    file->on(LEvent::FILE_DOWN_COMPLETE, [this, picture] { onArrived(picture); });
    file->on(LErrorEvent::ERROR, [this, picture](engine::Event& event) {
        onFailed(picture, event.data<LErrorEvent>()->errorType == LErrorEvent::NO_ROOM);
    });
    file->downloadFile(Edition::instance().contentServer + "texture_version/" + m_tag + "/" +
                       engine::percentEncode(picture.path));
}

void TextureDownloads::onArrived(const Picture& picture) {
    engine::trace("DownLoadComplete " + picture.path);
    m_attempts = 0;
    tell(onSingleDownloadComplete, picture.path);
    next();
}

void TextureDownloads::onFailed(const Picture& picture, bool isDiskFull) {
    if (isDebris(picture.path)) {
        next();
        return;
    }
    m_waiting.push_back(picture);
    if (++m_attempts < kMostAttempts) {
        next();
        return;
    }
    m_attempts = 0;
    tell(onDownLoadFailed, isDiskFull);
}

} // namespace client
