#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

#include "client/Basics.h"

namespace client {

// The player's own record, as the server last sent it.
class UserInfo final : public engine::RefCounted {
public:
    explicit UserInfo(const Value& user);

    // Takes over the keys that are there; id and name stay as they were built.
    void Update(const Value& changes);

    // Changes a figure as the server must have done when it gave this reply, and tells the views; never below
    // 0. Does nothing when the same reply has brought the new figure already. Of coins the views hear from the
    // server alone: it may have paid another sum.
    using Figure = std::variant<double UserInfo::*, int UserInfo::*>;
    void count(Figure figure, double change);
    // A roll's energy, before the server hears of the roll. What it will never hear of comes back, unless it
    // has told the energy since.
    void takeEnergyAhead(int amount);
    void giveEnergyBack(int amount);

    static int GetLvByExpValue(int exp);
    int level() const { return GetLvByExpValue(Value(m_exp).toInt()); }
    int leader() const;    // The leadership that the battle team may cost.
    int maxEnergy() const; // The ceiling at this level.
    int vipLevel() const { return vipLv; }
    int paygold() const { return Value(goldPoint + point).toInt(); } // What a paid action may spend.
    // Counts vouchers before diamonds. Throws, and changes nothing, when there is too little.
    void needPayGold(int amount);

    double exp() const { return m_exp; }
    void setExp(double exp); // Tells the notice centre, which may find a new level.

    struct ExpRange {
        int minExp = 0;
        int maxExp = 0;
    };
    ExpRange minMaxExp() const; // Where this level begins and ends.
    int rightTitle() const;     // The highest title that the exploit reaches.

    // The figure of that name, ours or the server's.
    std::optional<Value> find(std::string_view field) const;

    std::string id;
    std::string name;
    std::string battle;
    double point = 0;     // Vouchers.
    double gamePoint = 0; // Coins.
    double goldPoint = 0; // Diamonds.
    int vipLv = 0;
    double vipExp = 0;
    double energy = 0;
    int energyBuyCount = 0;
    double engryAddLeaveTime = 0; // Seconds to the next point of energy.
    int maxNumCard = 0;           // What the card bag holds; the bag's own replies set it.
    double exploit = 0;
    int titlelv = 0;
    int summon = 0;
    int beetle = 0; // Loudspeaker messages left.
    int gifttips = 0;
    int tasktips = 0;
    int mails = 0;
    int maxCopySaveCount = 2;
    int remainDay = 0;          // Of the month card.
    int goldPointRemainDay = 0; // Of the diamond month card.
    int isHaveVipReward = 0;
    std::string tradeName; // Guild; empty without one.
    std::string tradeId;
    std::string refineId; // The card in the trial meeting; empty when none.
    int logintips = 0;
    Value personSkills = Value::list(); // {"kill": stat key, "lv": level}; an empty slot may be null.

private:
    bool isTold(const void* figure) const; // The reply that is being read has changed it.

    double m_exp = 0;
    int m_energyAhead = 0;
    std::map<const void*, int> m_toldBy; // Figures, and the reply that changed them last.
};

} // namespace client
