/*
 * Keeps a row of heads that grows to the right and shrinks from its end, and scales itself to fit
 * a fixed width. `updateData` must begin the row before `setPreEquip` is called, as that reads the
 * last head.
 */
#include "client/subsys/equip/TopBar.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/subsys/equip/Atlas.h"
#include "engine/app/App.h"

namespace client::equip {

namespace {

constexpr double kStep = 140;
constexpr double kRoom = 400;
constexpr engine::Point kArrowBeforeHead{-14, 57};
constexpr double kSlideSeconds = 0.5;

} // namespace

void TopBar::updateData(std::string_view sourceID) {
    m_heads.clear();
    disposeChildren();
    setNextEquip(sourceID);
}

void TopBar::setNextEquip(std::string_view sourceID) {
    const double x = curNums() * kStep;
    // A new head starts at its predecessor's place and slides to its own: the third goes from 140
    // to 280.
    const auto head = add<EquipHead1>({std::max(0.0, x - kStep), 0}, sourceID);
    if (!m_heads.empty()) {
        addCentred(*head, kArrowBeforeHead, kEquip["tri"]);
        engine::App::instance().gameClock().tween(*head, {.seconds = kSlideSeconds},
                                                  {{engine::Property::X, x}});
    }
    m_heads.push_back(head);
    markLast();
}

std::string TopBar::setPreEquip() {
    if (m_heads.size() > 1) {
        m_heads.back()->dispose();
        m_heads.pop_back();
        markLast();
    }
    return m_heads.back()->sourceID();
}

void TopBar::markLast() {
    for (const Ref<EquipHead1>& head : m_heads)
        head->setFrame(head == m_heads.back());
    // Three heads span 280 plus the size of one; the row shrinks only when such a span exceeds
    // `kRoom`.
    setScale(std::min(1.0, kRoom / ((curNums() - 1) * kStep + EquipHead1::kSize)));
}

} // namespace client::equip
