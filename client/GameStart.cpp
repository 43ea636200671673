#include "client/GameStart.h"

#include "client/Edition.h"
#include "client/Game.h"
#include "client/GameLife.h"
#include "client/MenuBtnEnum.h"
#include "client/components/IPlayMovie.h"
#include "client/components/Rewards.h"
#include "client/components/Say.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/BagManager.h"
#include "client/managers/CatchUp.h"
#include "client/managers/ItemStores.h"
#include "client/managers/LayerManager.h"
#include "client/managers/MessageBoxManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/TradeInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/managers/guide/GuideManager.h"
#include "client/module/UserModule.h"
#include "client/native/AneManager.h"
#include "client/native/AneType.h"
#include "client/net/Codes.h"
#include "client/net/Connecter.h"
#include "client/platform/LoginManager.h"
#include "client/platform/PlatformManager.h"
#include "client/subsys/fight/BattleRoad.h"
#include "client/subsys/menuBtns/MenuBtnsPanel.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/base/Time.h"
#include "engine/base/Timer.h"
#include "engine/base/WorkQueue.h"

namespace client {

namespace {

const engine::TextStyle kStatusStyle{.size = 14, .color = engine::kWhite};
constexpr double kLookSeconds = 0.5; // Between two checks whether the first screen is open.
constexpr double kAskMilliseconds = 1000;
constexpr std::int64_t kPatienceMilliseconds = 30'000;
constexpr std::string_view kMaskFlag = "player";

bool standsOnAScreen() {
    const std::string& key = Game::instance().getCurrentPanelType();
    const Ref<PanelBase_SL> screen = Game::instance().findMenu(key);
    return screen && screen->isShow() && key != MenuBtnEnum::ENTRY && key != MenuBtnEnum::CREATE_USER;
}

// The login's screen stays until the first one of the game comes. A tap there would log in once more.
void setLoginOpen(bool isOpen) {
    if (const Ref<PanelBase_SL> screen = Game::instance().findMenu(Game::instance().getCurrentPanelType()))
        screen->setTouchable(isOpen);
}

} // namespace

GameStart& GameStart::instance() {
    return engine::service<GameStart>();
}

void GameStart::begin() {
    m_status = Game::instance().add<engine::TextField>({}, 200, 50, "", kStatusStyle);
    m_status->setAutoSize(engine::TextField::AutoSize::Both);
    m_status->setTouchable(false);
    LoginManager::instance().SetHandle([this] { onLoginSuccess(); },
                                       [this](const Value& reply) { onLoginError(reply); });
    NotificationManager::instance().onReward = [this](const Value& goods) { celebrate(goods); };
    TextureManager::install([this] { onCommonTextures(); });
    AneManager::instance().ane().trigger(AneType::INIT);
}

void GameStart::onCommonTextures() {
    LayerManager::instance().createFrame();
    // These handlers are called at once for all that `ConfigManager` has found since the program started.
    ConfigManager::instance().SetHandel([this] { login(); }, [this] { onServerList(); },
                                        [this](const std::string& text) { m_status->setText(text); });
}

void GameStart::onServerList() {
    Game::instance().ChangeMenu(MenuBtnEnum::ENTRY);
    // These services must listen before the login: its reply brings the messages that they wait for.
    TeamInfoManager::instance().init();
    UserInfoManager::instance().init();
    TradeInfoManager::instance().init();
    BagManager::instance().init();
    UserInfoManager::instance().onUseChange = [](const Value& change) {
        AneManager::instance().ane().trigger(AneType::ON_USERINFOCHANGE, change);
    };
    AneManager::instance().ane().trigger(AneType::LOGIN);
    m_status->setText(std::string(kVersion));
}

void GameStart::login() {
    const ConfigManager& config = ConfigManager::instance();
    LoginManager::instance().Login(config.loginaccount, config.loginpass, {}, config.loginParmas);
    m_status->setText(std::string(kVersion));
}

void GameStart::onLoginSuccess() {
    setLoginOpen(false);
    GameLife::instance().onLogin();
    m_loginTime = engine::Time::instance().milliseconds();
    awaitPlayer();
}

// The player's record is pushed. It may stand anywhere in the login's answer or in a later one, so this asks
// for answers until it has come.
void GameStart::awaitPlayer() {
    MessageService::instance().Loading({}, kMaskFlag); // Each time anew: a command that fails ends all masks.
    // Once the answer has been read to its end.
    engine::WorkQueue::instance().post([this] {
        const bool isKnown = UserInfoManager::s_user() != nullptr;
        if (!isKnown && engine::Time::instance().milliseconds() - m_loginTime < kPatienceMilliseconds) {
            engine::Timers::instance().after(kAskMilliseconds, [this] {
                UserModule::instance().UpdateUserInfo([this](const Value&) {
                    MessageService::instance().LoadComplete(kMaskFlag);
                    awaitPlayer();
                });
            });
            return;
        }
        MessageService::instance().LoadComplete(kMaskFlag);
        if (isKnown)
            return onPlayerKnown();
        Connecter::instance().endSession();
        setLoginOpen(true);
        leadToLogin(Codes::TIME_OUT);
    });
}

void GameStart::onPlayerKnown() {
    AneManager::instance().ane().trigger(AneType::LOGIN_SUCCESS);
    LoginManager::instance().clear();
    enterGame();
    PlatformManager::GetPlatform().LoginSuccess(Connecter::instance().gameserver(),
                                                ConfigManager::instance().loginaccount);
}

void GameStart::onLoginError(const Value& reply) {
    const Value& code = reply["r"];
    if (code == Codes::CREATE_NEW_USER) {
        Game& game = Game::instance();
        game.ChangeMenu(MenuBtnEnum::CREATE_USER);
        if (auto* creation = dynamic_cast<IPlayMovie*>(game.findMenu(MenuBtnEnum::CREATE_USER).get()))
            creation->playMovie();
        return;
    }
    const bool hasRunOut =
        code == Codes::ERR_USER_TOKEN_TIMEOUT ||
        (!(code == Codes::ERR_USER_ALREADY_EXIST) && PlatformManager::GetPlatform().LoginErrorHandle(reply));
    MessageService& messages = MessageService::instance();
    if (hasRunOut)
        askForNewLogin();
    else if (code == Codes::ERR_USER_ALREADY_EXIST)
        say::alert(LanguageHelper::GetError(code));
    else
        messages.Alert({}, LanguageHelper::GetError(code));
}

void GameStart::askForNewLogin() {
    PlatformManager::GetPlatform().forgetLogin();
    ConfigManager::instance().loginpass.clear();
    leadToLogin(Codes::ERR_USER_TOKEN_TIMEOUT);
}

void GameStart::leadToLogin(std::string_view code) {
    MessageService::instance().Alert(LanguageHelper::T("TIPS"), LanguageHelper::GetError(code), [](int) {
        if (Game::instance().getCurrentPanelType() != MenuBtnEnum::ENTRY)
            Game::instance().ChangeMenu(MenuBtnEnum::ENTRY);
    });
}

void GameStart::enterGame() {
    Game::instance().getMenu(MenuBtnEnum::SUPER_BEETLE);
    Connecter::instance().StartTouchLive(engine::App::instance().gameClock());
    GuideManager& guide = GuideManager::instance();
    if (!guide.isWeakGuiding()) {
        openGame();
        return;
    }
    guide.updateData([this, &guide] {
        const std::string step = guide.getFirstStrongStepName();
        if (step.empty() || !TeamInfoManager::instance().hasCaptain()) // The lessons need a captain.
            openGame();
        else // The tutorial's step opens its own screen.
            ItemStores::load({}, [&guide, step] { guide.runStep(step); });
    });
}

void GameStart::openGame() {
    // The first screen may give goods: the stores must have read their files by then.
    auto onRead = [this] {
        m_isOpen = TeamInfoManager::instance().hasCaptain();
        if (m_isOpen)
            Game::instance().ChangeMenu(MenuBtnEnum::MAIN);
    };
    auto onSynchronised = [this] {
        if (!m_isOpen)
            Game::instance().ChangeMenu(TeamInfoManager::instance().hasCaptain() ? MenuBtnEnum::MAIN
                                                                                 : MenuBtnEnum::FORMATION);
        // The bar was built from the stored files, which may be old or belong to another account.
        else if (Ref<PanelBase_SL> bar = Game::instance().findMenu(MenuBtnEnum::MENU_BTNS))
            dynamic_cast<menuBtns::MenuBtnsPanel&>(*bar).checkEquip();
    };
    ItemStores::load(onRead, onSynchronised);
}

// Once the first screen stands: what is shown before disappears together with the entry screen. And not
// during a battle, whose end still credits its own goods.
void GameStart::whenAtRest(std::function<void()> act) {
    if (standsOnAScreen() && !fight::isBattleUnderWay())
        return act();
    engine::App::instance().gameClock().delay(kLookSeconds,
                                              [this, act = std::move(act)] { whenAtRest(act); });
}

// Shows goods that the server gives by itself.
void GameStart::celebrate(const Value& goods) {
    if (standsOnAScreen()) // The next one may come before the battle's end.
        catchUp::doubtGoods();
    whenAtRest([this, goods] {
        catchUp::doubtGoods(); // Nothing else tells the stores of them.
        rewards::celebrate(goods, [this] { whenAtRest([] { catchUp::then([] {}); }); });
    });
}

} // namespace client
