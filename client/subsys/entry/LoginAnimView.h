#pragma once

#include <functional>
#include <string>

#include "client/subsys/entry/FilmView.h"

namespace client::entry {

// The opening as a film, for editions that ship one. Lives on the overlay, as `MoviePanel` does.
class LoginAnimView final : public engine::Container {
public:
    // A tap on the skip target ends it.
    explicit LoginAnimView(std::string file, Ref<engine::DisplayObject> skipTarget = {});

    std::function<void()> onComplete; // Called once, whether the film ends or is skipped.
    void skipHandler();

protected:
    void onDispose() override;

private:
    void complete();
    void stopListening();

    Ref<FilmView> m_film;
    Ref<engine::DisplayObject> m_skipTarget;
    engine::ListenerId m_skipListener = 0;
};

} // namespace client::entry
