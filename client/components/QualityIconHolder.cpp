/*
 * Shows a grade as a still picture or as a moving one. `updateDisplay` picks the kind, hides the
 * view of the other kind and fills its own, which is made at first need and then reused, so a
 * holder can change its grade at will.
 */
#include "client/components/QualityIconHolder.h"

#include <algorithm>
#include <array>

#include "client/managers/TextureManager.h"
#include "engine/base/Random.h"

namespace client {

namespace {

constexpr std::array<std::string_view, 7> kGrades = {"n", "c", "b", "a", "s", "ss", "x"};
// An index into `kGrades`: from "s" on the badge moves.
constexpr int kFirstFilm = 4;
constexpr int kFrames = 10;

std::vector<Ref<engine::Texture>> framesOf(const std::string& grade) {
    std::vector<Ref<engine::Texture>> frames;
    // The picture names count from 1: "quality/s/s1" to "quality/s/s10".
    for (int frame = 1; frame <= kFrames; ++frame)
        frames.push_back(
            TextureManager::GetCommonTexture("quality/" + grade + '/' + grade + std::to_string(frame)));
    return frames;
}

} // namespace

QualityIconHolder::QualityIconHolder() = default;
QualityIconHolder::~QualityIconHolder() = default;

void QualityIconHolder::updateDisplay(int value) {
    // A value out of range takes the nearest grade: -2 shows "n" and 9 shows "x".
    int grade = std::clamp(value, 0, static_cast<int>(kGrades.size()) - 1);
    bool isFilm = grade >= kFirstFilm;
    if (m_still)
        m_still->setVisible(!isFilm);
    if (m_film)
        m_film->setVisible(isFilm);
    std::string name(kGrades[grade]);
    if (isFilm) {
        showFilm(framesOf(name));
        return;
    }
    if (!m_still)
        m_still = add<engine::Image>({});
    m_still->setTexture(TextureManager::GetCommonTexture("quality/" + name));
}

// Badges that come together don't glitter in step.
void QualityIconHolder::showFilm(std::vector<Ref<engine::Texture>> frames) {
    if (m_film)
        m_film->setFrames(std::move(frames));
    else
        m_film = add<optimizedMc>({}, std::move(frames));
    m_film->setFrame(engine::Random::instance().integer(0, kFrames));
}

} // namespace client
