#include "content/recipes/cards/CardList.h"

#include <algorithm>
#include <set>
#include <stdexcept>

#include "content/bake/Recipe.h"
#include "engine/base/Json.h"

namespace content {
namespace {

constexpr const char* kTable = "tables/ci.json";
constexpr int kFirstCard = 13000001;
constexpr int kSpareCards = 60;
constexpr int kHighestColor = 6;

// Enough to see and test with where there is no table.
std::vector<CardRow> spareCards() {
    std::vector<CardRow> cards;
    for (int i = 0; i < kSpareCards; ++i) {
        const std::string id = std::to_string(kFirstCard + i);
        // Series runs through 1 to 4 and color through 1 to 6, so twelve different pairs come up
        // before they repeat.
        cards.push_back({id, id, i % 4 + 1, i % kHighestColor + 1});
    }
    return cards;
}

} // namespace

std::vector<CardRow> readCards() {
    const std::string text = Plan::source(kTable);
    if (text.empty())
        return spareCards();
    const auto table = engine::parseJson(text, kTable);
    if (!table)
        throw std::runtime_error(table.reason());
    std::vector<CardRow> cards;
    std::set<std::string> images;
    for (const auto& [id, row] : table->entries()) {
        // A row without its own picture uses its id. Of several rows with one picture the first
        // wins; the clamp keeps color within 0 to 6, as it later serves as an index.
        const std::string image = row.has("img") ? row["img"].toText() : id;
        if (images.insert(image).second)
            cards.push_back(
                {id, image, row["series"].toInt(), std::clamp(row["color"].toInt(), 0, kHighestColor)});
    }
    return cards;
}

} // namespace content
