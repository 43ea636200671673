/*
 * Swaps two tabs, normal and elite, between a front and a behind place. A tap on either one flips
 * `m_front`, starts a move for both and calls `onChange` at once, before the moves are over; while
 * switching is locked, it calls `onLock` and moves nothing. The tabs change layers at the
 * crossing, in `updateDisplay`. `setCurrentIndex` reaches the same end without a move and without
 * telling.
 */
#include "client/subsys/worldMap/TitleSwitchBtnGroup.h"

#include "client/subsys/worldMap/Atlases.h"
#include "client/utils/Hooks.h"

namespace client::worldMap {

namespace {

struct Look {
    std::string_view name, skin, icon;
};
constexpr Look kTabs[] = {{"normalSide", "select/btn2", "select/type_btn2"},
                          {"eliteSide", "select/btn3", "select/type_btn1"}};
constexpr engine::Point kIconOffset{-60, 2};
constexpr engine::Point kHintPos{116, 12};
constexpr engine::Point kFrontPos{74, -19};
constexpr engine::Point kBehindPos{-16, -43};
constexpr engine::Point kCrossing{29, -31};
constexpr double kSecondsToCrossing = 0.13;
constexpr double kSecondsToRest = 0.27;

PointsMover::KeyPoint keyPoint(engine::Point at, double alpha, double seconds) {
    using engine::Property;
    return {
        {{Property::X, at.x}, {Property::Y, at.y}, {Property::Alpha, alpha}}, seconds, engine::ease::easeOut};
}

} // namespace

TitleSwitchBtnGroup::TitleSwitchBtnGroup(engine::Container& frontLayer, engine::Container& behindLayer)
    : m_frontLayer(frontLayer),
      m_behindLayer(behindLayer),
      m_hint(make<engine::Image>(kMap["select/switch"])) {
    m_hint->setPosition(kHintPos);
    for (std::size_t i = 0; i < m_tabs.size(); ++i) {
        m_tabs[i] = make<GameButton_kit>(kMap[kTabs[i].skin]);
        m_tabs[i]->setIcon(kMap[kTabs[i].icon], kIconOffset);
        m_tabs[i]->setName(std::string(kTabs[i].name));
        m_tabs[i]->onClick(whileAlive([this] { onTapped(); }));
    }
    setCurrentIndex(0);
}

void TitleSwitchBtnGroup::setCurrentIndex(int index) {
    m_front = index;
    for (int tab : {0, 1}) {
        // A move still running would carry the tab away from the place set next.
        if (m_moves[tab])
            m_moves[tab]->stop();
        m_tabs[tab]->setPosition(restingPlace(tab));
        m_tabs[tab]->setAlpha(1);
    }
    updateDisplay();
}

void TitleSwitchBtnGroup::updateDisplay() {
    m_frontLayer.addChild(m_tabs[m_front]);
    m_behindLayer.addChild(m_tabs[1 - m_front]);
    // The hint hangs on the front tab, so it changes tabs at the crossing too.
    m_tabs[m_front]->addChild(m_hint);
}

void TitleSwitchBtnGroup::onTapped() {
    if (m_canSwitch) {
        m_front = 1 - m_front;
        for (int tab : {0, 1}) {
            PointsMover::KeyPoint crossing = keyPoint(kCrossing, 0.5, kSecondsToCrossing);
            // Each tab's move calls this at the crossing; the second call sets the same layers
            // again.
            crossing.onComplete = whileAlive([this] { updateDisplay(); });
            // The path starts where the tab now is, with 0 seconds, so a tap in mid-move goes on
            // from that place. `m_front` is already flipped, so `restingPlace` gives the new end,
            // reached after 0.13 + 0.27 = 0.4 seconds.
            m_moves[tab] = PointsMover::play(*m_tabs[tab], {keyPoint(m_tabs[tab]->position(), 1, 0), crossing,
                                                            keyPoint(restingPlace(tab), 1, kSecondsToRest)});
        }
    }
    tell(m_canSwitch ? onChange : onLock);
}

engine::Point TitleSwitchBtnGroup::restingPlace(int tab) const {
    return tab == m_front ? kFrontPos : kBehindPos;
}

} // namespace client::worldMap
