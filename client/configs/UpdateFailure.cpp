/*
 * Asks the player how to go on after a failed update, with retry as the first button and one other
 * way as the second.
 */
#include "client/configs/UpdateFailure.h"

#include "client/managers/MessageService.h"
#include "client/utils/LanguageHelper.h"

namespace client {

void tellUpdateFailure(UpdateFailure failure) {
    const bool canPlay = failure.isDiskFull && failure.goOnWithout;
    MessageService::instance().Confirm(
        {}, LanguageHelper::T(failure.isDiskFull ? "CONFIG_MANGER_DISK_FULL" : "CONFIG_MANGER_UPDATE_ERR"),
        [retry = failure.retry, other = canPlay ? failure.goOnWithout : failure.cancel](int button) {
            if (button == 0)
                retry();
            else if (other)
                other();
        },
        {LanguageHelper::T("CONFIG_MANGER_UPDATE_RETRY"),
         LanguageHelper::T(canPlay ? "CONFIG_MANGER_PLAY_ANYWAY" : "LABEL_NO")});
}

} // namespace client
