#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/utils/data/CardInfo.h"

namespace client {

// The player's cards, one record for each kind, so that a card is the same object in the team, in the lists
// and on its own page.
class CardInfoManager final {
public:
    using OnCard = std::function<void(const Ref<CardInfo>& card)>;

    static CardInfoManager& instance();

    // The record of that card, filled anew; made when there is none.
    static Ref<CardInfo> CreateCardInfo(const Value& card);
    static Ref<CardInfo> CreateCardInfoWithOutCache(const Value& card);
    static Ref<CardInfo> GetCardInfo(std::string_view sourceId); // Null when it is not known.
    static void RemoveCardInfo(const CardInfo& card);
    // Answers later, exactly once: with the known record, with the server's, or with a bare card.
    static void SyncGetCardInfo(std::string_view sourceId, OnCard done);

    // Asks the server again for all known cards, as it may have changed or taken any.
    static void compare(std::function<void()> done);

    static bool IsRavikById(std::string_view id) { return id.starts_with('1'); }
    static bool IsSoulById(std::string_view id) { return id.starts_with('2'); }
    static int GetCardType(int id) { return id / 1'000'000; }

private:
    void onCard(const std::string& sourceId, const Value& reply);
    void onComparedCard(const std::string& sourceId, const Value& reply);

    std::map<std::string, Ref<CardInfo>, std::less<>> m_cards;
    std::map<std::string, std::vector<OnCard>, std::less<>> m_waiting; // For the server's answer.
};

} // namespace client
