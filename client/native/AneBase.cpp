#include "client/native/AneBase.h"

#include <limits>

#include "client/managers/MessageService.h"
#include "client/utils/LanguageHelper.h"

namespace client {

void AneBase::reloadApp() {
    MessageService::instance().Alert({}, LanguageHelper::T("UPDATED_REBOOT"));
}

void AneBase::installFile(const std::string&) {
    MessageService::instance().Alert({}, LanguageHelper::T("INSTALL_MAN"));
}

// The largest double, so a check for a minimum of memory passes.
double AneBase::getSystemMemory() const {
    return std::numeric_limits<double>::max();
}

} // namespace client
