#include "client/native/PracticeLogin.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/TextureManager.h"
#include "client/utils/DesignSurface.h"
#include "client/utils/Frame.h"
#include "engine/app/App.h"

namespace client {

namespace {

constexpr engine::Size kSize{511, 312};
constexpr engine::Rectangle kTitlePlace{0, 22, 511, 50};
constexpr engine::Rectangle kHintPlace{40, 82, 431, 34};
constexpr engine::Rectangle kFieldPlace{106, 130, 300, 56};
constexpr engine::Point kTextInField{16, 12};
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
    addGround(*this, kFieldPlace, Ground::Hollow);
    auto enter = add<GameButton>(kEnterPos, TextureManager::GetGlobalTexture("bagType_up"), "登录");
    enter->setLabelStyle(centred(25));
    enter->onClick(whileAlive([this] { close(m_name->text()); }));
    auto closing = add<GameButton>(kClosePos, TextureManager::GetCommonTexture("close"));
    closing->setName("close");
    closing->onClick(whileAlive([this] { close({}); }));

    const engine::Point corner =
        engine::Point{DesignSurface::kSize.width / 2, DesignSurface::kSize.height / 2} - pivot();
    m_name = make<LayoutStageText>();
    m_name->setStage(&engine::App::instance().overlayStage());
    m_name->setEditable(true);
    m_name->setColor(engine::kWhite);
    m_name->setFontSize(kTextSize);
    m_name->setMaxChars(kLongestName);
    m_name->setRestrict("[0-9][a-z][A-Z]");
    m_name->setViewPort({corner.x + kFieldPlace.x + kTextInField.x, corner.y + kFieldPlace.y + kTextInField.y,
                         kFieldPlace.width - 2 * kTextInField.x, kFieldPlace.height - 2 * kTextInField.y});
    m_name->setText(std::move(lastName));
    m_name->setVisible(false);
    MessageBoxManager::instance().AddObject(this,
                                            {.onDone = whileAlive([this] { m_name->setVisible(true); })});
}

void PracticeLogin::onDispose() {
    m_name->dispose();
}

void PracticeLogin::close(std::string name) {
    m_name->dispose();
    MessageBoxManager::instance().RemoveObject(*this, {.disposes = true});
    if (OnName callback = std::exchange(m_onName, nullptr))
        callback(name);
}

} // namespace client
