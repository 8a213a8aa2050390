#include "modes/RegisterModes.h"

#include "engine/scene/Class.h"
#include "modes/clan_battle/PartsClanBattleBanner.h"
#include "modes/coop/PartsLobbyPlayerIcon.h"
#include "modes/quest/DialogQuestDetail.h"
#include "modes/quest/PartsDialogSkipTicketResult.h"
#include "modes/quest/PartsQuestDetail.h"
#include "modes/quest/map/PartsQuestMap.h"
#include "modes/quest/map/PartsQuestPoint.h"
#include "modes/quest/QuestButton.h"
#include "modes/quest/SkipTicketTotalRewardPlateController.h"
#include "modes/quest/map/ViewQuestMap.h"
#include "modes/quest/ViewQuestTop.h"
#include "modes/quest/replay/PartsDialogQuestCaptureReplay.h"
#include "modes/quest/replay/PartsDialogQuestReplayPartyDetail.h"
#include "modes/quest/replay/PartsQuestCaptureReplayPlate.h"
#include "modes/quest/replay/PartsQuestReplayResult.h"
#include "modes/quest/result/DialogQuestFailed.h"
#include "modes/quest/result/DialogQuestResultWin.h"
#include "modes/quest/result/PartsQuestResultFormer.h"
#include "modes/quest/result/PartsQuestResultLater.h"
#include "modes/quest/result/PartsQuestResultRewardIcon.h"
#include "modes/quest/result/PartsQuestResultStar.h"
#include "modes/quest/result/PartsQuestResultUnitInfo.h"
#include "modes/quest/result/PartsResultRewardController.h"
#include "modes/quest/result/PartsResultRewardList.h"
#include "modes/rizuzuz/PartsDialogSpecialBattleTicketInfo.h"
#include "modes/sekai/PartsEventRoboLlamaBattleLogPlate.h"
#include "modes/tower/PartsTowerBanner.h"

void RegisterModes()
{
    REGISTER(DialogQuestDetail);
    REGISTER(DialogQuestFailed);
    REGISTER(DialogQuestResultWin);
    REGISTER(PartsClanBattleBanner);
    REGISTER(PartsDialogQuestCaptureReplay);
    REGISTER(PartsDialogQuestReplayPartyDetail);
    REGISTER(PartsDialogSkipTicketResult);
    REGISTER(PartsDialogSpecialBattleTicketInfo);
    REGISTER(PartsEventRoboLlamaBattleLogPlate);
    REGISTER(PartsLobbyPlayerIcon);
    REGISTER(PartsQuestCaptureReplayController);
    REGISTER(PartsQuestCaptureReplayPlate);
    REGISTER(PartsQuestDetail);
    REGISTER(PartsQuestMap);
    REGISTER(PartsQuestPoint);
    REGISTER(PartsQuestReplayResult);
    REGISTER(PartsQuestResultFormer);
    REGISTER(PartsQuestResultLater);
    REGISTER(PartsQuestResultRewardIcon);
    REGISTER(PartsQuestResultRewardIconRare);
    REGISTER(PartsQuestResultStar);
    REGISTER(PartsQuestResultUnitInfo);
    REGISTER(PartsResultRewardController);
    REGISTER(PartsResultRewardList);
    REGISTER(PartsSkipTicketTotalRewardIcon);
    REGISTER(PartsSpecialBattleTicketItem);
    REGISTER(PartsSpecialBattleTicketItemListController);
    REGISTER(PartsTowerBanner);
    REGISTER(QuestButton);
    REGISTER(SkipTicketTotalRewardPlateController);
    REGISTER(ViewQuestMap);
    REGISTER(ViewQuestTop);
}
