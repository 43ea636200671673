#pragma once

#include <string>

#include "client/components/CardHeadPortrait.h"

// Small things that many of the guild's views have.
namespace client::trade {

// The ribbon with a view's name, right under the title bar; it ends at 176.
void addBanner(engine::Container& view, std::string_view heading);
Ref<CardHeadPortrait> addHead(engine::Container& parent, engine::Point middle, double scale = 0.9);
// A pale caption of two letters; answers with the label behind it.
Ref<engine::TextField> addCaptioned(engine::Container& parent, const engine::Rectangle& place,
                                    std::string_view caption);
// In the glyphs "font/": digits, "l" and "<Lv>".
Ref<TextureTextField> addDigits(engine::Container& parent, engine::Point position);
std::string levelGlyphs(int level);

} // namespace client::trade
