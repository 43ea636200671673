#include "client/subsys/bossFight/ActivityPanel.h"

#include <string>

#include "client/components/Labels.h"
#include "client/utils/LanguageHelper.h"

namespace client::bossFight {

namespace {

constexpr double kLeft = 30;
constexpr double kFirstY = 72;
constexpr double kWidth = 580;
constexpr double kHeadingHeight = 38;
constexpr engine::Color kHeadingColor = 0xD2C372;

struct Section {
    int heading; // The texts after it, up to `last`, are its body.
    int last;
    double height;
    engine::Color color;
};
constexpr Section kSections[] = {{0, 1, 50, 0x2FDABC},
                                 {2, 3, 78, 0x79B5B4},
                                 {4, 5, 78, 0x79B5B4},
                                 {6, 7, 78, 0x79B5B4},
                                 {8, 13, 210, 0x2FDABC}};

std::string detail(int number) {
    const std::string key = "BOSSFIGHT_DETAIL_" + std::to_string(number);
    return LanguageHelper::T(key);
}

} // namespace

ActivityPanel::ActivityPanel() {
    double y = kFirstY;
    for (const Section& section : kSections) {
        addLabel(*this, {kLeft, y, kWidth, kHeadingHeight}, detail(section.heading),
                 outlined(24, kHeadingColor));
        y += kHeadingHeight;
        std::string body;
        for (int number = section.heading + 1; number <= section.last; ++number)
            body += detail(number);
        addLabel(*this, {kLeft, y, kWidth, section.height}, body,
                 {.size = 23, .color = section.color, .bold = true});
        y += section.height;
    }
}

} // namespace client::bossFight
