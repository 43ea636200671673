#pragma once

#include <string_view>

#include "client/configs/datas/StarConfigInfo.h"
#include "client/configs/datas/StarGoodsDescInfo.h"
#include "client/configs/datas/StarPropChangeConfigInfo.h"
#include "client/configs/datas/StarSuitConfigInfo.h"
#include "client/configs/datas/StarSuitItemConfigInfo.h"

namespace client {

// The star-up table "cs". A missing row gives an empty record.
class StarConfigManager final {
public:
    static StarConfigManager& instance();

    Ref<StarPropChangeConfigInfo> GetStarPropChange(int colour, int star) const;
    Ref<StarConfigInfo> GetStarConfig(int colour, int star) const; // The step up from this star level.
    Ref<StarSuitConfigInfo> GetSuitConfig(std::string_view id) const;
    Ref<StarSuitItemConfigInfo> GetSuitItemConfig(std::string_view id) const;
    Ref<StarGoodsDescInfo> GetGoodsDesc(std::string_view id) const;
};

} // namespace client
