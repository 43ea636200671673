#include "client/components/LatestPicture.h"

#include <memory>
#include <set>
#include <vector>

#include "client/managers/TextureManager.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

struct Request {
    std::string path;
    Ref<engine::LifeCell> owner;
    std::function<void()> onLoaded; // Silent once the owner is gone.
};

// Lists ask for dozens of pictures at once. The store loads one group after the other, so all requests of a
// frame go there as one group.
class Requests {
public:
    bool isAwaited(const std::string& path) const { return m_awaited.contains(path); }

    void add(Request request) {
        m_awaited.insert(request.path);
        if (m_waiting.empty())
            engine::App::instance().beforeDrawing([this] { send(); });
        m_waiting.push_back(std::move(request));
    }

private:
    void send() {
        auto requests = std::make_shared<std::vector<Request>>(std::exchange(m_waiting, {}));
        Assets assets;
        for (const Request& request : *requests) {
            if (request.owner->living())
                assets.push_back(byPath(request.path));
        }
        auto onLoaded = [this, requests] {
            for (const Request& request : *requests) {
                m_awaited.extract(request.path);
                engine::guarded("a picture is there", request.onLoaded);
            }
        };
        // The screen has changed and its store was emptied: ask again for the widgets that are still there.
        auto onDropped = [this, requests] {
            for (Request& request : *requests) {
                m_awaited.extract(request.path);
                if (request.owner->living())
                    add(std::move(request));
            }
        };
        TextureManager::sLocalAsset().pushGroupQueue(std::move(assets), onLoaded, {}, onDropped);
    }

    std::vector<Request> m_waiting;
    std::multiset<std::string> m_awaited; // Waiting or on their way.
};

} // namespace

void loadPicture(engine::Living& owner, std::string path, std::function<void()> onLoaded) {
    if (TextureManager::CheckHeroFaceTexture(path))
        onLoaded();
    else
        engine::service<Requests>().add(
            {std::move(path), owner.lifeCell(), owner.whileAlive(std::move(onLoaded))});
}

void forgetPicture(const std::string& path) {
    if (!engine::service<Requests>().isAwaited(path))
        TextureManager::sLocalAsset().remove(path);
}

void LatestPicture::load(engine::Living& owner, std::string path, std::function<void()> show) {
    m_path = path;
    loadPicture(owner, std::move(path), [this, asked = m_path, show = std::move(show)] {
        if (asked == m_path)
            show();
    });
}

} // namespace client
