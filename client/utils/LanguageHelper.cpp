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
    auto found = m_lanobj.find(key);
    if (found == m_lanobj.end() || found->second.empty())
        return std::string(key);
    return found->second;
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

std::string LanguageHelper::GetError(const Value& code, const Value& args) {
    std::string key = "ERR_" + code.toText();
    return args.isNull() ? T(key) : T3(key, args);
}

void LanguageHelper::SetLan(std::string_view code) {
    m_currlan = code;
    m_langfile = "lan/" + m_currlan + ".txt";
}

void LanguageHelper::LoadFile() {
    CheckedFile::read(FilePathEnum::LANGUAGE, [this](const std::string& text) {
        if (!text.empty()) {
            onLoadComplete(text);
            return;
        }
        // Until the tables bring a sound one.
        engine::Files::instance().readText(
            FilePathEnum::LANGUAGE,
            [this](engine::Result<std::string> shipped) {
                onLoadComplete(shipped ? *shipped : std::string());
            },
            engine::Files::Place::Shipped);
    });
}

void LanguageHelper::onLoadComplete(std::string_view text) {
    m_lanobj.clear();
    for (const std::string& line : engine::split(text, "\r\n")) {
        std::size_t equals = line.find('=');
        if (equals == line.npos)
            continue;
        std::string shown = engine::replaceAll(line.substr(equals + 1), "\\r", "\r");
        m_lanobj[line.substr(0, equals)] = engine::replaceAll(std::move(shown), "<br>", "\n");
    }
}

} // namespace client
