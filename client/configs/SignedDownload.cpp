#include "client/configs/SignedDownload.h"

#include "client/Edition.h"
#include "client/net/LFile.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/files/DiskFile.h"
#include "engine/files/Signature.h"
#include "engine/net/Http.h"

namespace client {

namespace {

constexpr const char* kSignatureEnd = ".sig";

engine::Result<engine::Verified> verifyFile(const std::string& file, const std::string& signature,
                                            const std::string& publicKey) {
    engine::Result<std::string> bytes = engine::disk::read(file);
    if (!bytes)
        return engine::Failure{bytes.reason()};
    return engine::verifySignature(*bytes, signature, publicKey);
}

} // namespace

void SignedDownload::start(const std::string& address, Done done, Progress progress) {
    m_done = std::move(done);
    m_progress = std::move(progress);
    engine::Http::instance().get({.address = address + kSignatureEnd},
                                 [self = Ref<SignedDownload>(this), address](const engine::HttpReply& reply) {
                                     self->m_signature = reply.body;
                                     reply.isOk() ? self->fetchFile(address) : self->end(false);
                                 });
}

void SignedDownload::fetchFile(const std::string& address) {
    auto file = make<LFile>(arrived(), m_place);
    Ref<SignedDownload> self = this; // Until the file has answered.
    file->on(LProgressEvent::FILE_DOWN_PROGRESS, [self](const engine::Event& event) {
        const auto* progress = event.data<LProgressEvent>();
        self->m_progress(progress->bytesLoaded, progress->bytesTotal);
    });
    file->on(LEvent::FILE_DOWN_COMPLETE, [self] { self->verify(); });
    file->on(LErrorEvent::ERROR, [self] { self->end(false); });
    file->downloadFile(address);
}

void SignedDownload::verify() {
    std::string file = engine::Files::instance().find(arrived(), m_place);
    engine::WorkQueue::instance().run(
        [file, signature = m_signature, key = Edition::instance().publicKey] {
            return verifyFile(file, signature, key);
        },
        [self = Ref<SignedDownload>(this)](const engine::Result<engine::Verified>& verified) {
            if (verified) {
                self->take();
                return;
            }
            engine::traceError("refused " + self->m_path + ": " + verified.reason());
            self->end(false);
        });
}

// A file without its own signature is not run either, so that a stop between the two does no harm.
void SignedDownload::take() {
    engine::Files& files = engine::Files::instance();
    end(files.write(m_path + kSignatureEnd, m_signature, m_place) &&
        files.rename(arrived(), m_path, m_place));
}

void SignedDownload::end(bool isKept) {
    if (!isKept && !engine::Files::instance().remove(arrived(), m_place))
        engine::traceError("a refused download stays behind: " + arrived());
    m_done(isKept);
}

} // namespace client
