#pragma once

#include <functional>
#include <string>

#include "client/Basics.h"
#include "client/module/PaymentChannel.h"
#include "engine/base/Event.h"
#include "engine/base/Living.h"

namespace client {

class MessageBox;

// What differs from one publishing channel to the next: the login, the payment, and what the channel is told.
// This base class is an edition without a channel.
class BasePlatform : public engine::Living, public PaymentChannel {
public:
    // The login data of the entry screen: account, password or token, and further parameters. They are empty
    // unless `isOk` is true.
    using OnLoginData = std::function<void(bool isOk, const std::string& account, const std::string& password,
                                           const Value& params)>;

    BasePlatform();
    ~BasePlatform() override;

    virtual void Init() {}
    // Before the game scene starts; calls `start` when the channel is done.
    virtual void BeforeStageStart(std::function<void()> start) { start(); }

    // The entry screen. `proceed` comes once, when the player may go on to the version check.
    virtual void OnClickEnterGameBtn(std::function<void()> proceed) { proceed(); }
    virtual void ShowEnterPlan(OnLoginData) {}
    // The account button, and "enter" without an account. `memory` is what `DBStore::GetAccountData` gives.
    virtual void ShowLoginPlan(const std::string& lastAccount, const Value& memory, OnLoginData callback);

    virtual void onCreateRole(const std::string& cardId, const std::string& roleName, const std::string& uid);
    virtual void LoginSuccess(const Value& server, const std::string& account);
    virtual bool LoginErrorHandle(const Value&) { return false; } // True: the token has run out.
    virtual void forgetLogin() {} // The login has run out: the next one asks the player anew.

    virtual void onActive() {}
    virtual void onDeActive() {}
    void CheckLevelChange(); // Call it when the player's record has changed.
    virtual void onLevelChange() {}
    void onkeyDown(engine::Event& event); // The back key asks whether to leave.
    void SwitchCount();                   // Changes the account: the program starts again.
    virtual void onEnterPayPage() {}

    Value GetNormalGoodsInfoList() override;
    Value GetMonthCardInfo() override;
    Value GetGoldPointMonthCardInfo() override;
    void PayGoods(const std::string& goodsId, double price, OnPaid done) override;

private:
    int m_oldlevel = 0;
    Ref<MessageBox> m_box; // Asks whether to leave.
};

} // namespace client
