#pragma once

#include "client/subsys/selectCardPanel/CardList.h"

namespace client::smelting {

// What the player puts into the furnace, with the rules for what may go in and what comes out.
struct Melt {
    selectCardPanel::Choice helpers;
    std::string fragment; // All fragments of this kind are melted; empty for none.

    struct Yield {
        int fragments = 0;
        int price = 0;
    };
    Yield yield() const;

    selectCardPanel::SourceIds lockedTargets() const;
    static selectCardPanel::SourceIds lockedHelpers(const std::string& targetId);
    static selectCardPanel::SourceIds lockedFragments(const std::string& targetId);

    Melt stillHeld() const;   // Without what the player no longer has.
    void leaveStores() const; // Call it once the server has taken everything.
};

} // namespace client::smelting
