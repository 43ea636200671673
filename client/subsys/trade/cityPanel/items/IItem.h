#pragma once

#include <functional>

#include "client/components/Dialog.h"
#include "client/components/GameButton.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client::trade::cityPanel {

// A row of a city's list, with its number at the left.
class IItem : public engine::Container {
public:
    static constexpr engine::Size kSize{520, 92};

    void updateData(int index, const Value& entry);

    std::function<void(const Value& entry)> ConfirmFun;

protected:
    IItem();
    virtual void showEntry(const Value& entry) = 0;
    Ref<GameButton> addAction(Dialog::Purpose purpose, std::string_view caption); // At the right.

private:
    Value m_entry;
    Ref<engine::TextField> m_number;
};

} // namespace client::trade::cityPanel
