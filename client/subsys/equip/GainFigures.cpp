/*
 * Writes the three gains as labels one below the other and hands them to the slide as one group.
 * The labels carry a common name, by which the next call finds those still on the same screen and
 * disposes of them first.
 */
#include "client/subsys/equip/GainFigures.h"

#include "client/components/Labels.h"
#include "client/components/SlideThrough.h"
#include "client/utils/LanguageHelper.h"

namespace client::equip {

namespace {

constexpr engine::Rectangle kFirstFigure{0, 150, 170, 30};
constexpr std::string_view kName = "gain";

// Two gains written over each other would read as a third.
void removeFigures(const engine::Container& screen) {
    // A copy is walked through, as disposing of a child may change the container's own list during
    // the loop.
    const std::vector<Ref<engine::DisplayObject>> children = screen.children();
    for (const Ref<engine::DisplayObject>& child : children) {
        if (child->name() == kName)
            child->dispose();
    }
}

} // namespace

void playAddEffect(engine::Container& screen, const Gain& gain) {
    const std::string texts[] = {LanguageHelper::T2("EQUIP_STR_ADD", gain.strength),
                                 LanguageHelper::T2("EQUIP_INT_ADD", gain.intelligence),
                                 LanguageHelper::T2("EQUIP_COM_ADD", gain.command)};
    removeFigures(screen);
    std::vector<Ref<engine::DisplayObject>> figures;
    engine::Rectangle place = kFirstFigure;
    for (const std::string& text : texts) {
        figures.push_back(addLabel(screen, place, text, outlined(24, ink::kGood)));
        figures.back()->setName(std::string(kName));
        // With a height of 30 the three labels start at y 150, 180 and 210.
        place.y += place.height;
    }
    slideThrough(figures);
}

} // namespace client::equip
