#include "modes/RegisterModes.h"

#include "engine/scene/Class.h"
#include "modes/clan_battle/PartsClanBattleBanner.h"
#include "modes/coop/PartsLobbyPlayerIcon.h"
#include "modes/quest/QuestButton.h"
#include "modes/quest/ViewQuestTop.h"
#include "modes/sekai/PartsEventRoboLlamaBattleLogPlate.h"
#include "modes/tower/PartsTowerBanner.h"

void RegisterModes()
{
    REGISTER(PartsClanBattleBanner);
    REGISTER(PartsEventRoboLlamaBattleLogPlate);
    REGISTER(PartsLobbyPlayerIcon);
    REGISTER(PartsTowerBanner);
    REGISTER(QuestButton);
    REGISTER(ViewQuestTop);
}
