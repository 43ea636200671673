#include "client/module/UserModule.h"

#include "client/Edition.h"
#include "engine/base/Run.h"

namespace client {

UserModule& UserModule::instance() {
    return engine::service<UserModule>();
}

Value UserModule::withPlatform(Value extra) {
    extra.set("platform", Edition::instance().platform);
    return extra;
}

} // namespace client
