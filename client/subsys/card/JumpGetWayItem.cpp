/*
 * Fills one row with either links to copies or a plain text. Each updateData empties m_names and
 * looks up the ids; addCopy appends a link for each copy found, and the text stands in when there
 * is none. A finished tap passes the link's id to onTouchTxt, which the owner sets.
 */
#include "client/subsys/card/JumpGetWayItem.h"

#include <algorithm>

#include "client/configs/CopyConfigManager.h"
#include "client/subsys/card/SkillItem.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"
#include "engine/display/Touch.h"

namespace client::card {

namespace {

constexpr engine::Rectangle kPlain{104, 0, 446, 30};
constexpr engine::Size kName{200, 48}; // Narrower when not all names would fit the row.
constexpr double kPressedScale = 0.8;

const engine::TextStyle kPlainStyle{.size = 21, .color = engine::kWhite, .vertical = engine::VAlign::Middle};
const engine::TextStyle kLinkStyle{
    .size = 22, .color = 0x7FE6E0, .bold = true, .underline = true, .vertical = engine::VAlign::Middle};

} // namespace

JumpGetWayItem::JumpGetWayItem() : m_names(add<engine::Container>({})) {
    addRowLabel(*this, LanguageHelper::T("CARD_GET_WAY"));
}

void JumpGetWayItem::updateData(const std::string& text, const std::string& copyIds) {
    m_names->disposeChildren();
    const std::vector<std::string> ids = engine::split(copyIds, ",");
    for (const std::string& id : ids) {
        // Unknown ids get no link but still count for the width. Two ids get 200 each, the upper
        // limit, as 446 / 2 = 223 is more; four get 446 / 4 = 111.5.
        if (const Ref<BattleConfigInfo> copy = CopyConfigManager::instance().getBattleInfoByID(id))
            addCopy(id, copy->name, std::min(kName.width, kPlain.width / static_cast<double>(ids.size())));
    }
    if (m_names->childCount() == 0) {
        m_names->add<engine::TextField>({kPlain.x, kPlain.y}, kPlain.width, kPlain.height, text, kPlainStyle)
            ->setShrinkToFit(true);
    }
}

void JumpGetWayItem::addCopy(const std::string& id, const std::string& name, double width) {
    // The number of links so far gives the place, so this must be worked out before the new one is
    // added. At a width of 200 the first middle is 104 + 100 = 204, the second 404.
    const engine::Point middle{kPlain.x + width * (m_names->childCount() + 0.5), kPlain.height / 2};
    const Ref<engine::TextField> link =
        m_names->add<engine::TextField>(middle, width, kName.height, name, kLinkStyle);
    link->setName("getWay:" + id);
    link->setWrap(false);
    link->setShrinkToFit(true);
    // Makes the position mean the middle and lets the link shrink around its centre when pressed.
    link->setPivotToCenter();
    link->setHandCursor(true);
    // The handler belongs to the link, so it holds a plain pointer: a Ref would make the link keep
    // itself alive.
    link->on(engine::event::kTouch, whileAlive([this, id, link = link.get()](const engine::Event& event) {
                 const engine::Touch& touch = *event.data<engine::Touch>();
                 const bool hasEnded = touch.phase == engine::TouchPhase::Ended;
                 link->setScale(hasEnded ? 1 : kPressedScale);
                 // A cancelled touch restores the size but reports nothing. Telling comes last,
                 // since the listener may rebuild the row and dispose of this link.
                 if (hasEnded && !touch.isCancelled)
                     tell(onTouchTxt, id);
             }));
}

} // namespace client::card
