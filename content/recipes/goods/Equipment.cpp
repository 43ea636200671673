/*
 * Plans the pictures of equipment and of its fragments, from the rows of the equipment table or,
 * when its text is empty, from 36 made-up pieces. readPieces turns the rows into plain records,
 * shapeOf settles the icon by name or slot, and the recipe plans that icon in the piece's colour,
 * once for each image name.
 */
#include <algorithm>
#include <set>
#include <stdexcept>

#include "content/bake/Recipe.h"
#include "content/bake/Sources.h"
#include "content/recipes/goods/Tile.h"
#include "engine/base/Json.h"

namespace content {
namespace {

constexpr const char* kTable = "tables/equip.json";
constexpr Size kSize{90, 90};
constexpr int kSlots = 6;

// By the slot where it is worn, from 1; several shapes a slot keep pieces apart.
const std::vector<Icon>& shapesOf(int slot) {
    static const std::vector<Icon> kShapes[kSlots] = {
        {Icon::Sword, Icon::Axe, Icon::Bow, Icon::Staff, Icon::Spear, Icon::Fan},
        {Icon::Helmet, Icon::Crown},
        {Icon::Armour, Icon::Robe},
        {Icon::Boots, Icon::Boots},
        {Icon::Ring, Icon::Shield},
        {Icon::Necklace, Icon::Feather},
    };
    // A slot outside 1 to 6 takes the nearest row: 0 gives the first, 9 the last.
    return kShapes[std::clamp(slot, 1, kSlots) - 1];
}

struct Piece {
    std::string image;
    int slot;
    int color;
    std::string name = {}; // Of the whole piece.
};

// The shape that the piece's name tells; if it tells none, one of its slot's shapes.
Icon shapeOf(const Piece& piece) {
    constexpr std::pair<std::string_view, Icon> kNamed[] = {
        {"剑", Icon::Sword}, {"刀", Icon::Sword},  {"盔", Icon::Helmet}, {"冠", Icon::Crown},
        {"衣", Icon::Robe},  {"甲", Icon::Armour}, {"戒", Icon::Ring},   {"链", Icon::Necklace}};
    for (const auto& [ending, shape] : kNamed) {
        if (piece.name.ends_with(ending))
            return shape;
    }
    const std::vector<Icon>& shapes = shapesOf(piece.slot);
    // The same text picks the same shape each time, so a fragment, which carries the whole piece's
    // name and slot, matches that piece.
    return shapes[fingerprint(piece.name.empty() ? piece.image : piece.name) % shapes.size()];
}

std::vector<Piece> sparePieces() {
    std::vector<Piece> pieces;
    // Six colours of six slots: i = 7 gives image 60000008, slot 2 and colour 2.
    for (int i = 0; i < 36; ++i)
        pieces.push_back({std::to_string(60000001 + i), i % kSlots + 1, i / kSlots + 1});
    return pieces;
}

std::vector<Piece> readPieces() {
    const std::string text = Plan::source(kTable);
    if (text.empty())
        return sparePieces();
    const auto table = engine::parseJson(text, kTable);
    if (!table)
        throw std::runtime_error(table.reason());
    std::vector<Piece> pieces;
    const engine::Value& equipment = (*table)["EQUIP"];
    for (const auto& [id, row] : equipment.entries())
        pieces.push_back(
            {row["image"].toText(), row["equipType"].toInt(), row["color"].toInt(), row["name"].toText()});
    // A fragment looks like the piece that it becomes.
    for (const auto& [id, row] : (*table)["FRAG"].entries()) {
        const engine::Value& whole = equipment[row["equipId"].toText()];
        pieces.push_back({row["image"].toText(), whole["equipType"].toInt(), row["color"].toInt(),
                          whole["name"].toText()});
    }
    return pieces;
}

const Recipe kRecipe{[](Plan& plan) {
    std::set<std::string> images;
    for (const Piece& piece : readPieces()) {
        // When an image name repeats, the first piece keeps it. readPieces puts whole pieces
        // before fragments, so a whole piece wins over a fragment.
        if (piece.image.empty() || !images.insert(piece.image).second)
            continue;
        const Icon shape = shapeOf(piece);
        // equipmentPicture uses this number as an index into kQuality with no check of its own, so
        // it is brought into 0 to 7 here.
        const int color = std::clamp(piece.color, 0, 7);
        plan.picture("texture/cards/heads/" + piece.image + ".png", kSize, equipmentPicture(shape, color),
                     std::to_string(static_cast<int>(shape)) + "/" + std::to_string(color));
    }
}};

} // namespace
} // namespace content
