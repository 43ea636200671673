/*
 * Turns a text into a series of pictures. `setText` starts `layOut`, which drops the old glyphs,
 * splits the text into tokens and moves a pen along the writing while `put` adds an image for each
 * token with a picture. Across the writing each glyph is shifted as it is placed; along it `align`
 * moves the whole block afterwards, since its length is known only then.
 */
#include "client/components/TextureTextField.h"

#include "engine/base/Text.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr std::string_view kLineBreak = "br";

// The pictures and other marks that a text names: characters, and names between "<" and ">".
std::vector<std::string> tokensOf(std::string_view text) {
    // The text "7<Lv><br>" gives "7", "Lv" and "br". A plain "br" gives two tokens of one letter
    // each and so breaks no line.
    std::vector<std::string> tokens;
    while (!text.empty()) {
        if (text.front() == '<') {
            std::size_t end = text.find('>');
            if (end == text.npos)
                break; // A name without an end hides the rest.
            std::string_view name = text.substr(1, end - 1);
            // An empty name, "<>", stands for the picture of ">" itself.
            tokens.emplace_back(name.empty() ? ">" : name);
            text.remove_prefix(end + 1);
        } else {
            tokens.push_back(engine::characters(text, 0, 1));
            // Moves on by the bytes the token took, which may be more than one for a character.
            text.remove_prefix(tokens.back().size());
        }
    }
    return tokens;
}

} // namespace

// Where the next glyph goes.
struct TextureTextField::Pen {
    // The start of the glyph placed last, not its end: its length and the gap are added only when
    // another glyph follows, so nothing trails after the last one.
    engine::Point place;
    bool isFirst = true; // The first glyph of a line has no gap before it.
    double last = 0;     // The length of the glyph before.

    double& along(engine::Direction direction) { return direction == HORIZONTAL ? place.x : place.y; }
};

TextureTextField::TextureTextField(Ref<engine::Atlas> textureAtlas, std::string prefix, std::string text,
                                   double gap)
    : prefix(std::move(prefix)), gap(gap), m_textureAtlas(std::move(textureAtlas)) {
    setText(text);
}

TextureTextField::~TextureTextField() = default;

void TextureTextField::setText(std::string_view text) {
    // To show changed fields with the same text, the text has to be set to something else in
    // between.
    if (text == m_text)
        return;
    m_text = text;
    layOut();
}

double TextureTextField::width() const {
    return m_width.value_or(textWidth());
}

double TextureTextField::height() const {
    return m_height.value_or(Container::height());
}

void TextureTextField::layOut() {
    disposeChildren();
    Pen pen;
    for (const std::string& token : tokensOf(m_text)) {
        if (token == " ") {
            // A space only moves the pen. With glyphs 20 wide and a gap of 2, the "2" of "1 2"
            // stands at 10 + 2 + 20 = 32.
            pen.along(direction) += spaceSize;
        } else if (token == kLineBreak) {
            pen.place.y += lineHeight;
            // A new line starts at x 0 with a fresh pen, so its first glyph gets no gap. In
            // vertical writing the break only lengthens the way down the same column.
            if (direction == HORIZONTAL)
                pen = {.place = {0, pen.place.y}};
        } else {
            put(token, pen);
        }
    }
    align();
}

void TextureTextField::put(std::string_view glyph, Pen& pen) {
    std::string name = prefix + std::string(glyph);
    Ref<engine::Texture> texture = m_textureAtlas ? m_textureAtlas->texture(name) : nullptr;
    if (!texture) {
        engine::trace("不存在纹理字符" + name);
        // The pen has not been moved yet, so a missing glyph leaves no hole.
        return;
    }
    if (!pen.isFirst)
        pen.along(direction) += gap + pen.last;
    bool isHorizontal = direction == HORIZONTAL;
    // A copy takes the shift across the writing; in the pen it would add up from glyph to glyph.
    engine::Point place = pen.place;
    (isHorizontal ? place.y : place.x) += crossShift(*texture);
    add<engine::Image>(place, texture);
    pen.isFirst = false;
    pen.last = isHorizontal ? texture->width() : texture->height();
}

// Each glyph is aligned by itself across the writing.
double TextureTextField::crossShift(const engine::Texture& glyph) const {
    if (direction == HORIZONTAL)
        return m_height ? (*m_height - glyph.height()) * engine::alignmentShare(vAlign) : 0;
    return m_width ? (*m_width - glyph.width()) * engine::alignmentShare(hAlign) : 0;
}

// Along the writing the text moves as a whole.
void TextureTextField::align() {
    engine::Rectangle block = ownBounds();
    engine::Point shift{offsetX, offsetY};
    // A box of 100 around a block of 60 leaves 40; with a share of 0.5 all glyphs move by 20 plus
    // `offsetX`. The lines of a text keep their places relative to each other.
    if (direction == HORIZONTAL && m_width)
        shift.x += (*m_width - block.width) * engine::alignmentShare(hAlign);
    else if (direction == VERTICAL && m_height)
        shift.y += (*m_height - block.height) * engine::alignmentShare(vAlign);
    else
        return;
    for (const Ref<engine::DisplayObject>& glyph : children())
        glyph->setPosition(glyph->position() + shift);
}

} // namespace client
