/*
 * Fills the detail panel of one floor and moves it in and out of view. Setup decides whether the
 * floor or its extra quest is shown, and isExtra then steers the enemies, rewards, clan members
 * and button targets. Button handlers are wired in Setup but wait for IsButtonActive, which Update
 * switches on when the appearing move has ended. After a disappearing move Update destroys the
 * object instead. Setup is meant for a fresh object, since rewardCount and the list of enemy cards
 * start empty and only grow.
 */
#include "modes/tower/top/PartsFloorDetailInfoGroup.h"

#include "core/SingletonTree.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitDefine.h"
#include "data/UnitUtility.h"
#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerEnemyParameter.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "data/master/tower/MasterTowerWaveGroupData.h"
#include "data/master/unit/MasterUnitEnemyData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/tower/TowerEntry.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "modes/tower/extra/TowerExChallenge.h"
#include "modes/tower/replay/TowerReplay.h"
#include "modes/tower/top/FloorMovingTweenContainer.h"
#include "modes/tower/top/PartsDialogFloorArrivedMember.h"
#include "modes/tower/top/PartsTowerRecovery.h"
#include "modes/tower/top/TowerChallenge.h"
#include "outgame/clan/ClanUtility.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsFloorDetailInfoGroup, floorNumLabel, tabObj, exTabLockIcon, bossMark, detailBackBg, unitSkeletonGroup, rewardParent,
       rewardItemIcons, clearedStamp, recovery, challengeButton, arrivedMemberButton, clearPartyButton,
       arrivedMemberNumLabel, modeSelectTab, rehearsalAlert, inputBlockLayerObj, uiGroupDisappearDuringAnim,
       uiGroupPanel)

using eState = TowerFloorData::eState;

template <class Act>
Action<> PartsFloorDetailInfoGroup::WhenActive(Act act)
{
    // The flag is tested at the moment of the tap, not when the handler is wired, so handlers can
    // be set up before the panel has arrived. Any callable without arguments will do, such as the
    // plain Begin functions in SetButtons.
    return Bind(this, [this, act] {
        if (IsButtonActive)
            act();
    });
}

void PartsFloorDetailInfoGroup::Setup(const TowerFloorData& shown, int bgPos, bool wantsExtra, Action<int> onTab)
{
    FindManagers();
    towerTempData = CreateSingletonTree<PartsFloorDetailInfoGroup>().Get<TowerTempData>();
    floor = shown;
    // Asking for the extra floor is not enough: without an extra quest, or before the floor is
    // cleared, the normal view is shown. Everything below reads isExtra, so it is settled first.
    isExtra = wantsExtra && floor.IsExistExtra && floor.State == eState::Clear;
    // In the extra view this also stores CurrentExQuestId in the shared data. ShowRewards and
    // ShowMembers read it through ExQuestId, so they must come later.
    FloorDetailInfoData info = CreateFloorDetailInfoData();
    floorNumLabel->SetText(eTextId::FLOOR_NUM, floor.FloorNum);
    floorNumLabel->SetActive(!floor.IsExistExtra);
    tabObj->SetActive(floor.IsExistExtra);
    tabObj->SetTabLabel(0, ConstText::Format(eTextId::FLOOR_NUM, floor.FloorNum));
    bossMark->SetActive(floor.IsBossFloor);
    loadBgTexture(info.BackGroundId, bgPos);
    ShowEnemies(info);
    ShowRewards(info);
    ShowMembers();
    recovery->SetActive(!isExtra);
    // The recovery part gets a callback and not a value, so it sees the current state of
    // IsButtonActive each time it asks.
    recovery->Setup(towerTempData, Bind(this, [this] { return !IsButtonActive; }));
    clearPartyButton->SetEnabled(info.IsClearPartyEnable);
    SetTab(std::move(onTab));
    SetButtons();
    // Comes after ShowRewards, because the cleared stamps are limited by the rewardCount counted
    // there.
    updateModeDisplay();
}

int PartsFloorDetailInfoGroup::ExQuestId() const
{
    return isExtra ? towerTempData->CurrentExQuestId : TowerDefine::INVALID_EX_QUEST_ID;
}

bool PartsFloorDetailInfoGroup::IsCleared() const
{
    // The extra view exists only on a cleared floor, so the floor's state says nothing about the
    // extra quest; its own id has to be looked up.
    return isExtra ? towerTempData->ClearedExQuestIdList.Contains(ExQuestId()) : floor.State == eState::Clear;
}

FloorDetailInfoData PartsFloorDetailInfoGroup::CreateFloorDetailInfoData() const
{
    auto quest = masterDataMgr->masterTowerQuestData->GetWithFloorNum(floor.FloorNum);
    if (!isExtra)
        return {*quest, EnemyConditions(floor.State, towerTempData->EnemyUnitList)};
    // Although the method is const, it changes the shared TowerTempData: the id is stored first,
    // then the enemy list is prepared, and only then is ExEnemyUnitList read.
    towerTempData->CurrentExQuestId = quest->open_tower_ex_quest_id;
    TowerUtility::InitializeExEnemyList(*towerTempData);
    // Challenge is passed in place of floor.State, which is Clear here and would show the enemies
    // with 0 HP.
    return {*masterDataMgr->masterTowerExQuestData->Get(quest->open_tower_ex_quest_id),
            EnemyConditions(eState::Challenge, towerTempData->ExEnemyUnitList)};
}

// Of those who live only persons and bosses show their TP.
static bool HasTp(const TowerUnit& enemy)
{
    // A unit that lacks a row in either table counts as having no TP, and its rate then becomes 0.
    auto master = MasterDataManager::Instance();
    auto parameter = master->masterTowerEnemyParameter->Get(enemy.UnitId);
    auto figure = parameter ? master->masterUnitEnemyData->Get(parameter->unit_id) : nullptr;
    return figure && (UnitUtility::IsPersonUnit(figure->prefab_id) || UnitUtility::JudgeIsBoss(parameter->unit_id));
}

List<FloorDetailInfoData::Condition>
PartsFloorDetailInfoGroup::EnemyConditions(eState state, const List<Shared<TowerUnit>>& enemies) const
{
    constexpr float MAX_ENERGY = UnitDefine::MAX_ENERGY;
    List<FloorDetailInfoData::Condition> conditions;
    // Only in this state do the given enemies matter, with one condition for each in list order.
    // An enemy with half of MAX_ENERGY gets a rate of 0.5, provided HasTp accepts it.
    if (state == eState::Challenge) {
        for (const auto& enemy : enemies)
            conditions.Add({enemy->Hp, enemy->MaxHp,
                            HasTp(*enemy) ? static_cast<float>(enemy->Energy) / MAX_ENERGY : 0});
        return conditions;
    }
    auto quest = masterDataMgr->masterTowerQuestData->GetWithFloorNum(floor.FloorNum);
    auto wave = masterDataMgr->masterTowerWaveGroupData->Get(quest->wave_group_id);
    // Otherwise the wave group only tells how many conditions are needed, and a missing group
    // gives an empty list. A cleared floor sets just the HP to 0; any other state sets just the TP
    // rate with which the quest starts.
    for (int i = 0; wave && i < wave->ValidEnemyIdNum(); i++)
        if (state == eState::Clear)
            conditions.Add({.hp = 0});
        else
            conditions.Add({.tpRate = static_cast<float>(quest->start_tp_rate) / MAX_ENERGY});
    return conditions;
}

void PartsFloorDetailInfoGroup::ShowEnemies(const FloorDetailInfoData& info)
{
    for (int i = 0; i < info.unitInfoDatas.Count(); i++) {
        auto card = resourceMgr->InstantiateAndGetComponent<UnitInfoVerSkeleton>(
            eResourceId::PARTS_UNIT_INFO_VER_SKELETON, unitSkeletonGroup);
        card->Init(info.unitInfoDatas[i], i);
        card->sceneObject->SetLocalPosition(info.unitInfoDatas[i].LocalPos);
        // The cards are kept for later: LoadSkeletonOfUnitInfo loads their figures, and
        // PlayDisappearAnim switches them off and reorders them.
        unitInfoSkeletons.Add(card);
    }
}

void PartsFloorDetailInfoGroup::ShowRewards(const FloorDetailInfoData& info)
{
    // The additional reward takes the first slot and the others follow while slots remain. An id
    // that comes out as 0 uses no slot, so with five slots, an additional reward and three icons
    // of which the second gives 0, rewardCount ends at 3 and the last two slots are hidden.
    if (info.additionalRewardId != 0)
        ShowReward(rewardCount++, info.additionalRewardId, eInventoryType::RoomItem, 1);
    for (int i = 0; i < info.rewardIcons.Count() && rewardCount < rewardItemIcons.Count(); i++)
        if (int id = ResourceDefine::ShownCurrencyId(info.rewardIcons[i]); id != 0)
            ShowReward(rewardCount++, id, ResourceDefine::GetResourceTypeFromRewardId(id), info.rewardNums[i]);
    for (int i = 0; i < rewardItemIcons.Count(); i++)
        rewardItemIcons[i]->SetActive(i < rewardCount);
}

void PartsFloorDetailInfoGroup::ShowReward(int slot, int rewardId, eInventoryType type, int count)
{
    ItemIcon& icon = *rewardItemIcons[slot];
    icon.SetId(rewardId, type);
    if (count > 1)
        icon.SetUseNum(count);
    icon.SetForceEnabled(!IsCleared());
    Dialogs::TellWhenHeld(icon, type);
}

void PartsFloorDetailInfoGroup::ShowMembers()
{
    // Kept in a field because the button opens the dialog with this same list later on.
    arrivedMemberList = TowerUtility::SearchArrivedMember(towerTempData->ClanMemberInfoList, floor.FloorNum, ExQuestId());
    arrivedMemberButton->SetActive(!arrivedMemberList.IsEmpty());
    arrivedMemberNumLabel->SetText(eTextId::TOWER_ARRIVED, arrivedMemberList.Count());
}

// The extra floor opens with the victory below it.
void PartsFloorDetailInfoGroup::SetTab(Action<int> onTab)
{
    enum { FLOOR, EXTRA };
    // The tab also counts as locked while the unlock animation is still due, even though the floor
    // is cleared, so that PlayUnlockExAnimation finds a visible lock to open.
    bool isLocked = floor.State != eState::Clear || towerTempData->IsPlayExUnlockAnim;
    tabObj->SetSelectedTab(isExtra ? EXTRA : FLOOR);
    exTabLockIcon->SetActive(isLocked);
    if (isLocked)
        tabObj->SetForceDisableButton(EXTRA);
    // The first callback changes the tab and obeys IsButtonActive. The second answers with the
    // opening condition and does not look at the flag.
    tabObj->SetTabButtonCallback(Bind(this, [this, onTab](int tab) {
        if (IsButtonActive)
            onTab(tab);
    }), Bind(this, [this](int) { viewMgr->OpenNoticeWindow(eTextId::TOWER_EXTRA_OPEN_CONDITION, floor.FloorNum); }));
}

void PartsFloorDetailInfoGroup::PlayUnlockExAnimation(Action<> onEnd)
{
    constexpr int UNLICK_ANIMATION_DEPTH = 9601;
    // Held in a field so that the controller outlives this call while its animation runs.
    unlockAnimation = MakeShared<UnlockContentsAnimationController>(exTabLockIcon->sceneObject);
    unlockAnimation->SetDepth(UNLICK_ANIMATION_DEPTH);
    // Index 1 is the extra tab, the same as EXTRA in SetTab.
    unlockAnimation->AddItem({tabObj->Buttons()[1].button, exTabLockIcon, nullptr});
    unlockAnimation->StartAnimation(std::move(onEnd));
}

void PartsFloorDetailInfoGroup::OpenReplayList() const
{
    auto quest = masterDataMgr->masterTowerQuestData->GetWithFloorNum(floor.FloorNum);
    TowerReplay::OpenList(isExtra ? ExQuestId() : quest->tower_quest_id);
}

void PartsFloorDetailInfoGroup::SetButtons()
{
    bool isNext = floor.State == eState::Challenge;
    // In the extra view the button stays enabled even when the extra quest is cleared, whereas a
    // normal floor can only be challenged while it is the next one.
    challengeButton->SetEnabled(isNext || isExtra);
    challengeButton->onClick = {WhenActive(isExtra ? &TowerExChallenge::Begin : &TowerChallenge::Begin)};
    challengeButton->onDisabledClick = {WhenActive([this] { OnChallengeDisabled(); })};
    clearPartyButton->onClick = {WhenActive([this] { OpenReplayList(); })};
    clearPartyButton->onDisabledClick = {
        WhenActive([this] { viewMgr->OpenNoticeWindow(eTextId::TOWER_DISABLED_CLEAR_PARTY_ALERT); })};
    arrivedMemberButton->onClick = {WhenActive([this] {
        Dialogs::OpenFloorArrivedClanMember(
            floor.FloorNum, ExQuestId(), arrivedMemberList,
            Bind(this, [](int viewerId) { ClanUtility::OpenOtherUserProfile(viewerId); }));
    })};

    enum { REHEARSAL, BATTLE };
    modeSelectTab->SetActive(isNext);
    modeSelectTab->SetSelectedTab(towerTempData->IsRehearsal ? REHEARSAL : BATTLE);
    // The mode changes only while taps count. The tab is then set from the stored mode in either
    // case, so an ignored tap cannot leave it showing the wrong one.
    modeSelectTab->SetTabButtonCallback(Bind(this, [this](int mode) {
        if (IsButtonActive)
            towerTempData->IsRehearsal = mode == REHEARSAL;
        modeSelectTab->SetSelectedTab(towerTempData->IsRehearsal ? REHEARSAL : BATTLE);
        updateModeDisplay();
    }));
}

// A rehearsal wins nothing.
void PartsFloorDetailInfoGroup::updateModeDisplay()
{
    // IsRehearsal lives in the shared data and may still be set when another floor is shown, so
    // the floor's state is tested as well.
    bool isRehearsal = towerTempData->IsRehearsal && floor.State == eState::Challenge;
    rehearsalAlert->SetActive(isRehearsal);
    rewardParent->GetComponent<UIWidget>()->SetAlpha(isRehearsal ? 0.4f : 1);
    for (int i = 0; i < clearedStamp.Count(); i++)
        clearedStamp[i]->SetActive(i < rewardCount && IsCleared());
}

void PartsFloorDetailInfoGroup::OnChallengeDisabled() const
{
    // With 12 floors cleared, floor 14 is reported as not yet reached and floor 9 as already
    // cleared.
    bool isAbove = UserData::Instance()->ClearedTowerFloorNum < floor.FloorNum;
    viewMgr->OpenNoticeWindow(isAbove ? eTextId::TOWER_UNREACH_FLOOR_ALERT : eTextId::TOWER_CLEARED_FLOOR_ALERT);
}

void PartsFloorDetailInfoGroup::loadBgTexture(int backgroundId, int bgPos)
{
    // A texture that fails to load leaves the background as it is. Otherwise bgPos is turned from
    // pixels into a share of the height: 256 on a texture 1024 high moves the part by 0.25. It is
    // added to the present y, so each further call would shift it again.
    auto texture = resourceMgr->LoadResourceImmediately<Texture>(eResourceId::BG_BATTLE, backgroundId);
    if (!texture)
        return;
    detailBackBg->SetMainTexture(texture);
    Rect part = detailBackBg->UVRect();
    part.y += static_cast<float>(bgPos) / static_cast<float>(texture->Height());
    detailBackBg->SetUVRect(part);
}

void PartsFloorDetailInfoGroup::PlayAppearAnim(Ref<FloorMovingTweenContainer> way) { Move(eAnimKind::Appear, way); }

void PartsFloorDetailInfoGroup::PlayDisappearAnim(Ref<FloorMovingTweenContainer> way, int sortingOrder)
{
    // Taps are refused from the start of the move. The order is then set on the panel and on each
    // card, as the cards have a sorting order of their own.
    IsButtonActive = false;
    Move(eAnimKind::Disappear, way);
    uiGroupPanel->SetSortingOrder(sortingOrder);
    for (auto card : unitInfoSkeletons) {
        card->SetPanelSortingOrder(sortingOrder);
        card->OffSkeleton();
    }
}

void PartsFloorDetailInfoGroup::Move(eAnimKind kind, Ref<FloorMovingTweenContainer> way)
{
    animKind = kind;
    // Kept so that CheckEndAnim can ask it for arrival; until a first move there is none, and
    // CheckEndAnim returns true.
    movingTweenContainer = way;
    inputBlockLayerObj->SetActive(true);
    uiGroupDisappearDuringAnim->SetActive(false);
    way->Play(*sceneObject);
}

bool PartsFloorDetailInfoGroup::CheckEndAnim() const
{
    return !movingTweenContainer || movingTweenContainer->HasArrived();
}

void PartsFloorDetailInfoGroup::Update()
{
    if ((animKind != eAnimKind::Appear && animKind != eAnimKind::Disappear) || !CheckEndAnim())
        return;
    // The kind becomes Idle before anything else happens, so the end of a move is handled once.
    // After Destroy the method returns at once and touches no more members.
    if (std::exchange(animKind, eAnimKind::Idle) == eAnimKind::Disappear)
        return sceneObject->Destroy();
    IsButtonActive = true;
    inputBlockLayerObj->SetActive(false);
    uiGroupDisappearDuringAnim->SetActive(true);
}

void PartsFloorDetailInfoGroup::LoadSkeletonOfUnitInfo()
{
    for (auto card : unitInfoSkeletons)
        card->LoadSkeleton();
}
