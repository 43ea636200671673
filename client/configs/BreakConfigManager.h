#pragma once

#include "client/configs/datas/BreakConfigInfo.h"

namespace client {

// The card break table "cb".
class BreakConfigManager final {
public:
    static BreakConfigManager& instance();
    void initConfig(const Value& table) { m_table = table; }

    // What the next break costs a card that was broken so often. Zeros when there is no row.
    Ref<BreakConfigInfo> GetConfig(int colour, int breakCount) const;

private:
    Value m_table;
};

} // namespace client
