/*
 * Builds a team from the server's object, answers questions about its captain and leadership, and
 * takes cards out of the battle team. A removal sends the new line-up first and changes the local
 * team only after the server accepts it, so a refused save leaves the team as it was. The captain
 * is kept apart from the slots and may be null, in which case `master` falls back on the first
 * filled slot.
 */
#include "client/utils/data/TeamInfo.h"

#include <algorithm>

#include "client/managers/CardInfoManager.h"
#include "client/managers/MessageService.h"
#include "client/managers/TeamInfoManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/module/TeamModule.h"
#include "client/net/Codes.h"
#include "client/utils/LanguageHelper.h"
#include "engine/base/Trace.h"

namespace client {

namespace {

void takeOut(TeamInfo& team, std::string_view sourceId) {
    auto slot = std::ranges::find_if(
        team.mebers(), [&](const Ref<CardInfo>& card) { return card && card->sourceID == sourceId; });
    // The slot is emptied in place, so the other cards keep their positions.
    if (slot != team.mebers().end())
        *slot = nullptr;
}

} // namespace

void TeamInfo::format(const Value& team) {
    // Cleared first, so a team can be formatted again without keeping old cards.
    p_mebers = {};
    p_master = nullptr;
    p_numMeber = 0;
    for (int slot = 0; slot < kSlots; ++slot) {
        const Value& card = team["members"][slot];
        if (!card.isTrue())
            continue;
        // A card that the table lacks must not cost the player the whole team.
        engine::guarded("a team's card", [&] {
            p_mebers[slot] = CardInfoManager::CreateCardInfo(card);
            // Reached only when the card was built; one that throws leaves its slot null and
            // uncounted.
            ++p_numMeber;
            if (p_mebers[slot]->sourceID == team["master"].toText())
                p_master = p_mebers[slot];
        });
    }
}

Ref<CardInfo> TeamInfo::master() const {
    if (p_master)
        return p_master;
    auto first = std::ranges::find_if(p_mebers, [](const Ref<CardInfo>& card) { return card != nullptr; });
    return first == p_mebers.end() ? nullptr : *first;
}

bool TeamInfo::checkInTeam(const CardInfo& card) const {
    return std::ranges::any_of(p_mebers,
                               [&](const Ref<CardInfo>& member) { return member && member->id == card.id; });
}

bool TeamInfo::checkIsCaptain(const CardInfo& card) const {
    // Unlike `master`, this has no fallback: without a set captain it is false for every card.
    return p_master && p_master->id == card.id;
}

bool TeamInfo::checkIsLeaderOverByStarup(const CardInfo& card) const {
    int cost = 0;
    for (const Ref<CardInfo>& member : p_mebers) {
        if (member)
            cost += member->statusConfig->getLeader(member->starLv);
    }
    // Only the difference counts, as the sum holds the present cost of a card in the team. With
    // 100 leadership and a cost of 95, a rise of 5 still fits and 6 is too much.
    int rise = card.statusConfig->getLeader(card.starLv + 1) - card.statusConfig->getLeader(card.starLv);
    return UserInfoManager::s_user()->leader() - cost - rise < 0;
}

void TeamInfo::removeFromTeamById(const CardInfo& card, Done done) {
    Ref<TeamInfo> team = TeamInfoManager::instance().battleTeam();
    // A leaving captain is replaced by the first card that stays, in slot order; otherwise the
    // captain is kept.
    Ref<CardInfo> captain = team->checkIsCaptain(card) ? nullptr : team->p_master;
    bool needsCaptain = team->checkIsCaptain(card);
    Value ids = Value::list();
    for (int slot = 0; slot < kSlots; ++slot) {
        const Ref<CardInfo>& member = team->p_mebers[slot];
        bool stays = member && slot != kUnusedSlot && member->sourceID != card.sourceID;
        // An empty text holds the place of each free slot, so the list has six entries and
        // position still means slot.
        ids.append(stays ? member->id : "");
        if (stays && needsCaptain && !captain)
            captain = member;
    }
    // The source id is copied, because `card` may be gone by the time the reply comes.
    auto onReply = [captain, sourceId = card.sourceID, done = std::move(done)](const Value& reply) {
        if (isDone(reply)) {
            // The server may have sent new teams meanwhile.
            Ref<TeamInfo> now = TeamInfoManager::instance().battleTeam();
            now->setMaster(captain);
            takeOut(*now, sourceId);
        } else {
            tellNotSaved(reply["r"]);
        }
        if (done)
            done(reply);
    };
    TeamModule::instance().SaveTeam(ids, captain ? Value(captain->id) : Value(), "", std::move(onReply));
}

void TeamInfo::tellNotSaved(const Value& code) {
    // Too little leadership has its own message; all other codes share a general one.
    if (code == Codes::ERR_NOT_ENOUGH_LEADER)
        MessageService::instance().TipMessage(LanguageHelper::GetError(code));
    else
        MessageService::instance().Alert(LanguageHelper::T("TIPS"), LanguageHelper::T("FORMATION_SAVE_FAIL"));
}

} // namespace client
