#include "client/utils/CheckedFile.h"

#include "engine/base/Digest.h"
#include "engine/base/Text.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

std::string sumPathOf(std::string_view path) {
    return std::string(path) + ".sum";
}

} // namespace

// Writes the checksum first, because a file without a checksum is trusted.
bool CheckedFile::save(std::string_view path, std::string_view text) {
    const std::size_t mark = text.starts_with(engine::kByteOrderMark) ? engine::kByteOrderMark.size() : 0;
    return DBStore::SaveDB(sumPathOf(path), engine::md5(text.substr(mark))) && DBStore::SaveDB(path, text);
}

void CheckedFile::read(std::string_view path, DBStore::Text callback) {
    DBStore::GetDB(path, [path = std::string(path), callback = std::move(callback)](const std::string& text) {
        const engine::Result<std::string> sum =
            engine::Files::instance().readNow(sumPathOf(path), engine::Files::Place::Stored);
        const bool isSound = !sum || *sum == engine::md5(text);
        if (!isSound)
            engine::traceError("the stored file is damaged: " + path);
        callback(isSound ? text : std::string());
    });
}

} // namespace client
