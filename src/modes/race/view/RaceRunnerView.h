// A runner, with the dust behind him, the arrow over the player's one, and the place that he reaches
#pragma once

#include "modes/race/view/RaceSkeletonObjectView.h"
#include "sound/AudioPlayback.h"

class RaceRunnerLogic;
class TweenPosition;
class UISprite;

class RaceRunnerView final : public RaceSkeletonObjectView {
public:
    void Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic) override;
    void UpdateView(int deltaFrame) override;
    void DeactiveView() override;

    void EndRun() override;
    void SelectChara() override;
    void NonSelectChara() override;
    void StopCursorAnim() override;
    void OnRankSprite() override;
    void OffUiPanel() override;
    void PlayVoice(eVoiceType type, bool isVaried) override;
    void PlayWeaponSe() override;
    void PlayNoteEffect() override;

    void Fields(FieldList& list) override;

private:
    const RaceRunnerLogic& Runner() const;
    int calcDepth() const override;
    void ShowSelected(bool isSelected);
    void ShowRunning();
    // Shows one of the two conditions in which he runs otherwise; answers whether it has begun just now.
    bool Follow(const char* buffCode, Ref<SceneObject> effect, AudioPlayback& sound);

    Ref<ParticleSystem> runSmokeRootParticleSystem, noteEffRootParticleSystem;
    Ref<SceneObject> fastRunSmokeRoot, waterSplashEffRoot;
    Ref<TweenPosition> cursorTweenPos;   // over the player's runner,
    Ref<SceneObject> selectedRing;       // and under him
    Ref<UISprite> rankSprite;
    float goAwardsPlaceStateScale = 1.5f;

    AudioPlayback fastRunAudioPlayBack = AudioPlayback::Error(SoundGroup::Se);
    AudioPlayback waterSplashAudioPlayBack = AudioPlayback::Error(SoundGroup::Se);
};
