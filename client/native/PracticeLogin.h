#pragma once

#include <functional>
#include <string>

#include "client/components/InputField.h"
#include "client/components/KSprite_SL.h"

namespace client {

// The practice channel's window: asks who plays.
class PracticeLogin final : public KSprite_SL {
public:
    // Empty when the player closes the window.
    using OnName = std::function<void(const std::string& name)>;

    explicit PracticeLogin(OnName onName) : m_onName(std::move(onName)) {}
    void open(std::string lastName);

private:
    void logIn();
    void close(std::string name);

    OnName m_onName;
    Ref<InputField> m_name;
};

} // namespace client
