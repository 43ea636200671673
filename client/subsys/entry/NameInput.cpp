#include "client/subsys/entry/NameInput.h"

#include "client/subsys/entry/LoginPictures.h"
#include "engine/display/Image.h"

namespace client::entry {

namespace {

constexpr engine::Rectangle kFieldPlace{6, 5, 218, 51}; // In the picture.

} // namespace

NameInput::NameInput() {
    add<engine::Image>({}, kLogin["name_input"]);
    m_field = add<LayoutStageText>({});
    m_field->setViewPort(kFieldPlace);
    m_field->setFontSize(30);
    m_field->setTextAlign(engine::HAlign::Center);
}

} // namespace client::entry
