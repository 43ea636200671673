#pragma once

#include <functional>

#include "client/configs/datas/DialogConfigInfo.h"
#include "client/subsys/copy/Forward.h"
#include "client/subsys/copy/dialogBox/DialogBoxControl.h"

namespace client::copy {

// Walks one conversation of the map table: message, reward, teleport, then the follow-up that was chosen.
class DialogControl {
public:
    // `answers` has a text for each step: "0" for a tap, else the index of the option.
    using Complete = std::function<void(bool isSendTo, const Value& answers)>;
    // Shows and credits what an entry gives; the reward's id may be empty.
    using OnReward = std::function<void(const std::string& dialogId, const std::string& rewardId,
                                        std::function<void()> goOn)>;

    explicit DialogControl(MapData& map) : m_map(map) {}
    virtual ~DialogControl() = default;

    // Replaces a dialog that is still open. An id that the table lacks completes at once.
    virtual void ShowDialog(std::string_view dialogId, Complete complete = {}, OnReward onReward = {});
    virtual void removeDialog() { m_boxes.removeDialog(); }

    const Value& sendtoPointDirection() const { return m_sendto; } // [x, y, facing], or null.

protected:
    virtual void showmsg();
    virtual void onTriggeredBtn() { onTriggeredSectionBtn(0); }
    virtual void onTriggeredSectionBtn(int index);
    virtual void getreward();
    virtual void doSendto();
    virtual void showChildMsg();

private:
    void finish();

    MapData& m_map;
    DialogBoxControl m_boxes;
    Ref<DialogConfigInfo> m_dialog;
    std::string m_dialogid;
    Complete m_complete;
    OnReward m_onReward;
    Value m_sendto;
    Value m_useractions;
    int m_walk = 0; // Counts the dialogs, so that the reward of an earlier one does not move this one on.
};

// The id of the dialog: `id` up to its first "-".
std::string dialogIdIn(const Value& id);

} // namespace client::copy
