#include "engine/base/Json.h"

#include <simdjson.h>

#include <array>
#include <cmath>

#include "engine/base/KeyList.h"
#include "engine/base/Text.h"

namespace engine {

namespace {

// Deeper texts are refused: no reply or table comes near, and reading goes as deep as the text.
constexpr std::size_t kDeepest = 256;

namespace dom = simdjson::dom;

} // namespace

// Turns the parser's elements into a Value.
class JsonReader {
public:
    Value read(dom::element element) {
        switch (element.type()) {
            case dom::element_type::ARRAY:
                return readList(element.get_array().value_unsafe());
            case dom::element_type::OBJECT:
                return readObject(element.get_object().value_unsafe());
            case dom::element_type::INT64:
                return element.get_int64().value_unsafe();
            case dom::element_type::UINT64: // Only numbers that don't fit a signed 64-bit integer.
                return static_cast<double>(element.get_uint64().value_unsafe());
            case dom::element_type::DOUBLE:
                return element.get_double().value_unsafe();
            case dom::element_type::STRING:
                return element.get_string().value_unsafe();
            case dom::element_type::BOOL:
                return element.get_bool().value_unsafe();
            default:
                return {};
        }
    }

private:
    Value readList(dom::array array) {
        std::vector<Value> items;
        items.reserve(array.size());
        for (dom::element item : array)
            items.push_back(read(item));
        return Value::list(std::move(items));
    }

    // Takes the keys of an earlier object as long as they fit: most rows of a table have the same.
    Value readObject(dom::object object) {
        std::size_t count = object.size();
        if (count == 0)
            return Value::object();
        Ref<KeyList>& known = likelyKeys((*object.begin()).key, count);
        Ref<KeyList> keys = known;
        bool isKnown = static_cast<bool>(known);
        if (!isKnown) {
            keys = make<KeyList>();
            keys->reserve(count);
        }
        std::vector<Value> values;
        values.reserve(count);
        for (auto [key, element] : object) {
            if (isKnown && (values.size() == keys->names().size() || keys->names()[values.size()] != key)) {
                keys = keys->firstOnes(static_cast<int>(values.size()));
                isKnown = false;
            }
            int position = isKnown ? KeyList::kNone : keys->find(key);
            if (position != KeyList::kNone) {
                values[position] = read(element); // The same key again: the last one counts.
                continue;
            }
            if (!isKnown)
                keys->add(key);
            values.push_back(read(element));
        }
        if (values.size() < keys->names().size())
            keys = keys->firstOnes(static_cast<int>(values.size()));
        known = keys;
        return Value::object(std::move(keys), std::move(values));
    }

    Ref<KeyList>& likelyKeys(std::string_view firstKey, std::size_t count) {
        std::size_t hash = count + firstKey.size() * 7;
        if (!firstKey.empty())
            hash += static_cast<unsigned char>(firstKey.front()) * 31 +
                    static_cast<unsigned char>(firstKey.back());
        return m_known[hash % m_known.size()];
    }

    std::array<Ref<KeyList>, 64> m_known;
};

namespace {

void writeText(std::string_view text, std::string& json) {
    constexpr std::string_view kHex = "0123456789abcdef";
    json += '"';
    for (char c : text) {
        if (c == '"' || c == '\\') {
            json += '\\';
            json += c;
        } else if (static_cast<unsigned char>(c) >= 0x20) {
            json += c;
        } else if (c == '\n') {
            json += "\\n";
        } else {
            json += "\\u00";
            json += kHex[c >> 4];
            json += kHex[c & 15];
        }
    }
    json += '"';
}

void writeReal(const Value& real, std::string& json) {
    if (!std::isfinite(real.toReal())) {
        json += "null";
        return;
    }
    std::string text = real.toText();
    json += text;
    // So that it is read as a real again.
    if (text.find_first_of(".e") == text.npos)
        json += ".0";
}

void write(const Value& value, std::string& json, std::size_t depth) {
    // A list that holds itself would have no end.
    bool isTooDeep = depth >= kDeepest && (value.isList() || value.isObject());
    if (value.isNull() || isTooDeep) {
        json += "null";
    } else if (value.isText()) {
        writeText(value.text(), json);
    } else if (value.isList()) {
        json += '[';
        for (const Value& item : value.items()) {
            write(item, json, depth + 1);
            json += ',';
        }
        value.isEmpty() ? json.push_back(']') : void(json.back() = ']');
    } else if (value.isObject()) {
        json += '{';
        for (const auto& [key, item] : value.entries()) {
            writeText(key, json);
            json += ':';
            write(item, json, depth + 1);
            json += ',';
        }
        value.isEmpty() ? json.push_back('}') : void(json.back() = '}');
    } else if (value.type() == Value::Type::Real) {
        writeReal(value, json);
    } else {
        json += value.toText();
    }
}

// The parser reads a little beyond the end. Without room there it must copy the text.
enum class Room { Unknown, Enough };

Result<Value> parse(std::string_view text, std::string_view source, Room room) {
    if (text.starts_with(kByteOrderMark))
        text.remove_prefix(kByteOrderMark.size());
    dom::parser parser;
    dom::element root;
    auto error = parser.allocate(text.size(), kDeepest);
    if (!error)
        error = parser.parse(text.data(), text.size(), room == Room::Unknown).get(root);
    if (error)
        return Failure{std::string(source) + " is no valid JSON: " + simdjson::error_message(error)};
    return JsonReader().read(root);
}

} // namespace

Result<Value> parseJson(std::string_view text, std::string_view source) {
    // The parser needs a pointer, and a missing text has none.
    return parse(text.data() ? text : "", source, Room::Unknown);
}

Result<Value> parseJson(const std::string& text, std::string_view source) {
    bool hasRoom = text.capacity() - text.size() >= simdjson::SIMDJSON_PADDING;
    return parse(text, source, hasRoom ? Room::Enough : Room::Unknown);
}

std::string writeJson(const Value& value) {
    std::string json;
    write(value, json, 1);
    // One text that was cut inside a character must not make the whole JSON unreadable.
    if (!simdjson::validate_utf8(json))
        return toUtf8(toUtf32(json));
    return json;
}

} // namespace engine
