/*
 * Arranges the pictures of an atlas on one sheet and writes the XML that tells where each lies.
 * pack sorts them by height, lets packInto try one sheet width after another and keeps the
 * cheapest result. packInto asks a Skyline for the lowest spot for each picture and files the
 * answer under the caller's index, which is how describeAtlas matches places with parts.
 */
#include "content/bake/Packer.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <optional>
#include <sstream>
#include <stdexcept>

namespace content {
namespace {

// Added to the right of and below each picture; the left and upper edges of the sheet get none.
constexpr int kGap = 2;
// The sheet size that every phone's graphics card takes, and the one that nearly all take.
constexpr int kComfortable = 2048;
constexpr int kLargest = 4096;

// The upper edge of what is laid so far, as steps from left to right.
class Skyline {
public:
    explicit Skyline(int width) : m_width(width), m_steps{{0, 0, width}} {}

    // Takes the lowest spot and, among equals, the leftmost. The width must not exceed that of the
    // sheet: then at least the first step, which begins at 0, has room.
    Point place(int width, int height) {
        int bestTop = 1 << 30;
        std::size_t best = 0;
        for (std::size_t i = 0; i < m_steps.size(); ++i) {
            const int top = topFor(i, width);
            if (top < bestTop) {
                bestTop = top;
                best = i;
            }
        }
        const int left = m_steps[best].left;
        raise(left, width, bestTop + height);
        return {static_cast<double>(left), static_cast<double>(bestTop)};
    }
    int height() const {
        int height = 0;
        for (const Step& step : m_steps)
            height = std::max(height, step.top);
        return height;
    }

private:
    struct Step {
        int left;
        int top;
        int width;
    };

    // A picture rests on the highest step beneath it, and the hollow below is lost. Over steps 50
    // wide with tops 10 and 30, a width of 60 from the first gives 30. The value 1 << 30 means
    // that it would stick out on the right.
    int topFor(std::size_t first, int width) const {
        if (m_steps[first].left + width > m_width)
            return 1 << 30;
        int top = 0;
        for (std::size_t i = first; i < m_steps.size() && m_steps[i].left < m_steps[first].left + width; ++i)
            top = std::max(top, m_steps[i].top);
        return top;
    }

    // Rebuilds the steps so that they still cover the sheet from left to right without overlap.
    // `left` must be the start of a step, or the new one is not inserted. Raising 0 to 30 to a top
    // of 20 on an empty sheet 100 wide gives {0, 20, 30} and {30, 0, 70}.
    void raise(int left, int width, int top) {
        std::vector<Step> steps;
        for (const Step& step : m_steps) {
            const int right = step.left + step.width;
            if (step.left < left)
                steps.push_back({step.left, step.top, std::min(right, left) - step.left});
            if (step.left == left)
                steps.push_back({left, top, width});
            if (right > left + width) {
                const int start = std::max(step.left, left + width);
                steps.push_back({start, step.top, right - start});
            }
        }
        m_steps = std::move(steps);
    }

    int m_width;
    std::vector<Step> m_steps;
};

Packing packInto(int width, const std::vector<Size>& sizes, const std::vector<int>& order) {
    Packing packing{.places = std::vector<Rectangle>(sizes.size())};
    Skyline skyline(width);
    for (int index : order) {
        const Size size = sizes[index];
        // Rounded up so that places begin on whole pixels: a width of 10.5 occupies 11 + 2 = 13,
        // while the recorded place keeps 10.5.
        const Point at = skyline.place(static_cast<int>(std::ceil(size.width)) + kGap,
                                       static_cast<int>(std::ceil(size.height)) + kGap);
        packing.places[index] = {at.x, at.y, size.width, size.height};
    }
    packing.size = {static_cast<double>(width), static_cast<double>(skyline.height())};
    return packing;
}

// Enough for attributes in double quotes. Going byte by byte leaves UTF-8 intact, as these three
// never occur inside a longer sequence.
std::string escaped(const std::string& text) {
    std::string result;
    for (char letter : text) {
        switch (letter) {
            case '&':
                result += "&amp;";
                break;
            case '<':
                result += "&lt;";
                break;
            case '"':
                result += "&quot;";
                break;
            default:
                result += letter;
        }
    }
    return result;
}

} // namespace

Packing pack(const std::vector<Size>& sizes) {
    std::vector<int> order(sizes.size());
    std::iota(order.begin(), order.end(), 0);
    // Tall pictures first, so that lower ones fill up beside them. The stable sort keeps equal
    // sizes in the given order, and so the result repeatable.
    std::stable_sort(order.begin(), order.end(), [&](int a, int b) {
        return std::pair(sizes[a].height, sizes[a].width) > std::pair(sizes[b].height, sizes[b].width);
    });
    double widest = 16;
    for (const Size& size : sizes)
        widest = std::max(widest, std::ceil(size.width) + kGap);

    std::optional<Packing> best;
    for (int width = 64; width <= kLargest; width += 64) {
        // Keeps the promise that Skyline::place relies on: every picture fits the width.
        if (width < widest)
            continue;
        Packing packing = packInto(width, sizes, order);
        // Near squares first: long strips cost the same memory, but not every card takes them.
        const auto cost = [](const Packing& p) {
            // A sheet of 2048 by 2048 costs 4194304. One of 1024 by 4096 has the same area but
            // costs 12607488: 24576 more for its shape and 2048 * 4096 for its excess.
            const double excess = std::max(0.0, std::max(p.size.width, p.size.height) - kComfortable);
            return p.size.width * p.size.height + 8 * std::abs(p.size.width - p.size.height) +
                   excess * kLargest;
        };
        if (packing.size.height <= kLargest && (!best || cost(packing) < cost(*best)))
            best = std::move(packing);
    }
    // Also reached when a single picture is wider than 4094, since every width was then skipped.
    if (!best)
        throw std::length_error("The pictures of an atlas do not fit on one sheet of 4096 by 4096");
    return *best;
}

std::string describeAtlas(const std::string& path, const std::vector<AtlasPlan::Part>& parts,
                          const Packing& packing) {
    std::ostringstream text;
    // Only the last part of the path is named: "texture/login/login" gives "login.png". Without a
    // slash, rfind gives npos, and adding 1 wraps to 0, which keeps the whole path.
    text << "<TextureAtlas imagePath=\"" << escaped(path.substr(path.rfind('/') + 1)) << ".png\">\n";
    for (std::size_t i = 0; i < parts.size(); ++i) {
        const Rectangle place = packing.places[i];
        text << "  <SubTexture name=\"" << escaped(parts[i].name) << "\" x=\"" << place.x << "\" y=\""
             << place.y << "\" width=\"" << place.width << "\" height=\"" << place.height << '"';
        for (const auto& [name, value] : parts[i].attributes)
            text << ' ' << name << "=\"" << value << '"';
        text << "/>\n";
    }
    text << "</TextureAtlas>\n";
    return text.str();
}

} // namespace content
