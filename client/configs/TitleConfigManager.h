#pragma once

#include <string_view>

#include "client/configs/datas/TitleConfigInfo.h"

namespace client {

// The title table "ti".
class TitleConfigManager final {
public:
    static TitleConfigManager& instance();
    void initConfig(const Value& table) { m_titles = RecordTable<TitleConfigInfo>(table); }

    // Null for a player without a title, too.
    Ref<TitleConfigInfo> getTitleConfigInfoByKey(std::string_view id) const { return m_titles.find(id); }

private:
    RecordTable<TitleConfigInfo> m_titles;
};

} // namespace client
