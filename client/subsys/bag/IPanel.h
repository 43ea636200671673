#pragma once

#include "client/components/PagedList.h"
#include "client/components/Pictures.h"
#include "client/subsys/selectCardPanel/Atlas.h"
#include "client/subsys/selectCardPanel/CardItemData.h"

namespace client::bag {

using selectCardPanel::CardItemData;
using selectCardPanel::CardItemDatas;
using selectCardPanel::FragItemData;
using selectCardPanel::kPicker; // Rows and the sort menu look as they do in the card picker.

inline constexpr Pictures kBag{"bag"};
inline constexpr std::string_view kSaleSound = "texture/bag/music/sell.mp3";

// A page of the bag.
class IPanel {
public:
    using Page = PagedList::Page;
    virtual ~IPanel() = default;

    // Shows these entries, `Same` as the player has arranged them. The pages of fragments and props read
    // their stores instead.
    virtual void update(CardItemDatas list, Page page) = 0;
};

} // namespace client::bag
