#pragma once

#include "client/platform/BasePlatform.h"

namespace client {

// An edition without a publishing channel: players log in with accounts of the game itself.
class DefaultPlatform final : public BasePlatform {
public:
    void ShowLoginPlan(const std::string& lastAccount, const Value& memory, OnLoginData callback) override;
};

} // namespace client
