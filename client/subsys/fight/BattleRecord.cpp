/*
 * Turns a server record into teams and steps, and answers what the player needs to know before and
 * after the replay. The constructor reads both teams, prefers those still on the field, and binds
 * the steps to the cards of that choice; a record it can't use ends in `BadRecord`. The queries
 * then work on these parts: who won from the player's view, whether something can't be shown, and
 * which files to load.
 */
#include "client/subsys/fight/BattleRecord.h"

#include <algorithm>

#include "client/configs/SkillConfigManager.h"
#include "client/managers/TextureManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/subsys/fight/FightAssets.h"
#include "client/subsys/fight/SkillEffectPlayer.h"

namespace client::fight {

namespace {

// Counts animated parts of skills, not attacks: one attack with three such parts uses it up.
constexpr int kPreloadedSteps = 3; // So that a battle starts soon; the others load when they are shown.

Ref<Team> readTeam(const Value& team) {
    if (!team["members"].isList())
        throw BadRecord("FIGHT_RECORD_DAMAGED");
    try {
        return make<Team>(team, CardCache::Bypass);
    } catch (const std::runtime_error& unknownCard) {
        // Turned into `BadRecord`, the one type that `Play` catches; the text is passed on as a
        // language key.
        throw BadRecord(unknownCard.what());
    }
}

// Compares by path, so skills that share a folder or a sound are listed once.
void addOnce(Assets& assets, std::string path) {
    if (std::ranges::find(assets, path, &engine::AssetStore::File::path) == assets.end())
        assets.push_back(byPath(std::move(path)));
}

void addFirstSkills(Assets& assets, const std::vector<AttackInfo>& steps) {
    int left = kPreloadedSteps;
    for (const AttackInfo& step : steps) {
        const Value& style = SkillConfigManager::instance().getStyleByKillID(step.skillid);
        for (const SkillEffectPlayer::Step& part : SkillEffectPlayer::ALL_SETP) {
            const Value& animation = style[part.name];
            if (!part.hasAnimation() || !animation.isList())
                continue;
            for (const char* file : {"/skeleton.json", "/texture.json", "/texture.png"})
                addOnce(assets, skillFolder(animation) + file);
            if (std::string sound = skillSound(animation); !sound.empty())
                addOnce(assets, std::move(sound));
            // A part counts even if its files were already in the list, so repeated skills shorten
            // the preload.
            if (--left == 0)
                return;
        }
    }
}

} // namespace

BattleRecord::BattleRecord(const Value& record, const Sides& stayed) : data(record) {
    if (record["r"].items().empty())
        throw BadRecord("没有可播放的录像数据");
    written = {readTeam(record["d"]), readTeam(record["u"])};
    // Chosen for each side by itself: in a chain the winner stays and the beaten side comes from
    // the record. It must be settled before the steps are read, as they point to these cards.
    sides = {stayed.lower ? stayed.lower : written.lower, stayed.upper ? stayed.upper : written.upper};
    for (const Value& step : record["r"].items())
        steps.emplace_back(step, sides);
}

bool BattleRecord::hasPlayerWon(std::string_view resultMode) const {
    const Ref<UserInfo>& user = UserInfoManager::s_user();
    std::string own;
    std::string lower;
    if (user && resultMode == TRADE) {
        own = user->tradeId;
        lower = data["d"]["unionsId"].toText();
    } else if (user && resultMode == PVP) {
        own = user->id;
        lower = data["d"]["uid"].toText();
    }
    // The player is taken to be on the lower side unless both ids are known and differ. With own
    // id "7" and lower id "5" he is on the upper side and has won if the mark is "u". Other result
    // modes leave both ids empty, so the lower side's result counts.
    const bool isUpper = !own.empty() && !lower.empty() && own != lower;
    return winner() == (isUpper ? Side::Upper : Side::Lower);
}

bool BattleRecord::hasGaps() const {
    return std::ranges::any_of(steps, [](const AttackInfo& step) {
        // Steps that bring new armies are passed over, since they show no attack.
        return !step.army && std::ranges::any_of(step.attackers, [&](int slot) {
            const FightCard* attacker = step.aTeam->findCard(slot);
            return !attacker || SkillEffectPlayer::styleOf(*attacker, step).isNull();
        });
    });
}

Assets BattleRecord::assets() const {
    Assets assets;
    // Uses the teams on the field and not `written`, because those are the cards that will be
    // seen. Empty slots are skipped.
    for (const Ref<Team>& team : {sides.lower, sides.upper}) {
        for (const Ref<FightCard>& card : team->cards) {
            if (card)
                addOnce(assets, card->skin());
        }
    }
    assets.push_back(backgroundFile(background()));
    // Needed just once: later battles find the atlas loaded, and its two files are left out.
    if (!TextureManager::GetLocalTextureAtlas(kBattleAtlas)) {
        assets.push_back({"texture/fight_movie/fight_movie.png"});
        assets.push_back({"texture/fight_movie/fight_movie.xml"});
    }
    addFirstSkills(assets, steps);
    addOnce(assets, std::string(kLandingSound));
    return assets;
}

// Prefers the card whose first field equals `master`, otherwise the first id that isn't empty.
// With members [11, "a"] and [12, "b"], master 12 gives "b" and master 13 gives "a".
std::string captainOf(const Value& team) {
    std::string first;
    for (const Value& card : team["members"].items()) {
        if (!card[1].isNull() && card[0] == team["master"])
            return card[1].toText();
        if (first.empty())
            first = card[1].toText();
    }
    return first;
}

} // namespace client::fight
