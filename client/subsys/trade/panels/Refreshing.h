#pragma once

#include <set>
#include <utility>

#include "client/subsys/trade/panels/IPanel.h"
#include "engine/base/Event.h"

namespace client::trade {

// Turns a container class into a view of the guild screen that loads anew after the events that it names.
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
        else if (!std::exchange(p_isStale, true))
            this->once(engine::event::kAddedToStage, [this] {
                if (std::exchange(p_isStale, false))
                    updateData({});
            });
    }

protected:
    std::set<std::string_view> p_updateDataEventHash;
    bool p_isStale = false; // One of its events came while it was hidden.
};

} // namespace client::trade
