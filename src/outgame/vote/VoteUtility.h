// The votes for the players' favourite characters: which one is held, whether its opening is due, and what of it this
// device has seen.
#pragma once

#include "data/VoteDefine.h"
#include "engine/base/Callback.h"

enum class eColor : int;

namespace VoteUtility {

using VoteDefine::eVotePeriodType;

int GetInSessionVoteId(int64_t nowUnixTime, eVotePeriodType periodType);   // 0: none; ALL: in any of its periods
eVotePeriodType GetVotePeriod(int voteId, int64_t nowUnixTime);
std::string GetVotePeriodLabelText(int voteId, eVotePeriodType periodType);

// Its opening comes between the title and home, once for the vote and once for the result.
bool IsVoteLoginNeedViewing();
void ChangeViewVoteLogin();
void CheckAndOpenningViewing();   // the player has arrived behind it: it doesn't come again
void SaveVoteLoginViewing(int voteId, eVotePeriodType periodType);
int CreateVoteStoryId(int voteId, eVotePeriodType periodType);   // which closes the opening; 0: none
void CheckAndExecHomeIndex(Action<> callback);   // what home would have asked, for who comes here in its place

// Which groups of a vote have revealed their winners here
struct RankingAnimationData {
    void Fields(FieldList& list);

    int VoteId = 0;   // 0: none of them
    bool IsRarity1 = false, IsRarity2 = false, IsRarity3 = false;
};
RankingAnimationData LoadResultAnimationViewingData(int voteId);
void SaveResultAnimationViewingData(int voteId, int rarity);

// The groups stand in the order of their stars.
constexpr int GROUPS = 3;
constexpr int GetConvertToRarity(int tabIndex) { return tabIndex >= 0 && tabIndex < GROUPS ? tabIndex + 1 : 0; }
std::string GetRarityText(int rarity);
std::string GetRankBgSpriteName(int rank);
eColor GetRankOutLineColor(int rank);

void VoteByTwitter(const std::string& charaName, const std::string& url);
void OpenVotePeriodEndInfoDialog(eVotePeriodType periodType);   // leads to the title

}
