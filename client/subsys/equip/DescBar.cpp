#include "client/subsys/equip/DescBar.h"

#include "client/components/Labels.h"
#include "client/subsys/equip/Pieces.h"
#include "client/utils/LanguageHelper.h"

namespace client::equip {

namespace {

constexpr engine::Rectangle kName{6, 0, 270, 44};
constexpr engine::Rectangle kHeld{280, 0, 184, 44};
constexpr engine::Rectangle kBox{0, 48, 470, 66};
constexpr engine::Rectangle kProperties{16, 50, 438, 62};
constexpr engine::Rectangle kDescription{6, 118, 458, 54};

} // namespace

DescBar::DescBar() {
    m_name = addLabel(*this, kName, "", outlined(30, ink::kName));
    m_held = add<RewriteTextField>(
        {kHeld.x, kHeld.y}, kHeld.width, kHeld.height, "",
        RewriteTextField::Style{.size = 22, .color = ink::kPlain, .hAlign = engine::HAlign::Right});
    addGround(*this, kBox, Ground::Hollow);
    m_properties = addLabel(*this, kProperties, "", outlined(22, ink::kGood));
    m_description = addLabel(*this, kDescription, "", outlined(20, ink::kQuiet));
}

void DescBar::updateData(std::string_view sourceID) {
    const Ref<EquipConfigInfo> row = rowOf(sourceID);
    m_name->setText(row->name);
    m_held->setText(LanguageHelper::T2(
        "EQUIP_DESC", "<font color='#FFEA00'>" + std::to_string(heldOf(sourceID)) + "</font>"));
    m_properties->setText(row->dec1);
    m_description->setText(row->dec2);
}

} // namespace client::equip
