#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Result.h"

namespace engine {

// One element of an XML text, with what is in it. Texts between elements are joined in `text`.
struct Xml {
    std::string name;
    std::vector<std::pair<std::string, std::string>> attributes;
    std::vector<Xml> children;
    std::string text;

    // The attribute, or the fallback.
    std::string attribute(std::string_view name, std::string_view fallback = "") const;
    double number(std::string_view name, double fallback = 0) const;
    bool has(std::string_view name) const;
    void set(std::string_view name, std::string value);
    // The first child of this name, or null.
    const Xml* find(std::string_view name) const;
    Xml* find(std::string_view name);
};

Result<Xml> parseXml(std::string_view text, std::string_view source = "text");

} // namespace engine
