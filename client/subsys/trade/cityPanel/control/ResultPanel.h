#pragma once

#include <string>

#include "client/components/Dialog.h"

namespace client::trade::cityPanel {

// Which guild has won a battle for a city.
class ResultPanel final : public Dialog {
public:
    ResultPanel(const std::string& winner, const std::string& loser);
};

} // namespace client::trade::cityPanel
