#pragma once

#include <array>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client {

// A time as hours, minutes and seconds, each in a field of its own, so that they stand still while they
// change.
class TimeDigits final : public engine::Container {
public:
    TimeDigits(engine::Size field, double step, const engine::TextStyle& style);

    void show(double seconds); // Parts of a second are cut.

private:
    std::array<Ref<engine::TextField>, 3> m_fields;
    double m_step;
    int m_shown = -1;
};

} // namespace client
