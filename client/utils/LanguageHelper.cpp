#include "client/utils/LanguageHelper.h"

#include "client/utils/CheckedFile.h"
#include "client/utils/FilePathEnum.h"
#include "client/utils/StringUtil.h"
#include "engine/base/Run.h"
#include "engine/base/Text.h"

namespace client {

LanguageHelper& LanguageHelper::instance() {
    return engine::service<LanguageHelper>();
}

std::string LanguageHelper::T(std::string_view key) {
    return instance().Get(key);
}

std::string LanguageHelper::Get(std::string_view key) const {
    for (const Texts* texts : {&m_lanobj, &m_shipped}) {
        auto found = texts->find(key);
        if (found != texts->end() && !found->second.empty())
            return found->second;
    }
    return std::string(key);
}

std::string LanguageHelper::T3(std::string_view key, const Value& args) {
    std::string text = T(key);
    if (!text.empty())
        return StringUtil::Format(text, args);
    std::vector<std::string> parts;
    for (const Value& arg : args.items())
        parts.push_back(arg.toText());
    return "LangWrong:" + engine::join(parts, ",");
}

std::string LanguageHelper::withValue(std::string_view key, const Value& value) {
    const std::string text = T(key);
    return text.find("{0}") == text.npos ? text + value.toText() : T2(key, value);
}

std::string LanguageHelper::GetError(const Value& code, const Value& args) {
    std::string key = "ERR_" + code.toText();
    return args.isNull() ? T(key) : T3(key, args);
}

void LanguageHelper::SetLan(std::string_view code) {
    m_currlan = code;
    m_langfile = "lan/" + m_currlan + ".txt";
}

void LanguageHelper::LoadFile() {
    engine::Files& files = engine::Files::instance();
    files.readText(
        FilePathEnum::LANGUAGE,
        [this](const engine::Result<std::string>& text) { m_shipped = text ? read(*text) : Texts(); },
        engine::Files::Place::Shipped);
    if (files.exists(FilePathEnum::LANGUAGE, engine::Files::Place::Stored))
        CheckedFile::read(FilePathEnum::LANGUAGE, [this](const std::string& text) { onLoadComplete(text); });
}

void LanguageHelper::onLoadComplete(std::string_view text) {
    m_lanobj = read(text);
}

LanguageHelper::Texts LanguageHelper::read(std::string_view text) {
    Texts texts;
    for (const std::string& line : engine::split(text, "\r\n")) {
        std::size_t equals = line.find('=');
        if (equals == line.npos)
            continue;
        std::string shown = engine::replaceAll(line.substr(equals + 1), "\\r", "\r");
        texts[line.substr(0, equals)] = engine::replaceAll(std::move(shown), "<br>", "\n");
    }
    return texts;
}

} // namespace client
