/*
 * Wraps an engine button and hands its clicks to `onClickHandle`, which is looked up at each
 * click, so it can be set or replaced later.
 */
#include "client/components/SimpleButton_SL.h"

namespace client {

SimpleButton_SL::SimpleButton_SL(engine::Ref<engine::Texture> upTexture, std::string label,
                                 engine::Ref<engine::Texture> downTexture)
    : m_button(add<engine::Button>({}, std::move(upTexture), std::move(label), std::move(downTexture))) {
    m_button->setScaleWhenDown(1);
    m_button->setLabelStyle({.size = 18});
    m_button->onClick([this] {
        if (onClickHandle)
            onClickHandle(*this);
    });
}

} // namespace client
