/*
 * Logs players in through the channel's SDK and sends payments to it. The SDK's login result
 * brings a uid and a token, which PfLogin turns into an account of the game; onAccount keeps that,
 * and deliverLogin hands it to the entry screen and then lets a waiting tap on "enter" go on. Init
 * has to run before a login, as it registers the listeners for the answers. The kept account also
 * serves later taps without the channel, until forgetLogin clears it.
 */
#include "client/platform/ZN_Android.h"

#include "client/Edition.h"
#include "client/managers/MessageService.h"
#include "client/module/UserModule.h"
#include "client/net/Codes.h"
#include "client/net/Connecter.h"
#include "client/platform/ZarnuSDK.h"
#include "client/utils/Hooks.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Text.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

constexpr std::string_view kAppId = "335";
constexpr std::string_view kServerId = "1";

// What the game's id of a player has behind its "@": "10001" of "anna@10001".
std::string serverPiece(const Value& uid) {
    // Without an "@" there is a single piece and the result is empty. A second "@" ends the piece:
    // "a@1@2" gives "1".
    std::vector<std::string> pieces = engine::split(uid.toText(), "@");
    return pieces.size() > 1 ? pieces[1] : std::string();
}

} // namespace

void ZN_Android::Init() {
    ZarnuSDK& sdk = ZarnuSDK::instance();
    sdk.initSDK(kAppId, Edition::instance().channelKey, false);
    // The SDK object is a shared service and can outlast this adapter, so the listener that uses
    // `this` is bound to the adapter's life.
    sdk.on(CallBackTypeEnum::loginResult,
           whileAlive([this](const engine::Event& event) { onChannelLogin(event.value()); }));
    // The server sends messages only with a reply. So send any command: the reply brings what was paid for.
    sdk.on(CallBackTypeEnum::payResult, [] { UserModule::instance().UpdateUserInfo({}); });
    for (std::string_view failure : {CallBackTypeEnum::loginError, CallBackTypeEnum::payError})
        sdk.on(failure, whileAlive([failure] { engine::trace(failure); }));
}

void ZN_Android::OnClickEnterGameBtn(std::function<void()> proceed) {
    m_onclickLoginBtnCallback = std::move(proceed);
    if (m_loginInfo.isNull())
        ZarnuSDK::instance().login();
    else
        deliverLogin();
}

void ZN_Android::ShowEnterPlan(OnLoginData callback) {
    // Kept rather than used up: deliverLogin calls it again for each login, so a changed account
    // reaches the entry screen too.
    m_callBack = std::move(callback);
}

void ZN_Android::ShowLoginPlan(const std::string&, const Value&, OnLoginData) {
    // An earlier tap on "enter" may have left its function here, and deliverLogin would run it as
    // soon as the new account arrives.
    m_onclickLoginBtnCallback = nullptr; // He only changes his account now.
    ZarnuSDK::instance().login();
}

void ZN_Android::onChannelLogin(const Value& login) {
    std::string token = login["token"].toText();
    UserModule::instance().PfLogin(
        login["uid"].toText(), token, {}, {},
        whileAlive([this, token](const Value& reply) { onAccount(reply, token); }));
}

void ZN_Android::onAccount(const Value& reply, const std::string& token) {
    if (isGivenUp(reply))
        return;
    const Value& code = reply["r"];
    if (!(code == Codes::DONE) && !(code == Codes::CREATE_NEW_USER)) {
        MessageService::instance().Alert({}, LanguageHelper::GetError(code));
        return;
    }
    // Reached only with an accepted code, so a refused login leaves the former account and token
    // as they were.
    m_loginInfo = reply;
    m_token = token;
    deliverLogin();
}

void ZN_Android::deliverLogin() {
    const Value& account = m_loginInfo["p"];
    if (m_callBack) {
        m_callBack(true, account["uid"].toText(), m_token, account);
        ZarnuSDK::instance().setServerId(kServerId, serverPiece(account["uid"]));
    }
    // The function is taken out before it runs, so one tap leads on only once, even if running it
    // starts another login.
    tell(std::exchange(m_onclickLoginBtnCallback, nullptr));
}

void ZN_Android::PayGoods(const std::string& goodsId, double price, OnPaid) {
    // cpInfo joins the server's id, the goods, the price and the server's time with dashes: 7,
    // "g1", 4.5 and 1700000000 give "7-g1-4.5-1700000000".
    Connecter& connecter = Connecter::instance();
    // The channel reports the payment to the game server by itself, so nobody here waits for an order.
    ZarnuSDK::instance().showPay({.uid = serverPiece(m_loginInfo["p"]["uid"]),
                                  .gid = std::string(kAppId),
                                  .sid = std::string(kServerId),
                                  .cpInfo = connecter.gameserver()["id"].toText() + "-" + goodsId + "-" +
                                            Value(price).toText() + "-" +
                                            std::to_string(connecter.GetServerTime()),
                                  .paymoney = Value(price).toInt()}); // The channel takes whole sums only.
}

} // namespace client
