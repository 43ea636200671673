/*
 * Lists the battles fought for a city and replays the one that is chosen. getPageData fetches the
 * records by the id in the subject, and createItem supplies the rows that show them. A tap on a
 * row's button fetches that battle by its record id and hands it to CityFightManager.
 */
#include "client/subsys/trade/cityPanel/panel/FightRecordPanel.h"

#include "client/components/Dialog.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/module/BattleModule.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/Atlas.h"
#include "client/subsys/trade/cityPanel/CityFightManager.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

namespace {

constexpr engine::Point kLoserMark{142, 28};
constexpr engine::Point kWinnerMark{334, 28};
constexpr engine::Rectangle kLoser{74, 48, 136, 34};
constexpr engine::Rectangle kWinner{266, 48, 136, 34};
constexpr engine::Point kVersusMiddle{238, 46};

// Indexes of the fields in an entry.
constexpr int kOneGuild = 0;
constexpr int kOtherGuild = 1;
constexpr int kRecordId = 2;
// The two guilds come in either order; only this field tells which has won.
constexpr int kWinnerId = 3;

class FightRecordItem final : public IItem {
public:
    FightRecordItem() {
        addCentred(*this, kVersusMiddle, kWar["city/vs"]);
        addCentred(*this, kWinnerMark, kWar["city/win"]);
        // The button is never hidden here, so the returned reference is not kept.
        addAction(Dialog::Purpose::Plain, "TRADE_FIGHT_REPLAY");
    }

private:
    void showEntry(const Value& entry) override {
        // Puts the winner on the right whatever the order. With ids 7 and 9 and winner 9, the
        // second guild goes right and the first left. If the first field is no object, there was
        // no opponent there, and the other guild counts as the winner.
        const bool hasFirstWon =
            entry[kOneGuild].isObject() && entry[kOneGuild]["unionsId"] == entry[kWinnerId];
        m_winner->setText(entry[hasFirstWon ? kOneGuild : kOtherGuild]["unionsName"].toText());
        m_loser->setText(entry[hasFirstWon ? kOtherGuild : kOneGuild]["unionsName"].toText());
        // An empty loser's name means a bye, so exactly one of the two marks is visible.
        m_defeat->setVisible(!m_loser->text().empty());
        m_bye->setVisible(m_loser->text().empty());
    }

    Ref<engine::Image> m_defeat = addCentred(*this, kLoserMark, kWar["city/lose"]);
    // Sits at the height of the versus sign, as there is no name below it to leave room for.
    Ref<engine::Image> m_bye = addCentred(*this, {kLoserMark.x, kVersusMiddle.y}, kWar["city/bye"]);
    Ref<engine::TextField> m_loser = addLabel(*this, kLoser, "", centred(21, ink::kQuiet));
    Ref<engine::TextField> m_winner = addLabel(*this, kWinner, "", centred(21, ink::kName));
};

} // namespace

void FightRecordPanel::getPageData(const Value& subject, RequestInfo::Callback onReply) {
    TradeModule::instance().GetRecordData(subject["id"].toText(), std::move(onReply));
}

Ref<IItem> FightRecordPanel::createItem() {
    return make<FightRecordItem>();
}

void FightRecordPanel::onItemBtnTouch(const Value& entry) {
    // Bound to the life of the panel: a reply that comes after it is gone starts no replay. A
    // failed reply starts none either.
    BattleModule::instance().GetRecord(entry[kRecordId].toText(), whileAlive([](const Value& reply) {
                                           if (succeeded(reply))
                                               CityFightManager::instance().Play(reply["d"].toText(),
                                                                                 {.canSkip = true});
                                       }));
}

} // namespace client::trade::cityPanel
