/*
 * Turns plain text or simple markup into paragraphs whose runs carry marks. Both ways first mend
 * the input to valid UTF-8. The markup reader goes from front to back and gathers characters in
 * `m_pending`, which belong to the mark in force; so it must flush before the mark or the
 * paragraph changes. The mark is worked out anew from the open tags whenever one begins or ends. A
 * tag that isn't obeyed stays in the text.
 */
#include "engine/text/Markup.h"

#include <glib.h>

#include <algorithm>
#include <charconv>

#include "engine/text/MarkupTag.h"

namespace engine {
namespace {

constexpr std::string_view kLinkScheme = "event:";
constexpr double kSmallest = 1;
constexpr double kLargest = 200;     // A typing error must not ask for a picture of a gigabyte.
constexpr std::size_t kDeepest = 64; // Tags inside tags; what lies deeper is shown as text.

std::string valid(std::string_view text) {
    if (g_utf8_validate(text.data(), static_cast<gssize>(text.size()), nullptr))
        return std::string(text);
    // GLib puts U+FFFD in place of bad bytes. Its copy is ours to free.
    char* mended = g_utf8_make_valid(text.data(), static_cast<gssize>(text.size()));
    std::string result = mended;
    g_free(mended);
    return result;
}

void applyColor(TextMark& mark, std::string_view value) {
    if (!value.starts_with('#'))
        return;
    value.remove_prefix(1);
    Color color = 0;
    // The whole value must be a hexadecimal number: "#ff8000" is taken, while "#12z" leaves the
    // mark as it was.
    const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), color, 16);
    if (error == std::errc() && end == value.data() + value.size() && color <= kWhite)
        mark.color = color;
}

void applySize(TextMark& mark, std::string_view value) {
    double size = 0;
    const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), size);
    // Zero, negative and malformed sizes are ignored, others are brought into range: 0.5 becomes
    // 1, and 5000 becomes 200.
    if (error == std::errc() && end == value.data() + value.size() && size > 0)
        mark.size = std::clamp(size, kSmallest, kLargest);
}

void applyLink(TextMark& mark, std::string_view value) {
    // Links of other schemes are ignored; "event:buy" gives "buy".
    if (value.starts_with(kLinkScheme))
        mark.link = value.substr(kLinkScheme.size());
}

struct KnownAttribute {
    std::string_view tag;
    std::string_view name;
    void (*apply)(TextMark& mark, std::string_view value);
};
// An attribute counts only in the tag beside it. A row for a new tag has no effect until `obey`
// lets that tag through.
constexpr KnownAttribute kAttributes[] = {
    {"font", "color", applyColor},
    {"font", "size", applySize},
    {"a", "href", applyLink},
};

TextMark markOf(const std::vector<MarkupTag>& open) {
    TextMark mark;
    // From the outermost tag to the innermost, so that an inner colour or size replaces an outer
    // one. Bold is only ever added.
    for (const MarkupTag& tag : open) {
        mark.isBold |= tag.name == "b";
        for (const auto& [name, value] : tag.attributes) {
            for (const KnownAttribute& known : kAttributes) {
                if (known.tag == tag.name && known.name == name)
                    known.apply(mark, value);
            }
        }
    }
    return mark;
}

class MarkupReader {
public:
    std::vector<Paragraph> read(std::string_view markup) {
        while (!markup.empty()) {
            if (markup.front() == '<') {
                const std::optional<MarkupTag> tag = readMarkupTag(markup);
                if (tag && obey(*tag)) {
                    markup.remove_prefix(tag->length);
                    continue;
                }
            }
            // After a tag that wasn't obeyed this takes just its "<"; the rest is read on as text,
            // in which another tag may begin.
            readCharacter(markup);
        }
        flush();
        return std::move(m_paragraphs);
    }

private:
    void readCharacter(std::string_view& markup) {
        // Drops the first of the pair, so that "\r\n" breaks the line once. Either character alone
        // breaks it too.
        if (markup.starts_with("\r\n"))
            markup.remove_prefix(1);
        if (markup.front() == '\n' || markup.front() == '\r') {
            markup.remove_prefix(1);
            breakLine();
        } else {
            m_pending += takeMarkupCharacter(markup);
        }
    }

    // False for a tag that we don't know, or the end of one that never began: it is shown as it stands.
    bool obey(const MarkupTag& tag) {
        if (tag.name == "br") {
            breakLine();
            return true;
        }
        if (tag.name != "font" && tag.name != "b" && tag.name != "a")
            return false;
        if (tag.isEnd)
            return close(tag.name);
        if (m_open.size() >= kDeepest)
            return false;
        // What is pending was written before this tag and must get the old mark.
        flush();
        m_open.push_back(tag);
        m_mark = markOf(m_open);
        return true;
    }
    // Tags may end in any order, as in "<b><font>…</b></font>".
    bool close(const std::string& name) {
        // Searched from the back, to end the innermost tag of that name. With "b" and "font" open,
        // "</b>" removes the first entry and "font" stays in force.
        const auto found = std::find_if(m_open.rbegin(), m_open.rend(),
                                        [&](const MarkupTag& open) { return open.name == name; });
        if (found == m_open.rend())
            return false;
        flush();
        // The base of a reverse iterator lies one past its element, hence the step back.
        m_open.erase(std::prev(found.base()));
        m_mark = markOf(m_open);
        return true;
    }

    void flush() {
        m_paragraphs.back().append(m_pending, m_mark);
        m_pending.clear();
    }
    void breakLine() {
        flush();
        m_paragraphs.emplace_back();
    }

    // Begins with one empty paragraph, so that `back()` is valid from the start and empty markup
    // gives one paragraph.
    std::vector<Paragraph> m_paragraphs{1};
    std::vector<MarkupTag> m_open;
    TextMark m_mark;
    std::string m_pending;
};

} // namespace

void Paragraph::append(std::string_view part, const TextMark& mark) {
    if (part.empty())
        return;
    text += part;
    // Neighbours with equal marks become one run, and empty parts make none. The run lengths
    // therefore add up to the size of `text`.
    if (!runs.empty() && runs.back().mark == mark)
        runs.back().length += part.size();
    else
        runs.push_back({part.size(), mark});
}

std::vector<Paragraph> plainParagraphs(std::string_view text) {
    std::vector<Paragraph> paragraphs(1);
    appendText(paragraphs, text, {});
    return paragraphs;
}

void appendText(std::vector<Paragraph>& paragraphs, std::string_view text, const TextMark& mark) {
    // Must outlive `rest`, which only points into it.
    const std::string clean = valid(text);
    std::string_view rest = clean;
    for (;;) {
        const std::size_t end = rest.find_first_of("\r\n");
        paragraphs.back().append(rest.substr(0, end), mark);
        if (end == std::string_view::npos)
            return;
        // In "a\r\nb" the end is at 1 and three bytes go, which leaves "b". A text that ends with
        // a line feed gets an empty last paragraph.
        rest.remove_prefix(end + (rest.substr(end).starts_with("\r\n") ? 2 : 1));
        paragraphs.emplace_back();
    }
}

std::vector<Paragraph> markupParagraphs(std::string_view markup) {
    return MarkupReader().read(valid(markup));
}

} // namespace engine
