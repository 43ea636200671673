/*
 * Plays an event of the story. Execute asks the server about the point, onActiveChecked picks the
 * dialog that fits the reply and opens it, and onDialogComplete reports the outcome and may send
 * the captain elsewhere. The visit is copied from callback to callback, while the `m_` fields keep
 * the reply for the final report. Each way out calls visit.complete.
 */
#include "client/subsys/copy/fightPanelClass/cells/EventTileCell.h"

#include "client/components/Say.h"
#include "client/subsys/copy/BattleMap.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/fightPanelClass/ActionManager.h"
#include "client/subsys/copy/fightPanelClass/Role.h"
#include "client/subsys/copy/fightPanelClass/cells/DialogReward.h"

namespace client::copy {

namespace {

constexpr std::string_view kActive = "active";
constexpr std::string_view kVariants[] = {"", "1", "2",
                                          "3"}; // What follows "active", and a parameter's name.

} // namespace

// The base class reads `parmas` from the source first, so both fields can draw on it.
EventTileCell::EventTileCell(const Value& source) : TileCellBase(source), icon(parmas["icon"].toText()) {
    level = parmas["level"].toText();
}

void EventTileCell::Execute(const CellVisit& visit) {
    ActionManager::instance().flush();
    BattleModule::instance().CheckActive(
        visit.map.copyid, point.tile(),
        whileRunning([this, visit](const Value& reply) { onActiveChecked(reply, visit); }));
}

// The text must match exactly: "active2" with "dialog.active" reads the parameter
// "dialog.active2", while "active4" matches nothing and gives an empty id.
std::string EventTileCell::dialogOf(std::string_view parameter, std::string_view activeStr) const {
    for (std::string_view variant : kVariants) {
        if (activeStr == std::string(kActive).append(variant))
            return dialogIdIn(parmas[std::string(parameter).append(variant)]);
    }
    return {};
}

void EventTileCell::onActiveChecked(const Value& reply, const CellVisit& visit) {
    if (!succeeded(reply))
        return visit.complete({.isActive = false});
    m_isactive = reply["a"][0].isTrue();
    // An inactive event clears the variant, so that one from an earlier visit can't end up in the
    // report.
    m_activeStr = m_isactive ? reply["a"][1].toText() : "";
    m_dialogid = m_isactive ? dialogOf("dialog.active", m_activeStr) : dialogIdIn(parmas["dialog.unactive"]);
    // With no dialog to show, the visit ends here with the server's answer.
    if (m_dialogid.empty())
        return visit.complete({.isActive = m_isactive});
    auto onReward = [this, show = dialogRewardOf(visit.map, GoOn::AtOnce)](const std::string& dialogId,
                                                                           const std::string& rewardId,
                                                                           std::function<void()> goOn) {
        // Wraps the usual handler to note that something was given; a later answer without a
        // reward doesn't take the note back.
        m_getreward |= !rewardId.empty();
        show(dialogId, rewardId, std::move(goOn));
    };
    visit.map.dialogControl().ShowDialog(
        m_dialogid,
        [this, visit](bool isSendTo, const Value& actions) { onDialogComplete(isSendTo, actions, visit); },
        onReward);
}

void EventTileCell::onDialogComplete(bool isSendTo, const Value& actions, const CellVisit& visit) {
    // A dialog that neither gave a reward nor sends the captain away is not reported. The report
    // goes out before the captain is moved.
    if (isSendTo || m_getreward)
        ActionManager::instance().EventDone(point, m_activeStr, Value::object({{m_dialogid, actions}}));
    if (isSendTo)
        visit.role.SendRoleTo(visit.map, visit.tile, visit.map.dialogControl().sendtoPointDirection());
    visit.complete({.isActive = m_isactive, .isSendToOtherPoint = isSendTo});
}

} // namespace client::copy
