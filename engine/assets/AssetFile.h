#pragma once

#include <string>
#include <variant>

#include "engine/base/Json.h"
#include "engine/base/Xml.h"
#include "engine/display/Bitmap.h"
#include "engine/sound/SoundData.h"

namespace engine {

// What one file holds, ready for use.
using AssetContent = std::variant<Failure, Bitmap, Ref<SoundData>, Xml, Value, std::string>;

// Reads and decodes a file on disk. Pictures are recognised by their bytes or extension, all other files by
// the extension. Safe on worker threads; `path` is what failures name.
AssetContent readAsset(const std::string& fileOnDisk, std::string_view path);

// The file's name without folder and extension.
std::string assetBaseName(std::string_view path);

} // namespace engine
