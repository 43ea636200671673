#pragma once

#include <array>

#include "client/components/FillBar.h"
#include "client/components/TextureLabel.h"
#include "client/configs/datas/TitleConfigInfo.h"

namespace client::title {

// What one title gives, in three rows.
class PropertyList final : public engine::Container {
public:
    PropertyList();
    void updataDisplay(const TitleConfigInfo& title);

private:
    std::array<Ref<TextureLabel>, 3> m_rows;
};

// The way to the next title: the exploit bar, and what both titles give.
class AdditionPropertyPanel final : public engine::Container {
public:
    AdditionPropertyPanel();

    // `next` is null at the highest title.
    void updateData(double exploit, const TitleConfigInfo& current, const TitleConfigInfo* next);

private:
    Ref<FillBar> m_bar;
    Ref<TextureTextField> m_exploit;
    Ref<PropertyList> m_current;
    Ref<PropertyList> m_next;
    Ref<engine::Image> m_nextHeading;
    Ref<engine::Image> m_full;
};

} // namespace client::title
