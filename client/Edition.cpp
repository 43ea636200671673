#include "client/Edition.h"

#include "engine/base/Run.h"

namespace client {

Edition& Edition::instance() {
    return engine::service<Edition>();
}

} // namespace client
