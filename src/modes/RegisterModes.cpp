#include "modes/RegisterModes.h"

#include "engine/scene/Class.h"
#include "modes/battle/BattleCommand.h"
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
#include "modes/rizuzuz/PartsDialogSpecialBattleTicketInfo.h"
#include "modes/sekai/PartsEventRoboLlamaBattleLogPlate.h"
#include "modes/tower/PartsTowerBanner.h"
#include "ui/dialog/DialogSamples.h"

void RegisterModes()
{
    LaunchSettings::Add(battleToPlay);
    REGISTER(DialogQuestDetail);
    REGISTER(PartsClanBattleBanner);
    REGISTER(PartsDialogSkipTicketResult);
    REGISTER(PartsDialogSpecialBattleTicketInfo);
    REGISTER(PartsEventRoboLlamaBattleLogPlate);
    REGISTER(PartsLobbyPlayerIcon);
    REGISTER(PartsQuestDetail);
    REGISTER(PartsQuestMap);
    REGISTER(PartsQuestPoint);
    REGISTER(PartsSpecialBattleTicketItem);
    REGISTER(PartsSpecialBattleTicketItemListController);
    REGISTER(PartsTowerBanner);
    REGISTER(QuestButton);
    REGISTER(ViewQuestMap);
    REGISTER(ViewQuestTop);
    SAMPLE_DIALOG(DialogManager::Instance()->OpenBigCommon(
        eDialogId::SKIP_TICKET_RESULT, MakeShared<ParamDialogSkipTicketResult>(11001001, SkipResult({}), 1)));
    SAMPLE_DIALOG(OpenSpecialBattleTicketInfo());
    SAMPLE_DIALOG(OpenQuestDetail({11001001, 11001002}, 11001002, nullptr, nullptr));
}
