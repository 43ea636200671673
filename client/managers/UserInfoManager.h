#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "client/utils/data/UserInfo.h"
#include "engine/base/EventDispatcher.h"

namespace client {

// Keeps the player's record in step with the server, and holds changes back while a battle is shown.
class UserInfoManager final : public engine::EventDispatcher {
public:
    // Raised after a new record and after every applied change.
    static constexpr std::string_view USER_INFO_CHANGE = "USER_INFO_CHANGE";

    static UserInfoManager& instance();
    // The player; null before the login.
    static const Ref<UserInfo>& s_user() { return instance().m_user; }

    void init(); // Listens to the server; once a run.

    void CacheUserChange() { m_isCaching = true; }
    // Applies what was held back, in its order. Battles end with `Then::Apply`.
    enum class Then { Apply, Hold };
    void FlushCache(Then then = Then::Apply);
    bool p_caching() const { return m_isCaching; }

    // Hears of every change to the player's record that the server pushes, and once more of a held-back one
    // when it is applied; the device's services report it.
    std::function<void(const Value& change)> onUseChange;

    // A number for services that know players by number only.
    static int getIntRoleID(std::string_view uid);

private:
    void setUser(const Value& user);
    void change(const Value& change);

    Ref<UserInfo> m_user;
    std::vector<Value> m_held;
    bool m_isCaching = false;
};

} // namespace client
