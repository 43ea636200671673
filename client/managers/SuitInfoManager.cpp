/*
 * Hands ItemStore the file, command, reply code and three messages for suits; the class adds no
 * behaviour of its own, and callers reach it as an engine service.
 */
#include "client/managers/SuitInfoManager.h"

#include "client/net/Codes.h"
#include "client/utils/FilePathEnum.h"
#include "engine/base/Run.h"

namespace client {

SuitInfoManager& SuitInfoManager::instance() {
    return engine::service<SuitInfoManager>();
}

SuitInfoManager::SuitInfoManager()
    : ItemStore({.file = FilePathEnum::SUIT_INFO,
                 .command = "B_GETSUIT",
                 .replaceCode = Codes::ERR_SUIT_MD5_DIFF,
                 .absent = "没有找到相关套装",
                 .tooFew = "套装个数不足",
                 .upToDate = "套装数据同步，可以使用本地数据"}) {}

} // namespace client
