#pragma once

#include "client/native/AneBase.h"

namespace client {

// The services of this edition's devices: push messages, figures for the maker, restart, packages. Where the
// machine has none of them, the trace tells what they would have heard.
class AndroidAne final : public AneBase {
public:
    AndroidAne();

    void trigger(std::string_view name, const Value& params) override;
    void reloadApp() override;
    void installFile(const std::string& path) override;

    // Where messages for the player wait while the game is not running. Holds the player's id: never trace
    // it.
    static std::string pushAddress();

private:
    void onLoginSuccess();
    void onPlayerChanged(const Value& change);
};

} // namespace client
