#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client {

// Shows a picture file of the overlay scene, past the asset stores and as it lies on the disk.
class ImageLoader_2 final : public engine::Container {
public:
    // `onFailed`: the picture can't be read, and the one before stays.
    void updateData(std::string url, std::function<void()> onLoadComplete = {},
                    std::function<void()> onFailed = {});

private:
    int m_request = 0; // Only the last request shows its picture.
};

} // namespace client
