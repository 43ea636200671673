#pragma once

#include <cstdint>
#include <functional>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Ref.h"

namespace engine {

// Dynamic data: replies, tables and stores. Lists and objects are shared by reference: a copy of the
// Value sees what is written through another. Objects keep the order of their keys.
//
// Conversions, the same everywhere:
//   integer   a number or numeric text, cut toward zero and clamped to 32 bits; anything else 0
//   real      a number or numeric text; anything else not-a-number
//   text      integers in plain digits, reals in the shortest form that reads back (8.0 is "8")
//   truth     false are null, false, 0, not-a-number and "" – the text "0" is true
//   equality  by value: 5 equals "5"; lists and objects equal only themselves
class Value {
public:
    enum class Type : std::uint8_t { Null, Boolean, Integer, Real, Text, List, Object };
    struct Entry;

    Value() = default;
    Value(std::nullptr_t) {}
    Value(bool value);
    Value(int value) : Value(static_cast<std::int64_t>(value)) {}
    Value(unsigned value) : Value(static_cast<std::int64_t>(value)) {}
    Value(std::int64_t value);
    Value(double value);
    Value(const char* text) : Value(std::string_view(text)) {}
    Value(std::string_view text);
    Value(const std::string& text) : Value(std::string_view(text)) {}
    Value(const Value& other);
    Value(Value&& other) noexcept;
    Value& operator=(Value other) noexcept;
    ~Value();

    static Value list(std::initializer_list<Value> items = {});
    static Value list(std::vector<Value> items);
    static Value object(std::initializer_list<std::pair<std::string_view, Value>> entries = {});

    Type type() const { return m_type; }
    bool isNull() const { return m_type == Type::Null; }
    bool isNumber() const { return m_type == Type::Integer || m_type == Type::Real; }
    bool isText() const { return m_type == Type::Text; }
    bool isList() const { return m_type == Type::List; }
    bool isObject() const { return m_type == Type::Object; }

    int toInt() const;
    std::int64_t toInt64() const;  // As toInt, clamped to 64 bits.
    double toReal() const;
    std::string toText() const;
    // The characters of a text without a copy; empty for every other type. Valid while this Value is.
    std::string_view text() const;
    bool isTrue() const;
    friend bool operator==(const Value& a, const Value& b);

    // Missing keys and positions read as null, at any depth. A list takes an index as text, too.
    const Value& operator[](std::string_view key) const;
    const Value& operator[](const char* key) const { return (*this)[std::string_view(key)]; }
    const Value& operator[](int index) const;
    const Value& operator[](std::size_t index) const { return (*this)[static_cast<int>(index)]; }
    bool has(std::string_view key) const;

    // The number of items or entries; 0 for everything else.
    std::size_t size() const;
    bool isEmpty() const { return size() == 0; }
    std::span<const Value> items() const;    // Empty unless a list.
    std::span<const Entry> entries() const;  // Empty unless an object.

    // Writing turns a null into an object or list; on other types it is an assertion.
    void set(std::string_view key, Value value);
    void set(int index, Value value);  // Fills a gap with nulls.
    void append(Value value);
    void insert(int index, Value value);
    void remove(std::string_view key);
    void remove(int index);
    void clear();
    void sort(const std::function<bool(const Value&, const Value&)>& isBefore);

    // A new list or object with the same items; `deepCopy` copies these as well.
    Value copy() const;
    Value deepCopy() const;
    bool isSame(const Value& other) const;  // The very same list or object.

private:
    struct TextData;
    struct ListData;
    struct ObjectData;

    Type m_type = Type::Null;
    union {
        bool m_boolean;
        std::int64_t m_integer = 0;
        double m_real;
        TextData* m_text;
        ListData* m_list;
        ObjectData* m_object;
    };
};

struct Value::Entry {
    std::string key;
    Value value;
};

}  // namespace engine
