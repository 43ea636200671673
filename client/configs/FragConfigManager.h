#pragma once

#include <string>

#include "client/configs/datas/FragConfigInfo.h"

namespace client {

// The card fragment table "frag".
class FragConfigManager final {
public:
    static FragConfigManager& instance();
    void initConfig(const Value& table) { m_table = table; }

    // The fragment of this id, or of the card (leading "1") or its copy ("2"). An empty record when there is
    // none.
    Ref<FragConfigInfo> getFragInfo(std::string id) const;

private:
    Value m_table;
};

} // namespace client
