/*
 * Replaces a program file by a signed newer one. Each step is started by the answer to the one
 * before: the signature, the file itself under a name with ".new", the check on a worker, and the
 * exchange of the files. Success and failure both lead to end(), which reports the outcome. The
 * callbacks hold references to the object, so it lives while a step is under way.
 */
#include "client/configs/SignedDownload.h"

#include "client/Edition.h"
#include "client/configs/ClientVersion.h"
#include "client/net/LFile.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/DiskFile.h"
#include "engine/files/Signature.h"
#include "engine/net/Http.h"

namespace client {

namespace {

constexpr const char* kSignatureEnd = ".sig";

// Checks the signature, and returns the version that the file names.
engine::Result<std::string> verifyFile(const std::string& file, const std::string& signature,
                                       const std::string& publicKey) {
    // The same bytes are checked and then searched for the version, so the version is taken only
    // from content whose signature fits.
    engine::Result<std::string> bytes = engine::disk::read(file);
    if (!bytes)
        return engine::Failure{bytes.reason()};
    if (engine::Result<engine::Verified> verified = engine::verifySignature(*bytes, signature, publicKey);
        !verified)
        return engine::Failure{verified.reason()};
    return versionOfModule(*bytes);
}

} // namespace

void SignedDownload::start(const std::string& address, Done done, Progress progress) {
    m_done = std::move(done);
    m_progress = std::move(progress);
    engine::Http::instance().get({.address = address + kSignatureEnd},
                                 [self = Ref<SignedDownload>(this), address](const engine::HttpReply& reply) {
                                     // The signature stays in memory until take(). Without it the
                                     // file could not be checked, so a failed request ends here
                                     // and the file isn't asked for.
                                     self->m_signature = reply.body;
                                     reply.isOk() ? self->fetchFile(address) : self->end(Outcome::Failed);
                                 });
}

void SignedDownload::fetchFile(const std::string& address) {
    auto file = make<LFile>(arrived(), m_place);
    Ref<SignedDownload> self = this; // Keeps this object alive until the file has answered.
    file->on(LProgressEvent::FILE_DOWN_PROGRESS, [self](const engine::Event& event) {
        const auto* progress = event.data<LProgressEvent>();
        self->m_progress(progress->bytesLoaded, progress->bytesTotal);
    });
    file->on(LEvent::FILE_DOWN_COMPLETE, [self] { self->verify(); });
    file->on(LErrorEvent::ERROR, [self](const engine::Event& event) {
        // A full disk is told apart from other errors, so that the caller can report it as such.
        const bool hasNoRoom = event.data<LErrorEvent>()->errorType == LErrorEvent::NO_ROOM;
        self->end(hasNoRoom ? Outcome::NoRoom : Outcome::Failed);
    });
    file->downloadFile(address);
}

void SignedDownload::verify() {
    std::string file = engine::Files::instance().find(arrived(), m_place);
    // The worker gets copies of the path, the signature and the key, and so doesn't touch this
    // object's members.
    engine::WorkQueue::instance().run(
        [file, signature = m_signature, key = Edition::instance().publicKey] {
            return verifyFile(file, signature, key);
        },
        [self = Ref<SignedDownload>(this)](const engine::Result<std::string>& version) {
            if (version && complearClientVersion(*version, self->leastVersion) == 0) {
                self->take();
                return;
            }
            engine::traceError("refused " + self->m_path + ": " +
                               (version ? "it is older than announced" : version.reason()));
            self->end(Outcome::Failed);
        });
}

// If the program stops between the two steps, the old file has the wrong signature and is not run.
void SignedDownload::take() {
    engine::Files& files = engine::Files::instance();
    // The rename is tried only when the signature has been written. If either step fails, the
    // outcome is NoRoom.
    const bool isKept =
        files.write(m_path + kSignatureEnd, m_signature, m_place) && files.rename(arrived(), m_path, m_place);
    end(isKept ? Outcome::Kept : Outcome::NoRoom);
}

void SignedDownload::end(Outcome outcome) {
    // After Kept, the rename has already taken the ".new" name away. In the other cases a removal
    // that fails is only logged, and the outcome stays the same.
    if (outcome != Outcome::Kept && !engine::Files::instance().remove(arrived(), m_place))
        engine::traceError("a refused download stays behind: " + arrived());
    m_done(outcome);
}

} // namespace client
