#include "client/subsys/equip/GainFigures.h"

#include "client/components/Labels.h"
#include "client/components/SlideThrough.h"
#include "client/utils/LanguageHelper.h"

namespace client::equip {

namespace {

constexpr engine::Rectangle kFirstFigure{0, 150, 170, 30};

} // namespace

void playAddEffect(engine::Container& screen, const Gain& gain) {
    const std::string texts[] = {LanguageHelper::T2("EQUIP_STR_ADD", gain.strength),
                                 LanguageHelper::T2("EQUIP_INT_ADD", gain.intelligence),
                                 LanguageHelper::T2("EQUIP_COM_ADD", gain.command)};
    std::vector<Ref<engine::DisplayObject>> figures;
    engine::Rectangle place = kFirstFigure;
    for (const std::string& text : texts) {
        figures.push_back(addLabel(screen, place, text, outlined(24, ink::kGood)));
        place.y += place.height;
    }
    slideThrough(figures);
}

} // namespace client::equip
