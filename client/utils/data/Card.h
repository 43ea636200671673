#pragma once

#include <array>
#include <functional>
#include <string>
#include <string_view>

#include "client/utils/data/CardInfo.h"

namespace client {

// Works out what a card is worth: level, strength, intelligence, command, skill rate and power. Make one
// wherever the figures are needed; each is worked out from the record when it is read.
class Card {
public:
    static constexpr int HILL = 1;
    static constexpr int FOREST = 2;
    static constexpr int PLAIN = 4;
    static constexpr int RIVER = 8;
    static constexpr int CITY = 16;
    static constexpr int WU = 1024;
    static constexpr int SHU = 2048;
    static constexpr int WEI = 4096;
    static constexpr int OTHER = 8192;

    // By card colour, from 1.
    static constexpr std::array<std::string_view, 6> COLORNAME_ARRAY = {"white",  "green",  "blue",
                                                                        "purple", "yellow", "maroon"};
    static constexpr std::array<int, 5> COLOR_ARRAY = {0xFFFFFF, 0x8FFF80, 0x5A90FF, 0xE57BFF, 0xFFCC00};
    static constexpr std::string_view TRAIN_EXTREME = "extreme";
    static constexpr std::string_view TRAIN_GENERAL = "general";
    static constexpr std::string_view TRAIN_STRONG = "strong";

    // `drops` are those of the whole battle; the card keeps only its own.
    explicit Card(Ref<CardInfo> card, const Value& drops = {});

    int lv() const;
    int color() const;
    int leader() const; // What it costs of the team's leadership.
    std::string skin() const { return cardInfo->skin(); }

    // As the card is now: training, equipment, title and guild included.
    int cur_int() const;
    int cur_str() const;
    int cur_com() const;
    int cur_army() const { return cur_com(); }
    double cur_skill() const; // Per cent.
    int cur_power() const;
    double cur_titleRio() const;      // What the player's title gives its captain.
    double cur_titleSKillRio() const; // The same for the skill rate.

    // The bare card at its level.
    int old_int() const;
    int old_str() const;
    int old_com() const;
    int old_army() const { return old_com() * 10; }
    double old_skill() const; // A fraction.
    int old_power() const;

    // The bare card at its highest level.
    int max_int() const;
    int max_str() const;
    int max_com() const;
    int max_army() const { return max_com() * 10; }
    int max_power() const;

    // The row of the card table.
    int s_int() const;
    int s_str() const;
    int s_com() const;
    int s_ctl() const { return leader(); }
    int s_army() const { return s_com() * 10; }
    int s_power() const;
    int worth() const { return 100; }

    double perStar() const { return 1 + 0.5 * star; }
    bool Has(int statusBit) const { return (status & statusBit) != 0; }
    int GetLandsNum() const;
    int group() const;
    std::string_view groupDisplay() const;
    Value ToSaveObj() const;
    std::string toText() const;

    // Health in a battle. `onArmyChange` lets the battle's own view follow it.
    void SetFightArmy(double army, double largest);
    void DecFightArmy(double damage); // Less than 0 heals.
    std::function<void(const Card& card)> onArmyChange;
    double fight_army = 0;
    double fight_max_army = 0;

    Ref<CardInfo> cardInfo;
    Value dropItems = Value::list();
    int status = SHU;
    std::string_view colorname;
    int star = 0; // Each star raises the growth of all three stats by half.
};

} // namespace client
