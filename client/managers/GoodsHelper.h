#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "client/utils/data/GoodsItemData.h"
#include "client/utils/data/GoodsTypeEnum.h"

namespace client {

// Goods objects: the one form in which the server says what a command gives or costs, {section: {key:
// count}}.
class GoodsHelper {
public:
    // Puts the goods into the player's stores. The "user" section is only shown: the server pushes the
    // player's figures itself.
    static void getGoods(const Value& goods);
    // Takes them out; throws `MissingGoods`.
    static void reduceGoods(const Value& goods);

    // What the player has of each kind in these goods, always in the same order.
    static std::vector<double> amountsHeld(const Value& goods);

    static std::string getGoodsName(std::string_view section, std::string_view key);
    // The short text for something gained.
    static std::string getGetGoodsWord(std::string_view section, std::string_view key,
                                       const Value& count = {});
    // The picture's id; empty when there is none. `descriptions` is the goods object's "desc".
    static std::string getGoodsIcon(std::string_view section, std::string_view key,
                                    const Value& descriptions = {});
    // One line for each kind of goods, as the pop-ups list them.
    static std::vector<GoodsItemData> ConvertToArr(const Value& goods);

    static std::string getGoodsTypeKey(const Value& goods);                       // The first section…
    static std::string getGoodsKey(const Value& goods, std::string_view section); // …and its first key.
    static int getHeadType(std::string_view id) { return id.starts_with('4') ? 1 : 0; } // 1: the map's own.
    static std::string getGoodsTips(const Value& goods);
};

} // namespace client
