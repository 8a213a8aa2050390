#include "modes/RegisterModes.h"

#include "engine/scene/Class.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/BattleCommand.h"
#include "modes/battle/BattleEffects.h"
#include "modes/battle/BattleHeaderController.h"
#include "modes/battle/BattleSounds.h"
#include "modes/battle/BattleUnitPanel.h"
#include "modes/battle/LifeGaugeController.h"
#include "modes/battle/LifeGauges.h"
#include "modes/battle/PartsBossGauge.h"
#include "modes/battle/PartsDialogBattleMenu.h"
#include "modes/battle/PartsRuzederPointCounter.h"
#include "modes/battle/PartsSkillWindow.h"
#include "modes/battle/TransformEffectCtrl.h"
#include "modes/battle/UnitUiCtrl.h"
#include "modes/battle/ViewBattle.h"
#include "modes/battle/effects/BlurEffect.h"
#include "modes/battle/effects/ChangeColorEffect.h"
#include "modes/battle/effects/DamageEffectCtrl.h"
#include "modes/battle/effects/TreasureEffectController.h"
#include "modes/battle/effects/UnitEffects.h"
#include "modes/battle/voices/UnitSounds.h"
#include "modes/clan_battle/PartsClanBattleBanner.h"
#include "modes/coop/PartsLobbyPlayerIcon.h"
#include "modes/quest/DialogQuestDetail.h"
#include "modes/quest/PartsDialogSkipTicketResult.h"
#include "modes/quest/PartsQuestDetail.h"
#include "modes/quest/PartsQuestMap.h"
#include "modes/quest/PartsQuestPoint.h"
#include "modes/quest/QuestButton.h"
#include "modes/quest/ViewQuestMap.h"
#include "modes/quest/ViewQuestTop.h"
#include "modes/sekai/PartsEventRoboLlamaBattleLogPlate.h"
#include "modes/tower/PartsTowerBanner.h"
#include "ui/dialog/DialogSamples.h"

void RegisterModes()
{
    LaunchSettings::Add(battleToPlay);
    REGISTER(BattleCameraEffect);
    REGISTER(BattleEffects);
    REGISTER(BlurEffect);
    REGISTER(ChangeColorEffect);
    REGISTER(CriticalDamageEffectCtrl);
    REGISTER(DamageEffectCtrl);
    REGISTER(DamageEffectCtrlBase);
    REGISTER(HitEffectController);
    REGISTER(PrefabWithTime);
    REGISTER(SkillEffectCtrl);
    REGISTER(TotalDamageEffectCtrl);
    REGISTER(TreasureEffectController);
    REGISTER(BattleHeaderController);
    REGISTER(BattleSounds);
    REGISTER(BattleUnitPanel);
    REGISTER(LifeGaugeController);
    REGISTER(LifeGauges);
    REGISTER(PartsBossGauge);
    REGISTER(PartsDialogBattleMenu);
    REGISTER(PartsRuzederPointCounter);
    REGISTER(PartsSkillWindow);
    REGISTER(PointCounterData);
    REGISTER(TransformEffectCtrl);
    REGISTER(TransformEffectCtrlForBoss);
    REGISTER(UnitEffects);
    REGISTER(UnitSounds);
    REGISTER(UnitUiCtrl);
    REGISTER(DialogQuestDetail);
    REGISTER(PartsClanBattleBanner);
    REGISTER(PartsDialogSkipTicketResult);
    REGISTER(PartsEventRoboLlamaBattleLogPlate);
    REGISTER(PartsLobbyPlayerIcon);
    REGISTER(PartsQuestDetail);
    REGISTER(PartsQuestMap);
    REGISTER(PartsQuestPoint);
    REGISTER(PartsTowerBanner);
    REGISTER(QuestButton);
    REGISTER(ViewBattle);
    REGISTER(ViewQuestMap);
    REGISTER(ViewQuestTop);
    SAMPLE_DIALOG(DialogManager::Instance()->OpenBigCommon(
        eDialogId::SKIP_TICKET_RESULT, MakeShared<ParamDialogSkipTicketResult>(11001001, SkipResult({}), 1)));
    SAMPLE_DIALOG(OpenBattleMenu(eBattleCategory::QUEST, {}, {.questName = "A Walk in the Woods", .questDifficulty = "1-1"}));
    SAMPLE_DIALOG(OpenQuestDetail({11001001, 11001002}, 11001002, nullptr, nullptr));
}
