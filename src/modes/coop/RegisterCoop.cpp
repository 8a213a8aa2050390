/*
 * Makes the component classes of the co-op mode known to the engine's scene system, from battle
 * and chat to lobby, results and search. RegisterCoop is a plain row of REGISTER calls that hand
 * nothing to each other.
 */
#include "modes/coop/RegisterCoop.h"

#include "engine/scene/Class.h"
#include "modes/coop/PartsLobbyPlayerIcon.h"
#include "modes/coop/battle/CoopBattleChatController.h"
#include "modes/coop/battle/CoopBattleHud.h"
#include "modes/coop/battle/CoopSuspension.h"
#include "modes/coop/battle/InBattleStamp.h"
#include "modes/coop/battle/SupportGaugeStrip.h"
#include "modes/coop/chat/PartsCoopChat.h"
#include "modes/coop/chat/PartsCoopStampChat.h"
#include "modes/coop/lobby/CoopFigures.h"
#include "modes/coop/lobby/PartsCoopLobby.h"
#include "modes/coop/lobby/PartsDialogCoopPartyConfirm.h"
#include "modes/coop/lobby/PartsDialogCoopPartyList.h"
#include "modes/coop/lobby/PartsDialogLobbyConfig.h"
#include "modes/coop/lobby/ViewCoopLobby.h"
#include "modes/coop/resume/ViewCoopResume.h"
#include "modes/coop/result/PartsCoopWin.h"
#include "modes/coop/result/PartsDialogCoopDamageRanking.h"
#include "modes/coop/search/ClanChatCoop.h"
#include "modes/coop/search/PartsDialogCoopJoinConfirm.h"
#include "modes/coop/search/PartsLobbyPlate.h"
#include "modes/coop/search/ViewCoopLobbySearch.h"
#include "modes/coop/top/PartsCoopQuestDetail.h"
#include "modes/coop/top/PartsCoopQuestList.h"
#include "modes/coop/top/ViewCoopTop.h"

// A new component of this mode needs a line here and its header above, as REGISTER is given the
// class itself. The lines are sorted by name, which makes a gap easy to find.
void RegisterCoop()
{
    REGISTER(ClanChatCoop);
    REGISTER(CoopBattleChatController);
    REGISTER(CoopBattleHud);
    REGISTER(CoopChatText);
    // This class, like CoopUnit and LobbyMemberSlot below, has no header of its own name above. An
    // include that matches no line here may still bring classes that are registered.
    REGISTER(CoopEnemy);
    REGISTER(CoopSuspension);
    REGISTER(CoopUnit);
    REGISTER(InBattleStamp);
    REGISTER(LobbyMemberSlot);
    REGISTER(PartsCoopChat);
    REGISTER(PartsCoopChatListController);
    REGISTER(PartsCoopLobby);
    REGISTER(PartsCoopPartyListPlate);
    REGISTER(PartsCoopQuestDetail);
    REGISTER(PartsCoopQuestPlate);
    REGISTER(PartsCoopQuestScrollController);
    REGISTER(PartsCoopStampChat);
    REGISTER(PartsCoopWavePlate);
    REGISTER(PartsCoopWin);
    REGISTER(PartsDialogCoopDamageRanking);
    REGISTER(PartsDialogCoopJoinConfirm);
    REGISTER(PartsDialogCoopPartyConfirm);
    REGISTER(PartsDialogCoopPartyList);
    // The plate has its own line beside PartsDialogCoopDamageRanking, as it can also be made from
    // a template without that dialog.
    REGISTER(PartsDialogCoopUserInfoPlate);
    REGISTER(PartsDialogLobbyConfig);
    REGISTER(PartsLobbyPlate);
    REGISTER(PartsLobbyPlateController);
    REGISTER(PartsLobbyPlayerIcon);
    REGISTER(SupportGaugeStrip);
    // The four views stand in the same list as the plates and controllers; a screen gets no other
    // treatment here.
    REGISTER(ViewCoopLobby);
    REGISTER(ViewCoopLobbySearch);
    REGISTER(ViewCoopResume);
    REGISTER(ViewCoopTop);
}
