#include "engine/text/PlainShaper.h"

#include <algorithm>

namespace engine {
namespace {

constexpr std::size_t kLongest = 192; // Bytes; what is longer will hardly be one line.
constexpr char32_t kFirstChinese = 0x4E00;
constexpr char32_t kLastChinese = 0x9FA5;
// These signs get the numbers of ASCII's control characters, from 1 on. The brackets come first, in pairs.
constexpr std::u32string_view kWideSigns = U"《》【】（），。、：；！？％～";
constexpr char32_t kLastWideBracket = 6;

// A key with this bit counts the Chinese characters; others hold script, sign and next sign.
constexpr std::uint32_t kChineseBit = 1u << 15;
constexpr int kSignBits = 7;
constexpr std::uint32_t kLatinBit = 1u << 2 * kSignBits;

bool isLatin(char32_t sign) {
    return (sign | 0x20) >= 'a' && (sign | 0x20) <= 'z';
}

bool isClosing(char32_t sign) {
    return sign == ')' || sign == ']' || sign == '}' || sign == '>' ||
           (sign <= kLastWideBracket && sign % 2 == 0);
}

bool isOpening(char32_t sign) {
    return sign == '(' || sign == '[' || sign == '{' || sign == '<' ||
           (sign <= kLastWideBracket && sign % 2 == 1);
}

// A Chinese character, or the number of a sign; 0 for all else.
char32_t takePlain(std::string_view& text) {
    const auto byte = [&](std::size_t at) -> char32_t { return static_cast<unsigned char>(text[at]); };
    if (const char32_t first = byte(0); first < 0x80) {
        text.remove_prefix(1);
        return first >= ' ' && first <= '~' ? first : 0;
    }
    if (text.size() < 3 || (byte(0) & 0xF0) != 0xE0 || (byte(1) & 0xC0) != 0x80 || (byte(2) & 0xC0) != 0x80)
        return 0;
    const char32_t wide = (byte(0) & 0x0F) << 12 | (byte(1) & 0x3F) << 6 | (byte(2) & 0x3F);
    text.remove_prefix(3);
    if (wide >= kFirstChinese && wide <= kLastChinese)
        return wide;
    const std::size_t found = kWideSigns.find(wide);
    return found == std::u32string_view::npos ? 0 : static_cast<char32_t>(found + 1);
}

// Digits look different among Latin letters. Signs belong to the script before them, and at the beginning to
// the first that follows. A closing bracket has the script of its opening one: Pango does such texts.
std::optional<std::size_t> readKeys(std::string_view text, std::uint16_t* keys) {
    std::size_t count = 0;
    std::uint32_t script = 0;
    bool hasScript = false, hasOpened = false, hasSwitchedSince = false;
    while (!text.empty()) {
        const char32_t character = takePlain(text);
        if (character == 0)
            return {};
        const bool isChinese = character >= kFirstChinese;
        if (isChinese || isLatin(character)) {
            const std::uint32_t own = isChinese ? 0 : kLatinBit;
            for (std::size_t i = 0; !hasScript && i < count; ++i)
                keys[i] |= own;
            hasSwitchedSince |= hasOpened && hasScript && own != script;
            script = own;
            hasScript = true;
        } else if (hasSwitchedSince && isClosing(character)) {
            return {};
        } else {
            hasOpened |= isOpening(character);
        }
        if (!isChinese && count > 0 && !(keys[count - 1] & kChineseBit))
            keys[count - 1] |= character;
        keys[count++] =
            isChinese ? kChineseBit | (character - kFirstChinese) : script | character << kSignBits;
    }
    return count;
}

Paragraph paragraphOf(std::string_view text) {
    Paragraph paragraph;
    paragraph.append(text, {});
    return paragraph;
}

} // namespace

PlainShaper::PlainShaper(double size, bool isBold, bool isItalic)
    : m_shape{.size = size, .isBold = isBold, .isItalic = isItalic} {
    const Ref<ShapedParagraph> sample = make<ShapedParagraph>(paragraphOf("0"), m_shape);
    const ShapedParagraph::Line& line = sample->lines().front();
    m_lineHeight = line.height;
    m_baseline = line.baseline;
    if (const std::vector<LetterRun>& runs = sample->runs(line); !runs.empty())
        m_face = runs.front().face;
}

PlainShaper::~PlainShaper() = default;

std::optional<double> PlainShaper::shape(std::string_view text, LetterRun& run) {
    if (text.size() > kLongest)
        return {};
    Key keys[kLongest];
    const std::optional<std::size_t> count = readKeys(text, keys);
    if (!count)
        return {};
    if (const std::optional<double> width = recall({keys, *count}, run))
        return width;
    return learn(text, {keys, *count}) ? recall({keys, *count}, run) : std::nullopt;
}

std::optional<double> PlainShaper::recall(std::span<const Key> keys, LetterRun& run) {
    if (run.face != m_face)
        run.face = m_face;
    run.letters.resize(keys.size());
    float x = 0;
    for (std::size_t i = 0; i < keys.size(); ++i) {
        const Row* row = m_steps[keys[i] / kRowLength].get();
        const Step known = row ? (*row)[keys[i] % kRowLength] : Step{};
        if (known.number < 0)
            return {};
        run.letters[i] = {known.number, x};
        x += known.advance;
    }
    return x;
}

// Learns only from texts in which each character is one letter of our face. In "fi", two may share one.
bool PlainShaper::learn(std::string_view text, std::span<const Key> keys) {
    const Ref<ShapedParagraph> shaped = make<ShapedParagraph>(paragraphOf(text), m_shape);
    const ShapedParagraph::Line& line = shaped->lines().front();
    std::vector<LetterRun::Letter> letters;
    for (const LetterRun& run : shaped->runs(line)) {
        if (run.face != m_face)
            return false;
        letters.insert(letters.end(), run.letters.begin(), run.letters.end());
    }
    const auto isRaised = [](const LetterRun::Letter& letter) { return letter.y != 0; };
    if (letters.size() != keys.size() || letters.front().x != 0 || std::ranges::any_of(letters, isRaised))
        return false;
    for (std::size_t i = 0; i < keys.size(); ++i) {
        const float end = i + 1 < keys.size() ? letters[i + 1].x : static_cast<float>(line.width);
        std::unique_ptr<Row>& row = m_steps[keys[i] / kRowLength];
        if (!row)
            row = std::make_unique<Row>();
        (*row)[keys[i] % kRowLength] = {letters[i].number, end - letters[i].x};
    }
    return true;
}

} // namespace engine
