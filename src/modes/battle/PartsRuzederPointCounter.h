// How many points are still missing in the battle against an event's special boss, drawn with digits of its own. There are
// several sets of them: the fewer digits it takes, the larger they may stand.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Component.h"

class Animator;
class ParticleSystem;
class UISprite;

// One set of digits
class PointCounterData final : public Component {
public:
    int MinValue = 0;   // the lowest number that it shows

    void SetNum(int number, const std::string& spriteName, const std::string& additiveSpriteName) const;
    void Fields(FieldList& list) override;

private:
    List<Ref<UISprite>> SpriteList, AdditiveSpriteList;   // the last digit first; the second ones light up over the first
};

class PartsRuzederPointCounter final : public Component {
public:
    int purposeCount = 0;   // the points that it takes

    void SetNum(int points, bool playAnime);   // that have been made

    void Fields(FieldList& list) override;

private:
    List<Ref<PointCounterData>> pointCounterDataList;   // the highest numbers first
    std::string spriteName, additiveSpriteName;         // {0}: the digit
    Ref<ParticleSystem> particleRoot;
    Ref<Animator> animator;
    std::string animationName;                          // {0}: which set, from 1
    int currentDispIndex = 0;
};
