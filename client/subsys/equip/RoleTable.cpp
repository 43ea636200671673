/*
 * Shows either the chosen card or a picture that calls for one. The constructor builds only the
 * call and starts its pulse. The card view is made when the first card arrives and is then kept,
 * so later updates refill it and switch which of the two is visible.
 */
#include "client/subsys/equip/RoleTable.h"

#include "client/components/Labels.h"
#include "client/subsys/equip/Atlas.h"
#include "engine/app/App.h"

namespace client::equip {

namespace {

constexpr engine::Point kCardPos{5, 100};
constexpr double kCardScale = 0.75;
constexpr engine::Point kCallPos{5, 0};
constexpr double kPulseScale = 0.8;
constexpr double kPulseSeconds = 0.5;

} // namespace

RoleTable::RoleTable() : m_call(addCentred(*this, kCallPos, kEquip["select_role_btn"])) {
    setName("roleTable");
    m_call->setTouchable(true);
    engine::App::instance().gameClock().tween(*m_call,
                                              {.seconds = kPulseSeconds, .runs = 0, .thereAndBack = true},
                                              {{engine::Property::Scale, kPulseScale}});
}

RoleTable::~RoleTable() = default;

void RoleTable::updateData(Ref<CardInfo> cardInfo) {
    m_card = std::move(cardInfo);
    if (m_card && !m_view) {
        m_view = add<CardView>(kCardPos);
        m_view->setScale(kCardScale);
    }
    if (m_card) {
        m_view->setCardInfo(m_card, CardView::Extras::None);
        m_view->setQuality(m_card->statusConfig->color);
    }
    // Without a card the view is only hidden and stays ready for the next one; before the first
    // card there is none to hide.
    if (m_view)
        m_view->setVisible(m_card != nullptr);
    m_call->setVisible(!m_card);
}

} // namespace client::equip
