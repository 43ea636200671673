#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>

namespace engine {

// What the game and the process of a page say to each other: each question gets one answer.
struct PageMessage {
    enum class Kind : std::int32_t {
        Page,    // Its address and its text. The first question.
        File,    // One that the page has asked for: its address and its bytes; none when it has failed.
        Arrange, // For a view of this size. Answer: the page's own size, how many style sheets are still to
                 // come, and the addresses of files that it needs.
        Paint,   // A place of the page, and pixels for one unit. Answer: the pixels.
        Link,    // At this point. Answer: its address.
        Anchor,  // Of this name. Answer: its distance from the top.
    };
    Kind kind = Kind::Page;
    std::array<double, 5> numbers = {};
    std::string address = {};
    std::string bytes = {};
};

// Both wait. False and empty when nobody is there any more, or more than `most` bytes would come.
bool sendMessage(int socket, const PageMessage& message);
std::optional<PageMessage> receiveMessage(int socket, std::size_t most);

} // namespace engine
