/*
 * Names the components of the vote to REGISTER: views, dialogs, scroll controllers with their
 * plates, and the podium's animator. Params such as ParamDialogHowToVoteDetail aren't among them,
 * as the code that opens a dialog makes them with MakeShared.
 */
#include "outgame/vote/RegisterVote.h"

#include "outgame/vote/PartsDialogCharacterVoteConfirm.h"
#include "outgame/vote/PartsDialogCharacterVoteDetail.h"
#include "outgame/vote/PartsDialogCharacterVoteRankingList.h"
#include "outgame/vote/PartsDialogHowToVoteDetail.h"
#include "outgame/vote/PartsVoteAnimatorFunction.h"
#include "outgame/vote/PartsVoteCharacterPlateController.h"
#include "outgame/vote/ViewCharacterVoteOpenning.h"
#include "outgame/vote/ViewCharacterVoteResult.h"
#include "outgame/vote/ViewCharacterVoteTop.h"

void RegisterVote()
{
    REGISTER(CharacterVotePlate);
    REGISTER(CharacterVoteRankingPlate);
    REGISTER(PartsCharacterVoteRankingController);
    REGISTER(PartsDialogCharacterVoteConfirm);
    REGISTER(PartsDialogCharacterVoteDetail);
    // Has no header of its own name above; it comes in with one of the others.
    REGISTER(PartsDialogCharacterVoteFinish);
    REGISTER(PartsDialogCharacterVoteRankingList);
    REGISTER(PartsDialogHowToVoteDetail);
    REGISTER(PartsHowToVoteController);
    REGISTER(PartsHowToVoteTextPlate);
    REGISTER(PartsVoteAnimatorFunction);
    REGISTER(PartsVoteCharacterPlateController);
    REGISTER(ViewCharacterVoteOpenning);
    REGISTER(ViewCharacterVoteResult);
    REGISTER(ViewCharacterVoteTop);
}
