// The half of Value that deals with lists and objects.

#include <algorithm>
#include <charconv>
#include <stdexcept>
#include <unordered_map>

#include "engine/base/ValueData.h"

namespace engine {

namespace {

// Reads of missing keys and positions return a reference to this one null, so it has to outlive
// every caller. constinit has it ready before any constructor of a global object runs.
constinit const Value kNull{};

// Only plain digits name a position: "01" or "-1" is no index.
std::int64_t indexIn(std::string_view text) {
    // Stays -1 when from_chars finds no number or one beyond 64 bits, as it leaves its target
    // alone then. "12a" is read as 12 but stops before the end, so isWhole is false.
    std::int64_t index = -1;
    auto read = std::from_chars(text.data(), text.data() + text.size(), index);
    bool isWhole = read.ec == std::errc() && read.ptr == text.data() + text.size();
    // The size test lets "0" itself pass, while "07" gives -1. isWhole comes first, so text[0] is
    // not read from an empty text.
    return isWhole && (text.size() == 1 || text[0] != '0') ? index : -1;
}

} // namespace

Value Value::list(std::initializer_list<Value> items) {
    return list(std::vector<Value>(items));
}

// The new ListData starts with a count of 1, which belongs to the returned Value. The type is set
// after the allocation: if new throws, the Value is still null and its destructor releases
// nothing.
Value Value::list(std::vector<Value> items) {
    Value list;
    list.m_list = new ListData{.items = std::move(items)};
    list.m_type = Type::List;
    return list;
}

Value Value::object(std::initializer_list<std::pair<std::string_view, Value>> entries) {
    Value object = Value::object(make<KeyList>(), {});
    for (const auto& [key, value] : entries)
        object.set(key, value);
    return object;
}

// The values belong to the keys by position, so both must have the same length and order. Nothing
// here checks that.
Value Value::object(Ref<KeyList> keys, std::vector<Value> values) {
    Value object;
    object.m_object = new ObjectData{.keys = std::move(keys), .values = std::move(values)};
    object.m_type = Type::Object;
    return object;
}

// Runs when the last Value lets go of shared data. Only a long text gets here as Text, because
// short ones live in the Value itself; its structure and characters are one raw piece of memory,
// hence the plain operator delete. Deleting a list or object destroys its items, which may release
// further data in turn.
void Value::release() {
    if (m_type == Type::Text)
        ::operator delete(m_text);
    else if (m_type == Type::List)
        delete m_list;
    else
        delete m_object;
}

const Value& Value::operator[](std::string_view key) const {
    // A list takes "2" as its third item; a text that is no index becomes negative, and item
    // answers that with null.
    if (m_type == Type::List)
        return item(indexIn(key));
    if (m_type != Type::Object)
        return kNull;
    int position = m_object->keys->find(key);
    return position == KeyList::kNone ? kNull : m_object->values[position];
}

const Value& Value::item(std::int64_t index) const {
    // An object takes the index as a key: 7 reads the entry "7".
    if (m_type == Type::Object)
        return (*this)[std::to_string(index)];
    if (m_type != Type::List || index < 0 || index >= std::ssize(m_list->items))
        return kNull;
    return m_list->items[index];
}

bool Value::has(std::string_view key) const {
    // As an unsigned number, -1 is larger than any size, so one comparison refuses both negative
    // and too large positions.
    if (m_type == Type::List)
        return static_cast<std::uint64_t>(indexIn(key)) < m_list->items.size();
    return m_type == Type::Object && m_object->keys->find(key) != KeyList::kNone;
}

std::size_t Value::size() const {
    if (m_type == Type::List)
        return m_list->items.size();
    return m_type == Type::Object ? m_object->values.size() : 0;
}

std::span<const Value> Value::items() const {
    return m_type == Type::List ? std::span<const Value>(m_list->items) : std::span<const Value>();
}

// Both spans borrow from the object. Adding or removing an entry during a loop over them may move
// or free what they point to.
Value::Entries Value::entries() const {
    if (m_type != Type::Object)
        return {{}, {}};
    return {m_object->keys->names(), m_object->values};
}

// Only this Value turns from null into a list. Copies that were taken while it was null stay null,
// and do not see what is written later.
Value::ListData& Value::writableList() {
    if (m_type == Type::Null)
        *this = list();
    if (m_type != Type::List)
        throw std::logic_error("A value that is no list was written to as one");
    return *m_list;
}

Value::ObjectData& Value::writableObject() {
    if (m_type == Type::Null)
        *this = object();
    if (m_type != Type::Object)
        throw std::logic_error("A value that is no object was written to as one");
    return *m_object;
}

void Value::set(std::string_view key, Value value) {
    ObjectData& object = writableObject();
    int position = object.keys->find(key);
    // A known key keeps its place in the order; only its value is replaced.
    if (position != KeyList::kNone) {
        object.values[position] = std::move(value);
        return;
    }
    object.values.push_back(std::move(value));
    // Other objects may use the same key list, so ownKeys copies it first if it is shared. When
    // two rows share the keys a and b, adding c to one leaves the other with a and b.
    object.ownKeys().add(key);
}

void Value::set(int index, Value value) {
    if (m_type == Type::Object)
        return set(std::to_string(index), std::move(value));
    std::vector<Value>& items = writableList().items;
    if (index < 0)
        throw std::logic_error("A list has no place before its first");
    // With 2 items, index 4 makes the list 5 long: positions 2 and 3 stay null, and 4 gets the
    // value below.
    if (index >= std::ssize(items))
        items.resize(index + 1);
    items[index] = std::move(value);
}

void Value::append(Value value) {
    writableList().items.push_back(std::move(value));
}

void Value::insert(int index, Value value) {
    std::vector<Value>& items = writableList().items;
    // The position is clamped to the list: with 3 items, 9 inserts at 3, which is the end, and -2
    // inserts at the front.
    items.insert(items.begin() + std::clamp<std::ptrdiff_t>(index, 0, std::ssize(items)), std::move(value));
}

void Value::remove(std::string_view key) {
    int position = m_type == Type::Object ? m_object->keys->find(key) : KeyList::kNone;
    // A missing key ends here, before ownKeys could copy a shared key list for nothing.
    if (position == KeyList::kNone)
        return;
    // The position was found in the list that may be shared, and is used on the object's own copy.
    // This needs firstOnes to keep the order, and removeAt to close the gap as erase does for the
    // values below.
    m_object->ownKeys().removeAt(position);
    // Destroyed after the object is in order again, because that may reach this very object.
    Value removed = std::move(m_object->values[position]);
    m_object->values.erase(m_object->values.begin() + position);
}

void Value::remove(int index) {
    if (m_type == Type::List && index >= 0 && index < std::ssize(m_list->items))
        m_list->items.erase(m_list->items.begin() + index);
}

void Value::clear() {
    if (m_type == Type::List)
        m_list->items.clear();
    if (m_type != Type::Object)
        return;
    // A new key list instead of emptying the present one, which other objects may still use.
    m_object->keys = make<KeyList>();
    m_object->values.clear();
}

void Value::sort(const std::function<bool(const Value&, const Value&)>& isBefore) {
    // The stable sort also ends well with a rule that contradicts itself, as on broken data.
    if (m_type == Type::List)
        std::stable_sort(m_list->items.begin(), m_list->items.end(), isBefore);
}

// Copies one level: the items are new Values, but lists and objects among them remain shared with
// the original. An object's copy also shares the key list until one of the two adds or removes a
// key.
Value Value::copy() const {
    if (m_type == Type::List)
        return list(m_list->items);
    if (m_type == Type::Object)
        return object(m_object->keys, m_object->values);
    return *this;
}

// Rows that shared their keys share them in the copy, too.
struct Value::DeepCopy {
    // From each key list of the original to its copy. A hundred rows with one key list thus get
    // one new list, not a hundred. The plain pointers stay valid as long as the original is not
    // changed during the copy.
    std::unordered_map<const KeyList*, Ref<KeyList>> keys;

    Value of(const Value& value) {
        // Built anew from the characters. A plain copy of a long text would share its buffer and
        // its count, which is an ordinary int and must not be changed by two threads.
        if (value.m_type == Type::Text)
            return value.text();
        if (!value.isList() && !value.isObject())
            return value;
        const std::vector<Value>& source = value.isList() ? value.m_list->items : value.m_object->values;
        std::vector<Value> copies;
        copies.reserve(source.size());
        for (const Value& item : source)
            copies.push_back(of(item));
        if (value.isList())
            return list(std::move(copies));
        // The first object with this key list finds an empty Ref and fills it; later ones reuse
        // it.
        Ref<KeyList>& names = keys[value.m_object->keys.get()];
        if (!names)
            names = value.m_object->keys->firstOnes(value.m_object->keys->size());
        return object(names, std::move(copies));
    }
};

Value Value::deepCopy() const {
    // The temporary DeepCopy, with its own references to the new key lists, is gone before the
    // caller gets the result and can pass it to another thread.
    return DeepCopy().of(*this);
}

bool Value::isSame(const Value& other) const {
    // The types are compared first, because m_count is an address only for shared data. For lists
    // and objects it is the address of the data itself, so equal addresses mean the same one.
    return m_type == other.m_type && (isList() || isObject()) && m_count == other.m_count;
}

} // namespace engine
