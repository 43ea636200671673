#include "client/subsys/entry/NameInput.h"

#include "client/subsys/entry/LoginPictures.h"
#include "engine/display/Image.h"

namespace client::entry {

namespace {

constexpr engine::Point kFieldPos{6, 5};

} // namespace

NameInput::NameInput() {
    add<engine::Image>({}, kLogin["name_input"]);
    m_field = add<InputField>(kFieldPos, InputField::Form{.size = {218, 51},
                                                          .kind = InputField::Kind::Bare,
                                                          .fontSize = 30,
                                                          .align = engine::HAlign::Center});
}

} // namespace client::entry
