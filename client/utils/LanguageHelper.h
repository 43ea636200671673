#pragma once

#include <map>
#include <string>
#include <string_view>

#include "client/Basics.h"

namespace client {

// Every text that the player reads, by key. A key without a text shows itself.
class LanguageHelper final {
public:
    static LanguageHelper& instance();

    static std::string T(std::string_view key);
    // With "{0}", "{1}"… filled in: T2("MSGBOX_BAD_NET", count).
    template <class... Args>
    static std::string T2(std::string_view key, const Args&... args) {
        return T3(key, Value::list({Value(args)...}));
    }
    static std::string T3(std::string_view key, const Value& args);
    // Puts the value in place of "{0}", or at the end of a text without it: servers send both kinds.
    static std::string withValue(std::string_view key, const Value& value);
    // The text of a result code; `args` is what the reply carries as "msgparma".
    static std::string GetError(const Value& code, const Value& args = {});

    std::string Get(std::string_view key) const;

    // Chooses the language; there is one.
    void ParseConfig() { SetLan("zh_cn"); }
    void SetLan(std::string_view code);
    bool HasLangFile() const { return !m_langfile.empty(); }

    void LoadFile();
    // Replaces all texts. What the new ones lack comes from those that the program was shipped with.
    void onLoadComplete(std::string_view text);

private:
    using Texts = std::map<std::string, std::string, std::less<>>;
    static Texts read(std::string_view text);

    Texts m_lanobj;
    Texts m_shipped;
    std::string m_currlan;
    std::string m_langfile;
};

} // namespace client
