/*
 * Chooses between the two button skins by holding the caption against three declining language
 * keys, both as the raw key and as LanguageHelper's text for it.
 */
#include "client/components/AnswerSkin.h"

#include <algorithm>

#include "client/utils/LanguageHelper.h"

namespace client {

namespace {

constexpr std::string_view kDeclining[] = {"LABEL_NO", "LABEL_WRONG", "LABEL_SURE_PAST"};

} // namespace

std::string_view answerSkin(std::string_view caption) {
    const bool declines = std::ranges::any_of(kDeclining, [&](std::string_view key) {
        return caption == key || caption == LanguageHelper::T(key);
    });
    return declines ? kDeclineSkin : kAgreeSkin;
}

} // namespace client
