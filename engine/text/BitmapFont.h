#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/base/Result.h"
#include "engine/display/Texture.h"

namespace engine {

struct Xml;

// A font whose letters are pictures, from a ".fnt" text or XML and its picture.
class BitmapFont final : public RefCounted {
public:
    struct Letter {
        Ref<Texture> texture;
        Point offset;
        double advance = 0;
    };

    static Result<Ref<BitmapFont>> read(std::string_view description, Ref<Texture> picture,
                                        std::string_view source);
    const Letter* letter(char32_t character) const; // Null when the font has none.
    double size() const { return m_size; }
    double lineHeight() const { return m_lineHeight; }
    double kerning(char32_t first, char32_t second) const;

private:
    bool addLetter(const Xml& element, const Texture& picture); // False when it lies outside the picture.

    std::unordered_map<char32_t, Letter> m_letters;
    std::unordered_map<std::uint64_t, double> m_kernings;
    double m_size = 0;
    double m_lineHeight = 0;
};

// The bitmap fonts that texts can name in their style.
class BitmapFonts {
public:
    static BitmapFonts& instance();
    void add(std::string name, Ref<BitmapFont> font);
    void remove(std::string_view name);
    Ref<BitmapFont> find(std::string_view name) const;

private:
    std::unordered_map<std::string, Ref<BitmapFont>> m_fonts;
};

} // namespace engine
