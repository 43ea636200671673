#pragma once

#include <string>
#include <vector>

namespace content {

// What a card's look follows from.
struct CardRow {
    std::string id;
    std::string image;
    int series = 1;
    int color = 1;
};

// The practice server's card table; each picture once.
std::vector<CardRow> readCards();

} // namespace content
