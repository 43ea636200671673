/*
 * Fills four pages with changed images, sliced images, colour matrices and clips. The first page
 * also has frame clips, a static batch and a picture drawn into a texture. Most variants use the
 * same few pictures and differ only by the setting that the caption names, so they can be compared
 * side by side.
 */
#include <numbers>

#include "engine/display/FrameClip.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/SlicedImage.h"
#include "engine/display/StaticBatch.h"
#include "tests/support/gallery/Page.h"

namespace gallery {

using namespace engine;

namespace {

constexpr Size kIcon{90, 90};
constexpr std::string_view kPicture = "equip_color/3";

Ref<Image> image(Page& page, std::string_view caption) {
    return page.show<Image>(caption, kIcon, page.picture(kPicture));
}

// Turns about the centre. The pivot moves the picture up and left, so it is then put in the middle
// of the place, which is taken to be kIcon in size. Degrees become radians: 30 is about 0.524.
void turn(DisplayObject& object, double degrees) {
    object.setPivotToCenter();
    object.setPosition({kIcon.width / 2, kIcon.height / 2});
    object.setRotation(degrees * std::numbers::pi / 180);
}

void images(Page& page) {
    image(page, "plain");
    image(page, "tint")->setTint(0xFF8080);
    image(page, "half there")->setAlpha(0.5);
    turn(*image(page, "turned by 30"), 30);
    Ref<Image> mirrored = image(page, "mirrored");
    mirrored->setScaleX(-1);
    // Mirroring happens about the left edge and throws the picture out to the left; this brings it
    // back into its place.
    mirrored->setX(kIcon.width);
    image(page, "squeezed")->setWidth(40);
    Ref<CornerImage> corners = page.show<CornerImage>("moved corners", kIcon, page.picture(kPicture));
    corners->setCorner(Corner::TopRight, {60, 20});
    corners->setCorner(Corner::BottomRight, {90, 70});
    Ref<CornerImage> part = page.show<CornerImage>("upper half of it", kIcon, page.picture(kPicture));
    // Corner and texture corner move together: 45 is half of the place's 90, and 0.5 half of the
    // texture. With only the first, the whole picture would be squeezed into the upper half.
    for (Corner corner : {Corner::BottomLeft, Corner::BottomRight}) {
        part->setCorner(corner, {part->corner(corner).x, 45});
        part->setTextureCorner(corner, {part->textureCorner(corner).x, 0.5});
    }
    page.newRow();
    std::vector<Ref<Texture>> frames;
    for (int i = 0; i < 8; ++i)
        frames.push_back(page.picture("equip_color/" + std::to_string(i)));
    for (int frame : {0, 2, 4})
        page.show<FrameClip>("clip, frame " + std::to_string(frame), kIcon, frames)->setFrame(frame);
    page.newRow();
    Ref<StaticBatch> batch = page.show<StaticBatch>("a static batch of two atlases", {560, 100});
    // Pictures alternate, every third one is mirrored and every fifth is faint. Positions run from
    // x = 25 to 25 + 39 * 13 = 532, within the 560 of the place, on four heights 15 apart.
    for (int i = 0; i < 40; ++i) {
        bool isMirrored = i % 3 == 0;
        batch->add({.texture = page.picture(i % 2 ? "coin_icon" : "close"),
                    .position = {25 + i * 13.0, 30 + i % 4 * 15.0},
                    .pivot = {18, 18},
                    .scale = {isMirrored ? -1.0 : 1.0, 1},
                    .alpha = i % 5 ? 1 : 0.4});
    }
    page.newRow();
    // Never put on the page itself; only the texture it is drawn into is shown.
    Ref<Container> drawn = make<Container>();
    drawn->add<Image>({}, page.picture("bg2"));
    drawn->add<Image>({60, 10}, page.picture(kPicture));
    Ref<Texture> snapshot = Texture::forDrawing(207, 108);
    snapshot->draw(*drawn);
    page.show<Image>("drawn into a texture, at half size", {207, 108}, snapshot)->setScale(0.5);
}

void slices(Page& page) {
    const Rectangle middle{100, 100, 285, 150};
    // The left and top borders are 100 each, so the second size is short of height and the third,
    // at 60, is narrower than one border.
    for (Size size : {Size{260, 230}, Size{220, 120}, Size{60, 230}})
        page.show<NineSlice>("nine parts", size, page.picture("boxbg"), middle)
            ->resize(size.width, size.height);
    page.newRow();
    // Starts with widths that leave no room for a middle part. The place is at least 90 wide, to
    // give the caption space.
    for (double width : {0.0, 6.0, 40.0, 144.0, 300.0})
        page.show<ThreeSlice>("three parts: " + std::to_string(int(width)), {std::max(90.0, width), 20},
                              page.picture("expline"), 6, 132)
            ->setWidth(width);
}

// Four rows of five: red, green, blue and alpha, each with a constant at its end. This keeps red
// and alpha, so (200, 100, 50) becomes (200, 0, 0).
constexpr ColorMatrix kDark{1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0};
// Red feeds all three colours: (200, 100, 50) becomes (200, 200, 200).
constexpr ColorMatrix kRedAsGrey{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 1, 0};

void filters(Page& page) {
    struct Filter {
        std::string_view name;
        // Empty for no matrix at all, to compare with.
        std::optional<ColorMatrix> matrix;
    };
    for (const Filter& filter : {Filter{"none", {}}, Filter{"grey", kGrey}, Filter{"red alone", kDark},
                                 Filter{"red as grey", kRedAsGrey}}) {
        Container& place = page.place(filter.name, {207, 108});
        place.add<Image>({}, page.picture("bg2"));
        place.add<Image>({10, 10}, page.picture(kPicture));
        place.add<Image>({110, 30}, page.picture("coin_icon"))->setAlpha(0.6);
        // Set on the container, so that it covers the three images together, the translucent one
        // too.
        place.setColorMatrix(filter.matrix);
    }
}

void clips(Page& page) {
    struct Clip {
        std::string_view name;
        double scale;
        double degrees;
    };
    for (const Clip& clip :
         {Clip{"clip", 1, 0}, Clip{"under a scaled parent", 0.6, 0}, Clip{"turned", 1, 20}}) {
        Container& place = page.place(clip.name, {190, 160});
        // Turning swings the lower part to the left. At 20 degrees the clip's corner (20, 120)
        // comes to about x = -22, and 40 more brings it back into the place.
        Ref<Container> clipped = place.add<Container>({clip.degrees > 0 ? 40.0 : 0.0, 0});
        clipped->add<Image>({}, page.picture("boxbg"));
        clipped->add<Image>({90, 60}, page.picture(kPicture));
        // In the container's own coordinates, so it shrinks and turns along with the content: at
        // 0.6 it measures 78 by 60.
        clipped->setClip(Rectangle{20, 20, 130, 100});
        clipped->setScale(clip.scale);
        clipped->setRotation(clip.degrees * std::numbers::pi / 180);
    }
}

} // namespace

std::vector<Exhibit> pictureExhibits() {
    return {{"images", images}, {"slices", slices}, {"filters", filters}, {"clips", clips}};
}

} // namespace gallery
