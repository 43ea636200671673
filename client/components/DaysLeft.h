#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "client/Basics.h"
#include "engine/display/Container.h"
#include "engine/text/TextField.h"

namespace client {

// How long an event still runs, in fields for the days, hours, minutes and, if there is a fourth, seconds.
// Nothing is seen of it until it has been given a time.
class DaysLeft : public engine::Container {
public:
    explicit DaysLeft(std::string_view key); // `key` names the count-down, which goes with this view.

    void addField(const engine::Rectangle& place, double textSize);
    void updateData(double seconds); // Only a time above 0 changes anything.

private:
    void show(double seconds);
    void onDispose() override;

    std::string m_key;
    std::vector<Ref<engine::TextField>> m_fields;
    int m_shown = -1;
};

} // namespace client
