#pragma once

#include <concepts>
#include <cstdint>
#include <cstring>
#include <functional>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

class KeyList;
template <class T>
concept WholeNumber = std::integral<T> && !std::same_as<T, bool>;
template <class T>
class Ref;

// Dynamic data: replies, tables and stores. Lists and objects are shared by reference: a copy of the
// Value sees what is written through another. Objects keep the order of their keys.
//
// Conversions, the same everywhere:
//   integer   a number or numeric text, cut toward zero and clamped to 32 bits; anything else 0
//   real      a number or numeric text; anything else not-a-number
//   text      integers in plain digits, reals in the shortest form that reads back (8.0 is "8"),
//             booleans by name; anything else ""
//   truth     false are null, false, 0, not-a-number, "" and "0"
//   equality  by value: 5 equals "5"; null and booleans equal only their like, lists and objects themselves
class Value {
public:
    enum class Type : std::uint8_t { Null, Boolean, Integer, Real, Text, List, Object };
    struct Entry;
    class Entries;

    constexpr Value() = default;
    Value(std::nullptr_t) {}
    Value(std::same_as<bool> auto value) : m_type(Type::Boolean), m_boolean(value) {}
    Value(WholeNumber auto value) : m_type(Type::Integer), m_integer(static_cast<std::int64_t>(value)) {}
    Value(double value) : m_type(Type::Real), m_real(value) {}
    Value(const char* text) : Value(std::string_view(text)) {}
    Value(const std::string& text) : Value(std::string_view(text)) {}
    Value(std::string_view text);
    Value(const Value& other) {
        takeBytes(other);
        if (isShared())
            ++*m_count;
    }
    Value(Value&& other) noexcept {
        takeBytes(other);
        other.m_type = Type::Null;
    }
    Value& operator=(Value other) noexcept {
        Value former = std::move(*this);
        takeBytes(other);
        other.m_type = Type::Null;
        return *this;
    }
    ~Value() {
        if (isShared() && --*m_count == 0)
            release();
    }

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
    std::int64_t toInt64() const; // As toInt, clamped to 64 bits.
    double toReal() const;
    std::string toText() const;
    // The characters of a text without a copy; empty for every other type. Valid while this Value is.
    std::string_view text() const;
    bool isTrue() const;
    friend bool operator==(const Value& a, const Value& b);

    // Missing keys and positions read as null, at any depth. A list takes an index as text, too.
    const Value& operator[](std::string_view key) const;
    const Value& operator[](const char* key) const { return (*this)[std::string_view(key)]; }
    const Value& operator[](WholeNumber auto index) const { return item(static_cast<std::int64_t>(index)); }
    bool has(std::string_view key) const;

    // The number of items or entries; 0 for everything else.
    std::size_t size() const;
    bool isEmpty() const { return size() == 0; }
    std::span<const Value> items() const; // Empty unless a list.
    Entries entries() const;              // Empty unless an object.

    // Writing turns a null into an object or list; on other types it throws.
    void set(std::string_view key, Value value);
    void set(int index, Value value); // Fills a gap with nulls.
    void append(Value value);
    void insert(int index, Value value); // Beyond the end: appends.
    void remove(std::string_view key);
    void remove(int index);
    void clear();
    void sort(const std::function<bool(const Value&, const Value&)>& isBefore);

    // A new list or object with the same items. `deepCopy` copies these as well, and shares nothing with the
    // original: another thread may have it.
    Value copy() const;
    Value deepCopy() const;
    bool isSame(const Value& other) const; // The very same list or object.

private:
    friend class JsonReader;
    struct TextData;
    struct ListData;
    struct ObjectData;
    struct DeepCopy;

    static Value object(Ref<KeyList> keys, std::vector<Value> values);

    // Short texts live in the Value itself, from m_start to its end.
    static constexpr std::uint8_t kLongText = 255;
    static constexpr std::size_t kMostShort = 14;
    char* shortText() { return reinterpret_cast<char*>(this) + 2; }
    const char* shortText() const { return reinterpret_cast<const char*>(this) + 2; }

    void takeBytes(const Value& other) { std::memcpy(static_cast<void*>(this), &other, sizeof(Value)); }
    bool isShared() const { return m_type > Type::Text || (m_type == Type::Text && m_textSize == kLongText); }

    const Value& item(std::int64_t index) const;
    ListData& writableList();
    ObjectData& writableObject();
    void release();

    Type m_type = Type::Null;
    std::uint8_t m_textSize = 0;
    char m_start[6] = {};
    union {
        std::int64_t m_integer = 0;
        bool m_boolean;
        double m_real;
        int* m_count; // The first member of all shared data.
        TextData* m_text;
        ListData* m_list;
        ObjectData* m_object;
    };
};

struct Value::Entry {
    const std::string& key;
    const Value& value;
};

// for (const auto& [key, value] : object.entries())
class Value::Entries {
public:
    class Iterator {
    public:
        Iterator(const std::string* key, const Value* value) : m_key(key), m_value(value) {}
        Entry operator*() const { return {*m_key, *m_value}; }
        Iterator& operator++() {
            ++m_key;
            ++m_value;
            return *this;
        }
        bool operator==(const Iterator& other) const { return m_value == other.m_value; }

    private:
        const std::string* m_key;
        const Value* m_value;
    };

    Entries(std::span<const std::string> keys, std::span<const Value> values)
        : m_keys(keys), m_values(values) {}
    Iterator begin() const { return {m_keys.data(), m_values.data()}; }
    Iterator end() const { return {m_keys.data() + size(), m_values.data() + size()}; }
    Entry operator[](std::size_t position) const { return {m_keys[position], m_values[position]}; }
    std::size_t size() const { return m_values.size(); }
    bool empty() const { return m_values.empty(); }
    std::span<const std::string> keys() const { return m_keys; }

private:
    std::span<const std::string> m_keys;
    std::span<const Value> m_values;
};

} // namespace engine
