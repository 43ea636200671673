/*
 * Draws one album cell: a framed square with a card's head at its centre and the name in a strip
 * along the bottom. An empty id swaps the frame and hides the head, so one cell can be refilled
 * either way.
 */
#include "client/subsys/cardHelp/Item.h"

#include "client/components/Labels.h"
#include "client/subsys/card/Cards.h"
#include "client/subsys/cardHelp/Atlas.h"

namespace client::cardHelp {

namespace {

constexpr double kSide = 113;
constexpr engine::Rectangle kName{0, 112, kSide, 26};
constexpr double kNameSize = 18;

} // namespace

Item::Item()
    : m_ground(add<engine::Image>({})),
      m_head(add<CardHeadPortrait>({kSide / 2, kSide / 2})),
      m_name(addLabel(*this, kName, "", centred(kNameSize, ink::kName))) {
    // The name strip reaches down to 112 + 26 = 138 but is left out, so a cell still reports a
    // square of 113.
    setReportedSize(kSide, kSide);
}

void Item::updateData(std::string sourceId) {
    m_sourceId = std::move(sourceId);
    const bool isMet = !m_sourceId.empty();
    setName("album:" + m_sourceId);
    m_ground->setTexture(kAlbum[isMet ? "frame1" : "frame2"]);
    // Runs for an empty id too, so `freshCard` has to return a card even then.
    m_name->setText(card::freshCard(m_sourceId)->name());
    m_head->setVisible(isMet);
    if (isMet)
        m_head->setHead(m_sourceId);
}

} // namespace client::cardHelp
