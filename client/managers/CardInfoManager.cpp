/*
 * Keeps the known card records in one map by source id and fills them from the server's replies. A
 * request for an unknown card queues its callback, and `onCard` later answers the whole queue with
 * one record. `compare` asks again for each known card and lets `onComparedCard` refill or drop
 * it, reporting through `catchUp` when something differed.
 */
#include "client/managers/CardInfoManager.h"

#include <memory>

#include "client/configs/CardConfigManager.h"
#include "client/managers/CatchUp.h"
#include "client/module/TeamModule.h"
#include "client/net/Codes.h"
#include "engine/base/Json.h"
#include "engine/base/Run.h"
#include "engine/base/Timer.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr double kCachedAnswerMilliseconds = 10;

// What a screen gets when the server doesn't answer with the card.
Ref<CardInfo> bareCard(const std::string& sourceId) {
    // A configured card is built from a row laid out like the server's, with the source id at
    // place 1, where `CreateCardInfo` also reads it. An unconfigured one carries only its id.
    if (CardConfigManager::instance().getCardConfigBySourceID(sourceId))
        return make<CardInfo>(Value::list({0, sourceId, 0, 0, 0, -1, -1, "", 0}));
    Ref<CardInfo> card = make<CardInfo>();
    card->sourceID = sourceId;
    return card;
}

} // namespace

CardInfoManager& CardInfoManager::instance() {
    return engine::service<CardInfoManager>();
}

Ref<CardInfo> CardInfoManager::CreateCardInfo(const Value& card) {
    if (Ref<CardInfo> known = GetCardInfo(card[1].toText())) {
        // Refilled in place, so views that already hold this record see the new values.
        known->Format(card);
        return known;
    }
    Ref<CardInfo> made = make<CardInfo>(card);
    instance().m_cards[made->sourceID] = made;
    return made;
}

Ref<CardInfo> CardInfoManager::CreateCardInfoWithOutCache(const Value& card) {
    return make<CardInfo>(card);
}

Ref<CardInfo> CardInfoManager::GetCardInfo(std::string_view sourceId) {
    auto found = instance().m_cards.find(sourceId);
    return found == instance().m_cards.end() ? nullptr : found->second;
}

void CardInfoManager::RemoveCardInfo(const CardInfo& card) {
    // Copy the key: it belongs to the record, which may be deleted together with its entry.
    instance().m_cards.erase(std::string(card.sourceID));
}

void CardInfoManager::SyncGetCardInfo(std::string_view sourceId, OnCard done) {
    if (Ref<CardInfo> known = GetCardInfo(sourceId)) {
        // Even a known card is answered by timer, so the callback doesn't run inside the caller's
        // own call.
        engine::Timers::instance().after(kCachedAnswerMilliseconds, [known, done] { done(known); });
        return;
    }
    std::vector<OnCard>& waiting = instance().m_waiting[std::string(sourceId)];
    waiting.push_back(std::move(done));
    // Only the first asker sends a request: if three ask for one card before the reply, the second
    // and third just wait in the list.
    if (waiting.size() > 1)
        return;
    TeamModule::instance().GetCardInfo(
        sourceId, [id = std::string(sourceId)](const Value& reply) { instance().onCard(id, reply); });
}

void CardInfoManager::compare(std::function<void()> done) {
    const auto& cards = instance().m_cards;
    if (cards.empty())
        return done();
    // Shared by all the replies: with 3 cards it goes 3, 2, 1, 0, and the last reply, in whatever
    // order they come, calls `done`.
    auto left = std::make_shared<std::size_t>(cards.size());
    for (const auto& entry : cards) {
        const auto onReply = [id = entry.first, left, done](const Value& reply) {
            engine::guarded("card " + id, [&] { instance().onComparedCard(id, reply); });
            if (--*left == 0)
                done();
        };
        TeamModule::instance().GetCardInfo(entry.first, onReply);
    }
}

void CardInfoManager::onCard(const std::string& sourceId, const Value& reply) {
    Ref<CardInfo> card;
    engine::guarded("card " + sourceId, [&] {
        if (isDone(reply))
            card = CreateCardInfo(reply["i"]);
    });
    if (!card)
        card = bareCard(sourceId);
    // The list is taken out before the callbacks run. If one of them asks for the same card again,
    // it finds an empty list and so sends a new request.
    std::vector<OnCard> waiting = std::move(m_waiting[sourceId]);
    m_waiting.erase(sourceId);
    for (const OnCard& done : waiting)
        engine::guarded("card " + sourceId, [&] { done(card); });
}

void CardInfoManager::onComparedCard(const std::string& sourceId, const Value& reply) {
    // A failed request says nothing about the card, so the record stays.
    if (reply["r"] == Codes::FAILED)
        return catchUp::doubtGoods();
    const Ref<CardInfo> card = GetCardInfo(sourceId);
    // Written out as text beforehand, because `CreateCardInfo` changes this same object and would
    // leave nothing to compare with.
    const std::string before = card ? engine::writeJson(card->ToArray()) : "";
    if (isDone(reply))
        CreateCardInfo(reply["i"]);
    else // The card is gone. If the player gets one of its kind again, it gets a new record.
        m_cards.erase(sourceId);
    if (card && (!isDone(reply) || engine::writeJson(card->ToArray()) != before))
        catchUp::onCorrected();
}

} // namespace client
