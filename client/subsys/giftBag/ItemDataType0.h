#pragma once

#include <string>

#include "client/components/ClaimRow.h"

namespace client::giftBag {

// One entry of a list of gifts or tasks.
struct ItemDataType0 {
    explicit ItemDataType0(const Value& entry = {})
        : getGiftId(entry["id"].toText()),
          imageId(entry["items"]["icon"].toText()),
          giftInfoId(entry["items"]["id"].toText()),
          getTips(entry["gettips"].toText()),
          title(entry["title"].toText()),
          desLabel(entry["desc"].toText()),
          progressLabel(entry["progress"].toText()),
          state(ClaimRow::stateOf(entry["status"])),
          isGiftBag(entry["isClick"] == 1),
          isRecommend(entry["isRecommend"] == 1) {}

    std::string getGiftId;
    std::string imageId;
    std::string giftInfoId;
    std::string getTips; // A question before the claim; empty for none.
    std::string title;
    std::string desLabel;
    std::string progressLabel;
    ClaimRow::State state;
    bool isGiftBag; // The head shows what it holds.
    bool isRecommend;
};

} // namespace client::giftBag
