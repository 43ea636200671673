#pragma once

#include <string_view>

#include "client/Basics.h"
#include "client/managers/GameAssetManager.h"

namespace client {

// The pictures of one atlas, local or global: `constexpr Pictures kInn{"inn"};`, then `kInn["bed"]`. What is
// missing, a picture or the whole atlas, is traced once and shown as a grey stand-in that can still be
// tapped.
class Pictures {
public:
    explicit constexpr Pictures(std::string_view atlasName) : m_name(atlasName) {}

    Ref<engine::Texture> operator[](std::string_view picture) const; // Never null.
    bool has(std::string_view picture) const;
    Ref<engine::Atlas> atlas() const; // For glyph texts. Never null.

private:
    Ref<engine::Atlas> find() const;

    std::string_view m_name;
};

inline constexpr Pictures kCommon{"common"};

// What a screen declares: `atlasFiles({"texture/inn/inn"}, {"texture/inn/bg.png"})`. The single files are
// then known by their whole path.
Assets atlasFiles(std::initializer_list<std::string_view> atlases,
                  std::initializer_list<std::string_view> singleFiles = {});

} // namespace client
