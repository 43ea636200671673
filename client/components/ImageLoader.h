#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"

namespace client {

// Shows a picture by its path, once it is loaded into the local store.
class ImageLoader final : public engine::Container {
public:
    enum class Last { Keep, Remove }; // What happens to the picture shown before; remove large ones.
    // A missing file is replaced by the default head. Of several paths only the last one is shown, but all
    // callers are called back, perhaps inside this call.
    void updateData(std::string url, std::function<void()> onLoadComplete, Last last = Last::Keep);
    void updateData(std::string url, Last last = Last::Keep) { updateData(std::move(url), {}, last); }

    void setColor(engine::Color color);

protected:
    void onDispose() override;

private:
    void show();

    std::string m_url;
    Ref<engine::Image> m_main;
    engine::Color m_color = engine::kWhite;
};

} // namespace client
