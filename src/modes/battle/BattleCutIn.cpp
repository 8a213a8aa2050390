/*
 * Shows what comes before a union burst: a movie, a gathering of strength on the dark field or a
 * partner's run, and calls onEnd when the burst may go on. Begin must come first, as it hands over
 * the battle and gives units their MovieId. Announce can start a movie ahead of Play; both share
 * `announced` and isMovieOver, so that Play then just waits for the movie that already runs. The
 * routines advance with the frames of the screen.
 */
#include "modes/battle/BattleCutIn.h"

#include "battle/BattleManager.h"
#include "battle/action/UnitActionController.h"
#include "battle/unit/UnitCtrl.h"
#include "core/util/FrameRateUtil.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "engine/scene/World.h"
#include "engine/ui/UITexture.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/effects/UnitPlaces.h"
#include "modes/battle/voices/UnitSounds.h"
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
    LoadMovies(battle.UnitList);
    LoadMovies(battle.EnemyList);
}

// 0 means no movie, also when the master data doesn't know the PrefabId; Announce and Play test
// MovieId for it.
static int MovieOf(const UnitCtrl& unit)
{
    auto look = MasterDataManager::Instance()->masterUnitData->Get(unit.PrefabId);
    return !look ? 0 : unit.IsShadow ? look->CutIn2 : look->CutIn1;
}

void BattleCutIn::LoadMovies(const List<Ref<UnitCtrl>>& units)
{
    for (const Ref<UnitCtrl>& unit : units)
        if (int movie = MovieOf(*unit); movieMgr->IsExist(eMovieType::CUT_IN, movie)) {
            // Set only for a movie that exists, so the callers needn't ask the movie manager again
            // before they play it.
            unit->MovieId = movie;
            movieMgr->Load(eMovieType::CUT_IN, movie);
        }
}

// Asking leaves a trace: under ONCE_A_DAY the first question about a unit answers true and records
// it, the next answers false. So ask once for each burst, and only after every other condition has
// been met.
bool BattleCutIn::IsMovieWanted(int unitId) const
{
    // This comes before the record is touched, so a burst at this speed doesn't use up the day's
    // showing.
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

// Nothing else can begin so early: it would move figures in a battle that isn't as far as the others yet.
bool BattleCutIn::Announce(UnitCtrl& unit)
{
    unit.PlayCutInFlag = unit.MovieId != 0 && IsMovieWanted(unit.UnitId);
    if (!unit.PlayCutInFlag)
        return false;
    announced = &unit;
    // Cleared before the movie starts, so that an end reported at once is not overwritten.
    isMovieOver = false;
    soundMgr->PlaySe(eSE::BTL_BUTTON_SKILL);
    PlayMovie(unit, Bind(this, [this] { isMovieOver = true; }));
    StartRoutine(WaitForBurst());
    return true;
}

// It may come to nothing meanwhile.
Routine BattleCutIn::WaitForBurst()
{
    while (announced && (!isMovieOver || battleManager->coop.IsBusy()))
        co_await NextFrame();
    // If Play has taken `announced` away, the burst has come and the darkness stays for it.
    // Otherwise the movie is over, no burst followed and it gets light again; with `announced`
    // empty, a later Play starts from the beginning.
    if (std::exchange(announced, nullptr))
        SetBlackout(TRANSPARENT);
}

Routine BattleCutIn::WaitForMovie(Action<> onEnd)
{
    while (!isMovieOver)
        co_await NextFrame();
    onEnd();
}

void BattleCutIn::Play(UnitCtrl& unit, Action<> onEnd)
{
    if (IsAnnounced(unit)) {
        // Tells WaitForBurst to leave the shade alone. PlayCutInFlag keeps what Announce has set,
        // as a second question could be answered differently.
        announced = nullptr;
        StartRoutine(WaitForMovie(std::move(onEnd)));
        return;
    }
    soundMgr->PlaySe(eSE::BTL_BUTTON_SKILL);
    // The partner's unit is ruled out before IsMovieWanted, or its burst would be recorded as a
    // movie that was shown.
    unit.PlayCutInFlag = unit.MovieId != 0 && !unit.IsCoopUnit && IsMovieWanted(unit.UnitId);
    if (unit.IsCoopUnit)
        StartRoutine(RunIn(&unit, onEnd));
    else if (unit.PlayCutInFlag)
        PlayMovie(unit, onEnd);
    else
        StartRoutine(PlayMotion(&unit, onEnd));
}

void BattleCutIn::PlayMovie(const UnitCtrl& unit, Action<> onEnd)
{
    const Skill& skill = *unit.unitActionController->skillDictionary[unit.UnionBurstSkillId];
    const BattleTimeScale& speed = battleManager->battleTimeScale;
    float playSpeed = speed.SpeedupFlag() ? speed.SpeedUpRate() : 1;
    // A fast one would drop every other picture.
    if (int rate = BattleReport::FrameRateOf(*battleManager); rate == 30 && playSpeed > 1) {
        // At 30 frames and a playSpeed of 2 the rate becomes 60 until the movie ends; onEnd then
        // sets it back to 30.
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

// Whoever gathers strength, and those who are about to meet it. Only what loops may move on here: a motion that ends would
// end at another time in the battle.
static List<Ref<BattleSkeletonController>> FiguresAround(const UnitCtrl& unit)
{
    // The unit itself is in even if its motion doesn't loop. A figure may stand in the list only
    // once, or it would move twice in each step.
    List<Ref<BattleSkeletonController>> figures{unit.GetCurrentSkeletonCtrl()};
    for (const Ref<UnitCtrl>& target : unit.Battle().BlackoutUnitTargetList)
        if (auto figure = target->GetCurrentSkeletonCtrl(); figure->loop)
            figures.AddIfNoContains(figure);
    return figures;
}

static void Show(UnitCtrl& unit, UnitCtrl::Motion motion, int number, bool isLoop)
{
    BattleSkeletonController& figure = *unit.GetCurrentSkeletonCtrl();
    std::string name = figure.ConvertAnimeIdToAnimeName(motion, number, -1, unit.MotionPrefix());
    if (figure.GetSkeleton().Data().FindAnimation(name))
        figure.GetState().SetAnimation(0, name, isLoop);
    // The sound is asked for even if the skeleton lacks the animation and the figure keeps its old
    // motion.
    UnitSounds::Of(unit).PlayMotion(motion, name, 0);
}

// Its motion up to where the skill goes on with it. The skill sets the figure to that place anyway.
Routine BattleCutIn::PlayMotion(Ref<UnitCtrl> unit, Action<> onEnd)
{
    constexpr float WITHOUT_MOTION = 0.5f, DARKENING = 0.12f;
    Shared<Skill> skill = unit->unitActionController->skillDictionary[unit->UnionBurstSkillId];
    List<Routine> effects = unit->unitActionController->EffectsOfCutIn(skill);
    List<Ref<BattleSkeletonController>> figures = FiguresAround(*unit);
    Ref<EffectObject> around = unit->IsOther ? enemyGathering : gathering;
    around->Play(battleManager->sceneObject->ToWorld().Point(UnitPlaces::Center(*unit)));
    if (skill->ZoomEffect.Enable)
        playCamera->StartZoomEffect(skill->ZoomEffect, unit, 0);

    bool hasMotion = skill->CutInSkipTime > 0;
    if (hasMotion)
        Show(*unit, skill->AnimId, skill->SkillNum, false);
    float time = 0, duration = hasMotion ? skill->CutInSkipTime : WITHOUT_MOTION;
    for (float passed = 0; time < duration; co_await NextFrame()) {
        // A frame is cut into whole steps, and what was run too much is carried over as a negative
        // rest. Frames of 1.5 steps run 2 steps and leave -0.5, then 1 step and leave 0: three
        // steps in two frames.
        for (passed += World::Current().DeltaTime(); passed > 0; passed -= DELTA_TIME, time += DELTA_TIME) {
            for (const Ref<BattleSkeletonController>& figure : figures)
                figure->RealUpdate();
            effects.RemoveAll([](Routine effect) { return !effect.Step(); });
            playCamera->Step();
        }
        for (const Ref<BattleSkeletonController>& figure : figures)
            figure->RealLateUpdate();
        // Full darkness is reached after 0.12 seconds; at 0.06 the alpha is half that of
        // BlackoutColor.
        SetBlackout(skill->BlackoutColor.WithAlpha(skill->BlackoutColor.a * std::min(time / DARKENING, 1.0f)));
    }
    onEnd();
    around->LoopStop();
    // Tested after onEnd, since that is where the skill can begin.
    if (unit->CurrentState != ActionState::SKILL_1)   // nothing came of it
        Show(*unit, UnitCtrl::Motion::IDLE, -1, true);
}

// A partner's unit stands already where its burst begins. It is seen to run there while everybody waits in the dusk.
Routine BattleCutIn::RunIn(Ref<UnitCtrl> unit, Action<> onEnd)
{
    constexpr Color DUSK{0, 0, 0, 150 / 255.0f};
    Ref<BattleSkeletonController> figure = unit->GetCurrentSkeletonCtrl();
    Show(*unit, UnitCtrl::Motion::RUN, -1, true);
    SetBlackout(DUSK);
    // Only the figure is moved, relative to its unit: it starts at INVISIBLE_X while the unit
    // keeps its place. A unit at INVISIBLE_X or left of it doesn't run at all.
    for (float x = BattleDefine::INVISIBLE_X - unit->X(); x < 0; co_await NextFrame()) {
        figure->sceneObject->SetLocalPosX(x);
        figure->RealUpdate();
        figure->RealLateUpdate();
        x += World::Current().DeltaTime() * BattleDefine::COOP_UNIT_SPEED;
    }
    // The loop ends before an x of 0 or more is applied, so the last bit of the way is made up
    // here.
    figure->sceneObject->SetLocalPosX(0);
    onEnd();
}

Routine BattleCutIn::FadeOut()
{
    constexpr float DURATION = 0.5f;
    float alpha = shade->Alpha();
    for (float left = DURATION; left > 0; left -= World::Current().DeltaTime()) {
        // Counted from the alpha found at the start, so a half dark field fades without a jump:
        // 0.6 is 0.3 after a quarter of a second.
        shade->SetAlpha(alpha * left / DURATION);
        co_await NextFrame();
    }
    shade->SetActive(false);
}

// The darkness is a night sky. Black leaves it as it is, other colours tint it.
void BattleCutIn::SetBlackout(Color color)
{
    // Raises all channels until the largest is 1. Black becomes white, which leaves the texture
    // unchanged; (0.5, 0, 0) becomes (1, 0.5, 0.5), a light red tint.
    float rest = 1 - std::max({color.r, color.g, color.b});
    shade->SetActive(color.a > 0);
    shade->SetColor({color.r + rest, color.g + rest, color.b + rest, color.a});
}
