#include "engine/files/DiskFile.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <utility>

namespace engine::disk {

namespace {

constexpr std::string_view kTemporaryEnd = ".unfinished";

class OpenFile {
public:
    OpenFile(const std::string& file, int flags, unsigned mode = 0)
        : m_descriptor(::open(file.c_str(), flags | O_CLOEXEC, mode)) {}
    ~OpenFile() { close(); }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    int descriptor() const { return m_descriptor; }
    bool isOpen() const { return m_descriptor >= 0; }

    bool write(std::string_view bytes) {
        while (!bytes.empty()) {
            ssize_t written = ::write(m_descriptor, bytes.data(), bytes.size());
            if (written < 0 && errno == EINTR)
                continue;
            if (written <= 0)
                return false;
            bytes.remove_prefix(written);
        }
        return true;
    }
    // Starts writing to the disk, and doesn't wait for the end: that can take many frames, and the game saves
    // whenever something is won. The usual file systems keep the old file until the new one is there, anyway.
    bool flush() { return sync_file_range(m_descriptor, 0, 0, SYNC_FILE_RANGE_WRITE) == 0 || errno != EIO; }
    bool flushAndWait() { return fdatasync(m_descriptor) == 0; }
    // Some disks tell only now that they are full.
    bool close() { return m_descriptor < 0 || ::close(std::exchange(m_descriptor, -1)) == 0; }

private:
    int m_descriptor;
};

bool makeFolderOf(const std::string& file) {
    std::error_code error;
    std::filesystem::create_directories(std::filesystem::path(file).parent_path(), error);
    return !error;
}

} // namespace

Result<std::string> read(const std::string& file) {
    auto failure = [&] { return Failure{file + ": " + std::strerror(errno)}; };
    OpenFile input(file, O_RDONLY);
    struct stat facts {};
    if (!input.isOpen() || fstat(input.descriptor(), &facts) != 0)
        return failure();
    std::string bytes(facts.st_size, '\0');
    std::size_t size = 0;
    while (size < bytes.size()) {
        ssize_t got = ::read(input.descriptor(), bytes.data() + size, bytes.size() - size);
        if (got < 0 && errno != EINTR)
            return failure();
        if (got == 0)
            break; // The file became shorter meanwhile.
        size += std::max<ssize_t>(got, 0);
    }
    bytes.resize(size);
    if (!S_ISREG(facts.st_mode))
        return Failure{file + ": not a file"};
    return bytes;
}

bool replace(const std::string& file, std::string_view bytes, unsigned mode) {
    if (!makeFolderOf(file))
        return false;
    std::string temporary = temporaryName(file);
    ::unlink(temporary.c_str()); // A file left by a crash may have another mode.
    OpenFile output(temporary, O_WRONLY | O_CREAT | O_EXCL, mode);
    if (!output.isOpen())
        return false;
    // Wait for the disk only with secrets: they are few, and stored nowhere else.
    bool isPrivate = mode == kForOwner;
    bool isWritten =
        output.write(bytes) && (isPrivate ? output.flushAndWait() : output.flush()) && output.close();
    if (isWritten && std::rename(temporary.c_str(), file.c_str()) == 0)
        return true;
    ::unlink(temporary.c_str());
    return false;
}

bool append(const std::string& file, std::string_view bytes) {
    if (!makeFolderOf(file))
        return false;
    OpenFile output(file, O_WRONLY | O_CREAT | O_APPEND, kForAll);
    return output.isOpen() && output.write(bytes) && output.close();
}

bool flush(const std::string& file) {
    OpenFile written(file, O_RDONLY);
    return written.isOpen() && written.flushAndWait();
}

std::string temporaryName(const std::string& file) {
    return file + std::string(kTemporaryEnd);
}

bool isTemporary(std::string_view file) {
    return file.ends_with(kTemporaryEnd);
}

} // namespace engine::disk
