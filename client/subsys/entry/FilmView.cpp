/*
 * Plays a file of joined JPEG pictures without blocking the display: a worker reads and splits the
 * file, and a worker unpacks each picture shortly before it is shown. The clock leads: advance
 * derives the picture from the time played, so slow unpacking drops pictures instead of slowing
 * the film down.
 */
#include "client/subsys/entry/FilmView.h"

#include <fstream>
#include <sstream>

#include "client/utils/Hooks.h"
#include "engine/base/WorkQueue.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Texture.h"

namespace client::entry {

namespace {

constexpr double kPicturesPerSecond = 25;
constexpr std::string_view kCut = "\xFF\xD9\xFF\xD8"; // The end of a picture and the start of the next.

} // namespace

FilmView::FilmView(engine::Size size) : m_size(size), m_screen(add<engine::Image>({})) {}
FilmView::~FilmView() = default;

void FilmView::play(std::string file) {
    engine::WorkQueue::instance().run([file = std::move(file)] { return read(file); },
                                      whileAlive([this](Pictures pictures) { start(std::move(pictures)); }));
}

// A file that cannot be opened gives no pictures; start then reports a duration of 0 and the first
// advance ends the film.
FilmView::Pictures FilmView::read(const std::string& file) {
    std::ostringstream bytes;
    bytes << std::ifstream(file, std::ios::binary).rdbuf();
    const std::string film = bytes.str();
    Pictures pictures;
    for (std::size_t start = 0; start < film.size();) {
        const std::size_t cut = film.find(kCut, start);
        // Half of the mark belongs to each side: found at byte 100, it ends this picture at 102,
        // where the next one starts. Without another mark the rest is the last picture.
        const std::size_t end = cut == film.npos ? film.size() : cut + kCut.size() / 2;
        pictures.push_back(film.substr(start, end - start));
        start = end;
    }
    return pictures;
}

void FilmView::start(Pictures pictures) {
    m_pictures = std::make_shared<const Pictures>(std::move(pictures));
    client.onMetaData(Value::object({{"width", m_size.width},
                                     {"height", m_size.height},
                                     {"duration", m_pictures->size() / kPicturesPerSecond}}));
    on(engine::event::kFrame,
       whileAlive([this](const engine::Event& event) { advance(*event.data<double>()); }));
}

void FilmView::advance(double seconds) {
    // Taken before the time is added, so the first frame shows picture 0. At 0.5 seconds 12.5 is
    // cut to 12.
    const auto index = static_cast<std::size_t>(m_time * kPicturesPerSecond);
    m_time += seconds;
    if (index < m_pictures->size()) {
        show(index);
        return;
    }
    // Stops the frames first, so that the end is reported once.
    off(engine::event::kFrame);
    client.onPlayStatus(Value::object({{"code", "complete"}}));
    tell(onStopped);
}

// Leaves a picture out when the one before is still being unpacked.
void FilmView::show(std::size_t index) {
    if (std::exchange(m_isUnpacking, true))
        return;
    engine::WorkQueue::instance().run(
        [pictures = m_pictures, index] { return engine::decodeBitmap((*pictures)[index], "a film"); },
        whileAlive([this](engine::Result<engine::Bitmap> picture) {
            // Cleared before the check, or one broken picture would block all that follow.
            m_isUnpacking = false;
            if (!picture)
                return;
            m_screen->setTexture(engine::Texture::fromBitmap(std::move(*picture)));
            // Fits the picture to the view, whatever size the JPEG has.
            m_screen->setWidth(m_size.width);
            m_screen->setHeight(m_size.height);
        }));
}

} // namespace client::entry
