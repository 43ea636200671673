/*
 * Reads the settings of a particle effect from XML, one group of elements after another. Absent
 * elements and attributes get their usual values, and numbers outside their range are refused. The
 * helpers throw std::runtime_error at the first wrong value, and read() turns it into a Failure
 * that begins with the source.
 */
#include "engine/animation/ParticleSettings.h"

#include <charconv>
#include <cmath>
#include <numbers>
#include <stdexcept>

namespace engine {

namespace {

// Larger values come from damaged files, and would take too long to draw.
constexpr double kMostPerSecond = 5000;
constexpr double kMostAtStart = 2000;
constexpr double kLongestLife = 60;
// The limit, on either side of zero, for numbers that are given none of their own.
constexpr double kMost = 1e6;
constexpr double kDegree = std::numbers::pi / 180;

// Reads one element's attributes; without the element, all of them have their usual values.
class Element {
public:
    // Keeps a pointer into `description`, which must therefore outlive this object; it is null
    // when the element is absent.
    Element(const Xml& description, std::string_view name)
        : m_name(name), m_element(description.find(name)) {}

    double number(std::string_view attribute, double usual, double least = -kMost,
                  double most = kMost) const {
        if (!m_element || !m_element->has(attribute))
            return usual;
        const double number = m_element->number(attribute, NAN);
        // Written as a negated test so that NaN, for which every comparison is false, is refused
        // as well.
        if (!(number >= least && number <= most))
            throw std::runtime_error("<" + m_name + "> has a wrong \"" + std::string(attribute) + "\"");
        return number;
    }
    // Limits apply to the file's numbers, before `unit`. A negative unit turns the sign of the
    // spread too, which changes nothing about its range, as it reaches equally far to both sides.
    Spread spread(double usual, double unit = 1) const {
        return {number("value", usual) * unit, number("spread", 0) * unit};
    }
    std::string text(std::string_view attribute, std::string_view usual) const {
        return m_element ? m_element->attribute(attribute, usual) : std::string(usual);
    }
    Color color(std::string_view attribute) const {
        const std::string digits = text(attribute, "FFFFFF");
        Color color = 0;
        auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), color, 16);
        // from_chars stops at the first character that is no hex digit and takes any length, so
        // both are checked here: "FFF" is too short, and "FFFF0G" ends early.
        if (error != std::errc() || digits.size() != 6 || end != digits.data() + digits.size())
            throw std::runtime_error("<" + m_name + "> has a wrong \"" + std::string(attribute) + "\"");
        return color;
    }

private:
    std::string m_name;
    const Xml* m_element;
};

ParticleSettings::Shape shapeNamed(const std::string& name) {
    if (name == "box")
        return ParticleSettings::Shape::Box;
    if (name == "frame")
        return ParticleSettings::Shape::Frame;
    if (name == "ring")
        return ParticleSettings::Shape::Ring;
    throw std::runtime_error("<area> has an unknown shape \"" + name + "\"");
}

void readEmission(const Xml& description, ParticleSettings& settings) {
    // Without the element the duration is -1, which ParticleEffect::start() takes as endless.
    settings.duration = Element(description, "duration").number("value", -1);
    const Element emission(description, "emission");
    settings.perSecond = emission.number("perSecond", 0, 0, kMostPerSecond);
    // The cast drops a fraction, so 2.7 gives 2 particles.
    settings.atStart = static_cast<int>(emission.number("atStart", 0, 0, kMostAtStart));
    const Element area(description, "area");
    settings.shape = shapeNamed(area.text("shape", "box"));
    settings.area = {area.number("width", 0, 0), area.number("height", 0, 0)};
}

void readWay(const Xml& description, ParticleSettings& settings) {
    const Element gravity(description, "gravity");
    settings.gravity = {gravity.number("x", 0), gravity.number("y", 0)};
    const Element life(description, "life");
    // Read by hand instead of with spread(), because life has narrower limits than other numbers.
    settings.life = {life.number("value", 1, 0.01, kLongestLife), life.number("spread", 0, 0, kLongestLife)};
    const Element direction(description, "direction");
    settings.direction = direction.spread(0, -kDegree); // The file counts angles upwards.
    settings.isOutward = direction.number("outward", 0) != 0;
    settings.speed = Element(description, "speed").spread(0);
}

void readLook(const Xml& description, ParticleSettings& settings) {
    const Element size(description, "size");
    settings.startSize = {size.number("value", 1, 0), size.number("spread", 0, 0)};
    settings.endSize = size.number("end", 1, 0);
    const Element turn(description, "turn");
    settings.turn = turn.spread(0, -kDegree);
    // Turned round like the angles: 90 in the file becomes minus half of pi a second.
    settings.turnSpeed = turn.number("perSecond", 0) * -kDegree;
    settings.isAlongWay = turn.number("along", 0) != 0;
    const Element color(description, "color");
    settings.startColor = color.color("start");
    settings.endColor = color.color("end");
    const Element fade(description, "fade");
    settings.fadeIn = fade.number("in", 0, 0, 1);
    settings.fadeOut = fade.number("out", 0, 0, 1);
}

} // namespace

Result<ParticleSettings> ParticleSettings::read(const Xml& description, std::string_view source) {
    ParticleSettings settings;
    try {
        readEmission(description, settings);
        readWay(description, settings);
        readLook(description, settings);
        // Checked after everything is read, so a wrong value anywhere is reported before this. One
        // of the two is enough: a single burst needs no rate.
        if (settings.perSecond == 0 && settings.atStart == 0)
            throw std::runtime_error("<emission> emits nothing");
    } catch (const std::runtime_error& error) {
        return Failure{std::string(source) + ": " + error.what()};
    }
    return settings;
}

} // namespace engine
