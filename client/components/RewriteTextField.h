#pragma once

#include <string>

#include "client/Basics.h"
#include "engine/text/TextField.h"

namespace client {

// A box of bold text with colour tags: "<font color='#FFEA00'>…</font>". Escape the names of players with
// `engine::escapeMarkup`.
class RewriteTextField final : public engine::TextField {
public:
    struct Style {
        double size = 12;
        engine::Color color = engine::kBlack;
        engine::HAlign hAlign = engine::HAlign::Center;
        engine::VAlign vAlign = engine::VAlign::Middle;
        std::string fontName = {};
    };
    RewriteTextField(double width, double height, std::string text, Style style);

    void setHAlign(engine::HAlign align);
    void setVAlign(engine::VAlign align);
    void setFontSize(double size);
    void setAutoScale(bool shrinks) { setShrinkToFit(shrinks); }
    void setBorder(bool hasBorder); // A thin line round the box, in the colour of the text.

    void draw(engine::Painter& painter) override;

private:
    bool m_hasBorder = false;
};

} // namespace client
