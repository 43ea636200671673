/*
 * Builds a new record for each request from the table "ct", which is keyed first by training type
 * and then by colour, both as decimal text.
 */
#include "client/configs/CardTrainConfigManager.h"

#include "client/configs/ConfigManager.h"
#include "engine/base/Run.h"

namespace client {

CardTrainConfigManager& CardTrainConfigManager::instance() {
    return engine::service<CardTrainConfigManager>();
}

Ref<CardTrainConfigInfo> CardTrainConfigManager::GetTrainConfig(int colour, int trainType) const {
    const Value& table = ConfigManager::instance().configInfo["ct"];
    return make<CardTrainConfigInfo>(table[std::to_string(trainType)][std::to_string(colour)]);
}

} // namespace client
