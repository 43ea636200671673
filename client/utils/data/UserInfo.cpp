/*
 * Keeps one player's figures in step with the server's replies. Update copies the keys that a
 * reply carries into the fields of one table and notes, under the address of each field that
 * changed, which reply did it. count and needPayGold consult these notes, so that a change which
 * the current reply has already brought is not applied a second time. Levels, limits and titles
 * are not stored but worked out from the configuration tables on request.
 */
#include "client/utils/data/UserInfo.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "client/configs/RoleConfigManager.h"
#include "client/configs/TitleConfigManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"
#include "client/net/Connecter.h"

namespace client {

namespace {

using Member = std::variant<double UserInfo::*, int UserInfo::*, std::string UserInfo::*>;

// Update looks a row up by serverKey, find by either name. Member pointers instead of addresses
// let one table serve every UserInfo.
struct Field {
    std::string_view name;
    Member member;
    std::string_view serverKey = {}; // Empty: the server never sends it.
};

const Field kFields[] = {
    {"id", &UserInfo::id},
    {"name", &UserInfo::name},
    {"point", &UserInfo::point, "point"},
    {"gamePoint", &UserInfo::gamePoint, "gamepoint"},
    {"goldPoint", &UserInfo::goldPoint, "goldpoint"},
    {"vipExp", &UserInfo::vipExp, "vipexp"},
    {"vipLv", &UserInfo::vipLv, "vipLv"},
    {"energy", &UserInfo::energy, "energy"},
    {"energyBuyCount", &UserInfo::energyBuyCount, "energyBuyNums"},
    {"battle", &UserInfo::battle, "battle"},
    {"exploit", &UserInfo::exploit, "exploit"},
    {"titlelv", &UserInfo::titlelv, "titlelv"},
    {"engryAddLeaveTime", &UserInfo::engryAddLeaveTime, "eaddtime"},
    {"summon", &UserInfo::summon, "summon"},
    {"gifttips", &UserInfo::gifttips, "gifttips"},
    {"beetle", &UserInfo::beetle, "beetle"},
    {"mails", &UserInfo::mails, "mails"},
    {"tasktips", &UserInfo::tasktips, "tasktips"},
    {"remainDay", &UserInfo::remainDay, "month"},
    {"goldPointRemainDay", &UserInfo::goldPointRemainDay, "goldpointMonth"},
    {"isHaveVipReward", &UserInfo::isHaveVipReward, "vipGifts"},
    {"tradeId", &UserInfo::tradeId, "unionsId"},
    {"tradeName", &UserInfo::tradeName, "unionsName"},
    {"logintips", &UserInfo::logintips, "logintips"},
    {"maxNumCard", &UserInfo::maxNumCard},
    {"maxCopySaveCount", &UserInfo::maxCopySaveCount},
    {"refineId", &UserInfo::refineId},
};

// Figures that are computed have no member to point at, so each brings a function instead. The
// lambdas capture nothing, which is what lets them become plain function pointers.
struct Answer {
    std::string_view name;
    Value (*read)(const UserInfo& user);
};
constexpr Answer kAnswers[] = {
    {"exp", [](const UserInfo& user) { return Value(user.exp()); }},
    {"level", [](const UserInfo& user) { return Value(user.level()); }},
    {"leader", [](const UserInfo& user) { return Value(user.leader()); }},
    {"maxEnergy", [](const UserInfo& user) { return Value(user.maxEnergy()); }},
    {"vipLevel", [](const UserInfo& user) { return Value(user.vipLevel()); }},
    {"paygold", [](const UserInfo& user) { return Value(user.paygold()); }},
};

// NaN becomes 0. It differs even from itself, so Update would otherwise take it for a change in
// every reply.
double amount(const Value& value) {
    const double number = value.toReal();
    return std::isnan(number) ? 0 : number;
}

// The type of the field picks the overload, so the visitor in Update needs no branches.
void store(double& field, const Value& value) {
    field = amount(value);
}
void store(int& field, const Value& value) {
    field = value.toInt();
}
void store(std::string& field, const Value& value) {
    field = value.toText();
}

// Level 1 has the key "0", level 5 the key "4". The row may be null, so callers test it before
// use.
Ref<RoleConfigInfo> levelRow(int level) {
    return RoleConfigManager::instance().getConfigById(std::to_string(level - 1));
}

} // namespace

// The table gives id and name no server key, so they are read here. Update marks whatever differs
// from its default; without the clearing, a count during the same reply would be skipped for those
// figures.
UserInfo::UserInfo(const Value& user) : id(user["uid"].toText()), name(user["nick"].toText()) {
    Update(user);
    m_toldBy.clear(); // So far nothing has changed.
}

void UserInfo::Update(const Value& changes) {
    // Experience is not in the table because it must pass through setExp, which sends the notice.
    // The other figures still have their former values at that moment.
    if (changes.has("exp"))
        setExp(amount(changes["exp"]));
    for (const Field& field : kFields) {
        if (!field.serverKey.empty() && changes.has(field.serverKey)) {
            std::visit(
                [&](auto member) {
                    auto& figure = this->*member;
                    // Copied before storing, so that the comparison is between two values already
                    // converted to the field's own type.
                    const auto former = figure;
                    store(figure, changes[field.serverKey]);
                    // A server that is a reply late repeats what is known: that tells nothing of this reply.
                    if (figure != former)
                        m_toldBy[&figure] = Connecter::instance().repliesRead();
                },
                field.member);
        }
    }
    // The server's figure replaces ours, so nothing is left to give back: a later
    // giveEnergyBack(5) adds min(5, 0) = 0.
    if (changes.has("energy"))
        m_energyAhead = 0;
    if (changes.has("kills"))
        personSkills = changes["kills"];
}

// A mark counts only while repliesRead() still has the value noted with it. Old marks therefore
// lapse by themselves and need no clearing.
bool UserInfo::isTold(const void* figure) const {
    const auto found = m_toldBy.find(figure);
    return found != m_toldBy.end() && found->second == Connecter::instance().repliesRead();
}

void UserInfo::count(Figure figure, double change) {
    std::visit(
        [&](auto member) {
            // The sum is formed as a double, held at 0 and only then cast: 3 with a change of -5
            // gives 0, and an int field loses any fraction. The event below is raised even if the
            // figure was told already.
            auto& amount = this->*member;
            if (!isTold(&amount))
                amount =
                    static_cast<std::remove_reference_t<decltype(amount)>>(std::max(amount + change, 0.0));
        },
        figure);
    if (figure != Figure(&UserInfo::gamePoint))
        UserInfoManager::instance().raise(UserInfoManager::USER_INFO_CHANGE);
}

void UserInfo::takeEnergyAhead(int amount) {
    // Both move together, so that the amount still outstanding is known: energy 20 less 5 leaves
    // 15, with 5 to give back.
    energy -= amount;
    m_energyAhead += amount;
}

void UserInfo::giveEnergyBack(int amount) {
    energy += std::min(amount, std::exchange(m_energyAhead, 0));
    UserInfoManager::instance().raise(UserInfoManager::USER_INFO_CHANGE);
}

void UserInfo::setExp(double exp) {
    // The first record of a run is no change of level.
    if (UserInfoManager::s_user()) {
        // Sent before m_exp is set, so exp() and level() still give the old state. A receiver has
        // to take the new one from "newValue".
        NotificationManager::instance().sendNotice(NotificationEvent::USER_INFO_EXP,
                                                   Value::object({{"oldValue", m_exp}, {"newValue", exp}}));
    }
    m_exp = exp;
}

int UserInfo::GetLvByExpValue(int exp) {
    // The list has the table's order, which need not be that of the levels.
    const std::vector<int>& begins = RoleConfigManager::instance().expArray;
    // The level is the number of thresholds not above exp. With 0, 100 and 300, an exp of 100 or
    // 150 gives level 2; an empty list gives 0.
    return static_cast<int>(std::ranges::count_if(begins, [exp](int begin) { return begin <= exp; }));
}

int UserInfo::leader() const {
    Ref<RoleConfigInfo> row = levelRow(level());
    Ref<TitleConfigInfo> title =
        TitleConfigManager::instance().getTitleConfigInfoByKey(std::to_string(titlelv));
    // A missing row adds 0, so the other share still counts.
    return (row ? row->ctl : 0) + (title ? title->ctlValue : 0);
}

int UserInfo::maxEnergy() const {
    Ref<RoleConfigInfo> row = levelRow(level());
    return row ? row->engry : 0;
}

void UserInfo::needPayGold(int amount) {
    // Must come before the check: the balance is then already the reduced one, and comparing it
    // with the price could refuse a payment that has gone through.
    if (isTold(&point) || isTold(&goldPoint)) // Then the other one has not changed, or is told next.
        return;
    if (amount > paygold())
        throw std::invalid_argument("增加不能通过 pay gold");
    const double vouchers = std::min<double>(amount, point);
    // With 30 vouchers and 200 diamonds, a price of 100 takes 30 here and 30 - 100 = -70 below,
    // leaving 0 and 130. The first count raises its event while the diamonds are still unreduced.
    count(&UserInfo::point, -vouchers);
    count(&UserInfo::goldPoint, vouchers - amount);
}

UserInfo::ExpRange UserInfo::minMaxExp() const {
    // The end of a level is the beginning of the next, so one more row must follow. With 10 rows,
    // level 10 is treated as 9, which reads the keys "8" and "9".
    int last = std::min(level(), RoleConfigManager::instance().numItem() - 1);
    Ref<RoleConfigInfo> begin = levelRow(last);
    Ref<RoleConfigInfo> end = levelRow(last + 1);
    return {begin ? begin->needexp : 0, end ? end->needexp : 0};
}

int UserInfo::rightTitle() const {
    int best = titlelv;
    // Climbs from the present title and stops at the first key without a row or beyond the
    // exploit, so the result is never below titlelv. From title 3 with exploit 500, needs of 200,
    // 400 and 900 for titles 3 to 5 give 4.
    for (int next = titlelv;; ++next) {
        Ref<TitleConfigInfo> row =
            TitleConfigManager::instance().getTitleConfigInfoByKey(std::to_string(next));
        if (!row || row->needvalue > exploit)
            return best;
        best = next;
    }
}

std::optional<Value> UserInfo::find(std::string_view name) const {
    for (const Field& field : kFields) {
        if (field.name == name || field.serverKey == name)
            return std::visit([&](auto member) { return Value(this->*member); }, field.member);
    }
    // Reached only when no stored field has the name. These are worked out at the moment of
    // asking.
    for (const Answer& answer : kAnswers) {
        if (answer.name == name)
            return answer.read(*this);
    }
    return std::nullopt;
}

} // namespace client
