/*
 * Leads the player through a tree of dialog entries. Each entry is shown, its answer noted and its
 * reward handed out; then a teleport target ends the dialog, or the chosen child is shown in the
 * same way until an entry has none. The callback finally gets the collected answers.
 */
#include "client/subsys/copy/fightPanelClass/DialogControl.h"

#include "client/configs/MapConfigManager.h"
#include "client/subsys/copy/RunScope.h"
#include "client/subsys/copy/utils/MapData.h"
#include "engine/base/Trace.h"

namespace client::copy {

void DialogControl::ShowDialog(std::string_view dialogId, Complete complete, OnReward onReward) {
    removeDialog();
    ++m_walk;
    m_dialog = MapConfigManager::instance().GetDialogData(dialogId);
    m_dialogid = dialogIdIn(dialogId);
    m_complete = std::move(complete);
    m_onReward = std::move(onReward);
    m_sendto = {};
    m_useractions = Value::list();
    showmsg();
}

void DialogControl::showmsg() {
    // Such an entry opens no box and adds no answer.
    if (m_dialog->msg.empty() && m_dialog->child.empty())
        return getreward();
    m_boxes.showDialog(
        *m_dialog, [this] { onTriggeredBtn(); }, [this](int index) { onTriggeredSectionBtn(index); });
}

void DialogControl::onTriggeredSectionBtn(int index) {
    m_useractions.append(std::to_string(index));
    getreward();
}

void DialogControl::getreward() {
    if (!m_onReward)
        return doSendto();
    // Copied, as the callback may open another dialog, which replaces the member during the call.
    const OnReward onReward = m_onReward;
    onReward(m_dialogid, m_dialog->rewardid, whileRunning([this, walk = m_walk] {
                 if (walk == m_walk)
                     doSendto();
             }));
}

void DialogControl::doSendto() {
    if (m_dialog->sendto.isNull())
        return showChildMsg();
    // A target off the road leaves `m_sendto` null, so the dialog completes as one without a
    // teleport.
    if (m_map.findPlace(GridPoint::read(m_dialog->sendto)))
        m_sendto = m_dialog->sendto;
    else
        engine::traceError("the dialog " + m_dialogid + " leads off the road");
    finish();
}

void DialogControl::showChildMsg() {
    if (m_dialog->child.empty())
        return finish();
    // Answer "1" leads to `child[1]`. An entry with children has always been through the box, so
    // there is a last answer.
    m_dialog = Ref(m_dialog->child.at(m_useractions.items().back().toInt()));
    showmsg();
}

void DialogControl::finish() {
    // Emptied before the call, so it runs once and may itself open the next dialog.
    if (const Complete complete = std::exchange(m_complete, nullptr))
        complete(!m_sendto.isNull(), Value(m_useractions));
}

std::string dialogIdIn(const Value& id) {
    const std::string text = id.toText();
    // "12-3" gives "12". Without a dash, `find` returns npos and the whole text is kept.
    return text.substr(0, text.find('-'));
}

} // namespace client::copy
