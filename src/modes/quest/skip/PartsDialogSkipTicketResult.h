// What skipped runs have brought: above, the player's favourite or a boss goes through them once more, below their plates
// come one by one. Who can't wait touches it, and sees the last one.
#pragma once

#include "resource/ResourceId.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;
class ItemIcon;
class SkipDialogAnimation;
class SkipTicketResultPlateController;
class UIPanel;
class UiSkeletonController;

class ParamDialogSkipTicketResult final : public ParamDialogCommonAbstract {
public:
    ParamDialogSkipTicketResult() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SKIP_TICKET_RESULT) {}

    int QuestID = 0, BossId = 0;   // one of them
    Action<> SkipResultFinishCallback;
};

class PartsDialogSkipTicketResult final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override;
    void FinishShow() override;
    void FinishHide() override;
    void Fields(FieldList& list) override;

private:
    void InitOnAwake() override;
    bool IsBossMode() const { return param->BossId > 0; }
    void LoadScene();
    void LoadPlayer();
    Ref<UiSkeletonController> LoadFigure(int unitId, int rarity, Ref<SceneObject> parent) const;
    void OnItemAnimationStart(int plate);
    void OnScrolled();
    void OnEnd();
    bool OpenAlert();   // false: nothing got lost
    void Finish();
    void ShowTargetMaterial(int plateCount);
    void ShowWhatFollows();

    Ref<UIPanel> stage;
    Ref<SkipDialogAnimation> skipAnimObject;
    Ref<SceneObject> charaPosition, monsterPosition, bossPosition;
    Ref<SkipTicketResultPlateController> skipTicketResultPlateController;
    Ref<CustomUILabel> runLabel, targetMaterialNumLabel;
    Ref<ItemIcon> targetMaterialIcon;
    Ref<CustomUIButton> touchArea;

    Shared<ParamDialogSkipTicketResult> param;
    Ref<UiSkeletonController> player, monster;
    bool isEndPlayed = false;
    bool isExpExchanged = false;           // he can't rise any further
    bool isSkipDispExpExchanged = false;   // he needn't be told again
};
