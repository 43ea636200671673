#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "engine/display/Bitmap.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client {

// A picture that fades in and out for a fixed time, whether it can be had or not.
class Splash final : public engine::Container {
public:
    // How large the picture is on the stage, and where it stands.
    enum class Scale {
        None,      // Its own size, in the middle.
        Zoom,      // As high as the stage, in the middle.
        Letterbox, // As wide as the stage, in the middle.
        Stretch,   // The whole stage.
        TopLeft,   // Its own size, at the splash's own place.
    };

    // `file` is the picture's path on the disk. Starts as soon as it comes on the stage.
    Splash(std::string file, std::function<void()> onEnd, double milliseconds = 1000,
           Scale scale = Scale::None);

    double fadeInTime = 1000; // Milliseconds.
    double fadeOutTime = 1000;

private:
    void start();
    void onPicture(engine::Bitmap bitmap);
    void place(engine::Image& picture) const;
    void end();

    std::string m_file;
    std::function<void()> m_onEnd;
    double m_milliseconds;
    Scale m_scale;
};

} // namespace client
