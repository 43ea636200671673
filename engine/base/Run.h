#pragma once

#include <functional>
#include <memory>
#include <typeindex>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/base/Living.h"

namespace engine {

// Owns every service of one run of the program: managers, stores, table readers, the platform itself.
// They are created on first use and destroyed in reverse order. A test starts a fresh Run.
class Run {
public:
    Run();
    ~Run();
    Run(const Run&) = delete;
    Run& operator=(const Run&) = delete;

    static Run& current();
    static bool isActive(); // False on other threads than the run's own: services are not locked.

    // The one T of this run. An interface, or one that needs arguments, is not there until somebody creates
    // it.
    template <class T>
    T& service() {
        if (void* found = find(typeid(T)))
            return *static_cast<T*>(found);
        if constexpr (!std::is_default_constructible_v<T>)
            missing(typeid(T));
        else
            return create<T>();
    }
    template <class T>
    bool has() const {
        return find(typeid(T)) != nullptr;
    }
    // For services that need arguments, and for tests that put another T in its place (any subclass as
    // `create<Base, Derived>`). It must not exist yet.
    template <class T, class Made = T, class... Args>
    T& create(Args&&... args) {
        Made* made = new Made(std::forward<Args>(args)...);
        T* service = made;
        if constexpr (std::is_base_of_v<RefCounted, Made>) {
            keep(typeid(T), service, [owner = Ref<Made>::made(made)]() mutable { owner = nullptr; });
        } else {
            keep(typeid(T), service, [made] { delete made; });
        }
        return *service;
    }

private:
    struct Kept {
        std::type_index type;
        std::function<void()> drop;
    };

    void* find(std::type_index type) const;
    [[noreturn]] static void missing(std::type_index type);
    void keep(std::type_index type, void* service, std::function<void()> drop);

    std::unordered_map<std::type_index, void*> m_services;
    std::vector<Kept> m_order;
    Run* m_previous = nullptr;
};

// What a service's `instance()` returns.
template <class T>
T& service() {
    return Run::current().service<T>();
}

} // namespace engine
