// The details of a floor: who waits there, what it gives, who has been there, and the way into its battle. The tower's
// top makes one for each floor that is looked at; it comes and goes by itself.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/tower/TowerFloorData.h"
#include "modes/tower/top/FloorDetailInfoData.h"

class CustomUIButton;
class CustomUILabel;
class FloorMovingTweenContainer;
class ItemIcon;
class PartsTowerRecovery;
class TabObject;
class UIPanel;
class UISprite;
class UITexture;
class UnlockContentsAnimationController;
enum class eInventoryType : int;
struct TowerTempData;

class PartsFloorDetailInfoGroup final : public Component, private ManagerReferences {
public:
    // Of a floor, or of its extra floor as soon as the player has come past it. He may choose the other one.
    void Setup(const TowerFloorData& floor, int bgPos, bool wantsExtra, Action<int> onTab);
    void PlayUnlockExAnimation(Action<> onEnd);   // the lock of the extra tab springs open
    void OpenReplayList() const;                  // how others have won here

    void PlayAppearAnim(Ref<FloorMovingTweenContainer> way);
    void PlayDisappearAnim(Ref<FloorMovingTweenContainer> way, int sortingOrder);   // it is gone at the end
    bool CheckEndAnim() const;

    void LoadSkeletonOfUnitInfo();   // the enemies themselves, once the tower stands still

    bool IsButtonActive = false;   // taps count; not while it moves

    void Fields(FieldList& list) override;

private:
    enum class eAnimKind { None, Appear, Idle, Disappear };

    void Update() override;
    void Move(eAnimKind kind, Ref<FloorMovingTweenContainer> way);
    FloorDetailInfoData CreateFloorDetailInfoData() const;
    List<FloorDetailInfoData::Condition> EnemyConditions(TowerFloorData::eState state,
                                                         const List<Shared<TowerUnit>>& enemies) const;
    bool IsCleared() const;
    int ExQuestId() const;   // or INVALID_EX_QUEST_ID
    void ShowEnemies(const FloorDetailInfoData& info);
    void ShowRewards(const FloorDetailInfoData& info);
    void ShowReward(int slot, int rewardId, eInventoryType type, int count);
    void ShowMembers();
    void SetTab(Action<int> onTab);
    void SetButtons();
    void loadBgTexture(int backgroundId, int bgPos);
    void updateModeDisplay();
    void OnChallengeDisabled() const;
    template <class Act>
    Action<> WhenActive(Act act);

    Ref<CustomUILabel> floorNumLabel;
    Ref<TabObject> tabObj;   // the floor and its extra floor, in place of the number
    Ref<UISprite> exTabLockIcon;
    Ref<SceneObject> bossMark;
    Ref<UITexture> detailBackBg;
    Ref<SceneObject> unitSkeletonGroup;
    Ref<SceneObject> rewardParent;
    List<Ref<ItemIcon>> rewardItemIcons;
    List<Ref<SceneObject>> clearedStamp;   // over a reward that he has
    Ref<PartsTowerRecovery> recovery;
    Ref<CustomUIButton> challengeButton, arrivedMemberButton, clearPartyButton;
    Ref<CustomUILabel> arrivedMemberNumLabel;
    Ref<TabObject> modeSelectTab;   // rehearsal or battle
    Ref<SceneObject> rehearsalAlert;
    Ref<SceneObject> inputBlockLayerObj, uiGroupDisappearDuringAnim;
    Ref<UIPanel> uiGroupPanel;

    TowerFloorData floor;
    bool isExtra = false;
    Shared<UnlockContentsAnimationController> unlockAnimation;
    Shared<TowerTempData> towerTempData;
    List<TowerClanMemberInfo> arrivedMemberList;
    List<Ref<UnitInfoVerSkeleton>> unitInfoSkeletons;
    int rewardCount = 0;
    eAnimKind animKind = eAnimKind::None;
    Ref<FloorMovingTweenContainer> movingTweenContainer;
};
