#pragma once

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/display/Image.h"
#include "engine/display/Texture.h"

namespace client {

// A bar of two ends and a middle that stretches. It follows a change with the next frame.
class ProgressBar final : public engine::Container {
public:
    struct Textures {
        Ref<engine::Texture> left;
        Ref<engine::Texture> center;
        Ref<engine::Texture> right;
        Ref<engine::Texture> background = {};
        Ref<engine::Texture> foreground = {};
    };
    explicit ProgressBar(const Textures& textures);
    ~ProgressBar() override;

    double minValue() const { return m_minValue; }
    void setMinValue(double value) { change(m_minValue, value); }
    double maxValue() const { return m_maxValue; }
    void setMaxValue(double value) { change(m_maxValue, value); }
    double value() const { return m_value; }
    void setValue(double value) { change(m_value, value); }

    double centerMaxWidth = 150; // Width of the middle when the bar is full; counts from the next redraw.
    void setBgOffset(engine::Point offset);

private:
    void change(double& field, double value);
    void redraw();

    Ref<engine::Image> m_background;
    Ref<engine::Image> m_left;
    Ref<engine::Image> m_center;
    Ref<engine::Image> m_right;
    double m_minValue = 0;
    double m_maxValue = 1;
    double m_value = 0;
    bool m_isWaiting = false;
};

} // namespace client
