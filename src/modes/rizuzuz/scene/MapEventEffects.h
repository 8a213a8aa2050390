// What the effects of scenes on the map carry: how they are switched on and off, the sound that belongs to them, and the
// balloon that shows what somebody feels.
#pragma once

#include "engine/scene/Component.h"

class Animator;
class ParticleSystem;
class UITexture;
class UITweener;

class MapEventEffectData final : public Component {
public:
    void Play();
    void Stop();   // it is hidden until it plays again
    void Fields(FieldList& list) override;

private:
    Ref<Animator> animator;
    Ref<ParticleSystem> particle;
};

class EventEmotionBalloon final : public Component {
public:
    void SetData(int emotionId);   // as the furniture of rooms shows them; hidden until it plays
    void Play();
    void Stop();
    void Fields(FieldList& list) override;

private:
    Ref<UITweener> tween;
    Ref<UITexture> emotionTexture;
};

class EventEffectController final : public Component {
public:
    float WaitTime() const { return waitTime; }                 // how long it is waited for; 0: until nothing flies any more
    float CharaVanishTime() const { return charaVanishTime; }   // then whoever stands there is gone
    void PlaySe() const;
    void Fields(FieldList& list) override;

private:
    std::string cueSheetName, cueName;
    float waitTime = 0, charaVanishTime = 0;
};
