/*
 * Lets one office be chosen from a drop-down list and reports its id. updateData has to come
 * before the dialog is used: it sets the texts, fills the list and clears the last choice. A tap
 * on the box opens the list, pick records the entry, and confirm hands it to onChosen. m_picked is
 * the state they share, and empty means that nothing is chosen.
 */
#include "client/subsys/trade/controls/JobControl.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/configs/TradeConfigManager.h"
#include "client/module/TradeModule.h"
#include "client/subsys/trade/Atlas.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"

namespace client::trade {

namespace {

constexpr engine::Size kSize{500, 430}; // The open list ends above the buttons.
constexpr engine::Rectangle kHeading{60, 22, 380, 44};
constexpr engine::Rectangle kQuestion{40, 88, 420, 40};
constexpr engine::Rectangle kBox{100, 144, 300, 56};

} // namespace

JobControl::JobControl() : FormDialog(kSize, {}) {
    m_heading = addLabel(*this, kHeading, "", centred(30, ink::kName));
    m_question = addLabel(*this, kQuestion, "", centred(25));
    auto box = add<GameButton>({kBox.x, kBox.y}, kTrade["text_bg"]);
    box->setName("choice");
    // The label over the box is not its child, so a box that shrank under the finger would leave
    // the text at full size.
    box->setScaleWhenDown(1);
    m_choice = addLabel(*this, kBox, "", centred(25));
    m_list = add<RelationList>({kBox.x, kBox.y + kBox.height}, kBox.width);
    m_list->onPicked = [this](const Value& item) { pick(item); };
    box->onClick(whileAlive([this] { m_list->setVisible(true); }));
}

void JobControl::updateData(const Value& offices, const std::string& name, int direction) {
    // Whatever is not kPromote gets the texts for a demotion.
    const bool isUp = direction == TradeModule::kPromote;
    m_heading->setText(LanguageHelper::T(isUp ? "TRADE_PROMOTE" : "TRADE_DEMOTE"));
    m_question->setText(LanguageHelper::T2(isUp ? "TRADE_UP_SOMEONE" : "TRADE_DOWN_SOMEONE", name));
    Value items = Value::list();
    for (const Value& id : offices.items()) {
        const Value& office = TradeConfigManager::instance().getOfficalInfosById(id.toText());
        items.append(Value::object({{"id", id}, {"text", office["name"]}}));
    }
    m_list->updateData(items);
    m_list->setVisible(false);
    // This entry has no "id", so pick empties m_picked, shows the prompt in the quiet colour, and
    // confirm refuses until an office is chosen.
    pick(Value::object({{"text", LanguageHelper::T("TRADE_SELECT")}}));
}

void JobControl::confirm() {
    if (m_picked.empty())
        return say::tip("TRADE_NOT_CHOOSE");
    // Closed before the report, so onChosen can open another view without this one in the way.
    close();
    tell(onChosen, m_picked);
}

void JobControl::pick(const Value& item) {
    m_picked = item["id"].toText();
    m_choice->setText(item["text"].toText());
    m_choice->setColor(m_picked.empty() ? ink::kQuiet : ink::kName);
}

} // namespace client::trade
