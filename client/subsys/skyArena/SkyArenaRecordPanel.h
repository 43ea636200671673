#pragma once

#include "client/Basics.h"
#include "client/components/Dialog.h"
#include "client/subsys/skyArena/RecordData.h"
#include "client/subsys/skyArena/RecordPanel.h"

namespace client::skyArena {

// The pop-up with the player's latest fights. It gives way to a replay, and comes back after it.
class SkyArenaRecordPanel final : public Dialog {
public:
    SkyArenaRecordPanel();

    void updateData(); // Asks the server.

private:
    void replay(const RecordData& record);

    Ref<RecordPanel> m_list;
};

} // namespace client::skyArena
