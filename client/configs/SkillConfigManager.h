#pragma once

#include <string_view>

#include "client/configs/datas/SkillConfigInfo.h"

namespace client {

// The skill table "sk": what skills do, and how attacks look and sound.
class SkillConfigManager final {
public:
    static SkillConfigManager& instance();
    void initConfig(const Value& table);

    Ref<SkillConfigInfo> getConfigInfoByKey(std::string_view id) const { return m_skills.find(id); }

    // Step name to [animation folder, animation name]; null when there is no such style.
    const Value& getStyleByID(std::string_view id) const { return m_styles[id]; }
    const Value& getStyleByKillID(std::string_view skillId) const;

    // The sound of "folder/animation"; empty when it has none.
    std::string getSoundByKey(std::string_view animation) const { return m_sounds[animation].toText(); }

private:
    RecordTable<SkillConfigInfo> m_skills;
    Value m_styles;
    Value m_sounds;
};

} // namespace client
