/*
 * Turns XML text into a tree of Xml elements and looks up attributes and children in it. parseXml
 * has pugixml parse the text, then read copies the nodes recursively into strings of their own, so
 * nothing depends on the pugixml document afterwards. The lookups go through the vectors in order
 * and take the first match.
 */
#include "engine/base/Xml.h"

#include <algorithm>
#include <cmath>
#include <pugixml.hpp>

#include "engine/base/Value.h"

namespace engine {

namespace {

// Deeper texts are refused: reading goes as deep as the text.
constexpr int kDeepest = 256;

bool read(const pugi::xml_node& node, Xml& element, int depth) {
    // The root has depth 1, so 256 levels pass and the 257th is refused. The element is then only
    // half filled, and parseXml discards the whole tree.
    if (depth > kDeepest)
        return false;
    element.name = node.name();
    for (const pugi::xml_attribute& attribute : node.attributes())
        element.attributes.emplace_back(attribute.name(), attribute.value());
    // For "a<b/>c" the text becomes "ac", and b a child. The reference from emplace_back stays
    // valid during the recursion, which adds only to the child's own vectors.
    for (const pugi::xml_node& child : node.children()) {
        if (child.type() == pugi::node_pcdata || child.type() == pugi::node_cdata)
            element.text += child.value();
        else if (child.type() == pugi::node_element &&
                 !read(child, element.children.emplace_back(), depth + 1))
            return false;
    }
    return true;
}

// A template so that it serves const and writable attributes alike: the pointer it returns is
// const when they are. Adding an attribute may make that pointer invalid.
template <class Attributes>
auto* findAttribute(Attributes& attributes, std::string_view name) {
    auto found =
        std::find_if(attributes.begin(), attributes.end(), [&](const auto& a) { return a.first == name; });
    return found == attributes.end() ? nullptr : &found->second;
}

} // namespace

std::string Xml::attribute(std::string_view name, std::string_view fallback) const {
    const std::string* value = findAttribute(attributes, name);
    return value ? *value : std::string(fallback);
}

double Xml::number(std::string_view name, double fallback) const {
    const std::string* value = findAttribute(attributes, name);
    double number = value ? Value(*value).toReal() : fallback;
    // A value such as "abc" reads as not-a-number, so the fallback replaces it just as it does a
    // missing attribute. The fallback itself is returned unchecked.
    return std::isfinite(number) ? number : fallback;
}

bool Xml::has(std::string_view name) const {
    return findAttribute(attributes, name) != nullptr;
}

void Xml::set(std::string_view name, std::string value) {
    // A known attribute keeps its place; a new one goes to the end.
    if (std::string* known = findAttribute(attributes, name))
        *known = std::move(value);
    else
        attributes.emplace_back(name, std::move(value));
}

const Xml* Xml::find(std::string_view name) const {
    auto found =
        std::find_if(children.begin(), children.end(), [&](const Xml& child) { return child.name == name; });
    return found == children.end() ? nullptr : &*found;
}

Xml* Xml::find(std::string_view name) {
    // Casting const away is allowed because this overload is only called on an element that is not
    // const.
    return const_cast<Xml*>(std::as_const(*this).find(name));
}

Result<Xml> parseXml(std::string_view text, std::string_view source) {
    pugi::xml_document document;
    // pugixml works on its own copy of the buffer, so the text needs no closing zero and stays
    // unchanged.
    pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
    if (!result)
        return Failure{std::string(source) + " is no valid XML: " + result.description()};
    Xml root;
    if (!read(document.document_element(), root, 1))
        return Failure{std::string(source) + " is no valid XML: too many elements inside each other"};
    return root;
}

} // namespace engine
