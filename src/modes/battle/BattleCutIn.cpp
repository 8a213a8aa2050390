#include "modes/battle/BattleCutIn.h"

#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "core/util/FrameRateUtil.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "engine/scene/World.h"
#include "engine/ui/UITexture.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/effects/UnitPlaces.h"
#include "player/SaveDataManager.h"
#include "resource/EffectObject.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieManager.h"
#include "ui/dialog/DialogManager.h"

using BattleDefine::DELTA_TIME;

FIELDS(BattleCutIn, playCamera, shade, gathering, enemyGathering)

void BattleCutIn::Begin(BattleManager& battle)
{
    battleManager = &battle;
    for (const Ref<EffectObject>& effect : {gathering, enemyGathering})
        effect->Init();
    for (const Ref<UnitCtrl>& unit : battle.UnitList)
        if (int movie = unit->UnitParameter->MasterData->CutIn1; movieMgr->IsExist(eMovieType::CUT_IN, movie)) {
            unit->MovieId = movie;
            movieMgr->Load(eMovieType::CUT_IN, movie);
        }
}

bool BattleCutIn::IsMovieWanted(int unitId) const
{
    if (battleManager->battleTimeScale.IsDungeonQuadruple())
        return false;
    switch (saveDataMgr->CutInPlaybackType()) {
    case ePlaybackType::NONE:
        return false;
    case ePlaybackType::ONCE_A_DAY:
        if (saveDataMgr->IsCutInPlayedChara(unitId))
            return false;
        saveDataMgr->AddCutInPlayedUnitId(unitId);
        return true;
    default:
        return true;
    }
}

bool BattleCutIn::Play(UnitCtrl& unit, Action<> onEnd)
{
    soundMgr->PlaySe(eSE::BTL_BUTTON_SKILL);
    unit.PlayCutInFlag = unit.MovieId != 0 && IsMovieWanted(unit.UnitId);
    if (unit.PlayCutInFlag)
        PlayMovie(unit, onEnd);
    else
        StartRoutine(PlayMotion(&unit, onEnd));
    return unit.PlayCutInFlag;
}

void BattleCutIn::PlayMovie(const UnitCtrl& unit, Action<> onEnd)
{
    const Skill& skill = *unit.unitActionController->skillDictionary[unit.UnionBurstSkillId];
    const BattleTimeScale& speed = battleManager->battleTimeScale;
    float playSpeed = speed.SpeedupFlag() ? speed.SpeedUpRate() : 1;
    if (int rate = saveDataMgr->BattleFrameRate(); rate == 30 && playSpeed > 1) {   // it would drop every other picture
        FrameRateUtil::ChangeRate(static_cast<int>(playSpeed) * rate);
        onEnd += Bind(this, [rate] { FrameRateUtil::ChangeRate(rate); });
    }
    SetBlackout(BLACK);
    dialogMgr->ForceCloseOne(eDialogId::VEXEL_PLAYER);
    soundMgr->PlaySeFromName(Format(SoundManager::SE_CUT_IN_CUESHEET_FORMAT, UnitUtility::GetCharaId(unit.MovieId)),
                             Format(SoundManager::SE_CUT_IN_CUESHEET_FORMAT, unit.MovieId));
    movieMgr->Play(eMovieType::CUT_IN, unit.MovieId, eMoviePlayType::CUT_IN, onEnd, MovieManager::PlayEndType::Stop,
                   skill.CutInMovieFadeStartTime, skill.CutInMovieFadeDurationTime);
    movieMgr->SetPlaySpeed(eMovieType::CUT_IN, unit.MovieId, playSpeed);
}

// Its motion up to where the skill goes on with it. Only looks change: the skill sets the figure to that place anyway.
Routine BattleCutIn::PlayMotion(Ref<UnitCtrl> unit, Action<> onEnd)
{
    constexpr float SHORTEST = 0.5f, DARKENING = 0.12f;
    Shared<Skill> use = unit->unitActionController->skillDictionary[unit->UnionBurstSkillId];
    const Skill& skill = *use;
    List<Routine> effects = unit->unitActionController->EffectsOfCutIn(use);
    Ref<BattleSkeletonController> figure = unit->GetCurrentSkeletonCtrl();
    std::string motion = figure->ConvertAnimeIdToAnimeName(skill.AnimId, skill.SkillNum, -1, unit->MotionPrefix());
    float duration = std::max(skill.CutInSkipTime, SHORTEST), rest = duration - skill.CutInSkipTime;
    float time = 0, passed = 0;
    bool hasBegun = false;

    Ref<EffectObject> around = unit->IsOther ? enemyGathering : gathering;
    around->Play(battleManager->sceneObject->ToWorld().Point(UnitPlaces::Center(*unit)));
    if (skill.ZoomEffect.Enable)
        playCamera->StartZoomEffect(skill.ZoomEffect, unit, 0);
    for (; time < duration; co_await NextFrame()) {
        for (passed += World::Current().DeltaTime(); passed > 0; passed -= DELTA_TIME, time += DELTA_TIME) {
            if (time >= rest && !std::exchange(hasBegun, true) && figure->GetSkeleton().Data().FindAnimation(motion))
                figure->GetState().SetAnimation(0, motion, false);
            figure->RealUpdate();
            for (const Ref<UnitCtrl>& target : battleManager->BlackoutUnitTargetList)
                if (auto other = target->GetCurrentSkeletonCtrl(); other != figure && other->loop)
                    other->RealUpdate();
            if (time >= rest)
                effects.RemoveAll([](Routine effect) { return !effect.Step(); });
            playCamera->Step();
        }
        SetBlackout(BLACK.WithAlpha(skill.BlackoutColor.a * std::min(time / DARKENING, 1.0f)));
    }
    onEnd();
    around->LoopStop();
    if (unit->CurrentState != ActionState::SKILL_1)   // nothing came of it
        figure->GetState().SetAnimation(0, figure->ConvertAnimeIdToAnimeName(UnitCtrl::Motion::IDLE, unit->MotionPrefix()),
                                        true);
}

void BattleCutIn::SetBlackout(Color color)
{
    shade->SetActive(color.a > 0);
    shade->SetColor(color);
}
