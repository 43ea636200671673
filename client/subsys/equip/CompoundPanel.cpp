#include "client/subsys/equip/CompoundPanel.h"

#include <algorithm>

#include "client/components/Labels.h"
#include "client/components/Motion.h"
#include "client/components/OnTap.h"
#include "client/subsys/equip/Atlas.h"
#include "client/subsys/equip/Pieces.h"
#include "client/utils/Hooks.h"
#include "engine/app/App.h"

namespace client::equip {

namespace {

constexpr double kHeadScale = 0.8;
constexpr engine::Point kResultPos{0, -50};
constexpr engine::Point kConnectorPos{0, 11};
constexpr double kPartsY = 70;
constexpr double kStep = 120;
constexpr double kRoom = 460;

} // namespace

void CompoundPanel::updateData(std::string_view sourceID) {
    const std::vector<Ingredient> recipe = recipeOf(sourceID);
    m_parts.clear();
    disposeChildren();
    addCentred(*this, kConnectorPos, kEquip["type/" + std::to_string(recipe.size())]);
    const double step = recipe.size() == 2 ? 2 * kStep : kStep;
    const double span = step * static_cast<double>(recipe.size() - 1);
    double x = -span / 2;
    for (const Ingredient& part : recipe) {
        const Ref<EquipHead1> head = addHead({x, kPartsY}, part.id);
        head->setName("part:" + part.id);
        head->setCount(heldOf(part.id), part.count);
        onTap(*head, whileAlive([this, id = part.id] { tell(onShowNext, std::string(id)); }));
        m_parts.push_back(head);
        x += step;
    }
    m_result = addHead(kResultPos, sourceID);
    setScale(std::min(1.0, kRoom / (span + EquipHead1::kSize * kHeadScale)));
}

void CompoundPanel::fly() {
    engine::FrameClock& clock = engine::App::instance().gameClock();
    for (const Ref<EquipHead1>& head : m_parts) {
        head->setTouchable(false);
        clock.tween(*head, {.seconds = kFlySeconds, .onComplete = head->whileAlive([&head = *head] {
                                head.setVisible(false);
                            })},
                    {{engine::Property::X, kResultPos.x}, {engine::Property::Y, kResultPos.y}});
    }
    later(*m_result, kFlySeconds, [&result = *m_result] { result.playEffect(); });
}

Ref<EquipHead1> CompoundPanel::addHead(engine::Point middle, std::string_view id) {
    Ref<EquipHead1> head = add<EquipHead1>(middle, id);
    head->setPivot({EquipHead1::kSize / 2, EquipHead1::kSize / 2});
    head->setScale(kHeadScale);
    return head;
}

} // namespace client::equip
