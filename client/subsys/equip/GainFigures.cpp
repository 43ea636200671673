#include "client/subsys/equip/GainFigures.h"

#include "client/components/Labels.h"
#include "client/utils/LanguageHelper.h"
#include "engine/app/App.h"

namespace client::equip {

namespace {

using engine::Property;

constexpr engine::Rectangle kFirstFigure{0, 150, 170, 30};
constexpr double kStep = 50;
constexpr double kMoveSeconds = 0.2;
constexpr double kRestSeconds = 0.5;

} // namespace

void playAddEffect(engine::Container& screen, const Gain& gain) {
    const std::string texts[] = {LanguageHelper::T2("EQUIP_STR_ADD", gain.strength),
                                 LanguageHelper::T2("EQUIP_INT_ADD", gain.intelligence),
                                 LanguageHelper::T2("EQUIP_COM_ADD", gain.command)};
    engine::FrameClock& clock = engine::App::instance().gameClock();
    engine::Rectangle place = kFirstFigure;
    double start = 0;
    for (const std::string& text : texts) {
        engine::TextField& figure = *addLabel(screen, place, text, outlined(24, ink::kGood));
        figure.setAlpha(0);
        clock.tween(figure, {.seconds = kMoveSeconds, .delay = start},
                    {{Property::X, kStep}, {Property::Alpha, 1}});
        clock.tween(figure,
                    {.seconds = kMoveSeconds,
                     .delay = start + std::size(texts) * kMoveSeconds + kRestSeconds,
                     .onComplete = figure.whileAlive([&figure] { figure.dispose(); })},
                    {{Property::X, 2 * kStep}, {Property::Alpha, 0}});
        place.y += place.height;
        start += kMoveSeconds;
    }
}

} // namespace client::equip
