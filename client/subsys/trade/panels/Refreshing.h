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

    void show(const Value& data) override {
        m_isStale = false;
        updateData(data);
    }
    void hide() override {}
    virtual void updateData(const Value& data) = 0;

    void listenState(std::string_view type, const Value&) override {
        if (p_updateDataEventHash.contains(type))
            updateWhenSeen();
    }

protected:
    void updateWhenSeen() {
        if (this->stage())
            updateData({});
        else if (!std::exchange(m_isStale, true))
            this->once(engine::event::kAddedToStage, [this] {
                if (std::exchange(m_isStale, false))
                    updateData({});
            });
    }

    std::set<std::string_view> p_updateDataEventHash;

private:
    bool m_isStale = false; // It became outdated while it was hidden.
};

} // namespace client::trade
