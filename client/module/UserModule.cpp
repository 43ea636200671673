#include "client/module/UserModule.h"

#include "client/Edition.h"

namespace client {

Value UserModule::withPlatform(Value extra) {
    extra.set("platform", Edition::instance().platform);
    return extra;
}

} // namespace client
