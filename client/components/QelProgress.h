#pragma once

#include <string>

#include "client/components/ProgressBar.h"
#include "engine/base/FrameClock.h"

namespace client {

// A bar of health: from the warning line down it blinks in another colour.
class QelProgress : public engine::Container {
public:
    // The pictures are parts of the atlas "common".
    struct Look {
        std::string line = "hp/progress_bar";
        std::string background = "hp/progress_bar_bg";
        std::string warning = "hp/warn";
        double warnLine = 0.25;
        engine::Point offset{2, 2};
    };
    explicit QelProgress(double rangeMove, Look look);
    explicit QelProgress(double rangeMove = 100) : QelProgress(rangeMove, Look{}) {}
    ~QelProgress() override;

    double value() const { return m_value; }
    virtual void setValue(double ratio); // 0 to 1; moves there in half a second, or at once while it blinks.
    double w() const { return p_rangeMove + 10; }

protected:
    const double p_rangeMove;

private:
    Ref<ProgressBar> addBar(const std::string& texture, engine::Point place);
    void moveFill(double length);
    void showWarning(double ratio, double length);
    void hideWarning();
    void blink(bool blinks);

    Look m_look;
    Ref<ProgressBar> m_fill;
    Ref<ProgressBar> m_warning; // Made when it is first needed.
    Ref<engine::Tween> m_blink;
    double m_value = -1;
};

} // namespace client
