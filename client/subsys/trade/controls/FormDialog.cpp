/*
 * Adds the two buttons that its subclasses share. The first calls the subclass's confirm, which
 * must close the dialog itself when it is done; the second just closes it.
 */
#include "client/subsys/trade/controls/FormDialog.h"

#include "client/components/GameButton.h"

namespace client::trade {

namespace {

constexpr engine::Point kButtonFromFoot{105, -58}; // From the middle of the foot.

} // namespace

FormDialog::FormDialog(engine::Size size, std::string_view heading) : Dialog(size, heading) {
    // For 500 by 430 the buttons stand at (145, 372) and (355, 372).
    const double y = size.height + kButtonFromFoot.y;
    auto yes = addButton({size.width / 2 - kButtonFromFoot.x, y}, Purpose::Accept, "LABEL_YES");
    yes->setName("confirm");
    yes->onClick(whileAlive([this] { confirm(); }));
    auto no = addButton({size.width / 2 + kButtonFromFoot.x, y}, Purpose::Quiet, "LABEL_NO");
    no->setName("cancel");
    no->onClick(whileAlive([this] { close(); }));
}

} // namespace client::trade
