/*
 * Fetches a web address into a ".part" file and gives it the real name only once it has been
 * checked. `downloadFile` starts the transfer; when that succeeds, `checkPart` has the file
 * compared and flushed on the work queue, and `takePart` renames it. A failed transfer, check or
 * rename goes through `dropPart`, which removes the part and raises the error. The small methods
 * above the download pass the path and its place on to `engine::Files`.
 */
#include "client/net/LFile.h"

#include "engine/base/Digest.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/DiskFile.h"
#include "engine/net/Transfer.h"

namespace client {

namespace {

std::string partOf(const std::string& path) {
    return path + ".part";
}

// Why a file that has arrived can't be used. Empty when the file is right, and safe from a power cut.
std::string_view faultOf(const std::string& file, const std::string& expectedMd5) {
    if (!expectedMd5.empty()) {
        // The whole file is read into memory for this. One that can't be read is reported like one
        // with the wrong sum.
        engine::Result<std::string> bytes = engine::disk::read(file);
        if (!bytes || engine::md5(*bytes) != expectedMd5)
            return LErrorEvent::LOADING;
    }
    // Must come before the rename in `takePart`: otherwise a power cut could leave the real name
    // on content that never reached the disk.
    return engine::disk::flush(file) ? std::string_view() : LErrorEvent::NO_ROOM;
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

bool LFile::moveTo(std::string_view path) const {
    return engine::Files::instance().rename(m_path, path, m_place);
}

void LFile::downloadFile(std::string url, Existing existing) {
    // Looks at the real name only, so a part left by an earlier attempt doesn't count as existing.
    if (existing == Existing::Keep && exists()) {
        fail(LErrorEvent::FILE_EXISTS);
        return;
    }
    // The transfer keeps this object alive, even when its owner drops it.
    Ref<LFile> self = this;
    engine::Files& files = engine::Files::instance();
    // Starts from an empty part, whatever an earlier attempt left there.
    if (!files.write(partOf(m_path), "", m_place)) {
        // Raised by a timer, so that `downloadFile` has returned by then, unlike with
        // "fileExistError".
        engine::Timers::instance().after(1, [self] { self->fail(LErrorEvent::NO_ROOM); });
        return;
    }
    engine::Http::instance().download(
        {.address = std::move(url)}, files.find(partOf(m_path), m_place),
        [self](const engine::HttpReply& reply) {
            if (reply.isOk())
                self->checkPart();
            else
                self->dropPart(reply.status == engine::Transfer::kNoRoom ? LErrorEvent::NO_ROOM
                                                                         : LErrorEvent::LOADING);
        },
        [self](std::int64_t loaded, std::int64_t total) {
            self->raise(LProgressEvent::FILE_DOWN_PROGRESS, LProgressEvent{loaded, total, self.get()});
        });
}

void LFile::checkPart() {
    // The work gets its own copies of the path and the sum and doesn't touch this object. The
    // `Ref` in the second function keeps the object alive until the result is in.
    engine::WorkQueue::instance().run([file = engine::Files::instance().find(partOf(m_path), m_place),
                                       md5 = expectedMd5] { return faultOf(file, md5); },
                                      [self = Ref<LFile>(this)](std::string_view fault) {
                                          fault.empty() ? self->takePart() : self->dropPart(fault);
                                      });
}

// Puts what has arrived in the place of the old content.
void LFile::takePart() {
    if (engine::Files::instance().rename(partOf(m_path), m_path, m_place))
        raise(LEvent::FILE_DOWN_COMPLETE, LEvent{this});
    else
        dropPart(LErrorEvent::NO_ROOM);
}

void LFile::dropPart(std::string_view errorType) {
    // A part that can't be removed is only traced, as the listeners must still get their one final
    // event.
    if (!engine::Files::instance().remove(partOf(m_path), m_place))
        engine::traceError("a broken download stays behind: " + partOf(m_path));
    fail(errorType);
}

void LFile::fail(std::string_view errorType) {
    raise(LErrorEvent::ERROR, LErrorEvent{std::string(errorType), this});
}

} // namespace client
