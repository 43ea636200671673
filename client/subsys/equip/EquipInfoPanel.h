#pragma once

#include <functional>
#include <string>

#include "client/components/Dialog.h"
#include "client/subsys/equip/ButtonBar.h"

namespace client::equip {

class ContentBar;
class DescBar;
class TopBar;

// The pop-up of a slot: its piece is put on or composed here, and followed down to where its parts are found.
class EquipInfoPanel : public Dialog {
public:
    EquipInfoPanel();
    ~EquipInfoPanel() override;

    void updateData(const std::string& sourceID, Ref<CardInfo> cardInfo, int index);
    void show(std::function<void()> onShowCom = {}); // `onShowCom` is called when it has grown.
    void hide() { close(); }
    void refresh();

    // The piece has been put on; the stores and the card's record have changed already.
    std::function<void(int index)> onUse;
    std::function<void()> onRefused;  // The card could not put the piece on, or had it on already.
    std::function<void()> onCompound; // Also called after a refusal, which may have corrected the stores.

protected:
    // For the tutorial: called just before the command, and when the pop-up begins to close.
    virtual void onStartUseEquip() {}
    virtual void onUsedEquip() {}
    virtual void onUseEquipRefused() {}

    void showNext(const std::string& id);                            // Does the same as a tap on that part.
    engine::DisplayObject* findWay(std::string_view battleId) const; // See `GettedWayPanel`.

private:
    void onButton(ButtonBar::Label label);
    void wearShown();
    void composeShown();
    void onComposed();
    void goBack();
    void after(double seconds, std::function<void()> step); // Does nothing if another slot is shown by then.

    std::string m_curSourceID;
    Ref<CardInfo> m_cardInfo;
    int m_index = 0;
    bool m_isClick = false; // From the tap on "compose" to the end of its show.
    int m_visit = 0;
    Ref<TopBar> m_topBar;
    Ref<DescBar> m_descBar;
    Ref<ContentBar> m_contentBar;
    Ref<ButtonBar> m_buttonBar;
};

} // namespace client::equip
