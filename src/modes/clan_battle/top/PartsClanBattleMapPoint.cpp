/*
 * Shows one boss of the map as a figure, dark or bright, or as the chest it has left. What is
 * drawn follows from a single state: UpdateEnemyStatus gathers what the server has told, FindState
 * picks the state from it, and ShowFooter and ShowModel draw by it. Initialize has to come first,
 * since the other steps read the boss's row and the rewards it keeps. A boss that is FALLING keeps
 * its figure until PlayDieAnimation and ShowChestCrossFade have run, and the latter ends in
 * FALLEN.
 */
#include "modes/clan_battle/top/PartsClanBattleMapPoint.h"

#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleBossGroup.h"
#include "data/master/quest/MasterWaveGroupData.h"
#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/clan_battle/ClanBattleRewards.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/top/ClanBattleState.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/ShaderDefine.h"
#include "skeleton/UnitSkeletonController.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsClanBattleMapPoint, gaugeNode, bossNode, standSpriteNode, button, pointSprite, enemyHpFrontSlider,
       dieEffects)

using Motion = eSkeletonCharacterAnimeId;
using Motions = eSkeletonBinaryAnimationId;

using ClanBattleState::Store, ClanBattleState::Top;

void PartsClanBattleMapPoint::Initialize(Ref<const Master::ClanBattleBossGroup> group,
                                         const Shared<ClanBattleRewardEffectData>& rewards, bool isLast,
                                         Action<> refresh)
{
    bossGroup = group;
    clanBattleRewardEffectData = rewards;
    isLastBoss = isLast;
    updateView = std::move(refresh);
    sceneObject->SetLocalPosition({float(group->position_x), float(group->position_y)});
    button->onClick = {Bind(this, &PartsClanBattleMapPoint::onClickPoint)};
    // Last, because it reads the row, the rewards and isLastBoss that are set above.
    UpdateEnemyStatus();
}

// The order matters: FindState needs bossInfo, and both drawing steps need the new state as well
// as isInterval.
void PartsClanBattleMapPoint::UpdateEnemyStatus()
{
    isInterval = ClanBattleUtil::IsIntervalTerm(Top().ClanBattleId, Top().Period);
    bool isOldMap = clanBattleRewardEffectData && clanBattleRewardEffectData->IsMapChange;
    // The server's bosses belong to the lap of now. On an old map they would give the wrong life
    // and enemy, so bossInfo stays empty there.
    bossInfo = isOldMap ? nullptr : Top().SearchBossInfo(bossGroup->order_num);
    state = FindState();
    ShowFooter();
    ShowModel();
}

PartsClanBattleMapPoint::eState PartsClanBattleMapPoint::FindState() const
{
    bool isRewarded = ClanBattleUtil::IsRewardExist();
    // On an old map every boss has fallen. Only the last one may still have its fall to show, and
    // this is decided before bossInfo is looked at, which is empty here.
    if (clanBattleRewardEffectData && clanBattleRewardEffectData->IsMapChange)
        return isLastBoss && ClanBattleTempData::Instance()->IsShowLastEnemyDead ? eState::FALLING : eState::FALLEN;
    int now = ClanBattleUtil::GetCurrentOrderNum();
    if (!bossInfo)
        return eState::FALLEN;
    // With boss 3 as the current one, boss 3 is OPEN while it has life left, and boss 4 is LATER.
    if (bossInfo->CurrentHp > 0)
        return now < bossInfo->OrderNum ? eState::LATER : eState::OPEN;
    // With boss 4 as the current one, boss 3 is the latest to fall. It stands for its death scene
    // only if there are rewards to show with it; otherwise its chest is there at once.
    bool isLatest = now == bossInfo->OrderNum + 1;
    return isLatest && isRewarded && clanBattleRewardEffectData ? eState::FALLING : eState::FALLEN;
}

// 0 for a boss that nobody knows yet
int PartsClanBattleMapPoint::EnemyOf() const
{
    if (bossInfo)
        return bossInfo->EnemyId;
    // Without the server's word, as on an old map, the first enemy of the first wave stands for
    // the boss.
    auto waves = masterDataMgr->masterWaveGroupData->GetWaveGroup(bossGroup->wave_group_id);
    return waves.IsEmpty() ? 0 : waves[0]->enemy_id[0];
}

void PartsClanBattleMapPoint::ShowFooter()
{
    bool isOpen = state == eState::OPEN && !isInterval;
    gaugeNode->SetActive(isOpen);
    // FindState gives OPEN only when bossInfo is there, so it needs no check. The casts keep the
    // fraction: 450 of 1000 gives 0.45, where whole numbers would give 0.
    if (isOpen)
        enemyHpFrontSlider->SetValue(bossInfo->MaxHp > 0 ? float(bossInfo->CurrentHp) / float(bossInfo->MaxHp) : 0);
    pointSprite->SetSpriteName(state == eState::LATER || isInterval ? "clanBattle_point_unreleased"
                                                                    : "clanBattle_point_normal");
}

// May be called again and again: a figure that stands already is kept and only its motion and
// colour are set anew.
void PartsClanBattleMapPoint::ShowModel()
{
    if (state == eState::FALLEN) {
        RemoveModel();
        return ShowChest("Idle");
    }
    if (!unitSkeletonController)
        CreateModel();
    // CreateModel leaves this empty when there is no enemy or nothing could be loaded.
    if (!unitSkeletonController)
        return;
    unitSkeletonController->PlayAnimeLazy(Motion::IDLE, true);
    bool isDark = state == eState::LATER || (isInterval && state == eState::OPEN);
    if (isDark) {
        unitSkeletonController->SetCurColorOffset(ClanBattleDefine::UNCHALLENGED_BOSS_COLOR);
        unitSkeletonController->ChangeShader(eShader::VERTEX_COLOR_PMA_LERP);
    } else {
        // The figure is reused, so one that was dark as LATER has to lose that shader once it is
        // OPEN.
        unitSkeletonController->ChangeDefaultShader();
    }
}

void PartsClanBattleMapPoint::CreateModel()
{
    constexpr int BETWEEN_GROUND_AND_GAUGES = 60, STEP_TO_THE_FRONT = 10;
    int enemyId = EnemyOf();
    if (enemyId == 0)
        return;
    unitSkeletonController = UnitSkeletonController::LoadCreateImmidiate(
        eSkeletonType::SD_NORMAL, UnitUtility::GetUnitResourceId(enemyId), 0, bossNode);
    if (!unitSkeletonController)
        return;
    // A boss with a smaller position_y is drawn before the others: 200 gives a depth of 40, and
    // -200 gives 80.
    unitSkeletonController->SetDepth(BETWEEN_GROUND_AND_GAUGES - bossGroup->position_y / STEP_TO_THE_FRONT);
    unitSkeletonController->LoadAnimationIDImmediately(Motions::BATTLE);
    float size = static_cast<float>(bossGroup->scale_ratio);
    SceneObject& figure = *unitSkeletonController->sceneObject;
    figure.SetLocalScale({size, size, 1});
    figure.SetLocalPosition(figure.LocalPosition() +
                            Vector3{float(bossGroup->map_position_x), float(bossGroup->map_position_y)});
}

// Clearing the reference lets ShowModel make a new figure later, and ends the loops below that
// wait on this one.
void PartsClanBattleMapPoint::RemoveModel()
{
    if (unitSkeletonController)
        unitSkeletonController->Destroy();
    unitSkeletonController = nullptr;
}

void PartsClanBattleMapPoint::ShowChest(const std::string& trigger)
{
    constexpr int GOLDEN_CHEST = 40004;
    constexpr float ABOVE_GROUND = 56;
    // One chest at most. A later call returns before its trigger, so a chest that came with "In"
    // is not disturbed by "Idle".
    if (chestObj)
        return;
    auto chest = resourceMgr->InstantiateAndGetComponent<Animator>(
        bossGroup->chest_id == GOLDEN_CHEST ? eResourceId::ANIM_CLAN_BATTLE_TOP_BOSS_CHEST_4
                                            : eResourceId::ANIM_CLAN_BATTLE_TOP_BOSS_CHEST_1,
        bossNode);
    chestObj = chest->sceneObject;
    chestObj->SetLocalPosition({chestObj->LocalPosition().x, ABOVE_GROUND});
    chest->SetTrigger(trigger);
}

int PartsClanBattleMapPoint::ChestId() const { return bossGroup->chest_id; }

Routine PartsClanBattleMapPoint::PlayDieAnimation()
{
    if (!unitSkeletonController)
        co_return;
    unitSkeletonController->ChangeDefaultShader();
    unitSkeletonController->PlayAnime(Motion::DIE, false);
    if (isLastBoss)
        dieEffects->Play();
    // The figure is looked at anew in each frame, since UpdateEnemyStatus may remove it during the
    // wait.
    while (unitSkeletonController && unitSkeletonController->IsPlayAnime())
        co_await NextFrame();
}

// The chest appears while the figure is still there, and the figure then fades away over it.
Routine PartsClanBattleMapPoint::ShowChestCrossFade()
{
    constexpr float WAIT_TIME = 0.45f, FADE_TIME = 0.2f;
    co_await Seconds(WAIT_TIME);
    ShowChest("In");
    soundMgr->PlaySe(eSE::SYS_CLEAR_1);
    // The alpha is the share of time left: with 0.1 of the 0.2 seconds to go it is 0.5. Without a
    // figure the loop is skipped.
    for (float left = FADE_TIME; left > 0 && unitSkeletonController; left -= World::Current().DeltaTime()) {
        unitSkeletonController->SetCurColor(unitSkeletonController->CurColor().WithAlpha(left / FADE_TIME));
        co_await NextFrame();
    }
    RemoveModel();
    // Set by hand so that IsFallen is right without another UpdateEnemyStatus. The footer looks
    // the same for FALLING and FALLEN and needs no redraw.
    state = eState::FALLEN;
}
