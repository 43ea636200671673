#pragma once

#include "client/Basics.h"
#include "client/managers/TextureManager.h"

namespace client::role {

// The bar's own pictures. Other atlases use some of the same names, so all of its parts look here.
inline Ref<engine::Atlas> roleAtlas() {
    return TextureManager::GetGlobalTextureAtlas("role_panel");
}

} // namespace client::role
