#include "client/subsys/trade/controls/SelectControl.h"

#include "client/components/GameButton.h"
#include "client/components/Labels.h"
#include "client/components/Pictures.h"
#include "client/utils/Hooks.h"

namespace client::trade {

namespace {

constexpr engine::Point kInputPos{64, 2};
constexpr engine::Size kInputSize{184, 50};
constexpr engine::Point kDiamondMiddle{88, 27};
constexpr double kPlusX = 258;
constexpr double kAllX = 320;
constexpr int kMostDigits = 5;

} // namespace

SelectControl::SelectControl() {
    m_input = add<InputField>(
        kInputPos,
        InputField::Form{.size = kInputSize, .kind = InputField::Kind::Count, .maxChars = kMostDigits});
    addCentred(*this, kDiamondMiddle, kCommon["diamond_icon"]);
    addStep("minus1", 0, [this] { return count() > 1 ? count() - 1 : count(); });
    addStep("plus1", kPlusX, [this] { return count() < max ? count() + 1 : count(); });
    addStep("all", kAllX, [this] { return max; });
    setCount(0);
}

void SelectControl::addStep(std::string_view name, double x, std::function<int()> nextCount) {
    auto button = add<GameButton>({x, 0}, kCommon["count/" + std::string(name)]);
    button->setName(std::string(name));
    button->onClick(whileAlive([this, nextCount = std::move(nextCount)] {
        setCount(nextCount());
        tell(onCountChange);
    }));
}

} // namespace client::trade
