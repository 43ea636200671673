/*
 * Holds the shared data as one JSON object beside the text last saved. That text decides whether
 * the file is written again, and the data returns to it when a save fails.
 */
#include "server/SharedState.h"

#include "engine/base/Json.h"
#include "server/Accounts.h"
#include "server/Disk.h"

namespace server {

SharedState::SharedState(std::string file)
    : m_file(std::move(file)), m_saved(disk::read(m_file).value_or("{}")) {
    if (const auto data = engine::parseJson(m_saved, m_file); data && data->isObject()) {
        m_data = *data;
        return;
    }
    disk::putAside(m_file);
    m_data = Value::object();
    // Counts as saved, so no new file is written until something changes.
    m_saved = engine::writeJson(m_data);
}

Value SharedState::of(std::string_view server, std::string_view feature) {
    const std::string key = std::string(server) + '/' + std::string(feature);
    if (!m_data.has(key))
        m_data.set(key, Value::object());
    return m_data[key];
}

void SharedState::saveWith(Accounts& accounts) {
    std::string text = engine::writeJson(m_data);
    std::map<std::string, std::string> files;
    // Unchanged data adds no file, but the accounts are saved all the same.
    if (text != m_saved)
        files[m_file] = text;
    try {
        accounts.save(std::move(files));
    } catch (...) {
        m_data = *engine::parseJson(m_saved);
        throw;
    }
    m_saved = std::move(text);
}

} // namespace server
