#pragma once

#include <string_view>

#include "client/components/InputField.h"
#include "engine/base/Text.h"

// What a mail's text must be, wherever it is written.
namespace client::sendMailPanel {

inline constexpr int kLongestLetter = 60;
inline constexpr int kLetterFontSize = 26;

inline bool isTooShort(std::string_view text) {
    constexpr std::size_t kShortest = 3;
    return engine::characterCount(text) < kShortest;
}

Ref<InputField> addLetterField(engine::Container& parent, const engine::Rectangle& place);

} // namespace client::sendMailPanel
