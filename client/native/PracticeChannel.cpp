/*
 * Plays the part of a publishing channel, with a login by name alone and payments in practice
 * money. `call` starts either one, and the outcome comes back later or at once as a status event.
 * The login leaves a token in `m_token`, which the payment report sends along, so a login comes
 * before a payment. Two flags keep a second login window or a second order from starting while the
 * first is under way.
 */
#include "client/native/PracticeChannel.h"

#include <cstdlib>

#include "client/Edition.h"
#include "client/components/Say.h"
#include "client/configs/PlatformConfigManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/native/PracticeLogin.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/base/Trace.h"
#include "engine/files/Cipher.h"
#include "engine/files/Files.h"
#include "engine/net/Http.h"

namespace client {

namespace {

constexpr std::string_view kLastNameFile = "practice_channel.txt";
// Bytes, not characters: written in hex, a token has 32 characters.
constexpr int kTokenBytes = 16;
constexpr int kReportTries = 3;
constexpr const char* kPayTitle = "练习支付";

std::string lastName() {
    engine::Result<std::string> name =
        engine::Files::instance().readNow(kLastNameFile, engine::Files::Place::User);
    return name ? *name : "player" + std::to_string(engine::Random::instance().integer(1000, 10000));
}

std::string newToken() {
    std::string token;
    for (unsigned char byte : engine::cipher::randomBytes(kTokenBytes)) {
        // The high half of the byte comes first: 175 gives 175 / 16 = 10, "a", then 175 % 16 = 15,
        // "f".
        token += "0123456789abcdef"[byte / 16];
        token += "0123456789abcdef"[byte % 16];
    }
    return token;
}

} // namespace

void PracticeChannel::call(std::string_view name, const Value& arguments) {
    engine::trace("practice channel: " + std::string(name));
    if (name == "login")
        login();
    else if (name == "showPay")
        showPay(arguments);
}

void PracticeChannel::vouchFor(const std::string& name, std::string token) {
    m_token = std::move(token);
    tell("loginResult", Value::object({{"uid", name}, {"token", m_token}}));
}

void PracticeChannel::login() {
    // `exchange` returns the old value, so only the first call opens the window; further ones do
    // nothing until `onName` has cleared the flag.
    if (std::exchange(m_isAsking, true))
        return;
    make<PracticeLogin>([this](const std::string& name) { onName(name); })->open(lastName());
}

void PracticeChannel::onName(const std::string& name) {
    // Cleared before the check for an empty name, so that the player can try again after giving
    // up.
    m_isAsking = false;
    if (name.empty()) {
        tell("loginError");
        return;
    }
    // A failed write costs only the suggestion for the next time; the login goes on.
    if (!engine::Files::instance().write(kLastNameFile, name, engine::Files::Place::User))
        engine::traceError("the practice channel can't remember the player's name");
    const char* word = std::getenv("QEL_CHANNEL_WORD"); // The server of `./play` has it, too.
    // The word goes in front of the random part. Without the variable, the token is the random
    // part alone.
    vouchFor(name, (word ? word : "") + newToken());
}

void PracticeChannel::showPay(const Value& order) {
    // While a report is on its way, a player who sees nothing happen may tap the button again.
    if (m_isReporting) {
        MessageBoxManager::instance().TipMessage("上一笔订单正在确认，请稍候。");
        tell("payError");
        return;
    }
    MessageBoxManager::instance().Confirm(
        kPayTitle, "花费 " + order[6].toText() + " 元练习币?\n不会产生真实费用。", [this, order](int button) {
            if (button == 0)
                pay(order);
            else
                tell("payError");
        });
}

// As a real channel does: its own server tells the game's server, and this program only hears the outcome.
void PracticeChannel::pay(const Value& order) {
    const std::string& notify = PlatformConfigManager::instance().notifyUrl;
    if (notify.empty()) {
        // With no address to notify, the payment counts as done and no server is told.
        tell("payResult");
        return;
    }
    // A setting that starts with "http" is a full address; anything else is a path on the content
    // server.
    const std::string place =
        notify.starts_with("http") ? notify : Edition::instance().contentServer + notify;
    // The order is a list: entry 0 is sent as the uid, 3 as the order, 6 as the money. The receipt
    // needs no encoding, as it consists of hex digits.
    report(place + "?uid=" + engine::percentEncode(order[0].toText()) +
               "&order=" + engine::percentEncode(order[3].toText()) +
               "&money=" + engine::percentEncode(order[6].toText()) + "&receipt=" + newToken() +
               "&token=" + engine::percentEncode(m_token),
           kReportTries);
}

// Each try sends the same receipt, so the server books the payment only once.
void PracticeChannel::report(const std::string& address, int triesLeft) {
    auto onReply = whileAlive([this, address, triesLeft](const engine::HttpReply& reply) {
        m_isReporting = false;
        MessageBoxManager& messages = MessageBoxManager::instance();
        if (reply.isOk() && reply.body == "booked") {
            say::tip("支付成功");
            tell("payResult");
        } else if (!reply.isOk() && triesLeft > 1) {
            // Only a failed request is repeated: the calls run with 3, 2 and 1 tries left, and the
            // last failure ends in the message below. A reply that arrives but isn't "booked" is
            // final at once.
            report(address, triesLeft - 1);
        } else {
            messages.Alert(kPayTitle, reply.isOk() ? "订单未被接受，没有扣款。"
                                                   : "暂时无法确认订单。\n如果已经扣款，稍后会自动到账。");
            tell("payError");
        }
    });
    // Set again for each try, as the reply handler clears it first.
    m_isReporting = true;
    engine::Http::instance().get({.address = address}, onReply);
}

void PracticeChannel::tell(std::string_view code, const Value& data) {
    raise(kStatus, Status{std::string(code), engine::writeJson(data)});
}

} // namespace client
