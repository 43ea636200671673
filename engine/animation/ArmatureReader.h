/*
 * Declares a reader that fills one armature step by step; the private steps share it as a member,
 * so that later ones can look up bones that earlier ones added.
 */
#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/animation/Armature.h"
#include "engine/assets/Atlas.h"
#include "engine/base/Result.h"
#include "engine/base/Value.h"

namespace engine {

// Turns one entry of "skeleton.json" into an armature, and refuses what would not play.
class ArmatureReader {
public:
    ArmatureReader(const Ref<Atlas>& atlas, std::string_view source) : m_atlas(atlas), m_source(source) {}
    Result<Armature> read(const Value& description);

private:
    void readBone(const Value& description);
    void readSlot(const Value& description);
    void addMissingSlots();
    void readAnimation(const Value& description);
    void readKeys(Animation& animation, int bone, std::span<const Value> keys);
    void readLabels(Animation& animation, std::span<const Value> labels);
    void findMovingBones(Animation& animation);
    int boneNamed(const std::string& name) const;
    Ref<Texture> picture(const Value& name) const;

    // May be null; each picture that is named is then traced as not found.
    Ref<Atlas> m_atlas;
    // Only a view: the text behind it must outlive the reader.
    std::string_view m_source;
    Armature m_armature;
};

} // namespace engine
