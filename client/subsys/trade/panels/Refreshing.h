#pragma once

#include <set>

#include "client/subsys/trade/panels/IPanel.h"

namespace client::trade {

// Turns a container class into a view of the guild screen that loads anew after the events that it names.
template <class Base>
class Refreshing : public Base, public IPanel {
public:
    using Base::Base;

    void show(const Value& data) override { updateData(data); }
    void hide() override {}
    void askAnew() override { updateData({}); }
    virtual void updateData(const Value& data) = 0;

    void listenState(std::string_view type) override {
        if (p_updateDataEventHash.contains(type))
            askAnew();
    }

protected:
    std::set<std::string_view> p_updateDataEventHash;
};

} // namespace client::trade
