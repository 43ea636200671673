#pragma once

namespace engine {
class AssetStore;
class Atlas;
} // namespace engine
