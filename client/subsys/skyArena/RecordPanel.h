#pragma once

#include <functional>
#include <vector>

#include "client/Basics.h"
#include "client/components/PagedList.h"
#include "client/subsys/skyArena/RecordData.h"
#include "engine/display/Container.h"

namespace client::skyArena {

// The list of the player's latest fights; their buttons are named "replay0", "replay1"…
class RecordPanel final : public PagedList {
public:
    explicit RecordPanel(const engine::Rectangle& area);

    void updateData(std::vector<RecordData> records);

    std::function<void(const RecordData& record)> onPlayRecord;

protected:
    Ref<engine::DisplayObject> createItem(int) override { return make<engine::Container>(); }
    void fillItem(engine::DisplayObject& item, int record) override;

private:
    std::vector<RecordData> m_records;
};

} // namespace client::skyArena
