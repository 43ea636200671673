#pragma once

#include <map>
#include <string>
#include <string_view>

#include "client/Basics.h"
#include "client/components/Pictures.h"

namespace client::refineMeeting {

inline constexpr Pictures kPictures{"refine_meeting"};
inline constexpr double kTrialSeconds = 18000;

// What a trial gives and costs for cards of one colour.
struct FitCardData {
    int color = 0;
    double proBase = 0.0001; // Chance gained in a minute.
    int diamond1Cost = 10;
    int diamond10Cost = 100;
    double discount = 1;
};

struct RefineMeetingData {
    explicit RefineMeetingData(const Value& reply);

    FitCardData fitCard() const; // For the card on trial; the plain figures if its colour isn't listed.
    int tier() const;            // The tier of the chance, 0 to 7.

    int challegeCount = 0;
    std::map<int, FitCardData> fitCards;
    double leaveTime = 0;
    int speedCount = 0;
    std::string cardId; // Empty while no trial runs.
};

int colorOf(std::string_view cardId);
bool isAdmitted(std::string_view cardId); // The greatest cards are not.

} // namespace client::refineMeeting
