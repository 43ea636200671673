#include "client/net/LFile.h"

#include "engine/base/Digest.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"
#include "engine/net/Http.h"

namespace client {

namespace {

std::string partOf(const std::string& path) {
    return path + ".part";
}

} // namespace

LFile::LFile(std::string path, engine::Files::Place place) : m_path(std::move(path)), m_place(place) {}

bool LFile::exists() const {
    return engine::Files::instance().exists(m_path, m_place);
}

std::string LFile::nativePath() const {
    return engine::Files::instance().find(m_path, m_place);
}

bool LFile::remove() const {
    return engine::Files::instance().remove(m_path, m_place);
}

void LFile::downloadFile(std::string url, Existing existing) {
    if (existing == Existing::Keep && exists()) {
        fail(LErrorEvent::FILE_EXISTS);
        return;
    }
    // Whoever started it may let go: the transfer keeps the file.
    Ref<LFile> self = this;
    engine::Files& files = engine::Files::instance();
    if (!files.write(partOf(m_path), "", m_place)) {
        engine::Timers::instance().after(1, [self] { self->fail(LErrorEvent::LOADING); });
        return;
    }
    engine::Http::instance().download(
        {.address = std::move(url)}, files.find(partOf(m_path), m_place),
        [self](const engine::HttpReply& reply) { self->onLoaded(reply.isOk()); },
        [self](std::int64_t loaded, std::int64_t total) {
            self->raise(LProgressEvent::FILE_DOWN_PROGRESS, LProgressEvent{loaded, total, self.get()});
        });
}

void LFile::onLoaded(bool isOk) {
    if (isOk && takePart()) {
        raise(LEvent::FILE_DOWN_COMPLETE, LEvent{this});
        return;
    }
    if (!engine::Files::instance().remove(partOf(m_path), m_place))
        engine::traceError("a broken download stays behind: " + partOf(m_path));
    fail(LErrorEvent::LOADING);
}

// Puts what has arrived in the place of the old content.
bool LFile::takePart() {
    engine::Files& files = engine::Files::instance();
    if (!expectedMd5.empty()) {
        engine::Result<std::string> bytes = files.readNow(partOf(m_path), m_place);
        if (!bytes || engine::md5(*bytes) != expectedMd5)
            return false;
    }
    return files.rename(partOf(m_path), m_path, m_place);
}

void LFile::fail(std::string_view errorType) {
    raise(LErrorEvent::ERROR, LErrorEvent{std::string(errorType), this});
}

} // namespace client
