/*
 * Shows one runner: his skeleton, smoke, splashes, voice and the marks of choice and rank. It
 * reads the state and the buffs from the logic in each picture and changes nothing there. Follow
 * compares a buff with the picture before, so that sounds and voices start once and not in every
 * picture. EndRun stops all that belongs to running, and is called when the view is taken into use
 * as well as when it is given back.
 */
#include "modes/race/view/RaceRunnerView.h"

#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/TweenPosition.h"
#include "modes/battle/BattleSounds.h"
#include "modes/race/rules/RaceRunnerLogic.h"
#include "modes/race/view/RaceFieldView.h"
#include "skeleton/UnitSkeletonController.h"
#include "sound/SoundManager.h"

using Motions = eSkeletonBinaryAnimationId;

FIELDS_ON(RaceSkeletonObjectView, RaceRunnerView, runSmokeRootParticleSystem, noteEffRootParticleSystem,
          fastRunSmokeRoot, waterSplashEffRoot, cursorTweenPos, selectedRing, rankSprite, goAwardsPlaceStateScale)

static constexpr int RARITY = 3;
static constexpr float SE_FADE_TIME = 0.2f;

void RaceRunnerView::Init(Ref<EntityFieldView> fieldView, const Shared<IEntityLogic>& logic)
{
    RaceSkeletonObjectView::Init(fieldView, logic);
    LoadSkeleton(Runner().UnitId(), RARITY,
                 {Motions::COMMON_BATTLE, Motions::BATTLE, Motions::RUN_JUMP, Motions::NO_WEAPON},
                 eSkeletonCharacterAnimeId::IDLE_STAND_BY);
    panel->SetSortingOrder(calcDepth() + 2);
    // A view may have been used before, and OffUiPanel, OnRankSprite and the marks of choice leave
    // their traces, so they are set back here.
    panel->SetActive(true);
    rankSprite->SetActive(false);
    NonSelectChara();
    EndRun();
}

const RaceRunnerLogic& RaceRunnerView::Runner() const { return static_cast<const RaceRunnerLogic&>(*entityLogic); }

// He stays on his rail's, wherever he is.
int RaceRunnerView::calcDepth() const
{
    return static_cast<int>(-Runner().StartPos().y) + RaceDefine::RUNNER_DEPTH_OFFSET;
}

void RaceRunnerView::UpdateView(int deltaFrame)
{
    RaceSkeletonObjectView::UpdateView(deltaFrame);
    switch (Runner().CurrentState()) {
    case eRaceRunnerState::Ready:
        // The idle loop waits until the animation now playing has ended, so that it does not cut
        // it short.
        if (skeletonController && !skeletonController->IsPlayAnime())
            ChangeAnime(eSkeletonCharacterAnimeId::IDLE, true);
        break;
    case eRaceRunnerState::Run:
        ShowRunning();
        break;
    case eRaceRunnerState::GoAwardsPlace:
        // Only the player's runner changes his size. The screen raises the weight from 0 to 1 on
        // the way to the awards, which leads from the usual scale to goAwardsPlaceStateScale.
        if (Runner().RailNum() == Field()->Course().selectedRailNum)
            SetScale(
                Lerp(RaceDefine::SKELETON_SCALE, goAwardsPlaceStateScale, Field()->Course().runnerAwardsPosWeight));
        break;
    default:
        break;
    }
}

bool RaceRunnerView::Follow(const char* buffCode, Ref<SceneObject> effect, AudioPlayback& sound)
{
    // The active flag of the effect is the memory of the last picture, so it must be read before
    // SetActive overwrites it. Nothing else should switch the effect during the run, or a start or
    // an end would be missed.
    bool isOn = Runner().IsExistBuff(buffCode), wasOn = effect->IsActiveSelf();
    effect->SetActive(isOn);
    if (isOn && !wasOn)
        for (Ref<ParticleSystem> particles : effect->GetComponentsInChildren<ParticleSystem>())
            particles->Play(false);
    // Follow ends the sound, but the caller starts it and keeps its handle, since each buff has
    // its own.
    if (wasOn && !isOn)
        SoundManager::Instance()->StopSe(sound, SE_FADE_TIME);
    // True only in the picture in which the buff begins; callers hang everything on it that must
    // happen once.
    return isOn && !wasOn;
}

void RaceRunnerView::ShowRunning()
{
    auto sounds = SoundManager::Instance();
    if (Follow(RaceDefine::BUFF_CODE_MAX_MOVE_SPD_UP, fastRunSmokeRoot, fastRunAudioPlayBack)) {
        // The usual smoke gives way to that of the fast run.
        runSmokeRootParticleSystem->Stop();
        PlayNoteEffect();
        PlayVoice(eVoiceType::NEXT_WAVE, false);
        fastRunAudioPlayBack = sounds->PlaySe(eSE::RACE_FAST_RUN);
    }
    // Follow has already switched the fast smoke off when the buff ends, so the usual smoke
    // returns in the same picture. This also starts it at the beginning of the run.
    if (!fastRunSmokeRoot->IsActiveSelf() && !runSmokeRootParticleSystem->IsPlaying())
        runSmokeRootParticleSystem->Play();
    if (Follow(RaceDefine::BUFF_CODE_MAX_MOVE_SPD_DOWN, waterSplashEffRoot, waterSplashAudioPlayBack)) {
        PlayVoice(eVoiceType::DAMAGE, true);
        waterSplashAudioPlayBack = sounds->PlaySe(eSE::RACE_WATER_SPLASH);
        sounds->PlaySe(eSE::RACE_SWEAT);
    }
}

void RaceRunnerView::EndRun()
{
    runSmokeRootParticleSystem->Stop();
    fastRunSmokeRoot->SetActive(false);
    waterSplashEffRoot->SetActive(false);
    // Each handle is replaced by an error handle as it is stopped, so a second EndRun finds
    // nothing left to stop.
    for (AudioPlayback* sound : {&fastRunAudioPlayBack, &waterSplashAudioPlayBack})
        if (!sound->IsError)
            SoundManager::Instance()->StopSe(std::exchange(*sound, AudioPlayback::Error(SoundGroup::Se)), SE_FADE_TIME);
}

void RaceRunnerView::DeactiveView()
{
    // The running sounds must end before the view goes back, or they would play on for a runner no
    // longer shown.
    EndRun();
    RaceSkeletonObjectView::DeactiveView();
}

void RaceRunnerView::SelectChara() { ShowSelected(true); }
void RaceRunnerView::NonSelectChara() { ShowSelected(false); }

void RaceRunnerView::ShowSelected(bool isSelected)
{
    cursorTweenPos->SetActive(isSelected);
    selectedRing->SetActive(isSelected);
}

void RaceRunnerView::OffUiPanel()
{
    panel->SetActive(false);
    selectedRing->SetActive(false);
}

void RaceRunnerView::StopCursorAnim() { cursorTweenPos->SetEnabled(false); }

void RaceRunnerView::OnRankSprite()
{
    rankSprite->SetActive(true);
    // The sprite's name is built from the rank: second place shows rank_2.
    rankSprite->SetSpriteName("rank_" + std::to_string(Runner().RaceRank()));
}

// Each runner has a channel of his own, so that nobody interrupts another one.
void RaceRunnerView::PlayVoice(eVoiceType type, bool isVaried)
{
    // The choice of voice comes from the view's random, so it cannot shift the draws of the race.
    // Without variation the index is 0.
    int index = isVaried ? RaceDefine::VOICE_IDXS[Field()->ViewRandom.Int(0, std::size(RaceDefine::VOICE_IDXS))] : 0;
    SoundManager::Instance()->PlayVoice(Runner().UnitId(), type, Runner().RailNum(), index);
}

void RaceRunnerView::PlayWeaponSe()
{
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(Runner().UnitId());
    // A unit that is not found falls back to the sound type 0.
    PlaySe(BattleSounds::HitOf(static_cast<SystemIdDefine::eWeaponSeType>(unit ? unit->SeType : 0)));
}

void RaceRunnerView::PlayNoteEffect()
{
    noteEffRootParticleSystem->Play();
    PlaySe(eSE::RACE_NOTE);
}
