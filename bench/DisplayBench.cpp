// What display objects cost above the bare work of writing their corners for the graphics card.

#include <cmath>
#include <numbers>

#include "bench/Report.h"
#include "engine/app/App.h"
#include "engine/base/Run.h"
#include "engine/display/Image.h"
#include "engine/display/Painter.h"
#include "engine/display/Quad.h"
#include "engine/display/Stage.h"
#include "engine/display/Texture.h"

namespace {

using namespace engine;

// Times display objects in three ways: ten thousand pictures that all move, a mostly still screen,
// and the building and dropping of a large container. For the moving pictures there is a rival,
// PlainPictures, which computes the same corners in a bare loop. Both take their places from
// placeOf and their parts of the atlas from regionOf, so their vertices can be compared before the
// measurement, and the ratio sets like against like.
constexpr int kPictures = 10'000;
constexpr Size kWindow{1080, 1920};
constexpr int kAtlasSide = 1024;
constexpr int kSide = 32;
constexpr int kRegions = 1024;
constexpr double kAlpha = 0.5;
constexpr double kTurn = 0.02;

// Where picture `index` is at a frame: inside the window, so that each of them is drawn.
struct Place {
    double x;
    double y;
    double rotation;
};

// Picture 100 at frame 3 has x = 32 + 3703 % 1000 = 735 and y = 32 + 9106 % 1800 = 138. So x stays
// within 32 to 1031 and y within 32 to 1831, and a turned picture, which reaches at most 23 pixels
// from its centre, never crosses the window's edge.
Place placeOf(int index, int frame) {
    constexpr double kEdge = kSide;
    return {kEdge + (index * 37 + frame) % 1000, kEdge + (index * 91 + frame * 2) % 1800,
            index + frame * kTurn};
}

// The atlas holds 32 rows of 32 regions; index 33 lies at (32, 32). From 1024 on the rows start
// again, so that regionOf(i) agrees with the i % kRegions by which MovingPictures picks its
// textures.
Rectangle regionOf(int index) {
    constexpr int kInRow = kAtlasSide / kSide;
    return {static_cast<double>(index % kInRow * kSide), static_cast<double>(index / kInRow % kInRow * kSide),
            kSide, kSide};
}

struct MovingPictures {
    // Declared first, so it is made before the stage and the images and outlives them.
    engine::Run run;
    Ref<Stage> stage = make<Stage>(kWindow, Stage::Ground::Solid);
    std::vector<Ref<Image>> images;
    Painter painter;
    int frame = 0;

    MovingPictures() {
        Ref<Texture> atlas = Texture::fromBitmap({.width = kAtlasSide, .height = kAtlasSide});
        std::vector<Ref<Texture>> regions;
        for (int i = 0; i < kRegions; ++i)
            regions.push_back(atlas->region(regionOf(i)));
        for (int i = 0; i < kPictures; ++i) {
            images.push_back(stage->add<Image>({}, regions[i % kRegions]));
            images.back()->setPivotToCenter();
            images.back()->setAlpha(kAlpha);
        }
    }
    void draw() {
        ++frame;
        for (int i = 0; i < kPictures; ++i) {
            const Place place = placeOf(i, frame);
            images[i]->setPosition({place.x, place.y});
            images[i]->setRotation(place.rotation);
        }
        painter.begin(kWindow);
        painter.child(*stage);
    }
};

struct PlainPictures {
    struct Picture {
        double x, y, rotation;
        float left, top, right, bottom;
    };
    std::vector<Picture> pictures;
    // Four corners for each picture, made once, so that no frame pays for memory.
    std::vector<Vertex> vertices{4 * kPictures};
    int frame = 0;

    PlainPictures() {
        for (int i = 0; i < kPictures; ++i) {
            const Rectangle r = regionOf(i);
            pictures.push_back(
                {0, 0, 0, static_cast<float>(r.x / kAtlasSide), static_cast<float>(r.y / kAtlasSide),
                 static_cast<float>(r.right() / kAtlasSide), static_cast<float>(r.bottom() / kAtlasSide)});
        }
    }
    void draw() {
        ++frame;
        for (int i = 0; i < kPictures; ++i) {
            const Place place = placeOf(i, frame);
            pictures[i].x = place.x;
            pictures[i].y = place.y;
            pictures[i].rotation = place.rotation;
        }
        // What a white picture at kAlpha has to come out as. isSame compares colours exactly, so a
        // change of kAlpha needs a change here.
        constexpr std::uint32_t kColor = 0x80808080;
        Vertex* out = vertices.data();
        for (const Picture& p : pictures) {
            // Half the side is multiplied in here, so each corner is a turned (±16, ±16) made of
            // sums alone. Without a turn, cosine is 16 and sine 0, and the first corner lies 16 to
            // the left and 16 above the centre.
            const double cosine = std::cos(p.rotation) * kSide / 2;
            const double sine = std::sin(p.rotation) * kSide / 2;
            const auto x = [&](double way) { return static_cast<float>(p.x + way); };
            const auto y = [&](double way) { return static_cast<float>(p.y + way); };
            *out++ = {x(-cosine + sine), y(-sine - cosine), p.left, p.top, kColor};
            *out++ = {x(cosine + sine), y(sine - cosine), p.right, p.top, kColor};
            *out++ = {x(-cosine - sine), y(-sine + cosine), p.left, p.bottom, kColor};
            *out++ = {x(cosine - sine), y(sine + cosine), p.right, p.bottom, kColor};
        }
    }
};

bool isSame(const Vertex& a, const Vertex& b) {
    // The two ways may round differently, so positions may be off by a hundredth of a pixel. A
    // region is 1/32 = 0.031 wide in the atlas, so a neighbouring region still counts as
    // different.
    const auto isNear = [](float one, float other) { return std::abs(one - other) < 0.01f; };
    return isNear(a.x, b.x) && isNear(a.y, b.y) && isNear(a.u, b.u) && isNear(a.v, b.v) && a.color == b.color;
}

void drawObjects(benchmark::State& state) {
    MovingPictures moving;
    PlainPictures plain;
    // One frame of each, both with frame number 1, as the places depend on it. The check also
    // wants a single run, and the corners in the same order: top left, top right, bottom left,
    // bottom right.
    moving.draw();
    plain.draw();
    if (moving.painter.list().runCount() != 1 ||
        !std::equal(plain.vertices.begin(), plain.vertices.end(), moving.painter.list().vertices(), isSame))
        state.SkipWithError("the two pictures differ");
    for (auto _ : state)
        moving.draw();
}

void drawPlainly(benchmark::State& state) {
    PlainPictures plain;
    for (auto _ : state) {
        plain.draw();
        // Nobody reads the vertices, so without these two lines the compiler could leave out the
        // writing.
        benchmark::DoNotOptimize(plain.vertices.data());
        benchmark::ClobberMemory();
    }
}

// A screen as players see it: some forty boxes with fifty things in each, of which one moves.
void drawStill(benchmark::State& state) {
    constexpr int kBoxes = 40, kInBox = 49;
    engine::Run run;
    Ref<Stage> stage = make<Stage>(kWindow, Stage::Ground::Solid);
    // Ends up as the last thing of the last box, the one that moves.
    Ref<DisplayObject> mover;
    for (int i = 0; i < kBoxes; ++i) {
        Ref<Container> box = stage->add<Container>({i % 5 * 200.0, i / 5 * 200.0});
        for (int j = 0; j < kInBox; ++j)
            mover = box->add<Quad>({j % 7 * 20.0, j / 7 * 20.0}, 18, 18, kWhite);
    }
    Painter painter;
    int frame = 0;
    for (auto _ : state) {
        // The position differs from that of the frame before in every round, also when it goes
        // from 99 back to 0.
        mover->setX(++frame % 100);
        painter.begin(kWindow);
        painter.child(*stage);
    }
}

void buildAndDrop(benchmark::State& state) {
    engine::Run run;
    Stage& stage =
        run.create<App>(AppOptions{.display = AppOptions::Display::None, .window = kWindow, .isTest = true})
            .gameStage();
    Ref<Texture> texture = Texture::fromBitmap({.width = kSide, .height = kSide});
    for (auto _ : state) {
        Ref<Container> box = stage.add<Container>({});
        for (int i = 0; i < kPictures; ++i)
            box->add<Image>({static_cast<double>(i), 0}, texture);
        // Empties the stage again, so that every round starts alike; the dropping is part of the
        // measured time. Nothing is painted here.
        box->dispose();
    }
}

const bench::Figure kMoving = bench::ratio("display.moving10000.ratio", drawObjects, drawPlainly);
const bench::Figure kStill = bench::milliseconds("display.still2000.ms", drawStill);
const bench::Figure kBuild = bench::milliseconds("display.build10000.ms", buildAndDrop);

} // namespace
