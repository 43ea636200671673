#pragma once

#include <cassert>
#include <optional>
#include <string>
#include <utility>

namespace engine {

// Why something could not be had; the text names the file or address and the reason.
struct Failure {
    std::string reason;
};

// The thing, or the failure that the caller must decide on.
template <class T>
class [[nodiscard]] Result {
public:
    Result(T value) : m_value(std::move(value)) {}
    Result(Failure failure) : m_failure(std::move(failure)) {}

    explicit operator bool() const { return m_value.has_value(); }
    T& operator*() { return *m_value; }
    const T& operator*() const { return *m_value; }
    T* operator->() { return &*m_value; }
    const T* operator->() const { return &*m_value; }
    const std::string& reason() const { return m_failure.reason; }

private:
    std::optional<T> m_value;
    Failure m_failure;
};

} // namespace engine
