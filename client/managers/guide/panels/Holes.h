#pragma once

#include "client/managers/guide/control/MutualMasker.h"

namespace client::guide {

// Places that the lessons of several screens leave open. A control that moves must take its hole along.
namespace holes {

inline constexpr engine::Rectangle kHome{10, 5, 100, 100};
inline constexpr engine::Rectangle kEquipMenu{210, 847, 113, 115};
inline constexpr engine::Rectangle kFirstPickerRow{493, 225, 107, 83};
inline constexpr engine::Rectangle kPickerConfirm{467, 795, 130, 62};

} // namespace holes

} // namespace client::guide
