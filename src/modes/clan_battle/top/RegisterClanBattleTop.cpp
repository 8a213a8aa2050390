/*
 * Registers the scene classes of the clan battle's top screens through REGISTER: views, dialogs,
 * list controllers, plates and other parts. The ParamDialog classes of the dialogs are not among
 * them, because the code makes those itself with MakeShared.
 */
#include "modes/clan_battle/top/RegisterClanBattleTop.h"

#include "engine/scene/Class.h"
#include "modes/clan_battle/top/PartsClanBattleCPGauge.h"
#include "modes/clan_battle/top/PartsClanBattleLog.h"
#include "modes/clan_battle/top/PartsClanBattleMap.h"
#include "modes/clan_battle/top/PartsClanBattleMapPoint.h"
#include "modes/clan_battle/top/PartsClanBattlePeriodTab.h"
#include "modes/clan_battle/top/PartsClanBattleQuestDetail.h"
#include "modes/clan_battle/top/PartsClanBattleSubjugation.h"
#include "modes/clan_battle/top/PartsDialogClanBattleBossDamageRanking.h"
#include "modes/clan_battle/top/PartsDialogClanBattleNotice.h"
#include "modes/clan_battle/top/PartsDialogClanBattlePoints.h"
#include "modes/clan_battle/top/ViewClanBattleSubjugationInfo.h"
#include "modes/clan_battle/top/ViewClanBattleTop.h"

// A class named here needs its header included above, though one header can serve several: the
// damage ranking's brings the dialog, its list controller and its plate. The lines run in
// alphabetical order.
void RegisterClanBattleTop()
{
    REGISTER(PartsClanBattleBossDamageReportPlate);
    // Listed although it has no FIELDS of its own; the dialog refers to it through its
    // scrollContoller field.
    REGISTER(PartsClanBattleBossDamageReportScrollController);
    REGISTER(PartsClanBattleCPGauge);
    REGISTER(PartsClanBattleLog);
    REGISTER(PartsClanBattleLogPlate);
    REGISTER(PartsClanBattleMap);
    REGISTER(PartsClanBattleMapPoint);
    REGISTER(PartsClanBattlePeriodTab);
    REGISTER(PartsClanBattleQuestDetail);
    REGISTER(PartsClanBattleSubjugationPlate);
    REGISTER(PartsClanBattleSubjugationScrollController);
    REGISTER(PartsDialogClanBattleBossDamageRanking);
    REGISTER(PartsDialogClanBattleChallengeRecovery);
    REGISTER(PartsDialogClanBattleNotice);
    REGISTER(PartsDialogClanBattlePointConfirm);
    REGISTER(ViewClanBattleSubjugationInfo);
    REGISTER(ViewClanBattleTop);
}
