/*
 * Sends a fight to the server and turns its answer into a film in the shared BattlePlayer. A
 * successful fight leaves its reward in m_reward and names a record, which is then fetched,
 * decoded and played; stored records join at the fetching step.
 */
#include "client/module/BattleModule.h"

#include "client/managers/BattlePlayer.h"
#include "client/managers/MessageService.h"
#include "client/net/Codes.h"
#include "client/net/ProtocolHelper.h"
#include "client/utils/LanguageHelper.h"

namespace client {

void BattleModule::Fight(std::string_view roundId, Field field) {
    if (field == Field::Clear)
        BattlePlayer::instance().Clean();
    sendCommand("BA_FIGHT", {roundId}, [this](const Value& reply) { onFightResult(reply); });
}

void BattleModule::onFightResult(const Value& reply) {
    const Value& code = reply["r"];
    if (code == Codes::DONE) {
        // Kept before the record is fetched, so the reward is there even if nothing can be played.
        m_reward = reply["reward"];
        if (m_reward.isObject())
            m_reward.set("chapterID", reply["rid"]);
        fetchAndPlay(reply["recid"].toText());
    } else if (code != Codes::TIME_OUT) {
        MessageService::instance().Alert("", LanguageHelper::GetError(code));
        BattlePlayer::instance().ResumeStartEffect();
    }
}

void BattleModule::fetchAndPlay(std::string_view recordId) {
    GetRecord(recordId, [](const Value& reply) {
        // A failed reply becomes an empty value, and what isn't an object is dropped without a
        // message.
        Value record = isDone(reply) ? ProtocolHelper::Decode(reply["d"].toText()) : Value();
        if (record.isObject())
            BattlePlayer::instance().Play(record, {.canSkip = true});
    });
}

void BattleModule::PlayerRecord(std::string_view recordId) {
    BattlePlayer& player = BattlePlayer::instance();
    // The player is shared, so the finish callback and movie handle of an earlier fight are
    // cleared before a mere replay.
    player.onFinishMovie = nullptr;
    player.SetMovieHandle({});
    fetchAndPlay(recordId);
}

Value BattleModule::GetAndCleanReward() {
    // Hands the reward out once; a second call gets an empty value until another fight succeeds.
    return std::exchange(m_reward, {});
}

} // namespace client
