#pragma once

#include "client/subsys/trade/controls/FormDialog.h"
#include "client/subsys/trade/controls/RelationList.h"
#include "engine/text/TextField.h"

namespace client::trade {

// Where the leader picks a member's new office.
class JobControl final : public FormDialog {
public:
    JobControl();

    // Office ids; `direction` is `TradeModule::kPromote` or `kDemote`. Nothing is picked afterwards.
    void updateData(const Value& offices, const std::string& name, int direction);

    std::function<void(const std::string& office)> onChosen; // The office's id; the dialog has closed.

private:
    void confirm() override;
    void pick(const Value& item);

    Ref<engine::TextField> m_heading;
    Ref<engine::TextField> m_question;
    Ref<engine::TextField> m_choice;
    Ref<RelationList> m_list;
    std::string m_picked;
};

} // namespace client::trade
