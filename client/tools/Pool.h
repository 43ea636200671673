#pragma once

#include <functional>
#include <map>
#include <typeindex>
#include <vector>

#include "client/Basics.h"

namespace client {

// Told when it goes back to the pool, and when it leaves it again.
class IPoolItem {
public:
    virtual ~IPoolItem() = default;
    virtual void Free() = 0;
    virtual void Init() = 0;
};

// Keeps up to 50 idle objects of each registered class for their next use.
class Pool final {
public:
    static constexpr std::size_t MAX_ITEM_LENGTH = 50;

    static void InitPool() { curr(); }
    static Pool& curr();

    template <class T>
    void RegisterPool() {
        m_idle.try_emplace(typeid(T));
    }
    // An idle object, or a new one.
    template <class T>
    Ref<T> GetItem() {
        Ref<engine::RefCounted> idle = take(typeid(T));
        return idle ? refCast<T>(idle) : make<T>();
    }
    template <class T>
    Ref<T> GetInstance() {
        Ref<engine::RefCounted> idle = take(typeid(T));
        if (!idle)
            return make<T>();
        Ref<T> item = refCast<T>(idle);
        item->Init();
        return item;
    }
    // Returns the item to the pool of its class. If that is full or not registered, the item is dropped.
    void FreeItem(Ref<engine::RefCounted> item);
    template <class T>
    void FreeInstance(Ref<T> item) {
        item->Free();
        FreeItem(item);
    }

private:
    Ref<engine::RefCounted> take(std::type_index type);

    std::map<std::type_index, std::vector<Ref<engine::RefCounted>>> m_idle;
};

} // namespace client
