// What texts cost above the bare work of writing the corners of their letters for the graphics card.

#include <array>

#include "bench/Report.h"
#include "engine/base/Run.h"
#include "engine/display/Image.h"
#include "engine/display/Painter.h"
#include "engine/display/Stage.h"
#include "engine/display/Texture.h"
#include "engine/text/TextField.h"

namespace {

using namespace engine;

// Times labels whose texts change, labels made anew each frame, and the layout of one very long
// word, and counts the draw calls of a mixed screen. The first two are set against PlainLabels,
// which writes as many corners from a ready table. Texts and places come from textOf and placeOf
// on both sides, so the cost of making the strings is in both. The function measure warms a scene
// up and checks its number of letters before the timing begins.
constexpr Size kWindow{1080, 1920};
constexpr int kLabels = 500;
constexpr Size kLabel{200, 19};
constexpr int kLetters = 9;     // Of a label, its blank left out.
constexpr int kWarmFrames = 10; // Every digit has been shown by then.
const TextStyle kBare{.size = 16, .color = kWhite};
const TextStyle kOutlined{.size = 16, .color = kWhite, .outline = {.width = 2}};

// Five columns and, for 500 labels, 100 rows. Label 7 stands at (410, 29); the last row ends at 10
// + 100 * 19 = 1910, just inside the window.
Point placeOf(int label) {
    return {10 + label % 5 * kLabel.width, 10 + label / 5 * kLabel.height};
}

// The number has six digits throughout, from 100,000 to 999,999, which with three Chinese letters
// makes the nine of kLetters. Label 3 at frame 2 shows 100,000 + 23,757 + 262 = 124,019. From one
// frame to the next the number of a label always changes, so setText never gets the text it
// already has.
std::string textOf(int label, int frame) {
    constexpr std::string_view kNames[] = {"战斗力 ", "生命值 ", "攻击力 ", "经验值 "};
    return std::string(kNames[label % 4]) + std::to_string(100'000 + (label * 7919 + frame * 131) % 900'000);
}

struct Scene {
    engine::Run run;
    Ref<Stage> stage = make<Stage>(kWindow, Stage::Ground::Solid);
    Ref<Container> root = stage->add<Container>({});
    Painter painter;

    void draw() {
        painter.begin(kWindow);
        painter.child(*stage);
    }
    Ref<TextField> addLabel(Container& parent, int label, int frame, const TextStyle& style) {
        return parent.add<TextField>(placeOf(label), kLabel.width, kLabel.height, textOf(label, frame),
                                     style);
    }
};

// An outline is drawn as a second quad for each letter.
int layersOf(const TextStyle& style) {
    return style.outline.width > 0 ? 2 : 1;
}

template <class Frame>
void measure(benchmark::State& state, const Scene& scene, const TextStyle& style, Frame drawFrame) {
    int frame = 0;
    while (frame < kWarmFrames)
        drawFrame(++frame);
    // 4,500 quads for bare labels and 9,000 for outlined ones. A letter that is missing or drawn
    // twice would make the ratio compare unequal work.
    if (scene.painter.list().quadCount() != kLabels * kLetters * layersOf(style))
        state.SkipWithError("other letters are drawn than the plain loop writes");
    // Goes on counting where the warm-up stopped, so the first measured frame is number 11.
    for (auto _ : state)
        drawFrame(++frame);
}

void changeLabels(benchmark::State& state, const TextStyle& style) {
    Scene scene;
    std::vector<Ref<TextField>> labels;
    for (int i = 0; i < kLabels; ++i)
        labels.push_back(scene.addLabel(*scene.root, i, 0, style));
    measure(state, scene, style, [&](int frame) {
        for (int i = 0; i < kLabels; ++i)
            labels[i]->setText(textOf(i, frame));
        scene.draw();
    });
}

// Each frame makes them all, shows them and drops them.
void makeLabels(benchmark::State& state) {
    Scene scene;
    measure(state, scene, kBare, [&](int frame) {
        Ref<Container> box = scene.root->add<Container>({});
        for (int i = 0; i < kLabels; ++i)
            scene.addLabel(*box, i, frame, kBare);
        scene.draw();
        // Comes after the drawing, so the painter's list still holds this frame's letters for the
        // check in measure, while the next frame finds the root empty.
        box->dispose();
    });
}

// The same texts in the plainest way: the corners of every letter are ready in a table.
class PlainLabels {
public:
    PlainLabels() {
        // The numbers are made up, as the amount of work is what matters. The blank gets a box
        // without width, by which write knows to skip its corners and still move on.
        for (std::size_t i = 0; i < m_letters.size(); ++i) {
            const float u = static_cast<float>(i) / static_cast<float>(m_letters.size());
            m_letters[i] = {{1, 2, i == ' ' ? 1.0f : 15.0f, 17}, {u, 0, u + 0.01f, 0.01f}, 16};
        }
    }
    void draw(int frame, int layers) {
        Vertex* out = m_vertices.data();
        for (int i = 0; i < kLabels; ++i) {
            const std::string text = textOf(i, frame);
            // The text is made once and written once per layer, at the same place.
            for (int layer = 0; layer < layers; ++layer)
                out = write(text, placeOf(i), out);
        }
        benchmark::DoNotOptimize(out);
        benchmark::ClobberMemory();
    }

private:
    struct Letter {
        Sides place;
        Sides inPage;
        float advance;
    };

    Vertex* write(std::string_view text, Point place, Vertex* out) const {
        constexpr std::uint32_t kColor = 0xFFFFFFFF;
        float x = static_cast<float>(place.x);
        const float y = static_cast<float>(place.y);
        for (std::size_t at = 0; at < text.size(); ++at) {
            // Together with the loop's own step this moves on by three bytes: the letters of a
            // label start at 0, 3 and 6, and the blank is at 9. Texts may therefore hold letters
            // of one or three bytes, no others.
            at += text[at] & 0x80 ? 2 : 0; // A Chinese letter has three bytes; its last stands for it.
            // Where char is signed, a byte from 0x80 up would be a negative index without the
            // cast.
            const auto& [box, uv, advance] = m_letters[static_cast<unsigned char>(text[at])];
            if (box.right > box.left) {
                *out++ = {x + box.left, y + box.top, uv.left, uv.top, kColor};
                *out++ = {x + box.right, y + box.top, uv.right, uv.top, kColor};
                *out++ = {x + box.left, y + box.bottom, uv.left, uv.bottom, kColor};
                *out++ = {x + box.right, y + box.bottom, uv.right, uv.bottom, kColor};
            }
            x += advance;
        }
        return out;
    }

    std::array<Letter, 256> m_letters;
    // Room for two layers of every label: 36,000 corners. The write method does not check the end,
    // so neither more layers nor longer texts may be drawn without making this larger.
    std::vector<Vertex> m_vertices{4 * 2 * kLabels * kLetters};
};

void writePlainly(benchmark::State& state, const TextStyle& style) {
    PlainLabels plain;
    int frame = 0;
    for (auto _ : state)
        plain.draw(++frame, layersOf(style));
}

// Rows of nine pictures and a text, of several sizes, with and without outline.
void countCalls(benchmark::State& state) {
    constexpr int kRows = 200, kInRow = 9, kSide = 16;
    Scene scene;
    Ref<Texture> atlas = Texture::fromBitmap({.width = kInRow * kSide, .height = kSide});
    for (int i = 0; i < kRows; ++i) {
        for (int j = 0; j < kInRow; ++j) {
            const double x = j * kSide;
            scene.root->add<Image>(placeOf(i) + Point{x, 0}, atlas->region({x, 0, kSide, kSide}));
        }
        TextStyle style = i % 2 ? kOutlined : kBare;
        // Sizes run from 16 to 20, and every second row has an outline, which makes ten different
        // styles.
        style.size += i % 5;
        scene.addLabel(*scene.root, i, 0, style);
    }
    for (auto _ : state)
        scene.draw();
    state.counters["figure"] = scene.painter.list().runCount();
}

// The word has no blank at which a line could end. Each round makes a new field, so no earlier
// layout can be used again.
void layOutLongWord(benchmark::State& state) {
    engine::Run run;
    const std::string word(40'000, 'x');
    for (auto _ : state)
        benchmark::DoNotOptimize(make<TextField>(300, 100, word, kBare)->lineCount());
}

// The style is held by reference, so it must outlive the returned work. kBare and kOutlined do,
// being constants of this file defined before the figures; a temporary would not.
bench::Work with(void (*work)(benchmark::State&, const TextStyle&), const TextStyle& style) {
    return [work, &style](benchmark::State& state) { work(state, style); };
}

const bench::Figure kChange =
    bench::ratio("text.change500.ratio", with(changeLabels, kBare), with(writePlainly, kBare));
const bench::Figure kOutlines =
    bench::ratio("text.outlined500.ratio", with(changeLabels, kOutlined), with(writePlainly, kOutlined));
const bench::Figure kAppear = bench::ratio("text.appear500.ratio", makeLabels, with(writePlainly, kBare));
const bench::Figure kChangeTime = bench::milliseconds("text.change500.ms", with(changeLabels, kBare));
const bench::Figure kCalls = bench::counted("text.screen200.calls", countCalls);
const bench::Figure kLongWord = bench::milliseconds("text.word40000.ms", layOutLongWord);

} // namespace
