/*
 * Registers the dialogs, parts and views of the world raid with the engine's scene classes, all in
 * one call without conditions.
 */
#include "modes/sekai/RegisterSekai.h"

#include "engine/scene/Class.h"
#include "modes/sekai/PartsEventRoboLlamaBattleLogPlate.h"
#include "modes/sekai/battle/DialogSekaiResult.h"
#include "modes/sekai/ranking/PartsDialogSekaiDamageRankingReward.h"
#include "modes/sekai/ranking/PartsGlobalRaidRankingEmblem.h"
#include "modes/sekai/ranking/PartsGlobalRaidRankingScrollController.h"
#include "modes/sekai/ranking/ViewGlobalRaidRanking.h"
#include "modes/sekai/top/PartsEventRoboLlamaBattleLog.h"
#include "modes/sekai/top/PartsEventRoboLlamaHpGauge.h"
#include "modes/sekai/top/PartsEventRoboLlamaInfo.h"
#include "modes/sekai/top/PartsSekaiDropRewardList.h"
#include "modes/sekai/top/PartsSekaiQuestDetail.h"
#include "modes/sekai/top/ViewEventRoboLlamaTop.h"

// A new scene class of the raid needs a line of its own here, and its declaration must be visible
// through the includes above.
void RegisterSekai()
{
    REGISTER(DialogSekaiResult);
    REGISTER(PartsDialogSekaiDamageRankingReward);
    REGISTER(PartsEventRoboLlamaBattleLog);
    REGISTER(PartsEventRoboLlamaBattleLogPlate);
    REGISTER(PartsEventRoboLlamaHpGauge);
    REGISTER(PartsEventRoboLlamaInfo);
    REGISTER(PartsGlobalRaidRankingEmblem);
    // The hub and the plate of the ranking have no include of their own; their declarations come
    // in through the other ranking headers. PartsSekaiDropRewardPlate likewise comes in through
    // another header.
    REGISTER(PartsGlobalRaidRankingHub);
    REGISTER(PartsGlobalRaidRankingPlate);
    REGISTER(PartsGlobalRaidRankingScrollController);
    REGISTER(PartsSekaiDropRewardList);
    REGISTER(PartsSekaiDropRewardPlate);
    REGISTER(PartsSekaiQuestDetail);
    REGISTER(ViewEventRoboLlamaTop);
    REGISTER(ViewGlobalRaidRanking);
}
