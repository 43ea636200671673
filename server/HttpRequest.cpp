/*
 * Turns the head of a request into an HttpRequest, and an HttpReply into the text to send. `read`
 * takes only GET with HTTP/1.x and a target that starts with "/"; of the headers it keeps the
 * host, a byte range and whether a browser's page is asking. Other headers are ignored.
 */
#include "server/HttpRequest.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Text.h"

namespace server {

namespace {

constexpr std::string_view kRange = "range: bytes=";
constexpr std::string_view kHost = "host:";
constexpr std::string_view kBrowserHeaders[] = {"origin:", "sec-fetch-site:"};

// The whole text must be a number from 0 up: "", "12x", "-5" and one too large for 64 bits give
// nothing.
std::optional<std::int64_t> number(std::string_view text) {
    std::int64_t value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() && value >= 0 ? std::optional(value)
                                                                                  : std::nullopt;
}

// A new status needs its case here, or it goes out as "Internal Server Error".
std::string_view reason(int status) {
    switch (status) {
        case 200:
            return "OK";
        case 206:
            return "Partial Content";
        case 400:
            return "Bad Request";
        case 403:
            return "Forbidden";
        case 404:
            return "Not Found";
        case 414:
            return "URI Too Long";
        case 416:
            return "Range Not Satisfiable";
        default:
            return "Internal Server Error";
    }
}

} // namespace

std::optional<HttpRequest> HttpRequest::read(std::string_view head) {
    const std::vector<std::string> lines = engine::split(head, "\r\n");
    const std::vector<std::string> words = engine::split(lines[0], " ");
    if (words.size() != 3 || words[0] != "GET" || !words[1].starts_with('/') ||
        !words[2].starts_with("HTTP/1."))
        return std::nullopt;
    HttpRequest request{words[1]};
    for (std::string line : lines) {
        // Changes a copy of the line, so the target keeps its upper and lower case.
        std::ranges::transform(line, line.begin(), [](unsigned char c) { return std::tolower(c); });
        if (line.starts_with(kHost))
            request.host = engine::trim(std::string_view(line).substr(kHost.size()));
        request.isFromBrowser |= std::ranges::any_of(
            kBrowserHeaders, [&](std::string_view header) { return line.starts_with(header); });
        if (!line.starts_with(kRange))
            continue;
        const std::vector<std::string> ends = engine::split(line.substr(kRange.size()), "-");
        // "0-499" gives both ends. Several ranges, as in "0-1,5-6", make three pieces and are
        // ignored, so the whole file is sent. That also happens when the start is no number;
        // without an end, the range runs to the end of the file.
        if (ends.size() == 2) {
            request.rangeStart = number(ends[0]);
            request.rangeEnd = number(ends[1]);
        }
    }
    return request;
}

std::string HttpReply::text() const {
    // "Connection: close" matches HttpFront, which answers one request per connection. The length
    // counts the body's bytes, so a part of a file gives its own length.
    std::string head = "HTTP/1.1 " + std::to_string(status) + " " + std::string(reason(status)) +
                       "\r\nContent-Type: " + type + "\r\nContent-Length: " + std::to_string(body.size()) +
                       "\r\nConnection: close\r\n";
    if (!contentRange.empty())
        head += "Content-Range: " + contentRange + "\r\n";
    return head + "\r\n" + body;
}

} // namespace server
