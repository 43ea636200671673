#include "client/managers/UserInfoManager.h"

#include <cmath>

#include "client/net/MessageBroadcaster.h"
#include "engine/base/Run.h"
#include "engine/base/Text.h"
#include "engine/base/Trace.h"

namespace client {

UserInfoManager& UserInfoManager::instance() {
    return engine::service<UserInfoManager>();
}

void UserInfoManager::init() {
    MessageBroadcaster::addNetMsgListener(
        "U_SetUser", [this](const NetInfoBase& message) { setUser(message.params()[0]); });
    MessageBroadcaster::addNetMsgListener("U_CH",
                                          [this](const NetInfoBase& message) { change(message.params()); });
}

void UserInfoManager::setUser(const Value& user) {
    if (!user.isObject()) // Without a new record, the old one stays.
        return;
    m_held.clear(); // The record is newer.
    if (m_user && m_user->id == user["uid"].toText()) {
        m_user->name = user["nick"].toText();
        m_user->Update(user); // The same object, as it also holds what the server tells elsewhere.
    } else {
        m_user = make<UserInfo>(user);
    }
    engine::trace("adventurer: " + m_user->name);
    raise(USER_INFO_CHANGE);
}

void UserInfoManager::change(const Value& change) {
    if (!m_user) // The record that is still to come is newer.
        return;
    if (m_isCaching) {
        m_held.push_back(change);
    } else {
        m_user->Update(change);
        raise(USER_INFO_CHANGE);
    }
    if (onUseChange)
        onUseChange(change);
}

void UserInfoManager::FlushCache(Then then) {
    m_isCaching = false;
    // A listener may begin to hold changes back again; the rest then waits with the new ones.
    for (const Value& held : std::exchange(m_held, {}))
        change(held);
    if (then == Then::Hold)
        m_isCaching = true;
}

int UserInfoManager::getIntRoleID(std::string_view uid) {
    constexpr double kLargest = 2147483647;
    std::string digits;
    for (char32_t code : engine::toUtf32(uid))
        digits += std::to_string(static_cast<int>(code));
    return digits.empty() ? 0 : static_cast<int>(std::fmod(Value(digits).toReal() / 3, kLargest));
}

} // namespace client
