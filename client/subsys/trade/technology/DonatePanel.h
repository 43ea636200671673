#pragma once

#include <optional>

#include "client/subsys/trade/controls/FormDialog.h"
#include "client/subsys/trade/controls/SelectControl.h"
#include "engine/text/TextField.h"

namespace client::trade {

// Where a member gives diamonds to the guild. It asks once how many may be given today, then counts itself.
class DonatePanel final : public FormDialog {
public:
    static constexpr int kDonationsADiamond = 2;

    DonatePanel();
    void show();

    std::function<void(int diamonds)> onDonated;

private:
    void confirm() override;
    void askWhatIsLeft();
    void showLimit();
    void donate(int diamonds);
    std::string leftText() const;

    Ref<SelectControl> m_picker;
    Ref<engine::TextField> m_leftLabel;
    std::optional<int> m_left; // Empty until the server has said it.
};

} // namespace client::trade
