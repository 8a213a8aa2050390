// What each member of the clan has done to one boss.
#pragma once

#include "modes/clan_battle/DamageHistory.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class PartsEmblemAndUserInfo;
class UIProgressBar;
class UnitIcon;
class UnitSkeletonController;

// Carries the data from the opener to the dialog. The constructor sets just the template, title
// and button; OpenClanBattleDamageRanking fills in the fields before the dialog is opened.
class ParamDialogClanBattleBossDamageRanking final : public ParamDialogCommonAbstract {
public:
    ParamDialogClanBattleBossDamageRanking();

    int ClanBattleId = 0, Period = 0, LapCount = 0;
    // OrderNum picks the boss within the group of the lap's map, EnemyId its name and model.
    int EnemyId = 0, OrderNum = 0;
    int MaxHp = 0;   // a full bar
    List<::DamageReport> DamageReport;
};

class PartsClanBattleBossDamageReportPlate final : public CustomUIScrollContentObject {
public:
    void Initialize(int maxHp, const DamageReport& report);
    void Fields(FieldList& list) override;

private:
    Ref<PartsEmblemAndUserInfo> userInfo;
    Ref<CustomUILabel> damageValueLabel, rankingValueLabel, rankingPlaceLabel;
    Ref<UIProgressBar> damageProgress;
    Ref<SceneObject> unitIconParentTrans;
    List<Ref<SceneObject>> rankingBgSprites;   // for the first ranks; the last for all others

    // Set while the plate is being filled, with unitIconParentTrans as its parent.
    Ref<UnitIcon> unitIcon;
};

// Keeps the reports as long as the list is in use, because rows are filled from them by index.
class PartsClanBattleBossDamageReportScrollController final : public CustomUIScrollContentController {
public:
    void Initialize(int maxHp, const List<DamageReport>& reports);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    int maxHp = 0;
    List<DamageReport> damageReportList;
};

// InitializeParam and SetDepth have to run before FinishShow, which reads paramDamageRanking and
// bossDepth.
class PartsDialogClanBattleBossDamageRanking final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void FinishShow() override;
    void StartHide() override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> bossNameLabel, periodLabel, lapCountLabel;
    Ref<SceneObject> bossThumbParent, alertObject;
    Ref<PartsClanBattleBossDamageReportScrollController> scrollContoller;

    Shared<ParamDialogClanBattleBossDamageRanking> paramDamageRanking;
    // There from FinishShow to StartHide; null outside that time, or if loading failed.
    Ref<UnitSkeletonController> bossUnitSkeletonCtrl;
    // Already includes the 50 that SetDepth adds to lift the model over the list.
    int bossDepth = 0;
};
