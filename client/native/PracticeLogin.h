#pragma once

#include <functional>
#include <string>

#include "client/components/KSprite_SL.h"
#include "client/components/LayoutStageText.h"

namespace client {

// The practice channel's window: asks who plays.
class PracticeLogin final : public KSprite_SL {
public:
    // Empty when the player closes the window.
    using OnName = std::function<void(const std::string& name)>;

    explicit PracticeLogin(OnName onName) : m_onName(std::move(onName)) {}
    void open(std::string lastName);

protected:
    void onDispose() override;

private:
    void close(std::string name);

    OnName m_onName;
    Ref<LayoutStageText> m_name;
};

} // namespace client
