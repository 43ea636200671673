/*
 * Turns one HTTP GET into events: progress while bytes arrive, then completion or an error. The
 * bytes stay in the loader for its listeners to read.
 */
#include "client/net/BytesDownLoader.h"

#include "client/Basics.h"
#include "engine/net/Http.h"

namespace client {

void BytesDownLoader::downLoad(std::string url, std::int64_t start, std::int64_t end) {
    engine::HttpRequest request{.address = std::move(url)};
    // 0 and 99 ask for the first 100 bytes; 0 and 0 set no range.
    if (start + end != 0) {
        request.rangeStart = start;
        request.rangeEnd = end;
    }
    // The transfer keeps this loader alive, even when its owner drops it.
    Ref<BytesDownLoader> self = this;
    engine::Http::instance().get(
        std::move(request),
        [self](const engine::HttpReply& reply) {
            // Set before the event, as listeners read it there; a failure empties it.
            self->m_byteArray = reply.isOk() ? reply.body : std::string();
            if (reply.isOk())
                self->raise(LEvent::COMPLETE, LEvent{});
            else
                self->raise(LErrorEvent::ERROR, LErrorEvent{std::string(LErrorEvent::LOADING)});
        },
        [self](std::int64_t loaded, std::int64_t total) {
            self->raise(LProgressEvent::PROGRESS, LProgressEvent{loaded, total});
        });
}

} // namespace client
