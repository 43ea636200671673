#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "client/net/RequestCallbacks.h"
#include "engine/base/FrameClock.h"
#include "engine/base/Timer.h"
#include "engine/net/Http.h"

namespace client {

// The one channel to the game server. It collects commands for 100 ms, sends them as one batch, has one
// batch on its way at a time, and hands each entry of the reply to its caller or to `MessageBroadcaster`.
// What is too long for one address leaves in several batches, in order, one as soon as the other is answered.
//
// A callback gets the reply object once; "r" is the result code (see `Codes`). When the server fails, or
// leaves the command out, it gets {"r": "-1"}. When there is no answer at all, the batch is
// sent again a few times, and then the player is asked.
class Connecter final {
public:
    using Batch = std::vector<Ref<RequestInfo>>;

    static Connecter& instance();
    Connecter();

    // `params` is a list in the command's own order, or null; it is sent as it is now.
    Ref<RequestInfo> Send(std::string_view command, Value params = {}, RequestInfo::Callback callback = {},
                          PlayerWaits waits = PlayerWaits::Yes);
    // Sends at once, without the 100 ms, unless a batch is on its way.
    Ref<RequestInfo> SendNow(std::string_view command, Value params = {}, RequestInfo::Callback callback = {},
                             PlayerWaits waits = PlayerWaits::Yes);
    // Made and registered, but not queued.
    Ref<RequestInfo> CreateRequestInfo(std::string_view command, Value params = {},
                                       RequestInfo::Callback callback = {},
                                       PlayerWaits waits = PlayerWaits::Yes);
    void SendRequestInfo(Ref<RequestInfo> request);
    void DoRequest(); // Sends what waits, at once.
    // When the program ends, commands that only ask must not keep others waiting.
    void dropQuestions();
    // A command is queued or on its way that may change what the player has.
    bool isChanging() const;
    bool isAsking() const { return m_isAsking; }      // The player; nothing is sent until he answers.
    int repliesRead() const { return m_repliesRead; } // The one being read included.
    bool isAwaited(const RequestInfo& request) const { return m_callbacks.contains(request); }

    void SetSessionKey(std::string key) { m_skey = std::move(key); }
    void endSession() { m_skey = kNoSession; } // The player logs in again.
    // "iport" (host:port) and "id"; the entry screen puts the chosen server's whole entry here.
    const Value& gameserver() const { return m_gameserver; }
    void setGameserver(Value server) { m_gameserver = std::move(server); }

    // Keeps the session alive from now on; the clock is the game scene's.
    void StartTouchLive(engine::FrameClock& clock);

    int GetServerTime() const; // Seconds since 1970; the device's own until the server has told.
    void SetServerTime(int seconds);
    int ServerTimeDelay() const { return m_serverTime; }

    // Hears of every byte of a batch's reply.
    std::function<void(std::int64_t loaded, std::int64_t total)> progressHandle;
    // Hears of every command's result before its caller does.
    RequestCallbacks::OnResult resultHandle;
    // Restarts the program once the player knows that the server has closed the session.
    std::function<void()> restartHandle;
    // Called when a batch has failed that the server may have carried out all the same. Its callers hear of
    // the failure when `tellCallers` is called, so that they find what the server has. Null when only those
    // who catch up have asked; they hear of it after this call.
    std::function<void(const Batch& failed, std::function<void()> tellCallers)> doubtHandle;
    // Called when a batch gets no answer, a cut one, an error status, or a web page. True when it has set
    // another `gameserver`: the batch goes there. False when all of them have had their turn.
    std::function<bool()> detourHandle;
    // While this is set and there is no session, the player may give up on a silent server and choose
    // another. Those who wait for a reply then get "-1" with "isGivenUp", and need not tell the player.
    std::function<void()> giveUpHandle;

private:
    static constexpr std::string_view kNoSession = "0";

    void queue(Ref<RequestInfo> request);
    void armFlush();
    std::string address() const;
    void takeBatch();
    void sendBatch();
    void sendRest();
    void onProgress(std::int64_t loaded, std::int64_t total);
    void onReply(const engine::HttpReply& reply);
    enum class Heard { Nothing, Nonsense };
    bool takeDetour(Heard heard = Heard::Nothing);
    void onHttpError(int status);
    void onSilence();
    bool awaitNetwork(double mostMilliseconds);
    void askPlayer(std::string message);
    void retry();
    void giveUp();

    void readReply(const Value& entries, const Batch& batch);
    void readEntry(const Value& entry);
    void doubtBatch();
    void doubt(Batch batch);
    void fail(const Batch& batch);
    void onServerTime(int seconds);
    void onSessionClosed();

    void updateMask();
    void touchLive();
    void restartTouchLive();

    Batch m_buffer;
    Batch m_batch;        // On its way, or waiting for the player; empty when the line is free.
    Batch m_doubted;      // Has failed; its callers hear of it once the client is in step again.
    bool m_isCut = false; // The last batch had no room for all that was collected: the rest waits in front.
    std::string m_batchText;
    RequestCallbacks m_callbacks;
    int m_nextCallId = 0;
    int m_repliesRead = 0;
    Ref<engine::Timer> m_flush;
    Ref<engine::Timer> m_timeOut;
    Ref<engine::HttpTransfer> m_transfer;
    bool m_isMisled = false; // An address of this round of detours belongs to somebody else now.
    bool m_loadingMask = false;
    bool m_isAsking = false; // The player is asked whether to try again; nothing is sent.
    bool m_isClosed = false; // The server has ended the session: nothing is sent any more.
    std::int64_t m_lastRequestTime;
    int m_serverTime = 0;
    std::string m_skey{kNoSession};
    Value m_gameserver;
    std::string m_runId;
    Ref<engine::FrameClock> m_clock;
    Ref<engine::DelayedCall> m_keepAlive;
};

} // namespace client
