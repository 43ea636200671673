#pragma once

#include "client/components/Dialog.h"

namespace client::trade {

// A pop-up that asks for something: the buttons "confirm" and "cancel" stand at its foot.
class FormDialog : public Dialog {
public:
    FormDialog(engine::Size size, std::string_view heading);

protected:
    virtual void confirm() = 0;
};

} // namespace client::trade
