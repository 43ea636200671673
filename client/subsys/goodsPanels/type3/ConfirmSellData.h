#pragma once

#include <string>

namespace client::goodsPanels::type3 {

// A kind of equipment, or of its fragments, that is about to be sold.
struct ConfirmSellData {
    std::string id;
    std::string imageId; // What is sold.
    std::string name;
    int sellPrice = 0; // The price of one.
    std::string des;
    int curCount = 0;
    int sellCount = 1;
};

} // namespace client::goodsPanels::type3
