// After a floor was won, the next one can be fought at once: the same party goes on, as far as it still stands.
#pragma once

#include "core/ManagerSingleton.h"
#include "data/InventoryInfo.h"
#include "engine/base/Callback.h"

class Animator;
class CustomUIButton;
class CustomUILabel;
class UITexture;
class UnitIcon;

// What was won on the way, in one line or in two
class PartsDungeonSkipReward final : public Component {
public:
    void Initialize(const List<InventoryInfo>& rewards);
    void StartAnimation(Action<> callback);
    void Fields(FieldList& list) override;

private:
    Routine Play(Action<> callback);

    List<Ref<UITexture>> iconTextureArray;   // the second half is the first line
    List<Ref<CustomUILabel>> itemNumLabelArray;
    Ref<SceneObject> singleLineDisplayLabel, doubleLineDisplayLabel;
    Ref<Animator> dispAnimator;
    bool isSingleLine = true;
};

class PartsDungeonSkip final : public Component, protected ManagerReferences {
public:
    void Initialize(const List<InventoryInfo>& rewards, Action<> onPartyEdit);
    void StartAnimation();
    void Fields(FieldList& list) override;

private:
    void Wake() override { FindManagers(); }
    void ShowOpponents();
    void OnSkip();
    void CheckParty();
    void GoWithWhoStands();
    void ShowRewardsAndStart();
    void BeginBattle();

    Ref<Animator> partsAnimator;
    List<Ref<SceneObject>> unitIconParentArray;
    Ref<CustomUIButton> skipButton;
    Ref<PartsDungeonSkipReward> partsSkipReward;

    List<Ref<UnitIcon>> unitIconList;
    Action<> openPartyEdit;
    bool isBoss = false;
    bool isNoConfirm = false;   // he doesn't want to be asked
};
