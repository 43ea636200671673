#pragma once

#include "client/components/Dialog.h"
#include "client/subsys/trade/members/PersonRow.h"
#include "client/subsys/trade/panels/PanelType.h"

namespace client::trade {

// A list of players that can be ticked, over a row of buttons. The list knows who is ticked; rows only show
// it, as they are used again for others.
class PersonList : public PanelType {
protected:
    explicit PersonList(double top);

    virtual Ref<PersonRow> createRow() = 0;
    virtual bool mayTick(const BaseData& person) const = 0;
    virtual bool isTicked(const BaseData& person) const = 0;
    virtual void setTicked(const BaseData& person, bool isSet) = 0;

    std::vector<Ref<PersonRow>> shownRows() const;
    void showTicks();
    Ref<GameButton> addAction(double middleX, Dialog::Purpose purpose, std::string_view caption,
                              std::function<void()> act, double width = 150);

private:
    Ref<engine::DisplayObject> createItem(int index) final;
    void fillRow(engine::DisplayObject& item, const Value& entry) final;
    void showTick(PersonRow& row) const;
};

} // namespace client::trade
