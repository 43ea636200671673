#pragma once

#include "client/subsys/copy/fightPanelClass/cells/TileCellBase.h"

namespace client::copy {

// A point of the story. The server says whether it happens, and which of its four variants.
class EventTileCell final : public TileCellBase {
public:
    explicit EventTileCell(const Value& source);

    // The dialog that hints at a variant; empty when there is none.
    std::string GetTipsDialog(std::string_view activeStr) const { return dialogOf("activetips", activeStr); }
    void Execute(const CellVisit& visit) override;

    std::string icon;

private:
    std::string dialogOf(std::string_view parameter, std::string_view activeStr) const;
    void onActiveChecked(const Value& reply, const CellVisit& visit);
    void onDialogComplete(bool isSendTo, const Value& actions, const CellVisit& visit);

    std::string m_activeStr;
    std::string m_dialogid;
    bool m_isactive = false;
    bool m_getreward = false; // A dialog has given something, so the server must hear the answers.
};

} // namespace client::copy
