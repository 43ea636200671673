/*
 * Lays captioned places out from left to right on one root container and reads the drawn picture
 * back. place moves a cursor along the row, newRow takes it below the tallest place, and print
 * cuts the picture at the cursor. Time passes here only where load, run and print step the app.
 */
#include "tests/support/gallery/Page.h"

#include <cstdio>
#include <cstdlib>

#include "engine/display/Quad.h"
#include "engine/text/TextField.h"

namespace gallery {

using namespace engine;

namespace {

constexpr double kMargin = 16;
constexpr double kCaptionHeight = 20;
constexpr Color kGround = 0x1F4452;
constexpr Color kCaptionColor = 0xBFD8DE;
constexpr double kFrame = 1.0 / 60;

} // namespace

Page::Page(App& app, AssetStore& art) : m_app(app), m_art(art), m_root(make<Container>()) {
    Size size = app.gameStage().size();
    m_root->add<Quad>({}, size.width, size.height, kGround);
    app.gameStage().addChild(m_root);
    m_next = {kMargin, kMargin};
}

Page::~Page() {
    m_root->dispose();
}

Container& Page::place(std::string_view caption, Size size) {
    // On a stage 640 wide, a place of 170 at x = 500 would end at 670, so it begins a new row.
    if (m_next.x + size.width > m_app.gameStage().size().width)
        newRow();
    Ref<TextField> text =
        m_root->add<TextField>(m_next, size.width + kMargin, kCaptionHeight, std::string(caption),
                               TextStyle{.size = 13, .color = kCaptionColor});
    text->setWrap(false);
    Ref<Container> place = m_root->add<Container>(m_next + Point{0, kCaptionHeight});
    m_next.x += size.width + kMargin;
    // A place 56 high needs 56 + 20 + 16 = 92 with caption and margin.
    m_rowHeight = std::max(m_rowHeight, size.height + kCaptionHeight + kMargin);
    return *place;
}

void Page::newRow() {
    m_next = {kMargin, m_next.y + m_rowHeight};
    m_rowHeight = 0;
}

Ref<Texture> Page::picture(std::string_view name) const {
    Ref<Texture> texture = m_art.texture(name);
    if (!texture) {
        std::fprintf(stderr, "The gallery needs the picture \"%s\", which is in no atlas.\n",
                     std::string(name).c_str());
        std::exit(1);
    }
    return texture;
}

AssetStore& Page::load(const std::vector<std::string>& paths) {
    std::vector<AssetStore::File> files;
    for (const std::string& path : paths)
        files.push_back({path, path});
    m_art.load(std::move(files), [] {});
    // Loading goes on only while the app is stepped.
    while (m_art.isLoading())
        m_app.step(kFrame);
    return m_art;
}

void Page::press(DisplayObject& object) {
    // Just inside the object's top left corner. No end of the touch follows, so the object stays
    // pressed.
    Point at = object.toStage({5, 5});
    object.raise(event::kTouch, Touch{TouchPhase::Began, at, at, &object});
}

void Page::run(double seconds) {
    for (double time = 0; time < seconds; time += kFrame)
        m_app.step(kFrame);
}

Bitmap Page::print() {
    // Closes the last row, so that the cursor's y lies below it.
    newRow();
    m_app.step(kFrame);
    Bitmap whole = m_app.picture();
    whole.height = std::min(whole.height, static_cast<int>(m_next.y));
    // Four bytes a pixel; the width stays, so only rows at the bottom go.
    whole.pixels.resize(4 * static_cast<std::size_t>(whole.width) * whole.height);
    return whole;
}

} // namespace gallery
