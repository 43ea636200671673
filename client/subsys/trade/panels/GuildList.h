#pragma once

#include "client/subsys/trade/panels/PanelType.h"

namespace client {
class GameButton;
}

namespace client::trade {

// A list of guilds under a banner, with a box to search for one by its name.
class GuildList : public PanelType {
public:
    explicit GuildList(std::string_view heading); // A language key.
    ~GuildList() override;

    void hide() override { showOnly({}); }
    void askAnew() override;

protected:
    // Both ask for the ranking of all guilds; subclasses may ask otherwise. A search answers "unionsInfo".
    void getPageData(int page, int pageSize, RequestInfo::Callback onReply) override;
    virtual void sendSearch(const std::string& name, RequestInfo::Callback onReply);

    void setPageIndex(int value) override;
    void updateItems() override;
    Value shownEntries() const override;

private:
    void search(const std::string& name);
    void showOnly(const Value& found); // Null for the pages.

    Ref<GameButton> m_clear;
    Value m_found; // Null while the pages are shown.
};

} // namespace client::trade
