/*
 * Lists the levels and starts a game on one of them. onShow() builds the rows once and asks for
 * fresh data each time; a row's button leads to start(), which checks the player's means, and the
 * server's consent leads to play(). That lays a GamePanel over the list, and its report of a
 * claimed reward updates the counts here.
 */
#include "client/subsys/fingerGuess/FingerGuessPanel.h"

#include <array>

#include "client/components/Pictures.h"
#include "client/components/Say.h"
#include "client/managers/CatchUp.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/FingerGuessModule.h"
#include "client/net/Codes.h"
#include "client/subsys/activity/Activity.h"
#include "client/subsys/activity/DesPanel.h"
#include "engine/display/Container.h"

namespace client::fingerGuess {

namespace {

constexpr engine::Point kDescriptionPos{20, 114};
constexpr engine::Point kFirstRow{20, 404};
constexpr engine::Point kRowStep{0, 162};
// One for each level.
constexpr std::array<activity::DesPanel::Prize, 3> kPrizes{
    {{"user", "gamepoint", "prize1"}, {"user", "gamepoint", "prize2"}, {"user", "gamepoint", "prize3"}}};

} // namespace

FingerGuessPanel::Assets FingerGuessPanel::createNeedSkinInfos() {
    return atlasFiles({"texture/finger_guess/finger_guess"});
}

void FingerGuessPanel::onShow() {
    // onShow() can run again, so the rows are built only once.
    if (m_rows.empty())
        build();
    FingerGuessModule::instance().GetInfo(whileAlive([this](const Value& reply) {
        if (!succeeded(reply))
            return;
        m_data.emplace(reply);
        showLevels();
    }));
}

void FingerGuessPanel::build() {
    engine::Container& content = activity::addFrame(*this, {.title = kPictures["title"]})->content();
    content.add<activity::DesPanel>(kDescriptionPos, kPictures, "boy", kPrizes);
    for (int i = 0; i < 3; ++i) {
        m_rows.push_back(content.add<activity::LevelRow>(kFirstRow + kRowStep * i, kPictures, i + 1));
        m_rows.back()->onPlay = whileAlive([this, i] { start(i); });
    }
    // Reloads the data through onShow(), which finds the rows in place and skips build().
    catchUp::whenOutdated(*this, [this] { FingerGuessPanel::onShow(); });
}

void FingerGuessPanel::showLevels() {
    for (const ListItemData& level : m_data->listsData)
        m_rows[level.index - 1]->show(level.engry, level.challengeCount);
}

void FingerGuessPanel::start(int index) {
    // Ignored until the first good reply has filled m_data, and once a game has been added.
    if (!m_data || m_game)
        return;
    const ListItemData& level = m_data->listsData[index];
    // These checks spare a request that the local numbers already rule out. The server still
    // decides, and its refusals for the same reasons show the same texts.
    if (level.challengeCount < 1)
        return say::alert("ERROR_CODE_NOT_TIMES");
    if (UserInfoManager::s_user()->energy < level.engry)
        return say::alert("ERROR_CODE_NOT_ENERGY");
    FingerGuessModule::instance().StartGuess(
        std::to_string(level.index), whileAlive([this, index](const Value& reply) {
            if (succeeded(reply, {{Codes::ERR_NOT_IN_MATCH_TIME, Tell::Alert, "ERROR_CODE_NOT_IN_MATCH_TIME"},
                                  {Codes::ERR_NOT_ENOUGH_ENERGY, Tell::Alert, "ERROR_CODE_NOT_ENERGY"},
                                  {Codes::ERR_INVITE_NUMBER_IS_MAX, Tell::Alert, "ERROR_CODE_NOT_TIMES"},
                                  {Codes::ERR_ITEM_IS_FULL, Tell::BagFull}}))
                play(index, reply);
        }));
}

void FingerGuessPanel::play(int index, const Value& reply) {
    FightData game;
    // Rows count from 0 and levels from 1.
    game.reset(index + 1, m_data->listsData[index].challengeTime, reply);
    m_game = add<GamePanel>({});
    // Called once the reward is claimed, not when the game starts. It adjusts the local numbers
    // without asking the server again.
    m_game->deductEnery = whileAlive([this, index] {
        // Looked up by index at the time of the call, because onShow() may have replaced m_data
        // since, which would leave a kept reference dangling.
        ListItemData& level = m_data->listsData[index];
        UserInfoManager::s_user()->count(&UserInfo::energy, -level.engry);
        --level.challengeCount;
        showLevels();
    });
    m_game->initData(game);
}

} // namespace client::fingerGuess
