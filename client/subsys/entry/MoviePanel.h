#pragma once

#include <functional>
#include <vector>

#include "client/components/ImageLoader_2.h"
#include "client/utils/AsyncUtil.h"

namespace client::entry {

// The opening: seven pictures that slide, fade and grow in. It lives on the overlay, where time goes on while
// the game scene sleeps.
class MoviePanel final : public engine::Container {
public:
    MoviePanel();

    // A second after the last picture. The show goes on without those that can't be had.
    std::function<void()> onPlayComplete;

protected:
    void onDispose() override;

private:
    void onPicture();
    void play();
    void wait();

    std::vector<Ref<ImageLoader_2>> m_pictures;
    int m_loaded = 0;
    AsyncUtil m_async;
};

} // namespace client::entry
