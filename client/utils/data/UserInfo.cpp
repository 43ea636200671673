#include "client/utils/data/UserInfo.h"

#include <algorithm>
#include <limits>
#include <stdexcept>
#include <variant>

#include "client/configs/RoleConfigManager.h"
#include "client/configs/TitleConfigManager.h"
#include "client/managers/NotificationManager.h"
#include "client/managers/UserInfoManager.h"

namespace client {

namespace {

using Member = std::variant<double UserInfo::*, int UserInfo::*, std::string UserInfo::*>;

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

struct Figure {
    std::string_view name;
    Value (*read)(const UserInfo& user);
};
constexpr Figure kFigures[] = {
    {"exp", [](const UserInfo& user) { return Value(user.exp()); }},
    {"level", [](const UserInfo& user) { return Value(user.level()); }},
    {"leader", [](const UserInfo& user) { return Value(user.leader()); }},
    {"maxEnergy", [](const UserInfo& user) { return Value(user.maxEnergy()); }},
    {"vipLevel", [](const UserInfo& user) { return Value(user.vipLevel()); }},
    {"paygold", [](const UserInfo& user) { return Value(user.paygold()); }},
};

void store(double& field, const Value& value) {
    field = value.toReal();
}
void store(int& field, const Value& value) {
    field = value.toInt();
}
void store(std::string& field, const Value& value) {
    field = value.toText();
}

Ref<RoleConfigInfo> levelRow(int level) {
    return RoleConfigManager::instance().getConfigById(std::to_string(level - 1));
}

} // namespace

UserInfo::UserInfo(const Value& user)
    : id(user["uid"].toText()), name(user["nick"].toText()), m_exp(std::numeric_limits<double>::quiet_NaN()) {
    Update(user);
}

void UserInfo::Update(const Value& changes) {
    if (changes.has("exp"))
        setExp(changes["exp"].toReal());
    for (const Field& field : kFields) {
        if (!field.serverKey.empty() && changes.has(field.serverKey)) {
            const Value& value = changes[field.serverKey];
            std::visit([&](auto member) { store(this->*member, value); }, field.member);
        }
    }
    if (changes.has("kills"))
        personSkills = changes["kills"];
}

void UserInfo::setExp(double exp) {
    // The first record of a run is no change of level.
    if (UserInfoManager::s_user()) {
        NotificationManager::instance().sendNotice(NotificationEvent::USER_INFO_EXP,
                                                   Value::object({{"oldValue", m_exp}, {"newValue", exp}}));
    }
    m_exp = exp;
}

int UserInfo::GetLvByExpValue(int exp) {
    // The list may be in any order, because the role bar sorts it.
    const std::vector<int>& begins = RoleConfigManager::instance().expArray;
    return static_cast<int>(std::ranges::count_if(begins, [exp](int begin) { return begin <= exp; }));
}

int UserInfo::leader() const {
    Ref<RoleConfigInfo> row = levelRow(level());
    Ref<TitleConfigInfo> title =
        TitleConfigManager::instance().getTitleConfigInfoByKey(std::to_string(titlelv));
    return (row ? row->ctl : 0) + (title ? title->ctlValue : 0);
}

int UserInfo::maxEnergy() const {
    Ref<RoleConfigInfo> row = levelRow(level());
    return row ? row->engry : 0;
}

void UserInfo::needPayGold(int amount) {
    if (amount > paygold())
        throw std::invalid_argument("增加不能通过 pay gold");
    if (amount >= point) {
        goldPoint -= amount - point;
        point = 0;
    } else {
        point -= amount;
    }
}

UserInfo::ExpRange UserInfo::minMaxExp() const {
    int last = std::min(level(), RoleConfigManager::instance().numItem() - 1);
    Ref<RoleConfigInfo> begin = levelRow(last);
    Ref<RoleConfigInfo> end = levelRow(last + 1);
    return {begin ? begin->needexp : 0, end ? end->needexp : 0};
}

int UserInfo::rightTitle() const {
    int best = titlelv;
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
        if (field.name == name)
            return std::visit([&](auto member) { return Value(this->*member); }, field.member);
    }
    for (const Figure& figure : kFigures) {
        if (figure.name == name)
            return figure.read(*this);
    }
    return std::nullopt;
}

} // namespace client
