#pragma once

#include <functional>
#include <vector>

#include "client/Basics.h"
#include "engine/base/FrameClock.h"
#include "engine/display/Container.h"
#include "engine/display/SlicedImage.h"

namespace client {

// A bar over a row of limits, such as the experience of each level: a rise fills it once for every limit that
// it crosses.
class S3ImageProgressBar final : public engine::Container {
public:
    explicit S3ImageProgressBar(Ref<engine::ThreeSlice> image, double rangeMove = 100);
    ~S3ImageProgressBar() override;

    // In any order. The value becomes the lowest one.
    void setVaueLimits(std::vector<double> limits);
    const std::vector<double>& vaueLimits() const { return m_valuelimits; }

    double value() const { return m_value; }
    void setValue(double value); // At once.
    // Walks there; a new walk ends the one before, without its `onComplete`.
    void UpdateValueTo(double value, std::function<void()> onComplete = {});

    std::function<void(double value, double change)> onProgressUpdate;
    // The bar has become full at a limit. True stops the walk there: call `UpdateValueTo` to go on.
    std::function<bool()> onProgressFull;
    // The same for a fall.
    std::function<bool()> onProgressEmpty;

    double rangeMove() const { return m_rangeMove; }
    // A second fill for a value of this segment, behind or before the first.
    void ShowGlowValue(double value, Ref<engine::ThreeSlice> image);

private:
    struct Segment {
        double from = -1;
        double to = -1;
    };

    std::size_t segmentIndex(double value) const;
    void updateBounds(double value);
    double fillOf(double value) const;
    bool isInShownSegment(double value) const;
    void walk(double target, std::function<void()> onComplete);
    void step(double target, std::function<void()> onComplete);
    void showFill(double length);

    Ref<engine::ThreeSlice> m_slider;
    Ref<engine::ThreeSlice> m_glowSlider;
    Ref<engine::Animatable> m_move;
    std::vector<double> m_valuelimits;
    Segment m_segment;
    double m_value = 0;
    double m_rangeMove;
    double m_fill = 0;
};

} // namespace client
