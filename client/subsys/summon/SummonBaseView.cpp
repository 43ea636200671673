/*
 * Builds draw buttons that share their up and off pictures; the caption is itself a picture from
 * the atlas, and the caller attaches the click.
 */
#include "client/subsys/summon/SummonBaseView.h"

#include "client/subsys/summon/Atlas.h"

namespace client::summon {

Ref<ImageButton> addDrawButton(engine::Container& parent, engine::Point position, std::string_view caption,
                               std::string name) {
    Ref<ImageButton> button = parent.add<ImageButton>(position, kSummon["btn_up"], nullptr, kSummon[caption]);
    button->setDisabledTexture(kSummon["btn_off"]);
    button->setName(std::move(name));
    return button;
}

} // namespace client::summon
