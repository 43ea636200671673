#pragma once

#include "client/components/ClaimRow.h"
#include "client/components/FillBar.h"
#include "client/components/Pictures.h"
#include "client/subsys/giftBag/ItemDataType0.h"

namespace client::task {

inline constexpr Pictures kTask{"task"};

// A task: what it gives, what it takes, and how far it has come.
class Item final : public ClaimRow {
public:
    enum class Kind { Daily, Growth }; // The band over the head names the reward, or the level to reach.

    explicit Item(Kind kind);
    ~Item() override;

    void updateData(const giftBag::ItemDataType0& task);

private:
    Kind m_kind;
    Ref<engine::TextField> m_band;
    Ref<engine::TextField> m_desc;
    Ref<engine::TextField> m_progress;
    Ref<FillBar> m_bar;
    Ref<engine::DisplayObject> m_recommended;
};

} // namespace client::task
