#include "server/Disk.h"

#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cstdio>
#include <filesystem>
#include <memory>
#include <set>
#include <system_error>

#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/base/Trace.h"

namespace server::disk {

namespace {

namespace fs = std::filesystem;

constexpr auto kOwnerOnly = fs::perms::owner_read | fs::perms::owner_write;
constexpr std::size_t kPiece = 64 * 1024;

using File = std::unique_ptr<std::FILE, int (*)(std::FILE*)>;

File open(const std::string& file, const char* mode) {
    return {std::fopen(file.c_str(), mode), std::fclose};
}

[[noreturn]] void fail(std::string_view what, const std::string& file) {
    const int error = errno;
    throw std::system_error(error, std::generic_category(), "cannot " + std::string(what) + " " + file);
}

std::string besideOf(const std::string& file) {
    return file + ".new";
}

// Flushes the new file before it is renamed: else a power cut could leave an empty file under its name.
void writeBeside(const std::string& file, std::string_view bytes) {
    fs::create_directories(fs::path(file).parent_path());
    const File output = open(besideOf(file), "wbe");
    if (!output)
        fail("write", file);
    std::error_code ignored; // Some file systems have no permissions.
    fs::permissions(besideOf(file), kOwnerOnly, ignored);
    if (std::fwrite(bytes.data(), 1, bytes.size(), output.get()) != bytes.size() ||
        std::fflush(output.get()) != 0 || ::fdatasync(::fileno(output.get())) != 0)
        fail("write", file);
}

// Errors are ignored: the files already have their new names.
void flushFolder(const fs::path& folder) {
    const int descriptor = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (descriptor < 0)
        return;
    ::fsync(descriptor);
    ::close(descriptor);
}

void flushFoldersOf(const std::vector<std::string>& files) {
    std::set<fs::path> folders;
    for (const std::string& file : files)
        folders.insert(fs::path(file).parent_path());
    std::ranges::for_each(folders, flushFolder);
}

void putInPlace(const std::vector<std::string>& files) {
    for (const std::string& file : files)
        fs::rename(besideOf(file), file);
    flushFoldersOf(files);
}

// After a power cut, an old journal can be back beside files that the next save had half written, so their
// sums are compared. Journals of earlier versions have no sums: any complete JSON is accepted there.
bool isVouchedFor(std::string_view bytes, std::string_view sum) {
    return sum.empty() ? bool(engine::parseJson(bytes)) : sum == engine::md5(bytes);
}

} // namespace

std::optional<std::string> read(const std::string& file) {
    std::error_code error;
    const fs::file_type type = fs::status(file, error).type();
    const bool isUnknown = type == fs::file_type::none && error != std::errc::filename_too_long;
    if (type != fs::file_type::regular && !isUnknown)
        return std::nullopt;
    const File input = open(file, "rbe");
    if (!input)
        fail("read", file);
    std::string bytes;
    char piece[kPiece];
    while (const std::size_t got = std::fread(piece, 1, sizeof piece, input.get()))
        bytes.append(piece, got);
    if (std::ferror(input.get()))
        fail("read", file);
    return bytes;
}

void write(const std::string& file, std::string_view bytes) {
    writeBeside(file, bytes);
    putInPlace({file});
}

void writeAll(const std::map<std::string, std::string>& bytesByFile, const std::string& journal) {
    if (bytesByFile.empty())
        return;
    finishWriting(journal); // Finish an earlier save first: its new files must not be overwritten.
    std::vector<std::string> files;
    std::string lines;
    for (const auto& [file, bytes] : bytesByFile) {
        writeBeside(file, bytes);
        files.push_back(file);
        lines += engine::md5(bytes) + ' ' +
                 fs::path(file).lexically_relative(fs::path(journal).parent_path()).string() + '\n';
    }
    if (files.size() == 1) {
        putInPlace(files);
        return;
    }
    flushFoldersOf(files);
    write(journal, lines);
    engine::guarded("the end of a save", [&] {
        putInPlace(files);
        fs::remove(journal);
    });
}

void finishWriting(const std::string& journal) {
    const std::optional<std::string> lines = read(journal);
    if (!lines)
        return;
    std::vector<std::string> waiting;
    for (const std::string& line : engine::split(*lines, "\n")) {
        const std::size_t blank = line.find(' ');
        const std::string file = fs::path(journal).parent_path() / line.substr(blank + 1);
        const std::optional<std::string> bytes = line.empty() ? std::nullopt : read(besideOf(file));
        if (bytes && isVouchedFor(*bytes, blank == line.npos ? "" : line.substr(0, blank)))
            waiting.push_back(file);
    }
    putInPlace(waiting);
    fs::remove(journal);
}

// Each damaged file gets a name of its own: an earlier one may be the better copy.
void putAside(const std::string& file) {
    std::string aside = file + ".damaged";
    for (int number = 2; fs::exists(aside); ++number)
        aside = file + ".damaged" + std::to_string(number);
    fs::rename(file, aside);
    engine::traceError("this file is damaged, and is put aside: " + aside);
}

std::vector<std::string> list(const std::string& folder) {
    std::vector<std::string> names;
    if (!fs::exists(folder))
        return names;
    for (const auto& entry : fs::directory_iterator(folder))
        names.push_back(entry.path().filename().string());
    std::ranges::sort(names);
    return names;
}

} // namespace server::disk
