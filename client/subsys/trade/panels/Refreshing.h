#pragma once

#include <set>

#include "client/subsys/trade/panels/IPanel.h"
#include "engine/base/Event.h"

namespace client::trade {

// Makes a kind of container a view that loads anew after the state events that it names.
template <class Base>
class Refreshing : public Base, public IPanel {
public:
    using Base::Base;

    void hide() override {}
    virtual void updateData(const Value& data) = 0;

    void listenState(std::string_view type, const Value&) override {
        if (!p_updateDataEventHash.contains(type))
            return;
        if (this->stage())
            updateData({});
        else
            this->once(engine::event::kAddedToStage, [this] { updateData({}); });
    }

protected:
    std::set<std::string_view> p_updateDataEventHash;
};

} // namespace client::trade
