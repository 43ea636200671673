/*
 * Runs a timer and a picture load side by side once the splash is on the stage. The timer alone
 * decides when it ends; the picture fades in and out if it arrives in time. At the end the owner's
 * callback runs and the splash disposes itself.
 */
#include "client/Splash.h"

#include "client/utils/Hooks.h"
#include "engine/app/App.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"
#include "engine/base/WorkQueue.h"
#include "engine/display/Texture.h"
#include "engine/files/DiskFile.h"

namespace client {

namespace {

// Runs as background work, so it uses nothing of the splash but the path it is given.
engine::Result<engine::Bitmap> loadPicture(const std::string& file) {
    engine::Result<std::string> bytes = engine::disk::read(file);
    if (!bytes)
        return engine::Failure{bytes.reason()};
    return engine::decodeBitmap(*bytes, file);
}

void fade(engine::DisplayObject& picture, double alpha, double milliseconds, std::function<void()> next) {
    engine::App::instance().overlayClock().tween(
        picture,
        {.seconds = milliseconds / 1000, .ease = engine::ease::easeOut, .onComplete = std::move(next)},
        {{.property = engine::Property::Alpha, .to = alpha}});
}

} // namespace

Splash::Splash(std::string file, std::function<void()> onEnd, double milliseconds, Scale scale)
    : m_file(std::move(file)), m_onEnd(std::move(onEnd)), m_milliseconds(milliseconds), m_scale(scale) {
    once(engine::event::kAddedToStage, [this] { start(); });
}

void Splash::start() {
    // Counts from the arrival on the stage, not from the picture's. With 4000 ms and two fades of
    // 2000, a picture that loads in 500 ms is cut off 500 ms before its fade-out is done.
    engine::Timers::instance().after(m_milliseconds, whileAlive([this] { end(); }));
    engine::WorkQueue::instance().run([file = m_file] { return loadPicture(file); },
                                      whileAlive([this](engine::Result<engine::Bitmap> bitmap) {
                                          // A failed load is only traced; the timer still leads to
                                          // `end`.
                                          if (bitmap)
                                              onPicture(std::move(*bitmap));
                                          else
                                              engine::traceError(bitmap.reason());
                                      }));
}

// Starts invisible and fades in; the end of that fade starts the fade-out.
void Splash::onPicture(engine::Bitmap bitmap) {
    auto picture = add<engine::Image>({}, engine::Texture::fromBitmap(std::move(bitmap)));
    place(*picture);
    picture->setAlpha(0);
    fade(*picture, 1, fadeInTime,
         whileAlive([this, picture = picture.get()] { fade(*picture, 0, fadeOutTime, {}); }));
}

// Scaling comes before centring, which reads the picture's width and height. With `Zoom`, a
// picture 320 high on a stage 640 high gets the scale 2. With `None`, one 400 wide on a stage 960
// wide stands at x = 280.
void Splash::place(engine::Image& picture) const {
    if (m_scale == Scale::TopLeft)
        return;
    const engine::Size size = stage()->size();
    if (m_scale == Scale::Zoom)
        picture.setScale(size.height / picture.height());
    else if (m_scale == Scale::Letterbox)
        picture.setScale(size.width / picture.width());
    else if (m_scale == Scale::Stretch)
        picture.setScale(size.width / picture.width(), size.height / picture.height());
    picture.setPosition({(size.width - picture.width()) / 2, (size.height - picture.height()) / 2});
}

// `m_onEnd` is emptied before the call, so it cannot run a second time.
void Splash::end() {
    // `m_onEnd` shows the next picture. This one stays until then, so that no gap is seen.
    tell(std::exchange(m_onEnd, nullptr));
    dispose();
}

} // namespace client
