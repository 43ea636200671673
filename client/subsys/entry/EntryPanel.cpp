/*
 * Shows the login screen and settles two things before the game starts: the account and the game
 * server. Login answers from the platform, the stored accounts and the login dialog all pass
 * through onLoginData, which copies them into ConfigManager, so later steps read the credentials
 * there and not from this panel. The server id takes a similar path through refreshServerLine into
 * Connecter. The enter button leads to proceed, which asks for a login until account and password
 * are both there and then starts the configuration check. Callbacks are wrapped in whileAlive
 * because the platform, the store and the timers may answer late.
 */
#include "client/subsys/entry/EntryPanel.h"

#include <algorithm>

#include "client/Edition.h"
#include "client/components/ImageButton.h"
#include "client/components/Motion.h"
#include "client/configs/ConfigManager.h"
#include "client/managers/sound/SoundManager.h"
#include "client/net/Connecter.h"
#include "client/platform/PlatformEnum.h"
#include "client/platform/PlatformManager.h"
#include "client/subsys/NoticePanel.h"
#include "client/subsys/entry/LoginPictures.h"
#include "client/subsys/entry/ServerPicker.h"
#include "client/utils/DBStore.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Image.h"

namespace client::entry {

namespace {

constexpr std::string_view kMusic = "texture/login/login.mp3";

constexpr double kLogoY = 0;
constexpr double kPlainLogoY = 10;
constexpr double kAccountY = 680;
// Each text line lies over its button: 690 is 10 below the top of the account button at 680, and
// 772 is 22 below the server button at 750.
constexpr double kAccountTextY = 690;
constexpr double kServerY = 750;
constexpr double kServerTextY = 772;
constexpr engine::Point kChangeServerPos{400, 780};
constexpr double kEnterY = 880;

constexpr double kLineHeight = 40;
// Between the pictures beside them; longer names are written smaller.
constexpr double kAccountWidth = 310;
constexpr double kServerNameWidth = 156;
constexpr engine::Size kLoginServerSize{640, 20};
// Applied in refreshServerLine when it adds a server to the list.
constexpr std::size_t kMostLastServers = 5;

const engine::TextStyle kLineStyle{.size = 24,
                                   .color = engine::kWhite,
                                   .bold = true,
                                   .align = engine::HAlign::Center,
                                   .vertical = engine::VAlign::Middle,
                                   .font = "黑体"};
const engine::TextStyle kLoginServerStyle{.size = 12,
                                          .color = engine::kWhite,
                                          .align = engine::HAlign::Right,
                                          .font = "黑体",
                                          .outline = {.color = 0x17324A, .width = 1}};

} // namespace

EntryPanel::EntryPanel() : m_notice(make<NoticePanel>()) {}
// Defined here because the header only declares NoticePanel and ServerPicker, while releasing a
// Ref may need their full types.
EntryPanel::~EntryPanel() = default;

EntryPanel::Assets EntryPanel::createNeedSkinInfos() {
    return {{"texture/login/login.png"}, {"texture/login/login.xml"}};
}

void EntryPanel::onShow() {
    // m_options doubles as the mark that the view is built. Without this check a second show would
    // ask the platform again and add every picture twice.
    if (m_options)
        return;
    PlatformManager::GetPlatform().ShowEnterPlan(
        whileAlive([this](bool isOk, const std::string& account, const std::string& password,
                          const Value& params) { onLoginData(isOk, account, password, params); }));
    buildPictures();
    buildButtons();
    // Has to be set before refreshServerLine, which looks the server up by this id.
    m_serverId = ConfigManager::instance().GetLastLoginServer()["id"];
    // Comes after the buttons, so that the lines lie above them, and before the calls below, which
    // write into the lines.
    buildTexts();
    readAccounts();
    refreshServerLine();
    showLoginServer();
    addChild(m_options);
    Connecter::instance().giveUpHandle = whileAlive([this] { openServerPicker(); });
    SoundManager::instance().streamMusic(kMusic);
}

void EntryPanel::onDispose() {
    // Connecter is shared and outlives this screen, so the handler set in onShow is taken back.
    Connecter::instance().giveUpHandle = nullptr;
    // The picker is not added as a child here, so it has to be disposed by hand.
    if (m_picker)
        m_picker->dispose();
}

// The view.

void EntryPanel::buildPictures() {
    add<engine::Image>({}, kLogin["bg"]);
    // One platform has its own logo, flush with the top edge; the others share the plain one, 10
    // lower.
    const bool isChannel = Edition::instance().platform == PlatformEnum::ZARNO;
    centre(*add<engine::Image>({}, kLogin[isChannel ? "zarnu_logo" : "LOGO"]),
           isChannel ? kLogoY : kPlainLogoY);
}

void EntryPanel::buildButtons() {
    // One container for all controls, so that proceed can hide and show them together.
    m_options = make<engine::Container>();
    auto account = m_options->add<GameButton>({}, kLogin["platform"]);
    account->setName("account");
    account->onClick(whileAlive([this] { askAccount(); }));
    centre(*account, kAccountY);

    auto server = m_options->add<GameButton>({}, kLogin["currserver"]);
    server->setName("server");
    server->onClick(whileAlive([this] { openServerPicker(); }));
    centre(*server, kServerY);
    auto change = m_options->add<GameButton>(kChangeServerPos, kLogin["changeserver"]);
    change->setName("changeServer");
    change->onClick(whileAlive([this] { openServerPicker(); }));

    auto enterButton =
        m_options->add<ImageButton>({}, kLogin["enterBtn_up"], kLogin["enterBtn_down"], kLogin["enter_txt"]);
    enterButton->setName("enter");
    enterButton->onClick(whileAlive([this] { enter(); }));
    centre(*enterButton, kEnterY);
}

void EntryPanel::buildTexts() {
    auto addLine = [this](double y, double width) {
        auto line = m_options->add<engine::TextField>({}, width, kLineHeight, "", kLineStyle);
        line->setShrinkToFit(true);
        // Lets a tap on the words reach the button beneath them.
        line->setTouchable(false);
        centre(*line, y);
        return line;
    };
    m_accountLine = addLine(kAccountTextY, kAccountWidth);
    m_serverLine = addLine(kServerTextY, kServerNameWidth);
    // Unlike the two lines above, this one has no button beneath it and takes the touches itself.
    m_loginServer = m_options->add<engine::TextField>({}, kLoginServerSize.width, kLoginServerSize.height, "",
                                                      kLoginServerStyle);
    m_loginServer->setName("loginServer");
    m_loginServer->on(engine::event::kTouch, whileAlive([this](const engine::Event& event) {
                          changeLoginServer(*event.data<engine::Touch>());
                      }));
}

// The account.

void EntryPanel::readAccounts() {
    DBStore::GetAccountData(whileAlive([this](const Value& memory) {
        // Kept whole, because askAccount and proceed pass it on to the login dialog.
        m_accounts = memory;
        for (const Value& entry : memory["accounts"].items()) {
            // If somebody has logged in while the accounts were being read, that account stays.
            if (m_account.empty() && entry["account"] == memory["lastaccount"])
                onLoginData(true, entry["account"].toText(), entry["password"].toText(), entry["parmas"]);
        }
        // Needed when no entry matched, since onLoginData has not written the line then.
        refreshAccountLine();
    }));
}

void EntryPanel::refreshAccountLine() {
    // Without an account the line invites the player to register; with one it shows the name
    // followed by the text for changing it.
    m_accountLine->setText(m_account.empty() ? LanguageHelper::T("ENTRY_REGISTER")
                                             : m_account + LanguageHelper::T("ENTRY_CHANGE"));
}

void EntryPanel::askAccount() {
    PlatformManager::GetPlatform().ShowLoginPlan(
        m_account, m_accounts,
        whileAlive([this](bool isOk, const std::string& account, const std::string& password,
                          const Value& params) { onLoginData(isOk, account, password, params); }));
}

void EntryPanel::onLoginData(bool isOk, const std::string& account, const std::string& password,
                             const Value& params) {
    // A refused or cancelled login leaves the earlier account and its credentials in place.
    if (!isOk)
        return;
    m_account = account;
    ConfigManager& config = ConfigManager::instance();
    config.loginaccount = account;
    config.loginpass = password;
    // Anything but an object, such as a stored entry without parameters, is replaced by an empty
    // object, so readers of loginParmas need not check its type.
    config.loginParmas = params.isObject() ? params : Value::object();
    refreshAccountLine();
}

// The game server.

void EntryPanel::openServerPicker() {
    // Made at the first opening and used again for later ones.
    if (!m_picker)
        m_picker = make<ServerPicker>(whileAlive([this](const Value& id) { chooseServer(id); }));
    m_picker->open();
}

void EntryPanel::chooseServer(const Value& id) {
    m_serverId = id;
    Value last = ConfigManager::instance().connectConfig["server"]["lastLoginGameServer"];
    // Moves the chosen id to the front without leaving a duplicate: choosing 2 in [3, 1, 2] gives
    // [3, 1] and then [2, 3, 1]. The loop runs backwards because a removal shifts the entries
    // behind it.
    for (int i = static_cast<int>(last.size()) - 1; i >= 0; --i) {
        if (last[i] == id)
            last.remove(i);
    }
    last.insert(0, id);
    // Finds the id in the list already and so does not insert it a second time.
    refreshServerLine();
}

void EntryPanel::refreshServerLine() {
    const ConfigManager& config = ConfigManager::instance();
    const Value& entry = config.GetServerObjectByServerID(m_serverId);
    Connecter::instance().setGameserver(entry);
    m_serverLine->setText(entry["name"].toText());

    Value server = config.connectConfig["server"];
    Value last = server["lastLoginGameServer"];
    // Before any server has been remembered there is no list, so one is started with the current
    // id.
    if (!last.isList()) {
        server.set("lastLoginGameServer", Value::list({m_serverId}));
    } else if (std::ranges::find(last.items(), m_serverId) == last.items().end()) {
        last.insert(0, m_serverId);
        // The newest stands in front, so cutting at index 5 drops the oldest: a sixth entry goes
        // and the first five stay.
        while (last.size() > kMostLastServers)
            last.remove(static_cast<int>(kMostLastServers));
    }
}

void EntryPanel::showLoginServer() {
    m_loginServer->setText(ConfigManager::instance().connectConfig["server"]["login"][0].toText());
}

void EntryPanel::changeLoginServer(const engine::Touch& touch) {
    // Counts as a tap only if the finger is lifted inside the text, as with a button; a finger
    // that slides off changes nothing.
    if (touch.phase != engine::TouchPhase::Ended || touch.isCancelled ||
        !m_loginServer->ownBounds().contains(touch.positionIn(*m_loginServer)))
        return;
    const ConfigManager& config = ConfigManager::instance();
    Value servers = config.connectConfig["server"]["login"];
    if (!servers.isEmpty()) {
        // Taken before the removal, then put at the end: [a, b, c] becomes [b, c, a], so repeated
        // taps go round all login servers. A single entry stays where it is.
        const Value first = servers[0];
        servers.remove(0);
        servers.append(first);
    }
    config.SaveConnectConfig();
    // The line shows the first entry, so it has to be written again after the turn.
    showLoginServer();
}

// The way in.

void EntryPanel::enter() {
    // The platform has the first word; nothing goes on until it calls back.
    PlatformManager::GetPlatform().OnClickEnterGameBtn(whileAlive([this] { proceed(); }));
}

void EntryPanel::proceed() {
    ConfigManager& config = ConfigManager::instance();
    // Both are needed. After a refused login they are still empty, so the next round opens the
    // dialog again.
    if (config.loginaccount.empty() || config.loginpass.empty()) {
        // Go on in the next frame: a platform may refuse inside this call, and we would recurse for ever.
        auto onAnswer = [this](bool isOk, const std::string& account, const std::string& password,
                               const Value& params) {
            onLoginData(isOk, account, password, params);
            later(*this, 0, [this] { proceed(); });
        };
        PlatformManager::GetPlatform().ShowLoginPlan(m_account, m_accounts, whileAlive(onAnswer));
        return;
    }
    Connecter::instance().setGameserver(config.GetServerObjectByServerID(m_serverId));
    // Set before the check starts, so that it has both callbacks from the beginning: the first
    // hides the controls, the second brings them back.
    config.SetUpdateHandel(whileAlive([this] { m_options->setVisible(false); }),
                           whileAlive([this] { m_options->setVisible(true); }));
    config.StartCheckServerConfig();
}

} // namespace client::entry
