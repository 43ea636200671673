/*
 * Keeps pending reminders as plain numbers in the role notice list, where raising one twice adds
 * it once and clearing an absent one does nothing.
 */
#include "client/managers/Reminders.h"

#include "client/managers/NotificationManager.h"

namespace client::reminders {

void raise(Id id) {
    NotificationManager::instance().setOverlayNoticeObject(NotificationEvent::ROLE_NOTICE, int{id},
                                                           NotificationManager::Repeats::Dropped);
}

void clear(Id id) {
    NotificationManager::instance().removeOverlayNoticeObjectByValue(NotificationEvent::ROLE_NOTICE, int{id});
}

} // namespace client::reminders
