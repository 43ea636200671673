/*
 * Keeps the services of a thread by type and drops them newest first. Runs nest like a stack: a
 * new one becomes current and its destructor brings the previous one back, so they must end in the
 * reverse order of their creation.
 */
#include "engine/base/Run.h"

#include <cassert>
#include <stdexcept>
#include <string>

namespace engine {

namespace {
thread_local Run* s_current = nullptr;
}

Run::Run() : m_previous(s_current) {
    s_current = this;
}

Run::~Run() {
    // Each stays reachable until it is gone: a destructor may still ask for an older service.
    while (!m_order.empty()) {
        Kept last = std::move(m_order.back());
        // Off the list before the drop: a service that is kept meanwhile lands at the end and goes
        // in the next round.
        m_order.pop_back();
        last.drop();
        m_services.erase(last.type);
    }
    s_current = m_previous;
}

Run& Run::current() {
    assert(s_current && "no Run on this thread: create one in main or in the test's fixture");
    return *s_current;
}

bool Run::isActive() {
    return s_current != nullptr;
}

void* Run::find(std::type_index type) const {
    auto found = m_services.find(type);
    return found == m_services.end() ? nullptr : found->second;
}

void Run::missing(std::type_index type) {
    throw std::logic_error(std::string("nobody has created the service ") + type.name());
}

void Run::keep(std::type_index type, void* service, std::function<void()> drop) {
    assert(!find(type) && "this service exists already");
    m_services.emplace(type, service);
    m_order.push_back({type, std::move(drop)});
}

} // namespace engine
