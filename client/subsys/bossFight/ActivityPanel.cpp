/*
 * Lays out the whole page of rules once, in the constructor. Each row of a table names a run of
 * numbered texts and the height of their body, and `y` walks down the page from one section to the
 * next. Heights are fixed and not measured, so a longer text needs a larger height in the table.
 */
#include "client/subsys/bossFight/ActivityPanel.h"

#include <string>

#include "client/components/Labels.h"
#include "client/subsys/bossFight/MainData.h"
#include "client/utils/LanguageHelper.h"

namespace client::bossFight {

namespace {

constexpr double kLeft = 30;
constexpr double kFirstY = 70;
constexpr double kWidth = 580;
constexpr double kRim = 12; // From the edge of a section's ground to its text.
constexpr double kIconRoom = 44;
constexpr double kHeadingHeight = 42;
constexpr double kBodyDown = 6;
constexpr double kGap = 8;
constexpr engine::Color kHeadingColor = 0xD2C372;

struct Section {
    int heading; // The texts after it, up to `last`, are its body.
    int last;
    double height;
    engine::Color color;
};
constexpr Section kSections[] = {{0, 1, 46, 0x2FDABC},
                                 {2, 3, 74, 0x79B5B4},
                                 {4, 5, 74, 0x79B5B4},
                                 {6, 7, 74, 0x79B5B4},
                                 {8, 13, 176, 0x2FDABC}};

std::string detail(int number) {
    const std::string key = "BOSSFIGHT_DETAIL_" + std::to_string(number);
    return LanguageHelper::T(key);
}

} // namespace

ActivityPanel::ActivityPanel() {
    double y = kFirstY;
    int index = 0;
    for (const Section& section : kSections) {
        // The ground ends level with the body: in the first section it starts at 73 and is 42 + 46
        // - 3 = 85 high, so it ends at 158, which is 70 + 42 + 46.
        addGround(*this,
                  {kLeft - kRim + 3, y + 3, kWidth + 2 * kRim - 6, kHeadingHeight + section.height - 3},
                  Ground::Hollow);
        add<engine::Image>({kLeft - kRim, y}, kPictures["rules/" + std::to_string(index++)]);
        addLabel(*this, {kLeft + kIconRoom, y, kWidth - kIconRoom, kHeadingHeight}, detail(section.heading),
                 outlined(24, kHeadingColor));
        y += kHeadingHeight;
        // The texts are joined with nothing between them, so a line break has to be part of a
        // text.
        std::string body;
        for (int number = section.heading + 1; number <= section.last; ++number)
            body += detail(number);
        addLabel(*this, {kLeft, y + kBodyDown, kWidth, section.height - kBodyDown}, body,
                 {.size = 23, .color = section.color, .bold = true});
        y += section.height + kGap;
    }
}

} // namespace client::bossFight
