#pragma once

#include "client/components/IPlayMovie.h"
#include "client/subsys/entry/CreateUserPanel.h"
#include "client/subsys/entry/Opening.h"

namespace client::entry {

// The creation screen as new players get it: after the opening, and with the tutorial's first step.
class MovieCreateUserPanel final : public CreateUserPanel, public IPlayMovie {
public:
    explicit MovieCreateUserPanel(int width = -1, int height = -1);

    void playMovie() override;

protected:
    void onCreated() override;
    void createUserServer(const std::string& cardId, const std::string& name, OnReply onReply) override;
    void onDispose() override;

private:
    void updateControls();

    Ref<Opening> m_opening; // Null when it is over.
};

} // namespace client::entry
