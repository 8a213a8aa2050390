/*
 * Announces in one call what the battle screen consists of. RegisterBattleView() adds a launch
 * setting and the battle step, passes one class after the other to REGISTER, and ends with a data
 * asset that is registered under a name. It keeps no state of its own, and no line uses a result
 * of the one before.
 */
#include "modes/battle/RegisterBattleView.h"

#include "modes/battle/AbromalStateIconController.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/BattleCommand.h"
#include "modes/battle/BattleCutIn.h"
#include "modes/battle/BattleEffects.h"
#include "modes/battle/BattleHeaderController.h"
#include "modes/battle/BattleScenery.h"
#include "modes/battle/BattleScript.h"
#include "modes/battle/BattleSounds.h"
#include "modes/battle/BattleUnitPanel.h"
#include "modes/battle/DefeatAnimation.h"
#include "modes/battle/LifeGaugeController.h"
#include "modes/battle/LifeGauges.h"
#include "modes/battle/NoMoreTimeWarning.h"
#include "modes/battle/PartsBossGauge.h"
#include "modes/battle/PartsCrownIcon.h"
#include "modes/battle/PartsDialogBattleMenu.h"
#include "modes/battle/DamageBoard.h"
#include "modes/battle/PartsDialogBattleStartConfirm.h"
#include "modes/battle/PartsDialogDamageRanking.h"
#include "modes/battle/PartsDialogMonsterDetail.h"
#include "modes/battle/PartsDialogMultiPartyDamageRanking.h"
#include "modes/battle/PartsGivenDamagePlate.h"
#include "modes/battle/PartsRuzederPointCounter.h"
#include "modes/battle/PartsSkillWindow.h"
#include "modes/battle/TransformEffectCtrl.h"
#include "modes/battle/UnitUiCtrl.h"
#include "modes/battle/VictoryAnimation.h"
#include "modes/battle/UnitInfoVerSkeleton.h"
#include "modes/battle/ViewBattle.h"
#include "modes/battle/boss/PartsBossTotalDamage.h"
#include "modes/battle/boss/PartsBossTotalDamageNumAnimation.h"
#include "modes/battle/effects/BlurEffect.h"
#include "modes/battle/effects/ChangeColorEffect.h"
#include "modes/battle/effects/CircleEffectController.h"
#include "modes/battle/effects/DadaSwordEffectCtrl.h"
#include "modes/battle/effects/DamageEffectCtrl.h"
#include "modes/battle/effects/FieldEffectCtrl.h"
#include "modes/battle/effects/LineEffectController.h"
#include "modes/battle/effects/SkeletonFireArm.h"
#include "modes/battle/effects/StateEffects.h"
#include "modes/battle/effects/StrikeBackEffects.h"
#include "modes/battle/effects/TreasureEffectController.h"
#include "modes/battle/effects/TweenInitEffectCtrl.h"
#include "modes/battle/effects/UnitEffects.h"
#include "modes/battle/voices/UnitSounds.h"
#include "modes/battle/voices/VoiceTimingData.h"
#include "resource/BuiltInResources.h"

// A class that is added to the battle screen needs its header above and its line here.
// PartsDialogDamageRanking and PartsGivenDamagePlate also stand in RegisterReport(), so whoever
// renames or removes one of them has to change both functions.
void RegisterBattleView()
{
    // The setting is an object declared in one of the headers above; here it is only added to the
    // launch settings.
    LaunchSettings::Add(battleToPlay);
    AddBattleStep();
    REGISTER(AbromalStateIconController);
    REGISTER(BattleCameraEffect);
    REGISTER(BattleCutIn);
    REGISTER(BattleEffects);
    REGISTER(BattleHeaderController);
    REGISTER(BattleScenery);
    REGISTER(BattleSounds);
    REGISTER(BattleUnitPanel);
    REGISTER(BlurEffect);
    REGISTER(ChangeColorEffect);
    REGISTER(CircleEffectController);
    // Has no header of its own name above; it comes with that of a related class. The same goes
    // for some others in this list, so an include that seems to have no line here may still be
    // needed.
    REGISTER(CriticalDamageEffectCtrl);
    REGISTER(DadaSwordEffectCtrl);
    REGISTER(DamageEffectCtrl);
    REGISTER(DamageEffectCtrlBase);
    REGISTER(DefeatAnimation);
    REGISTER(FieldEffectCtrl);
    REGISTER(HitEffectController);
    REGISTER(LifeGaugeController);
    REGISTER(LifeGauges);
    REGISTER(LineEffectController);
    REGISTER(NoMoreTimeWarning);
    REGISTER(PartsBossGauge);
    REGISTER(PartsBossTotalDamage);
    REGISTER(PartsBossTotalDamageNumAnimation);
    REGISTER(PartsCrownIcon);
    REGISTER(PartsDialogBattleMenu);
    REGISTER(DamageBoard);
    REGISTER(PartsDialogBattleStartConfirm);
    REGISTER(PartsDialogDamageRanking);
    REGISTER(PartsDialogMonsterDetail);
    // The parts of a dialog have lines of their own beside that of the dialog: registering the
    // dialog here doesn't stand for its text controllers and plates. The same holds for the multi
    // party ranking below.
    REGISTER(PartsMonsterDetailTextController);
    REGISTER(PartsMonsterDetailTextPlate);
    REGISTER(PartsDialogMultiPartyDamageRanking);
    REGISTER(PartsMultiPartyDamageRankingPlate);
    REGISTER(PartsMultiPartyDamageRankingPlateController);
    REGISTER(PartsGivenDamagePlate);
    REGISTER(PartsRuzederPointCounter);
    REGISTER(PartsSkillWindow);
    REGISTER(PointCounterData);
    REGISTER(PrefabWithTime);
    REGISTER(RarityUpTextureChangeDataSet);
    REGISTER(RidurSylphEffect);
    REGISTER(SkeletonCowFireArm);
    REGISTER(SkeletonFireArm);
    REGISTER(SkeletonNormalEffect);
    REGISTER(SkillEffectCtrl);
    REGISTER(StateEffects);
    REGISTER(StrikeBackEffects);
    REGISTER(TotalDamageEffectCtrl);
    REGISTER(TransformEffectCtrl);
    REGISTER(TransformEffectCtrlForBoss);
    REGISTER(TreasureEffectController);
    REGISTER(TweenInitEffectCtrl);
    REGISTER(UnitEffects);
    REGISTER(UnitInfoVerSkeleton);
    REGISTER(UnitSounds);
    REGISTER(UnitUiCtrl);
    REGISTER(VictoryAnimation);
    REGISTER(ViewBattle);
    // Unlike the lines above, this one gives the name as a string. Renaming the class doesn't
    // change it, so the two have to be kept alike by hand.
    RegisterDataAsset<VoiceTimingData>("VoiceTimingData");
}
