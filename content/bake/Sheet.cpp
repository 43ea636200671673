/*
 * Paints the pictures of chosen jobs onto one PNG, so that they can be looked at together. The
 * words pick jobs and, after a colon, parts of them; the pictures are then packed into rows and
 * drawn with a caption below each. Places belong to pictures by index, so both lists must keep the
 * same order.
 */
#include <algorithm>

#include "content/bake/Baker.h"
#include "content/bake/Sources.h"
#include "content/kit/Lettering.h"

namespace content {
namespace {

constexpr double kSheetWidth = 1400;
constexpr double kMargin = 14;
constexpr double kCaption = 18;
// The sheet is half light and half dark, to show edges that look right on only one of them.
constexpr Color kLightGround = 0x8C9AA8;
constexpr Color kDarkGround = 0x46505C;

bool matches(const std::string& name, const std::vector<std::string>& words) {
    return std::any_of(words.begin(), words.end(),
                       [&](const std::string& word) { return name.find(word) != std::string::npos; });
}

struct Row {
    double top = kMargin;
    double height = 0;
    double left = kMargin;
};

std::vector<Rectangle> arrange(const std::vector<Picture>& pictures, double& bottom) {
    std::vector<Rectangle> places;
    Row row;
    for (const Picture& picture : pictures) {
        // Narrow pictures still take up 60, to leave room for the caption; the place itself keeps
        // the true width.
        const double width = std::max(60.0, picture.canvas.width());
        // The first picture of a row stays there even if it is too wide, as a new row would not
        // help. Others wrap once their right edge passes 1400 - 14 = 1386.
        if (row.left > kMargin && row.left + width > kSheetWidth - kMargin)
            row = {row.top + row.height + kMargin + kCaption};
        places.push_back({row.left, row.top, picture.canvas.width(), picture.canvas.height()});
        row.left += width + kMargin;
        row.height = std::max(row.height, picture.canvas.height());
    }
    // The last row needs room for its captions too. Without pictures this gives 14 + 0 + 14 + 18 =
    // 46.
    bottom = row.top + row.height + kMargin + kCaption;
    return places;
}

} // namespace

void writeSheet(const std::string& file, const std::vector<std::string>& words,
                std::vector<PlannedJob> jobs) {
    std::vector<Picture> pictures;
    for (const auto& [job, stamp] : jobs) {
        // "login" shows the whole atlas, "login:btn" its parts with "btn" in their name.
        std::vector<std::string> parts;
        // A job may answer to several words. Their parts gather here first, so a picture that fits
        // two of them is added once.
        for (const std::string& word : words) {
            const std::size_t colon = word.find(':');
            if (job.name.find(word.substr(0, colon)) != std::string::npos)
                parts.push_back(colon == std::string::npos ? "" : word.substr(colon + 1));
        }
        if (!job.paint || parts.empty())
            continue;
        for (Picture& picture : job.paint()) {
            if (matches(picture.name, parts))
                pictures.push_back(std::move(picture));
        }
    }
    // There must be at least one word. These two names replace whatever the jobs gave.
    if (words.front() == "kit")
        pictures = paintGallery();
    if (words.front() == "figures")
        pictures = paintFigures();
    double height = 0;
    const std::vector<Rectangle> places = arrange(pictures, height);
    Canvas sheet({kSheetWidth, height});
    sheet.fill(Paint::line({0, 0}, {kSheetWidth, 0}, {{0, kLightGround}, {1, kDarkGround}}));
    for (std::size_t i = 0; i < pictures.size(); ++i) {
        const Rectangle place = places[i];
        sheet.draw(pictures[i].canvas, place);
        // Names over 40 characters lose their folders. Without a slash, rfind gives npos, which
        // wraps to 0 when 1 is added and keeps the whole name.
        const std::string& name = pictures[i].name;
        sheet.write(
            name.substr(name.size() > 40 ? name.rfind('/') + 1 : 0),
            {place.x, place.bottom(), std::max(60.0, place.width), kCaption},
            {.size = 12, .face = Lettering::Face::Sans, .isBold = false, .align = Lettering::Align::Left});
    }
    writeFile(file, sheet.png());
}

} // namespace content
