#pragma once

#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "content/bake/Recipe.h"
#include "engine/base/Value.h"

namespace content {

// What changes about a bone at one moment. A value that is not set goes on to its own next key.
struct Key {
    double at = 0; // Seconds.
    std::optional<double> x = {};
    std::optional<double> y = {};
    std::optional<double> turn = {}; // Degrees, clockwise.
    std::optional<double> scale = {};
    std::optional<double> scaleX = {};
    std::optional<double> scaleY = {};
    std::optional<double> alpha = {};
    const char* ease = nullptr; // To the next key.
};

struct Bone {
    std::string name;
    std::string picture = {};
    std::string parent = {};
    Point at = {};
    double turn = 0;
    double scale = 1;
    double alpha = 1;
    Point pivot{0.5, 0.5};  // Shares of the picture.
    bool isForCode = false; // The client puts something of its own there, wrapped at half size.
};

// One figure: its bones from the lowest to the highest, and how they move. Everything is in pixels of the
// game's surface; the client shows figures at twice their size, which is made up for here.
class ArmaturePlan {
public:
    explicit ArmaturePlan(std::string name);

    void bone(const Bone& bone);
    // The keys and labels that follow belong to it. 0 loops are endless.
    void animation(const std::string& name, double seconds, int loops = 1);
    void keys(const std::string& bone, const std::vector<Key>& keys);
    void label(const std::string& name, double at);

    engine::Value description() const;

private:
    double unitOf(const std::string& bone) const;

    engine::Value m_armature;
    engine::Value m_animations;
    std::vector<std::string> m_forCode;
};

// Everything in one folder of animations.
class FigurePlan {
public:
    void picture(const std::string& name, Size size, Draw draw) {
        m_pictures.add(name, size, std::move(draw));
    }
    ArmaturePlan& armature(const std::string& name) { return m_armatures.emplace_back(name); }

    const AtlasPlan& pictures() const { return m_pictures; }
    std::string description() const;

private:
    AtlasPlan m_pictures;
    std::deque<ArmaturePlan> m_armatures; // Recipes keep references to them.
};

// `folder` is the client's: "texture/animations/loading".
void planFigure(Plan& plan, const std::string& folder, const std::function<void(FigurePlan&)>& fill);

} // namespace content
