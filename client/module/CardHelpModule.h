#pragma once

#include "client/module/Command.h"

namespace client {

// The book of all cards.
class CardHelpModule {
public:
    static CardHelpModule& instance() { return engine::service<CardHelpModule>(); }

    // Pages count from 1; "list", "itemcount" and "maxitemcount".
    void GetPageData(int page, int pageSize, OnReply done) {
        sendCommand("V_CARDMEET", {page, pageSize}, std::move(done));
    }
};

} // namespace client
