#include "client/components/RewriteTextField.h"

namespace client {

RewriteTextField::RewriteTextField(double width, double height, std::string text, Style style)
    : TextField(width, height, std::move(text),
                {.size = style.size,
                 .color = style.color,
                 .bold = true,
                 .align = style.hAlign,
                 .vertical = style.vAlign,
                 .font = std::move(style.fontName)}) {
    setFormat(Format::Markup);
}

void RewriteTextField::setHAlign(engine::HAlign align) {
    engine::TextStyle changed = style();
    changed.align = align;
    setStyle(std::move(changed));
}

void RewriteTextField::setVAlign(engine::VAlign align) {
    engine::TextStyle changed = style();
    changed.vertical = align;
    setStyle(std::move(changed));
}

void RewriteTextField::setFontSize(double size) {
    engine::TextStyle changed = style();
    changed.size = size;
    setStyle(std::move(changed));
}

} // namespace client
