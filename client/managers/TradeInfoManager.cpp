/*
 * Gives ItemStore its settings for guild goods and keeps the guild's skill levels. Notices bring
 * the levels, either directly or after a command that the server must confirm; updateSkills()
 * stores them and writes the matching ones into the player's record. getSkillAddition() reads the
 * level from that record, not from the stored levels, and looks up its effect in the config table.
 * Leaving the guild, or a notice without levels, empties the player's skills.
 */
#include "client/managers/TradeInfoManager.h"

#include "client/components/Say.h"
#include "client/configs/TradeConfigManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Codes.h"
#include "client/net/Connecter.h"
#include "client/net/MessageBCEnum.h"
#include "client/net/MessageBroadcaster.h"
#include "client/utils/FilePathEnum.h"
#include "client/utils/LanguageHelper.h"
#include "client/utils/data/GoodsTypeEnum.h"
#include "engine/base/Run.h"

namespace client {

namespace {

// Only the player's list is emptied; m_tradeSkillInfos keeps the last levels it was given.
void forgetSkills() {
    if (UserInfoManager::s_user())
        UserInfoManager::s_user()->personSkills = Value::list();
}

void onUserChange(const Value& change) {
    // The player has left the guild.
    if (change.has("unionsId") && change["unionsId"].toText().empty())
        forgetSkills();
}

} // namespace

TradeInfoManager& TradeInfoManager::instance() {
    return engine::service<TradeInfoManager>();
}

TradeInfoManager::TradeInfoManager()
    : ItemStore({.file = FilePathEnum::UNIONS_INFO,
                 .command = "B_GET_UNIONS",
                 .replaceCode = Codes::ERR_UNIONS_MD5_DIFF,
                 .absent = "没有找到相关物品",
                 .tooFew = "物品个数不足",
                 .upToDate = "公会物品数据同步，可以使用本地数据"}) {}

void TradeInfoManager::init() {
    NotificationManager::instance().on(MessageBCEnum::NO_UNIONS,
                                       [this](engine::Event& event) { onGuildNotice(event.value()); });
    MessageBroadcaster::addNetMsgListener("U_CH",
                                          [](const NetInfoBase& message) { onUserChange(message.params()); });
}

void TradeInfoManager::onGuildNotice(const Value& notice) {
    if (notice.isNull())
        return;
    std::string command = notice["func"].toText();
    // A notice without a command needs no confirmation, so its levels count at once.
    if (command.empty()) {
        updateSkills(notice["params"]);
        return;
    }
    // The levels are captured now because the reply comes after the notice has been handled. A
    // refusal changes no level and shows the reply's code.
    Connecter::instance().Send(command, {}, [this, levels = notice["params"]](const Value& reply) {
        if (isDone(reply))
            updateSkills(levels);
        else
            say::alert(reply["r"].toText());
    });
}

void TradeInfoManager::updateSkills(const Value& levels) {
    if (levels.isEmpty()) {
        forgetSkills();
        return;
    }
    // Stored before the test for a player, so levels that arrive before the login are still there
    // for tradeSkillInfos().
    m_tradeSkillInfos = levels;
    if (!UserInfoManager::s_user())
        return;
    // Goes by the skills the player has: one that `levels` doesn't name keeps its level, and a
    // name the player lacks adds no skill.
    for (Value skill : UserInfoManager::s_user()->personSkills.items()) {
        std::string name = skill["kill"].toText();
        if (levels.has(name))
            skill.set("lv", levels[name]);
    }
}

double TradeInfoManager::getSkillAddition(std::string_view stat) const {
    // Stays 0 before the login and for a skill the player lacks. The table is asked even then, so
    // a row for level 0 would count.
    int level = 0;
    if (UserInfoManager::s_user()) {
        for (const Value& skill : UserInfoManager::s_user()->personSkills.items()) {
            if (skill["kill"] == stat) {
                level = skill["lv"].toInt();
                break;
            }
        }
    }
    Ref<TradeSkillConfigInfo> row = TradeConfigManager::instance().getSkillLvConfig(stat, level);
    // A missing row, or a row without this figure, adds 0.
    return row && row->skillret.has(stat) ? row->skillret[stat].toReal() : 0;
}

std::string_view TradeInfoManager::GetGoodsId(std::string_view key) {
    // Only the guild's gold has an id here; other keys give an empty text.
    return key == GoodsTypeEnum::UNIONS_GOLD ? "50000079" : "";
}

std::string TradeInfoManager::GetGoodsName(std::string_view key) {
    // Other keys serve as the language key themselves.
    return LanguageHelper::T(key == GoodsTypeEnum::UNIONS_GOLD ? "UNIONS_GOLD" : key);
}

} // namespace client
