/*
 * Spreads the recharge table over public fields. They are empty until initConfig has run, and a
 * second call replaces all of them.
 */
#include "client/configs/PlatformConfigManager.h"

#include "engine/base/Run.h"

namespace client {

PlatformConfigManager& PlatformConfigManager::instance() {
    return engine::service<PlatformConfigManager>();
}

void PlatformConfigManager::initConfig(const Value& table) {
    goldPointMonthCardConfig = table["GOLD_POINT_MONTH"];
    monthCardConfig = table["MONTH"];
    goodsInfoList = table["GOODS_INFO"];
    notifyUrl = table["NOTIFY_URL"].toText();
}

} // namespace client
