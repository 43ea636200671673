/*
 * Names the role bar's atlas once for the parts that draw from it.
 */
#pragma once

#include "client/components/Pictures.h"

namespace client::role {

inline constexpr Pictures kRoleBar{"role_panel"};

} // namespace client::role
