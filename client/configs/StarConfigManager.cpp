/*
 * Wraps rows of the star-up table in new records. The table is asked from ConfigManager at each
 * call and no copy is kept here, so this class needs no initConfig and follows whatever table is
 * there at the time.
 */
#include "client/configs/StarConfigManager.h"

#include "client/configs/ConfigManager.h"
#include "engine/base/Run.h"

namespace client {

namespace {

const Value& section(std::string_view name) {
    return ConfigManager::instance().StarConfig()[name];
}

} // namespace

StarConfigManager& StarConfigManager::instance() {
    return engine::service<StarConfigManager>();
}

Ref<StarPropChangeConfigInfo> StarConfigManager::GetStarPropChange(int colour, int star) const {
    return make<StarPropChangeConfigInfo>(
        section("STAR_POWER_UP_TABLE")[std::to_string(colour)][std::to_string(star)]);
}

Ref<StarConfigInfo> StarConfigManager::GetStarConfig(int colour, int star) const {
    // A row is filed under the star level that the step leads to: for star 3 this reads row "4".
    // GetStarPropChange, in contrast, reads the row of the star it is given.
    return make<StarConfigInfo>(section("STAR_RATE_TABLE")[std::to_string(colour)][std::to_string(star + 1)]);
}

Ref<StarSuitConfigInfo> StarConfigManager::GetSuitConfig(std::string_view id) const {
    return make<StarSuitConfigInfo>(section("STAR_ITEM_NEED")[id]);
}

Ref<StarSuitItemConfigInfo> StarConfigManager::GetSuitItemConfig(std::string_view id) const {
    return make<StarSuitItemConfigInfo>(section("STAR_ALL_ITEM")[id]);
}

Ref<StarGoodsDescInfo> StarConfigManager::GetGoodsDesc(std::string_view id) const {
    return make<StarGoodsDescInfo>(section("GOODS_DESC")[id]);
}

} // namespace client
