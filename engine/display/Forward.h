/*
 * Declares the display types by name, so headers can use pointers and references without full
 * definitions.
 */
#pragma once

#include "engine/base/Forward.h"

namespace engine {
struct Bitmap;
class Container;
class CornerImage;
class DisplayObject;
class FrameClip;
class Image;
class NineSlice;
class Painter;
class Quad;
class Renderer;
class Stage;
class StaticBatch;
class Texture;
class ThreeSlice;
struct Touch;
} // namespace engine
