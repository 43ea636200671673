/*
 * Draws the way from the player's title to the next: a bar with the exploit figures on it, above
 * two columns of three bonuses each. The constructor places the pictures once; updateData then
 * only changes texts, the bar's share and what is visible. One PropertyList serves the current
 * title and another the next, and at the highest title a single picture takes the second one's
 * place.
 */
#include "client/subsys/title/AdditionPropertyPanel.h"

#include "client/components/Labels.h"
#include "client/subsys/title/Atlas.h"

namespace client::title {

namespace {

using engine::Point;

constexpr engine::Rectangle kBox{0, 0, 580, 280};
constexpr Point kExploitCaptionPos{24, 18};
constexpr engine::Rectangle kBar{132, 20, 424, 30};
constexpr Point kCurrentMiddle{145, 88};
constexpr Point kNextMiddle{435, 88};
constexpr Point kArrowMiddle{290, 88};
constexpr Point kLineMiddle{290, 188};
constexpr Point kCurrentListPos{24, 122};
constexpr Point kNextListPos{314, 122};
constexpr Point kFullMiddle{435, 172};
// One icon per row from the top, in the order in which updataDisplay fills the rows; change both
// together.
constexpr std::string_view kRowIcons[] = {"zi6", "zi7", "zi5"};
constexpr double kRowStep = 50;
constexpr Point kRowText{175, 2};
constexpr double kGlyphGap = -5;

std::string percent(double fraction) {
    constexpr double kHair = 1e-6; // 0.29 times 100 is just below 29.
    return std::to_string(Value(fraction * 100 + kHair).toInt()) + "%";
}

} // namespace

PropertyList::PropertyList() {
    for (std::size_t row = 0; row < m_rows.size(); ++row) {
        // The rows start at y 0, 50 and 100.
        m_rows[row] = add<TextureLabel>({0, kRowStep * row}, kTitle.atlas(), "font/", "", kGlyphGap);
        m_rows[row]->setIconTexture(kTitle[kRowIcons[row]]);
        m_rows[row]->setTextOffsetX(kRowText.x);
        m_rows[row]->setTextOffsetY(kRowText.y);
    }
}

void PropertyList::updataDisplay(const TitleConfigInfo& title) {
    m_rows[0]->setText(percent(title.upparma1));
    m_rows[1]->setText(percent(title.upparma4));
    m_rows[2]->setText(std::to_string(title.ctlValue));
}

AdditionPropertyPanel::AdditionPropertyPanel() {
    addGround(*this, kBox, Ground::Pane);
    add<engine::Image>(kExploitCaptionPos, kTitle["zi1"]);
    m_bar = add<FillBar>({kBar.x, kBar.y}, engine::Size{kBar.width, kBar.height}, FillBar::Hue::Blue);
    // Added after the bar and with the same box, so the figures lie over it.
    m_exploit = add<TextureTextField>({kBar.x, kBar.y}, kTitle.atlas(), "font/", "", kGlyphGap);
    m_exploit->setName("exploit");
    m_exploit->setWidth(kBar.width);
    m_exploit->setHeight(kBar.height);
    addCentred(*this, kCurrentMiddle, kTitle["current"]);
    addCentred(*this, kArrowMiddle, kTitle["add"]);
    addCentred(*this, kLineMiddle, kTitle["line"]);
    m_nextHeading = addCentred(*this, kNextMiddle, kTitle["next"]);
    m_current = add<PropertyList>(kCurrentListPos);
    m_next = add<PropertyList>(kNextListPos);
    m_full = addCentred(*this, kFullMiddle, kTitle["full"]);
}

// With 300 exploit and a need of 1200 the bar gets 0.25 and the text reads "300l1200". With next
// null the bar gets 1, the text is "300", and m_next keeps its old rows but is hidden.
void AdditionPropertyPanel::updateData(double exploit, const TitleConfigInfo& current,
                                       const TitleConfigInfo* next) {
    m_current->updataDisplay(current);
    m_nextHeading->setVisible(next != nullptr);
    m_next->setVisible(next != nullptr);
    m_full->setVisible(next == nullptr);
    m_bar->setShare(next ? exploit / next->needvalue : 1);
    const auto whole = [](double number) { return std::to_string(Value(number).toInt64()); };
    m_exploit->setText(whole(exploit) + (next ? "l" + whole(next->needvalue) : ""));
    if (next)
        m_next->updataDisplay(*next);
}

} // namespace client::title
