#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace server {

// The head of a GET request; nothing else is answered here.
struct HttpRequest {
    std::string target;                          // As it stands in the request: "+" is a plus.
    std::optional<std::int64_t> rangeStart = {}; // The part of a file that is wanted…
    std::optional<std::int64_t> rangeEnd = {};   // …and its last byte.
    std::string host = {};                       // The "Host" header, in lower case; browsers always send it.
    bool isFromBrowser = false;                  // Only a browser says which page has led to a request.

    static std::optional<HttpRequest> read(std::string_view head);
};

struct HttpReply {
    int status = 200;
    std::string type = "application/json; charset=utf-8";
    std::string body = {};
    std::string contentRange = {}; // For a part of a file.

    std::string text() const; // As it goes out.
};

} // namespace server
