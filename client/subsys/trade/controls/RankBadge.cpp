#include "client/subsys/trade/controls/RankBadge.h"

#include "client/components/Labels.h"
#include "client/subsys/trade/Atlas.h"

namespace client::trade {

namespace {

constexpr int kPlainMedal = 4;
constexpr double kGlyphGap = -5;

} // namespace

RankBadge::RankBadge()
    : m_medal(addCentred(*this, {}, kTrade["trade_rank/4"])),
      m_number(add<TextureTextField>({}, kTrade.atlas(), "font2/", "", kGlyphGap)) {}

void RankBadge::setRank(int rank) {
    const int medal = rank >= 1 && rank < kPlainMedal ? rank : kPlainMedal;
    m_medal->setTexture(kTrade["trade_rank/" + std::to_string(medal)]);
    m_number->setText(std::to_string(rank));
    m_number->setPivotToCenter();
}

} // namespace client::trade
