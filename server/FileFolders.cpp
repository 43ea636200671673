/*
 * Answers a request for a file with the first match among the content folders. `reply` decodes the
 * path, lets `isAllowed` judge it and asks `disk::read` folder by folder, so an earlier folder
 * hides the same path in a later one. When a range is asked for, the whole file is read first and
 * `part` cuts it down. A refused path gets the same 404 as one that is not found.
 */
#include "server/FileFolders.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "server/Disk.h"

namespace server {

namespace {

struct Type {
    std::string_view ending;
    std::string_view name;
};
constexpr Type kTypes[] = {
    {".html", "text/html; charset=utf-8"},
    {".css", "text/css; charset=utf-8"},
    {".png", "image/png"},
    {".jpg", "image/jpeg"},
    {".txt", "text/plain; charset=utf-8"},
};

std::string typeOf(std::string_view path) {
    for (const Type& type : kTypes) {
        if (path.ends_with(type.ending))
            return std::string(type.name);
    }
    return "application/octet-stream";
}

// Nothing outside the folders can be asked for, nor anything hidden in them.
bool isAllowed(const std::string& path) {
    const std::vector<std::string> pieces = engine::split(path, "/");
    return path.find('\0') == path.npos && std::ranges::none_of(pieces, [](const std::string& piece) {
               return piece.empty() || piece.starts_with('.') || piece.find('\\') != piece.npos;
           });
}

// Needs `rangeStart` to be set. Of 100 bytes, 90 to 200 gives the last ten, as "bytes 90-99/100".
// A start of 100 gives 416, and so does an empty file, where `last` is -1.
HttpReply part(HttpReply whole, const HttpRequest& request) {
    const std::int64_t size = std::ssize(whole.body);
    const std::int64_t start = *request.rangeStart;
    const std::int64_t last = std::min(request.rangeEnd.value_or(size - 1), size - 1);
    if (start > last)
        return {.status = 416, .contentRange = "bytes */" + std::to_string(size)};
    whole.status = 206;
    whole.contentRange =
        "bytes " + std::to_string(start) + "-" + std::to_string(last) + "/" + std::to_string(size);
    whole.body = whole.body.substr(start, last - start + 1);
    return whole;
}

} // namespace

HttpReply FileFolders::reply(const HttpRequest& request) const {
    // Decoded before the check, so that "%2e%2e" is judged as "..". Without a "?" the count is
    // huge, and `substr` stops at the end.
    const std::string path = engine::percentDecode(request.target.substr(1, request.target.find('?') - 1));
    if (isAllowed(path)) {
        for (const std::string& folder : m_folders) {
            if (std::optional<std::string> bytes = disk::read(folder + '/' + path)) {
                HttpReply whole{.type = typeOf(path), .body = std::move(*bytes)};
                return request.rangeStart ? part(std::move(whole), request) : whole;
            }
        }
    }
    return {.status = 404};
}

} // namespace server
