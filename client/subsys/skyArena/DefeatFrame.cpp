#include "client/subsys/skyArena/DefeatFrame.h"

#include "client/components/Labels.h"
#include "client/subsys/skyArena/Looks.h"
#include "client/subsys/skyArena/SkyArenaData.h"
#include "client/utils/LanguageHelper.h"
#include "engine/display/Image.h"

namespace client::skyArena {

DefeatFrame::DefeatFrame() {
    add<engine::Image>({}, kPictures["chatframe"]);
    add<engine::Image>({280, -32}, kPictures["head"]);
    m_text = addLabel(
        *this, {22, 5, 240, 36}, {},
        {.size = 20, .bold = true, .align = engine::HAlign::Center, .vertical = engine::VAlign::Middle});
    setPivot({0, 14});
    setTouchable(false);
    setVisible(false);
}

void DefeatFrame::updateData(const std::string& winner) {
    m_text->setText(LanguageHelper::T2("SKY_INFO_7", winner));
    pop(*this, 2);
}

} // namespace client::skyArena
