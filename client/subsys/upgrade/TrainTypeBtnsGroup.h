#pragma once

#include <array>

#include "client/components/ImageLabel.h"

namespace client::upgrade {

// One way of training: a mark that is on or off, and its name.
class TrainTypeBtn final : public engine::Container {
public:
    explicit TrainTypeBtn(int type);

    bool isSelected() const { return m_toggle->textVisible(); }
    void setSelected(bool isSelected) { m_toggle->setTextVisible(isSelected); }

private:
    Ref<ImageLabel> m_toggle;
};

// The three ways of training, of which one is chosen.
class TrainTypeBtnsGroup final : public engine::Container {
public:
    TrainTypeBtnsGroup();

    int selectIndex() const { return m_selected; }

    std::function<void()> onSelect; // Also called when the chosen one is pressed again.

private:
    void select(int index);

    std::array<Ref<TrainTypeBtn>, 3> m_buttons;
    int m_selected = 0;
};

} // namespace client::upgrade
