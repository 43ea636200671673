/*
 * Lists the pairings of a city's coming battles and offers entry to the player's own. The data is
 * already there when the panel opens, so getPageData answers at once with the subject it was
 * given. createItem supplies the rows, and a tap on a row's button passes the entry's id on to
 * onEnter.
 */
#include "client/subsys/trade/cityPanel/panel/EnterBattlePanel.h"

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/trade/Atlas.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Rectangle kLeft{74, 26, 136, 40};
constexpr engine::Rectangle kRight{266, 26, 136, 40};
constexpr engine::Point kVersusMiddle{238, 46};

class EnterBattleItem final : public IItem {
public:
    EnterBattleItem() { addCentred(*this, kVersusMiddle, kWar["city/vs"]); }

private:
    void showEntry(const Value& entry) override {
        const std::string& own = UserInfoManager::s_user()->tradeName;
        m_left->setText(entry["0"]["unionsName"].toText());
        m_right->setText(entry["1"]["unionsName"].toText());
        // Compares guild names, not ids: with "A" against "B", a player of "B" sees the button and
        // a player of "C" does not.
        m_enter->setVisible(m_left->text() == own || m_right->text() == own);
    }

    Ref<engine::TextField> m_left = addLabel(*this, kLeft, "", centred(21));
    Ref<engine::TextField> m_right = addLabel(*this, kRight, "", centred(21));
    Ref<GameButton> m_enter = addAction(Dialog::Purpose::Main, "TRADE_CITY_ACTION");
};

} // namespace

Ref<IItem> EnterBattlePanel::createItem() {
    return make<EnterBattleItem>();
}

} // namespace client::trade::cityPanel
