#include "server/SharedState.h"

#include <stdexcept>

#include "engine/base/Json.h"
#include "engine/base/Trace.h"
#include "server/Disk.h"

namespace server {

SharedState::SharedState(std::string file)
    : m_file(std::move(file)), m_saved(disk::read(m_file).value_or("{}")) {
    auto data = engine::parseJson(m_saved, m_file);
    if (!data)
        throw std::runtime_error(data.reason());
    m_data = *data;
}

Value SharedState::of(std::string_view server, std::string_view feature) {
    const std::string key = std::string(server) + '/' + std::string(feature);
    if (!m_data.has(key))
        m_data.set(key, Value::object());
    return m_data[key];
}

void SharedState::saveWith(const std::function<void()>& saveRest, const std::function<void()>& revertRest) {
    std::string text = engine::writeJson(m_data);
    bool isWritten = false;
    try {
        if (text != m_saved) {
            disk::write(m_file, text);
            isWritten = true;
        }
        saveRest();
    } catch (...) {
        revertRest();
        m_data = *engine::parseJson(m_saved);
        if (isWritten)
            engine::guarded(m_file, [this] { disk::write(m_file, m_saved); });
        throw;
    }
    m_saved = std::move(text);
}

} // namespace server
