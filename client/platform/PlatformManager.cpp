/*
 * Makes the adapter for the edition's channel on first use and lends it to the shop for payments.
 * Later calls return the same object until Dispose, so a reference from GetPlatform must not be
 * kept beyond that.
 */
#include "client/platform/PlatformManager.h"

#include "client/Edition.h"
#include "client/module/ShopModule.h"
#include "client/platform/DefaultPlatform.h"
#include "client/platform/PlatformEnum.h"
#include "client/platform/ZN_Android.h"
#include "engine/base/Run.h"

namespace client {

BasePlatform& PlatformManager::GetPlatform() {
    Ref<BasePlatform>& platform = engine::service<PlatformManager>().m_platform;
    if (!platform) {
        if (Edition::instance().platform == PlatformEnum::ZARNO)
            platform = make<ZN_Android>();
        else
            platform = make<DefaultPlatform>();
        ShopModule::instance().channel = platform.get();
    }
    return *platform;
}

void PlatformManager::Dispose() {
    Ref<BasePlatform> platform = std::exchange(engine::service<PlatformManager>().m_platform, nullptr);
    if (!platform)
        return;
    // The shop holds only a bare pointer, so it is cleared while the local reference still keeps
    // the adapter alive.
    ShopModule::instance().channel = nullptr;
    platform->dispose();
}

} // namespace client
