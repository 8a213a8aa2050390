// What a vote asks and tells: who a candidate is, whether it shall be her, thanks, how to vote, and all the results.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "engine/base/Shared.h"

struct HowToVoteTextInfo;
struct UnitData;
struct VoteUnitData;

namespace Dialogs {

// It stays while the vote is confirmed over it.
void OpenDialogCharacterVoteDetail(Shared<UnitData> unitData, bool isVoteImpossible, Action<> voteCallback,
                                   Action<> playBeforeVoiceCallback);
void OpenCharacterVoteConfirmDialog(int unitId, Action<bool> okCallback);   // gets whether to tell others on Twitter
void OpenCharacterVoteConfirmDialog(int unitId, Action<> closeAction);      // thanks, once it was given
void OpenHowToVoteDialog(const List<HowToVoteTextInfo>& howToTextList);
void OpenDialogCharacterVoteRanking(const List<VoteUnitData>& voteUnitData, int selectRarity);

}
