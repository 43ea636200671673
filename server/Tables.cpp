/*
 * Builds every table once, in the constructor, and afterwards only looks them up. A table's own
 * file, its section folders and, for one key, the skill styles are merged first; the result is
 * then written as JSON and hashed, so rows, text and digest agree.
 */
#include "server/Tables.h"

#include <stdexcept>

#include "engine/base/Digest.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/base/TextTemplate.h"
#include "server/Disk.h"

namespace server {

namespace {

constexpr std::string_view kEnding = ".json";
// The looks and sounds of skills come from another file, which lies beside their animations.
constexpr std::string_view kSkills = "sk";
constexpr std::string_view kSkillStyles = "/motion/skills.json";

// A missing file counts as empty text; what can't be parsed throws with the parser's reason.
Value readJson(const std::string& file) {
    auto value = engine::parseJson(disk::read(file).value_or(""), file);
    if (!value)
        throw std::runtime_error(value.reason());
    return *value;
}

void addSections(Value& rows, const std::string& folder) {
    for (const std::string& section : disk::list(folder)) {
        // A section that the table's own file already has is extended; any other starts empty.
        Value entries = rows[section].isObject() ? rows[section] : Value::object();
        for (const std::string& name : disk::list(folder + '/' + section))
            entries.set(name, readJson(folder + '/' + section + '/' + name));
        rows.set(section, entries);
    }
}

std::string readTexts(const std::string& content) {
    // Also handed to the template, so files that the texts quote are named relative to the content
    // folder.
    const auto read = [&content](const std::string& file) {
        return disk::read(content + '/' + file).value_or("");
    };
    const std::string folder = "texts/language";
    std::string text;
    // Nothing is put between the parts: a file without a final line break runs into the next.
    for (const std::string& name : disk::list(content + '/' + folder))
        text += read(folder + '/' + name);
    const auto filled = engine::fillTemplate(text, read);
    if (!filled)
        throw std::runtime_error(filled.reason());
    // Done after filling, so that quoted text is converted too. The sources need plain "\n", as
    // "\r\n" would become "\r\r\n".
    return engine::replaceAll(*filled, "\n", "\r\n");
}

} // namespace

Tables::Tables(const std::string& content) {
    for (const std::string& name : disk::list(content + "/tables")) {
        if (!name.ends_with(kEnding))
            continue;
        // "abc.json" gives the key "abc", whose sections lie in tables/abc/.
        const std::string key = name.substr(0, name.size() - kEnding.size());
        Value rows = readJson(content + "/tables/" + name);
        addSections(rows, content + "/tables/" + key);
        if (key == kSkills) {
            // Replaces whole sections of the same name and doesn't merge their entries.
            const Value styles = readJson(content + std::string(kSkillStyles));
            for (const auto& [section, entries] : styles.entries())
                rows.set(section, entries);
        }
        add(key, engine::writeJson(rows), rows);
    }
    add("language", readTexts(content), {});
}

void Tables::add(const std::string& key, std::string text, Value rows) {
    // Must come before the next line, which moves the text away.
    std::string digest = engine::md5(text);
    m_tables[key] = {std::move(text), std::move(digest), std::move(rows)};
}

const Tables::Table* Tables::find(std::string_view key) const {
    auto found = m_tables.find(key);
    return found == m_tables.end() ? nullptr : &found->second;
}

Value Tables::operator[](std::string_view key) const {
    const Table* table = find(key);
    return table ? table->rows : Value();
}

} // namespace server
