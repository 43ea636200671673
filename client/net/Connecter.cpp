#include "client/net/Connecter.h"

#include <algorithm>
#include <random>

#include "client/managers/MessageService.h"
#include "client/net/MessageBroadcaster.h"
#include "client/net/ProtocolHelper.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Run.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr double kCollectMilliseconds = 100;
constexpr double kTimeOutMilliseconds = 10'000;
constexpr int kMostResends = 2;             // Before the player is asked.
constexpr double kPauseMilliseconds = 5000; // Between tries when nobody can be asked, or the network returns.
constexpr double kReturnMilliseconds = 15'000; // That the network may need when the machine has slept.
constexpr double kKeepAliveSeconds = 100;
constexpr int kHttpOk = 200;
constexpr std::size_t kLongestAddress = 4000; // Many web servers refuse one of 8 KB, and some one of 4.
constexpr std::string_view kMaskFlag = "connecter";
constexpr std::string_view kSignOfLife = "KEEP";
constexpr std::string_view kServerTime = "CONN_ST";
constexpr std::string_view kSessionClosed = "CONN_CLOSE";

std::int64_t now() {
    return engine::Time::instance().milliseconds();
}

std::int64_t deviceMilliseconds() {
    return static_cast<std::int64_t>(engine::Time::instance().wallSeconds() * 1000);
}

void stop(Ref<engine::Timer>& timer) {
    if (timer)
        timer->stop();
    timer = nullptr;
}

bool changes(const Connecter::Batch& batch) {
    return std::ranges::find(batch, Doubt::Views, &RequestInfo::doubt) != batch.end();
}

// Part of every batch id. If two runs shared one, the server could answer with replies from the earlier run.
std::string drawRunId() {
    std::random_device device;
    return std::to_string(std::uniform_int_distribution(0, 9999)(device));
}

} // namespace

Connecter& Connecter::instance() {
    return engine::service<Connecter>();
}

Connecter::Connecter() : m_lastRequestTime(now()), m_runId(drawRunId()) {}

Ref<RequestInfo> Connecter::Send(std::string_view command, Value params, RequestInfo::Callback callback,
                                 PlayerWaits waits) {
    Ref<RequestInfo> request = CreateRequestInfo(command, std::move(params), std::move(callback), waits);
    SendRequestInfo(request);
    updateMask();
    return request;
}

Ref<RequestInfo> Connecter::SendNow(std::string_view command, Value params, RequestInfo::Callback callback,
                                    PlayerWaits waits) {
    Ref<RequestInfo> request = CreateRequestInfo(command, std::move(params), std::move(callback), waits);
    queue(request);
    DoRequest();
    updateMask();
    return request;
}

Ref<RequestInfo> Connecter::CreateRequestInfo(std::string_view command, Value params,
                                              RequestInfo::Callback callback, PlayerWaits waits) {
    auto request = make<RequestInfo>();
    request->type = command;
    request->callid = m_nextCallId++;
    request->parmas = params.deepCopy(); // The caller goes on using its lists.
    request->serverTime = GetServerTime();
    request->callBack = std::move(callback);
    request->blockUserOption = waits == PlayerWaits::Yes;
    if (request->callBack)
        m_callbacks.add(request);
    return request;
}

void Connecter::SendRequestInfo(Ref<RequestInfo> request) {
    queue(std::move(request));
    armFlush();
}

void Connecter::queue(Ref<RequestInfo> request) {
    if (!m_isClosed)
        m_buffer.push_back(std::move(request));
}

void Connecter::armFlush() {
    if (!m_flush && !m_buffer.empty())
        m_flush = engine::Timers::instance().after(kCollectMilliseconds, [this] { DoRequest(); });
}

void Connecter::DoRequest() {
    m_lastRequestTime = now();
    stop(m_flush);
    if (m_buffer.empty() || !m_batch.empty())
        return;
    // By this id the server recognises a batch that it has carried out already.
    m_buffer.front()->requestid = m_runId + ":" + std::to_string(now());
    takeBatch();
    sendBatch();
}

bool Connecter::isChanging() const {
    return changes(m_buffer) || changes(m_batch);
}

void Connecter::dropQuestions() {
    std::erase_if(m_buffer, [](const auto& request) { return request->doubt != Doubt::Views; });
    if (m_batch.empty() || changes(m_batch))
        return;
    stop(m_timeOut);
    m_transfer->cancel();
    m_batch.clear();
    armFlush();
}

std::string Connecter::address() const {
    return "http://" + m_gameserver["iport"].toText() + "/" + m_gameserver["id"].toText() + "/" + m_skey;
}

// Takes what fits, and at least one command. Written once: what is sent again must be the same to the letter,
// whatever became of the parameters.
void Connecter::takeBatch() {
    const std::string end = engine::percentEncode("]");
    const std::size_t around = address().size() + 1 + end.size();
    m_batchText = m_buffer.front()->requestid + "|" + engine::percentEncode("[");
    for (const Ref<RequestInfo>& request : m_buffer) {
        const std::string entry =
            engine::percentEncode((m_batch.empty() ? "" : ",") + ProtocolHelper::Encode(request->ToObj()));
        if (!m_batch.empty() && around + m_batchText.size() + entry.size() > kLongestAddress)
            break;
        m_batchText += entry;
        m_batch.push_back(request);
    }
    m_batchText += end;
    m_buffer.erase(m_buffer.begin(), m_buffer.begin() + std::ssize(m_batch));
    m_isCut = !m_buffer.empty();
}

void Connecter::sendBatch() {
    updateMask();
    std::string names;
    for (const Ref<RequestInfo>& request : m_batch)
        names += " " + request->type;
    engine::trace("request:" + names);

    m_timeOut = engine::Timers::instance().after(kTimeOutMilliseconds, [this] {
        m_transfer->cancel();
        if (!takeDetour() && !awaitNetwork(kTimeOutMilliseconds))
            onSilence();
    });
    m_transfer = engine::Http::instance().get(
        {.address = address() + "?" + m_batchText},
        [this](const engine::HttpReply& reply) { onReply(reply); },
        [this](std::int64_t loaded, std::int64_t total) { onProgress(loaded, total); });
}

void Connecter::onProgress(std::int64_t loaded, std::int64_t total) {
    stop(m_timeOut);
    tell(progressHandle, loaded, total);
}

void Connecter::onReply(const engine::HttpReply& reply) {
    stop(m_timeOut);
    if (!reply.isOk()) {
        if (takeDetour())
            return;
        // A good answer that was cut on its way: the server repeats it.
        const bool isCut = reply.isCutOff && reply.status == kHttpOk;
        if (reply.status == 0 && awaitNetwork(kReturnMilliseconds))
            return;
        isCut ? onSilence() : onHttpError(reply.status);
        return;
    }
    engine::trace("reply: " + std::to_string(reply.body.size()) + " bytes");
    const Value entries = ProtocolHelper::Decode(reply.body);
    if (!entries.isList()) {
        if (!takeDetour(Heard::Nonsense))
            doubtBatch();
        return;
    }
    // The line is free now: a callback may send the next batch at once.
    const Batch batch = std::exchange(m_batch, {});
    updateMask();
    readReply(entries, batch);
    sendRest();
}

// What has been collected already need not wait again.
void Connecter::sendRest() {
    if (m_isCut)
        DoRequest();
    armFlush();
}

// True when the batch needs nothing more. After a round in which somebody else has answered, it has failed:
// to go round again would bring the same.
bool Connecter::takeDetour(Heard heard) {
    if (!detourHandle)
        return false;
    m_isMisled |= heard == Heard::Nonsense;
    if (detourHandle()) {
        sendBatch();
        return true;
    }
    if (!std::exchange(m_isMisled, false))
        return false;
    doubtBatch();
    return true;
}

void Connecter::onHttpError(int status) {
    switch (status) {
        case 500:
            doubtBatch();
            break;
        case 408:
        case 409:
        case 502:
            onSilence();
            restartTouchLive();
            break;
        default:
            askPlayer(LanguageHelper::T("CONNECT_ERR") + std::to_string(status));
    }
}

void Connecter::onSilence() {
    m_lastRequestTime = now();
    int& resends = m_batch.front()->retrytime;
    if (resends < kMostResends) {
        MessageService::instance().TryReload(++resends);
        sendBatch();
        return;
    }
    if (m_keepAlive)
        m_keepAlive->cancel();
    askPlayer({});
}

// A machine that has slept needs some seconds to find its network again. What was on its way, or is sent
// meanwhile, is not lost for that: it goes out again.
bool Connecter::awaitNetwork(double mostMilliseconds) {
    if (static_cast<double>(now() - engine::Time::instance().wokeAt()) >= mostMilliseconds)
        return false;
    m_batch.front()->retrytime = 0; // These tries don't count.
    m_timeOut = engine::Timers::instance().after(kPauseMilliseconds, [this, since = now(), mostMilliseconds] {
        // What is set in the frame of the waking is due in that same frame.
        if (since != now() || !awaitNetwork(mostMilliseconds))
            onSilence();
    });
    return true;
}

// The batch stays where it is, and nothing else goes out, until the player wants to try again.
void Connecter::askPlayer(std::string message) {
    m_loadingMask = false; // The box takes every loading mask away.
    auto onAnswer = [this](int button) {
        // While the program starts there are no boxes: this is called at once, without the player's answer.
        if (m_isAsking)
            button == 0 ? retry() : giveUp();
        else
            engine::Timers::instance().after(kPauseMilliseconds, [this] { retry(); });
    };
    MessageService& messages = MessageService::instance();
    if (giveUpHandle && m_skey == kNoSession) {
        messages.LoadError({}, {}, {}, MessageService::Show::Nothing);
        messages.Confirm({}, message.empty() ? LanguageHelper::T("MSGBOX_BAD_NET_INFO") : message, onAnswer,
                         {LanguageHelper::T("RETRY"), LanguageHelper::T("ENTRY_OTHER_SERVER")});
    } else {
        messages.LoadError(std::move(message), onAnswer, LanguageHelper::T("RETRY"));
    }
    m_isAsking = true;
}

// Also drops the commands that wait behind the batch, as they were meant for the same server.
void Connecter::giveUp() {
    m_isAsking = false;
    Batch dropped = std::exchange(m_batch, {});
    for (Ref<RequestInfo>& request : std::exchange(m_buffer, {}))
        dropped.push_back(std::move(request));
    m_callbacks.giveUp(dropped);
    tell(giveUpHandle);
}

void Connecter::retry() {
    m_isAsking = false;
    m_batch.front()->retrytime = 0;
    onSilence();
    restartTouchLive();
}

void Connecter::readReply(const Value& entries, const Batch& batch) {
    ++m_repliesRead;
    // The time first, as what else is told may count from it.
    for (const Value& entry : entries.items()) {
        if (entry["m"] == kServerTime)
            onServerTime(entry["p"].toInt());
    }
    // Each by itself: an error in one must not lose the rest.
    for (const Value& entry : entries.items())
        engine::guarded("an entry of a reply", [&] { readEntry(entry); });
    // Commands that the server left out fail now, unless the session ended: then only a restart helps.
    auto isEnd = [](const Value& entry) { return entry["m"] == kSessionClosed; };
    if (std::ranges::none_of(entries.items(), isEnd))
        m_callbacks.fail(batch);
}

void Connecter::readEntry(const Value& entry) {
    const Value& kind = entry["m"];
    if (kind == "r")
        m_callbacks.answer(entry, resultHandle);
    else if (kind == kSessionClosed)
        onSessionClosed();
    else if (kind != kServerTime)
        MessageBroadcaster::acceptNetMsg(entry);
}

void Connecter::doubtBatch() {
    doubt(std::exchange(m_batch, {}));
    sendRest();
}

// Only those who catch up hear of the failure at once: the others would wait for them, and they for the
// others.
void Connecter::doubt(Batch batch) {
    if (!doubtHandle || m_skey == kNoSession)
        return fail(batch);
    const Batch failed = batch;
    const auto waiting = std::ranges::stable_partition(
        batch, [](const Ref<RequestInfo>& request) { return request->doubt == Doubt::Nothing; });
    const Batch doubted(waiting.begin(), waiting.end());
    batch.resize(batch.size() - doubted.size());
    m_doubted.insert(m_doubted.end(), doubted.begin(), doubted.end());
    std::function<void()> tellCallers;
    if (!doubted.empty())
        tellCallers = [this] { fail(std::exchange(m_doubted, {})); };
    doubtHandle(failed, std::move(tellCallers));
    fail(batch);
}

void Connecter::fail(const Batch& batch) {
    m_loadingMask = false;
    MessageService::instance().LoadError({}, {}, {}, MessageService::Show::Nothing);
    m_callbacks.fail(batch);
    updateMask();
}

void Connecter::onServerTime(int seconds) {
    if (seconds > 0)
        SetServerTime(seconds);
}

// Whatever screens and clocks still ask would only hear the same. The program that starts anew logs in again.
void Connecter::onSessionClosed() {
    if (std::exchange(m_isClosed, true))
        return;
    m_buffer.clear();
    m_doubted.clear();
    m_loadingMask = false; // The box takes every loading mask away.
    MessageService::instance().LoadError(LanguageHelper::T("SESSION_TIMEOUT"),
                                         [this](int) { tell(restartHandle); });
}

// The mask is up while somebody waits for a command that is queued, on its way or in doubt. It must not cover
// the question to the player, who could not answer it then.
void Connecter::updateMask() {
    auto isAwaited = [](const Ref<RequestInfo>& request) { return request->blockUserOption; };
    auto isAnyAwaited = [&](const Batch& batch) { return std::ranges::any_of(batch, isAwaited); };
    bool isNeeded =
        !m_isAsking && (isAnyAwaited(m_buffer) || isAnyAwaited(m_batch) || isAnyAwaited(m_doubted));
    if (isNeeded == m_loadingMask)
        return;
    m_loadingMask = isNeeded;
    if (isNeeded)
        MessageService::instance().Loading({}, kMaskFlag);
    else
        MessageService::instance().LoadComplete(kMaskFlag);
}

void Connecter::StartTouchLive(engine::FrameClock& clock) {
    m_clock = &clock;
    restartTouchLive();
}

void Connecter::restartTouchLive() {
    if (!m_clock)
        return; // Not in the game yet: there is no session to keep.
    if (m_keepAlive)
        m_keepAlive->cancel();
    touchLive();
}

void Connecter::touchLive() {
    if (now() - m_lastRequestTime > kKeepAliveSeconds * 1000) {
        Send(kSignOfLife, {}, {}, PlayerWaits::No)->doubt = Doubt::Nothing; // It leaves later.
        m_lastRequestTime = now();
    }
    m_keepAlive = m_clock->delay(kKeepAliveSeconds, [this] { touchLive(); });
}

int Connecter::GetServerTime() const {
    return static_cast<int>(m_serverTime + deviceMilliseconds() / 1000);
}

void Connecter::SetServerTime(int seconds) {
    m_serverTime = static_cast<int>((seconds * std::int64_t{1000} - deviceMilliseconds()) / 1000);
}

} // namespace client
