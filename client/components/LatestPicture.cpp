#include "client/components/LatestPicture.h"

#include "client/managers/TextureManager.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

// Lists ask for dozens of pictures at once. The store loads one group after the other, so what is asked for
// during a frame goes there together.
class Requests {
public:
    void add(const std::string& path, std::function<void()> onLoaded) {
        if (m_assets.empty())
            engine::App::instance().beforeDrawing([this] { send(); });
        m_assets.push_back(byPath(path));
        m_callbacks.push_back(std::move(onLoaded));
    }

private:
    void send() {
        auto callbacks = std::exchange(m_callbacks, {});
        TextureManager::PrepareAssets(std::exchange(m_assets, {}), [callbacks = std::move(callbacks)] {
            for (const std::function<void()>& onLoaded : callbacks)
                engine::guarded("a picture is there", onLoaded);
        });
    }

    Assets m_assets;
    std::vector<std::function<void()>> m_callbacks;
};

} // namespace

void LatestPicture::load(engine::Living& owner, std::string path, std::function<void()> show) {
    m_path = std::move(path);
    if (TextureManager::CheckHeroFaceTexture(m_path)) {
        show();
        return;
    }
    auto onLoaded = [this, asked = m_path, show = std::move(show)] {
        if (asked == m_path)
            show();
    };
    engine::service<Requests>().add(m_path, owner.whileAlive(std::move(onLoaded)));
}

} // namespace client
