#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "client/subsys/entry/StreamClient.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client::entry {

// Plays a film from the disk: JPEG pictures, one after the other in one file, 25 a second.
class FilmView final : public engine::Container {
public:
    explicit FilmView(engine::Size size);
    ~FilmView() override;

    void play(std::string file);
    std::function<void()> onStopped; // At the film's end, or at once when there is none.
    StreamClient client;

private:
    using Pictures = std::vector<std::string>; // JPEG data, as in the file.

    static Pictures read(const std::string& file);
    void start(Pictures pictures);
    void advance(double seconds);
    void show(std::size_t index);

    engine::Size m_size;
    Ref<engine::Image> m_screen;
    std::shared_ptr<const Pictures> m_pictures; // Shared with the worker that unpacks them.
    double m_time = 0;
    bool m_isUnpacking = false;
};

} // namespace client::entry
