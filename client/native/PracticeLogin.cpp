/*
 * Builds the login window, lets the player type an account name, and passes the result to the
 * callback given at construction. Enter and the login button both go through `logIn`, which
 * refuses an empty name and leaves the window up. The close button skips that check and reports an
 * empty name. Both ways end in `close`.
 */
#include "client/native/PracticeLogin.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Say.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/utils/Frame.h"
#include "engine/base/Text.h"

namespace client {

namespace {

constexpr engine::Size kSize{511, 312};
constexpr engine::Rectangle kTitlePlace{0, 22, 511, 50};
constexpr engine::Rectangle kHintPlace{40, 82, 431, 34};
// Centred by hand in the 511 wide window: 106 left, 300 wide, 105 right.
constexpr engine::Rectangle kFieldPlace{106, 130, 300, 56};
constexpr engine::Point kEnterPos{198, 222};
constexpr engine::Point kClosePos{470, -12};
constexpr int kTextSize = 26;
constexpr int kLongestName = 15;

} // namespace

void PracticeLogin::open(std::string lastName) {
    setPivot({kSize.width / 2, kSize.height / 2});
    addChild(Frame::frame1());
    addLabel(*this, kTitlePlace, "练习渠道", centred(32, ink::kName));
    addLabel(*this, kHintPlace, "输入你的账号，新账号会自动注册", centred(20));
    m_name = add<InputField>({kFieldPlace.x, kFieldPlace.y},
                             InputField::Form{.size = {kFieldPlace.width, kFieldPlace.height},
                                              .maxChars = kLongestName,
                                              .fontSize = kTextSize});
    m_name->setText(std::move(lastName));
    m_name->input().on(engine::event::kEnter, whileAlive([this] { logIn(); }));
    auto enter = add<GameButton>(kEnterPos, TextureManager::GetGlobalTexture("bagType_up"), "登录");
    enter->setLabelStyle(centred(25));
    enter->onClick(whileAlive([this] { logIn(); }));
    auto closing = add<GameButton>(kClosePos, TextureManager::GetCommonTexture("close"));
    closing->setName("close");
    closing->onClick(whileAlive([this] { close({}); }));
    MessageBoxManager::instance().AddObject(this);
}

void PracticeLogin::logIn() {
    const std::string name = engine::trimName(m_name->text());
    if (name.empty())
        return say::tip("请先输入账号。");
    close(name);
}

void PracticeLogin::close(std::string name) {
    // The window leaves before the callback runs, so whatever the callback shows does not meet it
    // on the screen.
    MessageBoxManager::instance().RemoveObject(*this, {.disposes = true});
    // Taking the callback out of the member first makes it run once at most: a second `close`
    // finds null.
    if (OnName callback = std::exchange(m_onName, nullptr))
        callback(name);
}

} // namespace client
