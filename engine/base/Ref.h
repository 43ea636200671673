#pragma once

#include <type_traits>
#include <utility>

namespace engine {

// An object that lives as long as somebody holds a Ref to it. Counts are not locked: hand an object to
// another thread, but never share it. Callbacks may take a Ref even while the object is built or destroyed.
class RefCounted {
public:
    RefCounted(const RefCounted&) = delete;
    RefCounted& operator=(const RefCounted&) = delete;

    void retain() const { ++m_count; }
    void release() const {
        if (--m_count > 0)
            return;
        m_count = 1;
        delete this;
    }
    int refCount() const { return m_count; }

protected:
    RefCounted() = default;
    virtual ~RefCounted() = default;

private:
    mutable int m_count = 1; // The count of the maker: see `Ref::made`.
};

// Keeps its object alive. A plain pointer or reference never does.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : m_object(object) {
        if (m_object)
            m_object->retain();
    }
    // For what comes from `new`, where `make` can't reach the constructor.
    static Ref made(T* object) {
        Ref ref;
        ref.m_object = object;
        return ref;
    }
    Ref(const Ref& other) : Ref(other.m_object) {}
    Ref(Ref&& other) noexcept : m_object(std::exchange(other.m_object, nullptr)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(const Ref<U>& other) : Ref(other.get()) {}
    ~Ref() {
        if (m_object)
            m_object->release();
    }
    Ref& operator=(Ref other) noexcept {
        std::swap(m_object, other.m_object);
        return *this;
    }

    T* get() const { return m_object; }
    T* operator->() const { return m_object; }
    T& operator*() const { return *m_object; }
    explicit operator bool() const { return m_object != nullptr; }
    friend bool operator==(const Ref& a, const Ref& b) { return a.m_object == b.m_object; }
    friend bool operator==(const Ref& a, const T* b) { return a.m_object == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return a.m_object == nullptr; }

private:
    T* m_object = nullptr;
};

template <class T, class... Args>
Ref<T> make(Args&&... args) {
    return Ref<T>::made(new T(std::forward<Args>(args)...));
}

// The object as a T, or null.
template <class T, class U>
Ref<T> refCast(const Ref<U>& object) {
    return Ref<T>(dynamic_cast<T*>(object.get()));
}

} // namespace engine
