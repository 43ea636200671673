/*
 * Bold markup text with an optional frame. Everything but the frame lives in the base class's
 * style, so each setter for alignment or size copies the whole style, alters one part and hands it
 * back, which keeps the other parts as they were. The frame is a flag of this class and is painted
 * after the text.
 */
#include "client/components/RewriteTextField.h"

#include "engine/display/Painter.h"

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

void RewriteTextField::setBorder(bool hasBorder) {
    m_hasBorder = hasBorder;
    // The flag is no part of the style, so no `setStyle` reports it; the field must be told here.
    changed();
}

void RewriteTextField::draw(engine::Painter& painter) {
    TextField::draw(painter);
    if (!m_hasBorder)
        return;
    const engine::Rectangle box = ownBounds();
    // The lines lie inside the box: at a height of 20 the bottom one starts at 19.
    for (const engine::Rectangle& line : {engine::Rectangle{box.x, box.y, box.width, 1},
                                          engine::Rectangle{box.x, box.bottom() - 1, box.width, 1},
                                          engine::Rectangle{box.x, box.y, 1, box.height},
                                          engine::Rectangle{box.right() - 1, box.y, 1, box.height}})
        painter.rectangle(nullptr, line, style().color);
}

} // namespace client
