/*
 * Finds the skeletons and particle effects among the shipped files and makes an exhibit for each.
 * motionExhibits only collects paths; the files are loaded when an exhibit is built. A skeleton
 * gets a group of places for each animation of each armature, at six shares of its time, and an
 * effect is shown at six times since its start. Each moment has an object of its own, brought
 * there from the beginning.
 */
#include <algorithm>

#include "engine/animation/ParticleEffect.h"
#include "engine/animation/Skeleton.h"
#include "engine/animation/SkeletonData.h"
#include "engine/files/Files.h"
#include "tests/support/gallery/Page.h"

namespace gallery {

using namespace engine;

namespace {

constexpr std::string_view kArt = "textureAndroid/texture/";
constexpr std::string_view kSkeleton = "/skeleton.json";
constexpr std::string_view kParticles = ".pex";
constexpr Size kMoment{192, 192};
constexpr Size kWide{600, 192};                               // For what crosses the whole screen.
constexpr double kMoments[] = {0, 0.15, 0.3, 0.5, 0.7, 0.99}; // Shares of an animation's time.
constexpr double kSeconds[] = {0.1, 0.3, 0.6, 1, 1.5, 3};     // Since an effect's start.
constexpr double kFrame = 1.0 / 60;

Ref<Skeleton> figureAt(const Ref<SkeletonData>& data, const std::string& armature,
                       const std::string& animation, double share) {
    Ref<Skeleton> figure = Skeleton::create(data, armature);
    figure->play({.animation = animation});
    figure->advance(share * figure->total());
    return figure;
}

// An empty rectangle is left out, as its corner would otherwise widen the result. {0, 0, 10, 10}
// and {5, -5, 10, 10} give {0, -5, 15, 15}.
Rectangle joined(const Rectangle& a, const Rectangle& b) {
    if (a.isEmpty() || b.isEmpty())
        return a.isEmpty() ? b : a;
    const double x = std::min(a.x, b.x);
    const double y = std::min(a.y, b.y);
    return {x, y, std::max(a.right(), b.right()) - x, std::max(a.bottom(), b.bottom()) - y};
}

// All moments at one scale, so that the movement shows.
void showMoments(Page& page, const std::string& name, const std::vector<Ref<Skeleton>>& figures) {
    Rectangle all;
    for (const Ref<Skeleton>& figure : figures)
        all = joined(all, figure->bounds());
    Size room = all.width > kWide.width ? kWide : kMoment;
    // At most doubled, and small enough for both directions. Bounds of 400 by 300 get min(2, 0.48,
    // 0.64) = 0.48, and the room becomes 144 high. Empty bounds would divide by zero, so they keep
    // 1.
    const double scale =
        all.isEmpty() ? 1 : std::min({2.0, room.width / all.width, room.height / all.height});
    room.height = all.height * scale;
    for (std::size_t i = 0; i < figures.size(); ++i) {
        Container& place = page.place(name + " " + std::to_string(int(100 * kMoments[i])) + "%", room);
        figures[i]->setScale(scale);
        // Centres the common bounds, not the single figure, so a figure that moves is seen to
        // move. The origin may lie anywhere in the bounds, hence all.x and all.y are taken off.
        figures[i]->setPosition({(room.width - all.width * scale) / 2 - all.x * scale, -all.y * scale});
        place.addChild(figures[i]);
    }
    page.newRow();
}

void animation(Page& page, const std::string& folder) {
    // load returns when loading has ended, so the files can be read at once. If the atlas or the
    // skeleton can't be read, the page stays empty.
    AssetStore& art =
        page.load({folder + "/skeleton.json", folder + "/texture.json", folder + "/texture.atf"});
    Result<Ref<Atlas>> atlas = SkeletonData::readAtlas(art.json(folder + "/texture.json"),
                                                       art.picture(folder + "/texture.atf"), folder);
    if (!atlas)
        return;
    Result<Ref<SkeletonData>> data = SkeletonData::read(art.json(folder + "/skeleton.json"), *atlas, folder);
    if (!data)
        return;
    for (const std::string& armature : (*data)->armatureNames()) {
        for (const std::string& name : Skeleton::create(*data, armature)->animationNames()) {
            std::vector<Ref<Skeleton>> figures;
            for (double share : kMoments)
                figures.push_back(figureAt(*data, armature, name, share));
            showMoments(page, name, figures);
        }
    }
}

void particles(Page& page, const std::string& path, const std::string& picture) {
    AssetStore& art = page.load({path, picture});
    if (!art.xml(path))
        return;
    for (double seconds : kSeconds) {
        // Three characters are enough below ten seconds: 1.5 becomes "1.500000" and then "1.5".
        Container& place = page.place(std::to_string(seconds).substr(0, 3) + " s", kMoment);
        Result<Ref<ParticleEffect>> effect = ParticleEffect::read(*art.xml(path), art.picture(picture), path);
        if (!effect)
            return;
        (*effect)->setPosition({kMoment.width / 2, kMoment.height / 2});
        place.addChild(*effect);
        (*effect)->start();
        // Advances in frames, as in play, not in one leap; 0.3 s takes about 18 steps.
        for (double time = 0; time < seconds; time += kFrame)
            (*effect)->player()->advance(kFrame);
    }
}

// The picture beside a description whose name begins most like it.
std::string pictureFor(const std::string& path, const std::vector<std::string>& files) {
    std::string best;
    // Starts at the length of the folder with its slash, so a picture must share that and at least
    // one more character. For "a/fire_big.pex", "a/fire.atf" shares 6 and beats "a/fi.atf" with 4.
    // The first of equals wins, and without a match the result is empty.
    std::size_t most = path.rfind('/') + 1;
    for (const std::string& file : files) {
        const std::size_t same =
            std::mismatch(path.begin(), path.end(), file.begin(), file.end()).first - path.begin();
        if (file.ends_with(".atf") && same > most) {
            best = file;
            most = same;
        }
    }
    return best;
}

// "texture/animations/loading" is animations-loading.png.
std::string fileName(std::string_view path) {
    // Cuts by length without comparing, so the path must begin with kArt.
    std::string name(path.substr(kArt.size()));
    std::replace(name.begin(), name.end(), '/', '-');
    return name;
}

} // namespace

std::vector<Exhibit> motionExhibits() {
    std::vector<Exhibit> exhibits;
    const std::vector<std::string> files = Files::instance().list("textureAndroid", Files::Place::Shipped);
    for (const std::string& path : files) {
        const std::string folder = path.substr(0, path.rfind('/'));
        const std::string picture = path.ends_with(kParticles) ? pictureFor(path, files) : "";
        // The functions run after this loop has ended, so they copy the paths.
        if (path.ends_with(kSkeleton))
            exhibits.push_back({fileName(folder), [=](Page& page) { animation(page, folder); }});
        else if (path.ends_with(kParticles))
            exhibits.push_back({fileName(path.substr(0, path.size() - kParticles.size())),
                                [=](Page& page) { particles(page, path, picture); }});
    }
    return exhibits;
}

} // namespace gallery
