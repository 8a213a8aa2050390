/*
 * Places the figures of members and enemies and moves them over the stage. InitUnit matches the
 * figures to the shared party and wave data and sets them off to the sides; the walks then move
 * the two parent objects, so that each group arrives as a whole. Members and enemies walk in
 * separate routines, and a new walk stops the one before it. Between waves the groups stand still:
 * the fallen are shown first, then a single member runs on.
 */
#include "modes/coop/lobby/PartsCoopLobby.h"

#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "modes/coop/lobby/CoopFigures.h"
#include "modes/coop/session/CoopTempData.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/SkeletonDefine.h"
#include "sound/SoundManager.h"

FIELDS(PartsCoopLobby, playerList, enemyList, leftPedestals, rightPedestals, playerMovePos, enemyMovePos)

using Motion = eSkeletonCharacterAnimeId;
using namespace CoopDefine;

static CoopTempData& Store() { return *CoopTempData::Instance(); }
static int NextWave() { return TempData::Instance()->BattleStageData->NumStartWave; }   // from 1; before the quest 0

static bool HasLeft(const PartyUserInfo& member)
{
    return member.UserOnlineState == eCoopUserOnlineState::DISCONNECTED ||
           member.UserOnlineState == eCoopUserOnlineState::LEAVING;
}

// Into a quest that runs he may come back.
void PartsCoopLobby::InitUnit()
{
    CoopTempData& coop = Store();
    // Before the quest and at its start, whoever has left loses his place in the battle order.
    // During an interval he keeps it, though PlaceMembers sets up no figure for him.
    for (const PartyUserInfo& member : coop.PartyUserList)
        if (HasLeft(member) && coop.LobbyState != eCoopLobbyState::INTERVAL)
            coop.RemoveBattleOrder(member.ViewerId);
    // Collected first, as removing entries while going through the dictionary would upset the
    // loop.
    List<int> gone;
    for (const auto& [viewerId, figure] : UnitDic)
        if (!coop.BattleOrderViewerIdList.Contains(viewerId))
            gone.Add(viewerId);
    for (int viewerId : gone)
        RemoveUnit(viewerId);
    PlaceMembers();
    PlaceEnemies();
}

void PartsCoopLobby::RemoveUnit(int viewerId)
{
    if (Ref<CoopUnit> figure = SearchCoopUnit(viewerId))
        figure->sceneObject->Destroy();
    UnitDic.Remove(viewerId);
}

Ref<CoopUnit> PartsCoopLobby::SearchCoopUnit(int viewerId) const
{
    const Ref<CoopUnit>* figure = UnitDic.TryGet(viewerId);
    return figure ? *figure : nullptr;
}

// They stand beside their points, as far away as the whole group has walked.
void PartsCoopLobby::PlaceMembers()
{
    List<int> order = Store().BattleOrderViewerIdList;
    order.RemoveAll([](int viewerId) {   // who fell in an earlier wave is gone, too
        PartyUserInfo member = Store().GetPartyUserInfo(viewerId);
        return HasLeft(member) || (Store().IsDead(member) && member.IsPlayedDeadAnimation);
    });
    for (const Ref<UISprite>& point : playerMovePos)
        point->SetActive(false);
    // Marks without a member stay hidden: with two members and three marks, the third isn't shown.
    // Members beyond the last mark get no figure.
    for (int i = 0; i < order.Count() && i < playerMovePos.Count(); i++) {
        Ref<CoopUnit> figure = SearchCoopUnit(order[i]);
        // A figure that exists is used again, and Init below is called for it as well, so a
        // changed battle order moves it to its new place.
        if (!figure) {
            figure = resourceMgr->InstantiateAndGetComponent<CoopUnit>(eResourceId::COOP_UNIT, playerList);
            UnitDic.Set(order[i], figure);
        }
        playerMovePos[i]->SetActive(true);
        // With a mark at -100 and a distance of 500 the figure stands at -600, and the parent's
        // walk from 0 to 500 brings it to the mark.
        Vector3 place = playerMovePos[i]->sceneObject->LocalPosition() - Vector3(DISTANCE_FROM_INIT_POS, 0);
        figure->Init(Store().GetPartyUserInfo(order[i]), place, playerMovePos[i], i);
    }
}

void PartsCoopLobby::PlaceEnemies()
{
    for (const auto& [wave, status] : Store().CoopWaveStatusDic) {
        // Waves count from 0 here, but NextWave from 1. With NextWave at 3, wave 0 is over, wave 1
        // has just been fought and still appears, and wave 2 is next.
        bool isOver = status.IsPlayedDeadAnimation || wave + 2 < NextWave();   // the last one is still to be seen
        // Unlike a member, an enemy who already has a figure isn't set up again.
        if (isOver || wave >= enemyMovePos.Count() || EnemyUnitDic.ContainsKey(wave))
            continue;
        auto figure = resourceMgr->InstantiateAndGetComponent<CoopEnemy>(eResourceId::COOP_ENEMY, enemyList);
        EnemyUnitDic.Set(wave, figure);
        // The mirror image of the members: they start to the right of their marks and walk left.
        figure->Init(status.FrontEnemyUnitId,
                     enemyMovePos[wave]->LocalPosition() + Vector3(DISTANCE_FROM_INIT_POS, 0), wave);
    }
}

// Puts both groups where the entry walk would have ended, without walking.
void PartsCoopLobby::SetDefaultPosition()
{
    playerList->SetLocalPosition({DISTANCE_FROM_INIT_POS, 0});
    enemyList->SetLocalPosition({-DISTANCE_FROM_INIT_POS, 0});
    Arrive();
    ChangeEnemies(Motion::IDLE);
}

void PartsCoopLobby::ResetMotion()
{
    for (const auto& [viewerId, figure] : UnitDic) {
        bool isReady = Store().IsReadied(viewerId);
        figure->ChangeMotion(isReady ? Motion::COOP_STAND_BY : Motion::IDLE_NO_WEAPON, !isReady);
        figure->ChangeReady(isReady);
    }
}

void PartsCoopLobby::ChangeEnemies(Motion motion)
{
    for (const auto& [wave, figure] : EnemyUnitDic)
        figure->ChangeMotion(motion, true);
}

// Hides what belongs to a standing group before it moves; Arrive shows it again.
void PartsCoopLobby::SetOut(Motion motion)
{
    leftPedestals->SetActive(false);
    for (const auto& [viewerId, figure] : UnitDic) {
        figure->ShowInfo(false);
        figure->HideChatObject();
        figure->ChangeMotion(motion, true);
    }
}

// ResetMotion replaces the running motion by the one that fits each member's ready state.
void PartsCoopLobby::Arrive()
{
    leftPedestals->SetActive(true);
    ResetMotion();
    for (const auto& [viewerId, figure] : UnitDic) {
        figure->ShowInfo(true);
        figure->ShowChatObject();
    }
}

// Both groups walk in at once, but onFinish waits for the members alone. The enemies' pedestals
// come back at the end of their own walk.
void PartsCoopLobby::PlayAnimationEntry(Action<> onFinish)
{
    rightPedestals->SetActive(false);
    ChangeEnemies(Motion::WALK);
    StopRoutine(enemyMoveCr);
    enemyMoveCr = StartRoutine(EnemyWalk(0, -DISTANCE_FROM_INIT_POS));
    PlayAnimationPlayerOnly(std::move(onFinish));
}

void PartsCoopLobby::PlayAnimationPlayerOnly(Action<> onFinish)
{
    SetOut(Motion::RUN);
    StopRoutine(moveExecCr);
    // Arrive comes before onFinish, so the caller finds the members standing with their info
    // shown.
    moveExecCr = StartRoutine(MemberWalk(0, DISTANCE_FROM_INIT_POS, Bind(this, [this, onFinish] {
                                             Arrive();
                                             onFinish();
                                         })));
}

// Here the members don't arrive: onFinish follows straight after the walk, and their pedestals and
// info stay hidden for the change to battle.
void PartsCoopLobby::PlayAnimationFirstBattle(Action<> onFinish)
{
    rightPedestals->SetActive(false);
    SetOut(Motion::RUN_GAME_START);
    ChangeEnemies(Motion::WALK);
    StopRoutine(enemyMoveCr);
    StopRoutine(moveExecCr);
    enemyMoveCr = StartRoutine(EnemyWalk(-DEFAULT_FROM_POS, -DEFAULT_TO_POS));
    moveExecCr = StartRoutine(MemberWalk(DEFAULT_FROM_POS, DEFAULT_TO_POS, std::move(onFinish)));
}

// Moves one object along x at an even speed. From 0 to 500 at a speed of 1000 takes half a second;
// equal ends take no step at all.
static Routine Walk(Ref<SceneObject> walker, float from, float to, float speed = UNIT_MOVE_SPEED)
{
    float duration = std::abs(to - from) / speed;
    // The object is checked in every frame, as it may be destroyed on the way.
    for (float time = 0; walker && time < duration; co_await NextFrame()) {
        time += World::Current().DeltaTime();
        // Capped at 1, so a long last frame doesn't carry it past its goal: 0.6 of 0.5 seconds
        // still gives exactly the end.
        walker->SetLocalPosX(from + (to - from) * std::min(1.0f, time / duration));
    }
}

Routine PartsCoopLobby::MemberWalk(float from, float to, Action<> onFinish)
{
    co_await Walk(playerList, from, to);
    onFinish();
}

Routine PartsCoopLobby::EnemyWalk(float from, float to)
{
    co_await Walk(enemyList, from, to);
    rightPedestals->SetActive(true);
    ChangeEnemies(Motion::IDLE);
}

void PartsCoopLobby::PlayAnimationWaveInterval(Action<> onFinish)
{
    SetDefaultPosition();
    // Has to follow SetDefaultPosition, which shows info and chat and sets the motion by ready
    // state.
    for (const auto& [viewerId, figure] : UnitDic) {
        figure->ShowInfo(false, true);
        figure->HideChatObject();
        figure->ChangeMotion(Motion::IDLE_STAND_BY, true);
    }
    StopRoutine(moveExecCr);
    moveExecCr = StartRoutine(WaveInterval(std::move(onFinish)));
}

Routine PartsCoopLobby::WaveInterval(Action<> onFinish)
{
    co_await Seconds(1);
    co_await Seconds(ShowWhoFell());
    leftPedestals->SetActive(false);
    rightPedestals->SetActive(false);
    // If the next player has no figure, the run is left out and onFinish still follows, so the way
    // into battle isn't held up.
    if (Ref<CoopUnit> next = SearchCoopUnit(Store().CoopBattle->PlayingViewerId)) {
        next->ChangeMotion(Motion::RUN, true);
        float from = next->sceneObject->LocalPosition().x;
        // Each wave lies one ENEMY_DISTANCE further on: for wave 1 he runs to PLAYER_TO_POS, for
        // wave 3 two distances beyond it. He moves by himself, while the others stay.
        co_await Walk(next->sceneObject, from, PLAYER_TO_POS + static_cast<float>(NextWave() - 1) * ENEMY_DISTANCE,
                      INTERVAL_UNIT_MOVE_SPEED);
        // He may have been removed during the run.
        if (next)
            next->ChangeMotion(Motion::IDLE_STAND_BY, true);
    }
    onFinish();
}

// After a victory one enemy, else whoever has just lost
float PartsCoopLobby::ShowWhoFell()
{
    constexpr float ENEMY_DEAD_ANIME_WAIT_TIME = 0.5f, FRIEND_DEAD_ANIME_WAIT_TIME = 0.8f;
    CoopTempData& coop = Store();
    if (coop.IsWinQuestBattle) {
        // The flag for the animation is set only on an enemy who was just beaten, because that is
        // tested first. Once it is set, he doesn't fall a second time, and PlaceEnemies gives him
        // no new figure.
        for (const auto& [wave, figure] : EnemyUnitDic)
            if (CoopWaveStatus& status = coop.CoopWaveStatusDic[wave];
                status.IsLastBeated && !std::exchange(status.IsPlayedDeadAnimation, true)) {
                figure->ChangeMotionDie();
                break;
            }
        return ENEMY_DEAD_ANIME_WAIT_TIME;
    }
    for (PartyUserInfo& member : coop.PartyUserList) {
        Ref<CoopUnit> figure = SearchCoopUnit(member.ViewerId);
        // The order of the tests matters: the animation counts as played only for a member who has
        // a figure and has just lost. PlaceMembers later leaves him out by this flag.
        if (!figure || !member.IsLastBeated || std::exchange(member.IsPlayedDeadAnimation, true))
            continue;
        soundMgr->PlaySe(eSE::SYS_DIE);
        figure->ChangeMotionDie();
        figure->ShowInfo(false);
    }
    return FRIEND_DEAD_ANIME_WAIT_TIME;
}
