/*
 * Draws the ranking in two layers. The constructor adds the background and the highlight first and
 * the container for the lines last, so the lines lie on top. updateData empties and refills just
 * that container, which leaves the backdrop alone.
 */
#include "client/subsys/bossFight/RankList.h"

#include <algorithm>
#include <string>

#include "client/components/Glyphs.h"
#include "client/components/Labels.h"
#include "client/subsys/activity/LoopingEffect.h"
#include "engine/display/Image.h"

namespace client::bossFight {

namespace {

constexpr int kRows = 10;
constexpr double kFirstRowY = 48;
constexpr double kRowHeight = 39;
constexpr double kOwnRowY = 448;
constexpr engine::Rectangle kRank{10, 0, 56, kRowHeight};
constexpr engine::Rectangle kName{70, 0, 128, kRowHeight};
constexpr engine::Rectangle kDamage{200, 0, 90, kRowHeight};
constexpr engine::Point kOwnRowMiddle{150, 467};

// Ranks up to 3 take another prefix: 2 gives "<x2>" but 7 gives "<7>". A rank of 11 or more gives
// "<x->".
std::string rankGlyphs(int rank) {
    if (rank > kRows)
        return "<x->";
    return (rank <= 3 ? "<x" : "<") + std::to_string(rank) + ">";
}

// Larger numbers are cut, not rounded, to whole ten-thousands: 99,999 stays as it is, 128,000
// becomes "12w".
std::string damageGlyphs(int damage) {
    return damage < 100'000 ? std::to_string(damage) : std::to_string(damage / 10'000) + "w";
}

} // namespace

RankList::RankList() {
    add<engine::Image>({}, kPictures["rankBg"]);
    add<activity::LoopingEffect>(kOwnRowMiddle, "texture/animations/boss_fight/self_rank")->setShown(true);
    m_lines = add<engine::Container>({});
}

void RankList::updateData(const std::vector<ListItemData>& lines, const ListItemData& own) {
    m_lines->disposeChildren();
    // The tenth line starts at 48 + 9 * 39 = 399 and ends at 438, just above the player's own line
    // at 448.
    for (int i = 0; i < std::min<int>(lines.size(), kRows); ++i)
        addLine(kFirstRowY + i * kRowHeight, lines[i]);
    addLine(kOwnRowY, own);
}

void RankList::addLine(double y, const ListItemData& line) {
    engine::Container& row = *m_lines->add<engine::Container>({0, y});
    addGlyphs(row, kRank, kPictures, "font/")->setText(rankGlyphs(line.rank));
    addLabel(row, kName, line.name, centred(20));
    addGlyphs(row, kDamage, kPictures, "font4/")->setText(damageGlyphs(line.num));
}

} // namespace client::bossFight
