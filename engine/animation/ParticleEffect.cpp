/*
 * Runs and draws a particle effect. On each tick of its player the living particles move, those
 * past their life go, and new ones are emitted; when emission is over and none are left, the
 * effect stops and raises its event. Each effect draws its random numbers from a generator of its
 * own, so the order of those draws is part of how it looks.
 */
#include "engine/animation/ParticleEffect.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

#include "engine/base/Run.h"
#include "engine/display/Painter.h"
#include "engine/display/Texture.h"

namespace engine {

namespace {

constexpr double kEndless = std::numeric_limits<double>::infinity();
// While this many are alive, new particles are dropped, not put off until later.
constexpr std::size_t kMostAtOnce = 5000;

// Each burst gets a seed of its own, so that no two look alike; a repeated run gets the same seeds again.
struct EffectSeeds {
    std::uint64_t next = 1;
};

// Blends the three 8-bit channels separately: halfway from 000000 to FF8000 is 804000, as 127.5 is
// rounded up to 128.
Color mix(Color from, Color to, double share) {
    if (from == to)
        return from;
    Color mixed = 0;
    for (int shift : {0, 8, 16}) {
        const double channel = std::lerp((from >> shift) & 0xFF, (to >> shift) & 0xFF, share);
        mixed |= static_cast<Color>(std::lround(channel)) << shift;
    }
    return mixed;
}

} // namespace

Result<Ref<ParticleEffect>> ParticleEffect::read(const Xml& description, Ref<Texture> picture,
                                                 std::string_view source) {
    auto settings = ParticleSettings::read(description, source);
    if (!settings)
        return Failure{settings.reason()};
    // Bounds and drawing use the picture without a check, so no effect may be made without one.
    if (!picture)
        return Failure{std::string(source) + ": has no picture"};
    return Ref<ParticleEffect>::made(new ParticleEffect(*settings, std::move(picture)));
}

ParticleEffect::ParticleEffect(const ParticleSettings& settings, Ref<Texture> picture)
    : m_settings(settings), m_picture(std::move(picture)), m_random(engine::service<EffectSeeds>().next++) {}

ParticleEffect::~ParticleEffect() = default;

void ParticleEffect::start(double seconds) {
    if (seconds < 0)
        seconds = m_settings.duration;
    // A negative argument has just been replaced by the described duration; if that is negative
    // too, emission never ends.
    m_emissionLeft = seconds < 0 ? kEndless : seconds;
    // Replaces what was still due. These particles come out at the next advance, not here.
    m_due = m_settings.atStart;
    m_isRunning = true;
}

void ParticleEffect::stop() {
    m_emissionLeft = 0;
}

Ref<Animatable> ParticleEffect::player() {
    if (!m_player)
        m_player = clockPlayer(whileAlive([this](double seconds) { advance(seconds); }));
    return m_player;
}

void ParticleEffect::advance(double seconds) {
    if (!m_isRunning)
        return;
    // The old ones move before new ones are emitted, because add() already moves each new particle
    // by its own part of the frame.
    for (Particle& particle : m_particles)
        move(particle, seconds);
    std::erase_if(m_particles, [](const Particle& particle) { return particle.age >= particle.life; });
    emit(seconds);
    changed();
    if (m_emissionLeft <= 0 && m_particles.empty()) {
        // Cleared before the event, so that a listener's start() is not undone.
        m_isRunning = false;
        raise(event::kComplete);
    }
}

// The whole part of `m_due` comes out now and the fraction stays. With nothing due before, 12 a
// second over 0.25 seconds makes 3 particles, with ages of about 0.167, 0.083 and 0.
void ParticleEffect::emit(double seconds) {
    const double emitting = std::min(seconds, m_emissionLeft);
    m_emissionLeft -= emitting;
    m_due += emitting * m_settings.perSecond;
    // Spread over the time of the frame: otherwise a slow frame would throw them all out in one clump.
    for (const double count = std::floor(m_due); m_due >= 1; --m_due)
        add(seconds * (m_due - 1) / count);
}

void ParticleEffect::add(double age) {
    if (m_particles.size() >= kMostAtOnce)
        return;
    const Point place = startPlace();
    double direction = random(m_settings.direction);
    // Outward, the described direction is an offset to the angle from the effect's middle to the
    // starting place.
    if (m_settings.isOutward)
        direction += std::atan2(place.y, place.x);
    const double speed = random(m_settings.speed);
    // A spread can take life and size below zero; the least life also keeps the later age / life
    // from dividing by zero.
    Particle particle{
        .position = place,
        .speed = {std::cos(direction) * speed, std::sin(direction) * speed},
        .life = std::max(0.01, random(m_settings.life)),
        .size = std::max(0.0, random(m_settings.startSize)),
        .rotation = random(m_settings.turn) + (m_settings.isAlongWay ? direction : 0),
    };
    move(particle, age);
    // A short life can be over within the frame in which it began.
    if (particle.age < particle.life)
        m_particles.push_back(particle);
}

Point ParticleEffect::startPlace() {
    const Size area = m_settings.area;
    const Point corner{-area.width / 2, -area.height / 2};
    const double share = m_random.real();
    switch (m_settings.shape) {
        case ParticleSettings::Shape::Ring: {
            const double angle = share * 2 * std::numbers::pi;
            return {std::cos(angle) * area.width / 2, std::sin(angle) * area.height / 2};
        }
        case ParticleSettings::Shape::Frame: {
            // The first half of the way is the top and then the left side, the second the bottom
            // and then the right. In an area of 100 by 50, a share of 0.9 gives a way of 270 and
            // an `along` of 120: 20 down the right side.
            const double way = share * 2 * (area.width + area.height);
            const double along = std::fmod(way, area.width + area.height);
            const bool isFar = way >= area.width + area.height; // The lower or the right side.
            if (along < area.width)
                return corner + Point{along, isFar ? area.height : 0};
            return corner + Point{isFar ? area.width : 0, along - area.width};
        }
        case ParticleSettings::Shape::Box:
            break;
    }
    return corner + Point{share * area.width, m_random.real() * area.height};
}

double ParticleEffect::random(const Spread& spread) {
    return spread.value + spread.spread * (m_random.real() * 2 - 1);
}

void ParticleEffect::move(Particle& particle, double seconds) const {
    particle.age += seconds;
    particle.speed += m_settings.gravity * seconds;
    particle.position += particle.speed * seconds;
    particle.rotation += m_settings.turnSpeed * seconds;
}

// `endSize` is a share of the particle's own first size: 2 with an end of 0.5 shrinks to 1.
double ParticleEffect::scaleOf(const Particle& particle) const {
    return particle.size * std::lerp(1.0, m_settings.endSize, particle.age / particle.life);
}

Rectangle ParticleEffect::ownBounds() const {
    if (m_particles.empty())
        return {};
    Point least{kEndless, kEndless};
    Point most{-kEndless, -kEndless};
    // Half the diagonal covers the picture however it is turned, so rotation can be left out here.
    const double reach = std::hypot(m_picture->width(), m_picture->height()) / 2;
    for (const Particle& particle : m_particles) {
        const double radius = reach * scaleOf(particle);
        least = {std::min(least.x, particle.position.x - radius),
                 std::min(least.y, particle.position.y - radius)};
        most = {std::max(most.x, particle.position.x + radius),
                std::max(most.y, particle.position.y + radius)};
    }
    return {least.x, least.y, most.x - least.x, most.y - least.y};
}

void ParticleEffect::draw(Painter& painter) {
    const Point middle{m_picture->width() / 2, m_picture->height() / 2};
    for (const Particle& particle : m_particles) {
        const double share = particle.age / particle.life;
        const double scale = scaleOf(particle);
        const double cosine = std::cos(particle.rotation) * scale;
        const double sine = std::sin(particle.rotation) * scale;
        Matrix place{cosine, sine, -sine, cosine};
        // Puts the picture's middle on the particle's position, so that it turns and grows around
        // that point instead of its corner.
        const Point corner = particle.position - place.apply(middle);
        place.x = corner.x;
        place.y = corner.y;
        // Both fades are shares of the life, and 0 means none. With `fadeIn` 0.2 and `fadeOut`
        // 0.5, alpha is 0.5 at a share of 0.1 and again at 0.75.
        const double in = m_settings.fadeIn > 0 ? share / m_settings.fadeIn : 1;
        const double out = m_settings.fadeOut > 0 ? (1 - share) / m_settings.fadeOut : 1;
        painter.picture(*m_picture, place, mix(m_settings.startColor, m_settings.endColor, share),
                        std::clamp(std::min(in, out), 0.0, 1.0));
    }
}

} // namespace engine
