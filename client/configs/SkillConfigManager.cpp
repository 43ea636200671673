/*
 * Prepares the skill table for three kinds of lookup: skills as records, attack styles with their
 * steps already parted, and sounds as delivered. The parting is done once in initConfig, so
 * lookups only read.
 */
#include "client/configs/SkillConfigManager.h"

#include "engine/base/Run.h"

namespace client {

namespace {

// A step's "folder/animation" as two texts; the first "/" parts them.
Value splitStep(std::string_view step) {
    // "hero/run" gives "hero" and "run", and "a/b/c" gives "a" and "b/c". Without a "/" the whole
    // text is the folder, and the animation is empty.
    std::size_t slash = step.find('/');
    std::string_view animation = slash == step.npos ? std::string_view() : step.substr(slash + 1);
    return Value::list({step.substr(0, slash), animation});
}

Value readStyle(const Value& row) {
    Value style = Value::object();
    for (const auto& [key, value] : row.entries()) {
        // Empty values and values equal to 1 name no animation, so they stay as they are.
        bool isStep = key != "id" && key != "Damage" && !value.text().empty() && !(value == 1);
        style.set(key, isStep ? splitStep(value.text()) : value);
    }
    return style;
}

} // namespace

SkillConfigManager& SkillConfigManager::instance() {
    return engine::service<SkillConfigManager>();
}

void SkillConfigManager::initConfig(const Value& table) {
    m_styles = Value::object();
    for (const auto& [id, row] : table["ALL_STYLE"].entries())
        m_styles.set(id, readStyle(row));
    m_skills = RecordTable<SkillConfigInfo>(table["ALL_SKILL"]);
    m_sounds = table["ALL_SKILL_SOUND_PATH"];
}

const Value& SkillConfigManager::getStyleByKillID(std::string_view skillId) const {
    Ref<SkillConfigInfo> skill = getConfigInfoByKey(skillId);
    // An unknown skill is looked up under an empty style id, so the missing record is not read.
    return getStyleByID(skill ? skill->attStyle : std::string());
}

} // namespace client
