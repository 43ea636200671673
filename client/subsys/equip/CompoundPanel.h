#pragma once

#include <functional>
#include <vector>

#include "client/subsys/equip/EquipHead1.h"

namespace client::equip {

// A recipe around its own place: the piece above its ingredients ("part:ID").
class CompoundPanel final : public engine::Container {
public:
    static constexpr double kFlySeconds = 0.5;

    void updateData(std::string_view sourceID);
    void fly(); // The ingredients go into the piece, which shines.

    std::function<void(const std::string& id)> onShowNext; // An ingredient was tapped.

private:
    Ref<EquipHead1> addHead(engine::Point middle, std::string_view id);

    Ref<EquipHead1> m_result;
    std::vector<Ref<EquipHead1>> m_parts;
};

} // namespace client::equip
