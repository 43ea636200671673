/*
 * Passes the game's requests to the channel's extension, as a name with a list of arguments, and
 * turns its status messages back into events. The requests return nothing; answers arrive through
 * onStatus, which raises the status code as the event's name. Listeners must therefore be in place
 * before login or showPay is called.
 */
#include "client/platform/ZarnuSDK.h"

#include "client/native/PracticeChannel.h"
#include "engine/base/Json.h"
#include "engine/base/Run.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

ChannelExtension& extension() {
    engine::Run& run = engine::Run::current();
    // The practice channel is created only if no extension is registered yet. Another one must be
    // registered before ZarnuSDK is first used, since its constructor keeps the reference.
    if (!run.has<ChannelExtension>())
        run.create<ChannelExtension, PracticeChannel>();
    return run.service<ChannelExtension>();
}

} // namespace

ZarnuSDK& ZarnuSDK::instance() {
    return engine::service<ZarnuSDK>();
}

ZarnuSDK::ZarnuSDK() : m_extension(extension()) {
    m_extension.on(ChannelExtension::kStatus, [this](const engine::Event& event) { onStatus(event); });
}

void ZarnuSDK::initSDK(std::string_view appId, std::string_view appKey, bool isLandscape) {
    m_extension.call("initSDK", Value::list({appId, appKey, isLandscape}));
}

void ZarnuSDK::login() {
    m_extension.call("login", Value::list());
}

void ZarnuSDK::setServerId(std::string_view uid, std::string_view serverId) {
    m_extension.call("setServerID", Value::list({uid, serverId}));
}

void ZarnuSDK::showPay(const Payment& payment) {
    // The arguments go by position, with fixedmoney ahead of paymoney, unlike their order in
    // Payment. The sum travels as text.
    m_extension.call("showPay",
                     Value::list({payment.uid, payment.gid, payment.sid, payment.cpInfo, payment.nickname,
                                  payment.fixedmoney, std::to_string(payment.paymoney)}));
}

void ZarnuSDK::onStatus(const engine::Event& event) {
    const auto* status = event.data<ChannelExtension::Status>();
    engine::trace("channel: " + status->code);
    // Text that can't be read isn't traced either, as it may hold the player's token.
    if (engine::Result<Value> data = engine::parseJson(status->level))
        raise(status->code, *data);
}

} // namespace client
