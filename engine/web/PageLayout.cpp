/*
 * Turns the HTML of a page into a litehtml document, keeps its layout up to date and answers
 * questions about it. Changes of view or files just mark the layout as outdated; size(), paint(),
 * linkAt() and topOf() call arrange() first, which does the work when it is needed. What the page
 * asks for gathers in the resources, is fetched by the caller through takeWanted() and comes back
 * through addFile(). A style sheet makes arrange() build the document again from the kept HTML,
 * while a picture only needs a new layout.
 */
#include "engine/web/PageLayout.h"

#include <cairo.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/text/Canvas.h"
#include "engine/web/PageContainer.h"
#include "engine/web/PageResources.h"

namespace engine {
namespace {

// The look of elements for which a page sets no style.
constexpr const char* kStyles = R"(
html, body, div, p, h1, h2, h3, h4, h5, h6, ul, ol, dl, dt, dd, form, fieldset, blockquote, pre, center, hr,
address, article, aside, footer, header, main, nav, section, figure, figcaption { display: block; }
head, script, style, title, meta, link, template, noscript, iframe, object, video, audio { display: none; }
body { margin: 8px; }
p, ul, ol, dl, blockquote, pre { margin: 1em 0; }
h1 { font-size: 2em; margin: 0.67em 0; font-weight: bold; }
h2 { font-size: 1.5em; margin: 0.8em 0; font-weight: bold; }
h3 { font-size: 1.17em; margin: 1em 0; font-weight: bold; }
h4, h5, h6 { margin: 1.3em 0; font-weight: bold; }
h5 { font-size: 0.83em; }
h6 { font-size: 0.67em; }
b, strong, th { font-weight: bold; }
i, em, cite { font-style: italic; }
u, ins { text-decoration: underline; }
s, strike, del { text-decoration: line-through; }
big { font-size: 1.2em; }
small, sub, sup { font-size: 0.83em; }
sub { vertical-align: sub; }
sup { vertical-align: super; }
center { text-align: center; }
pre { white-space: pre; }
blockquote { margin-left: 40px; margin-right: 40px; }
ul, ol { padding-left: 40px; }
ul { list-style-type: disc; }
ol { list-style-type: decimal; }
li { display: list-item; }
dd { margin-left: 40px; }
hr { border: 1px solid #999; margin: 0.5em 0; }
a { color: #0645ad; text-decoration: underline; cursor: pointer; }
img, br { display: inline-block; }
[align=center] { text-align: center; }
[align=right] { text-align: right; }
table { display: table; border-collapse: separate; border-spacing: 2px; box-sizing: border-box; }
tbody { display: table-row-group; vertical-align: middle; }
thead { display: table-header-group; vertical-align: middle; }
tfoot { display: table-footer-group; vertical-align: middle; }
tr { display: table-row; vertical-align: inherit; }
td, th { display: table-cell; vertical-align: inherit; padding: 1px; }
th { text-align: center; }
table[border] td, table[border] th { border: 1px solid #999; padding: 3px; }
table[border="0"] td, table[border="0"] th { border: none; }
caption { display: table-caption; text-align: center; }
button, input, select, textarea { display: inline-block; }
)";

// An anchor is often an empty element without a place of its own. Then the element that follows it counts.
double topOfVisible(const litehtml::element::ptr& anchor) {
    // An element with a place of its own is used directly, as is one without a parent, which has
    // no neighbours to look at.
    if (!anchor->get_placement().empty() || !anchor->parent())
        return anchor->get_placement().top();
    const litehtml::element::ptr parent = anchor->parent();
    bool isBehind = false;
    for (std::size_t i = 0; i < parent->get_children_count(); ++i) {
        const litehtml::element::ptr next = parent->get_child(static_cast<int>(i));
        if (isBehind && !next->get_placement().empty())
            return next->get_placement().top();
        // Set after the check, so that the anchor itself doesn't count as the element behind it.
        isBehind = isBehind || next == anchor;
    }
    // Nothing visible follows the anchor, so it marks the end of its parent.
    return parent->get_placement().bottom();
}

} // namespace

// The order of the members matters, since they are destroyed from last to first: the container
// holds a reference to the resources, which must therefore stand above it.
struct PageLayout::Data {
    // Kept after parsing, because a new style sheet makes a new document.
    std::string html;
    Size view;
    PageResources resources;
    litehtml::context context;
    PageContainer container;
    litehtml::document::ptr document; // Goes first, because it uses the container.
    bool isArranged = false;

    Data(std::string text, std::string address)
        : html(std::move(text)), container(resources, std::move(address)) {}
};

PageLayout::PageLayout(std::string html, std::string address)
    : m_data(std::make_unique<Data>(std::move(html), std::move(address))) {
    // Has to happen before arrange() makes the document, which takes its basic styles from this
    // context.
    m_data->context.load_master_stylesheet(kStyles);
}

// Stands here because Data is incomplete in the header, where the unique_ptr couldn't delete it.
PageLayout::~PageLayout() = default;

void PageLayout::addFile(const std::string& address, std::string bytes) {
    // Elements get their styles when they are made, so new styles need a new document.
    if (m_data->resources.add(address, std::move(bytes)) == PageResources::Kind::StyleSheet)
        m_data->document = nullptr;
    // For a picture, too: its real size may now be known and move everything around it.
    m_data->isArranged = false;
}

int PageLayout::missingStyleSheets() const {
    return m_data->resources.missingStyleSheets();
}

std::vector<std::string> PageLayout::takeWanted() {
    return m_data->resources.takeWanted();
}

void PageLayout::arrange() {
    // Sets the flag and returns its old value, so repeated calls cost nothing until setView or
    // addFile clears it.
    if (std::exchange(m_data->isArranged, true))
        return;
    if (!m_data->document) {
        // Must come before the document is made, which is when its styles are imported. Otherwise
        // the imports of the previous document would count against this one.
        m_data->container.beginDocument();
        m_data->document =
            litehtml::document::createFromUTF8(m_data->html.c_str(), &m_data->container, &m_data->context);
    }
    m_data->document->render(static_cast<int>(m_data->view.width));
}

void PageLayout::setView(Size view) {
    if (view == m_data->view)
        return;
    m_data->view = view;
    m_data->container.setView(view);
    m_data->isArranged = false;
}

Size PageLayout::size() {
    arrange();
    return {static_cast<double>(m_data->document->width()), static_cast<double>(m_data->document->height())};
}

Bitmap PageLayout::paint(Rectangle part, double scale) {
    arrange();
    // `part` is in units of the page: 100 wide at a scale of 1.5 makes a bitmap of 150 pixels.
    Canvas canvas(static_cast<int>(std::lround(part.width * scale)),
                  static_cast<int>(std::lround(part.height * scale)));
    cairo_scale(canvas.cairo(), scale, scale);
    // Applied to the page before the scale. With part.x = 40 and scale 2, the page's x = 50 lands
    // at (50 - 40) * 2 = 20.
    cairo_translate(canvas.cairo(), -part.x, -part.y);
    // The extra 1 makes up for rounding the start down: from 10.5 with width 20 the part ends at
    // 30.5, but 10 + 20 would stop at 30.
    const litehtml::position clip(static_cast<int>(std::floor(part.x)), static_cast<int>(std::floor(part.y)),
                                  static_cast<int>(std::ceil(part.width)) + 1,
                                  static_cast<int>(std::ceil(part.height)) + 1);
    m_data->container.setCanvas(canvas.cairo());
    // The canvas handle is 0, because the container draws to the one it was given by setCanvas.
    m_data->document->draw(0, 0, 0, &clip);
    // The canvas lives only in this call, so the container must not keep it.
    m_data->container.setCanvas(nullptr);
    return canvas.bitmap();
}

std::string PageLayout::linkAt(Point point) {
    arrange();
    const int x = static_cast<int>(point.x);
    const int y = static_cast<int>(point.y);
    litehtml::position::vector changes;
    // Plays a full click. litehtml reports a link through on_anchor_click when the button goes up,
    // and the container keeps it for takeLink().
    m_data->document->on_mouse_over(x, y, x, y, changes);
    m_data->document->on_lbutton_down(x, y, x, y, changes);
    m_data->document->on_lbutton_up(x, y, x, y, changes);
    // Takes the pointer away again, so that no element stays in its hover state. The areas to
    // redraw, in `changes`, aren't used.
    m_data->document->on_mouse_leave(changes);
    return m_data->container.takeLink();
}

double PageLayout::topOf(const std::string& anchor) {
    arrange();
    // The name comes from an address: only plain ones can be looked up safely.
    if (anchor.empty() || anchor.find_first_of("\"'\\[]") != anchor.npos)
        return 0;
    // An id goes before a name. As a quoted value, "a.b" is one name, while "#a.b" would mean an
    // id with a class.
    for (const std::string& selector : {"[id=\"" + anchor + "\"]", "[name=\"" + anchor + "\"]"}) {
        if (const litehtml::element::ptr found = m_data->document->root()->select_one(selector))
            return topOfVisible(found);
    }
    return 0;
}

} // namespace engine
