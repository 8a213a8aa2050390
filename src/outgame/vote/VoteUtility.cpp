/*
 * Tells from the master data which vote is on and in which period, and supplies the texts, colours
 * and dialogs for it. An opening passes through TempData: ChangeViewVoteLogin notes the vote,
 * CheckAndOpenningViewing marks it in the save and clears the note, and IsVoteLoginNeedViewing
 * goes by that mark. Revealed groups are saved separately as one JSON text with an entry per vote,
 * which is read and written as a whole.
 */
#include "outgame/vote/VoteUtility.h"

#include "core/device/SNSShare.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/vote/MasterVoteData.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "outgame/home/HomeRequests.h"
#include "outgame/home/HomeUtility.h"
#include "player/InitSettingParameter.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

using enum VoteDefine::eVotePeriodType;

namespace {

// All reveals that this device has shown, as they are saved
struct CharaAnimationViewing {
    void Fields(FieldList& list);

    List<VoteUtility::RankingAnimationData> RankingAnimationData;
};

}

FIELDS(VoteUtility::RankingAnimationData, VoteId, IsRarity1, IsRarity2, IsRarity3)
FIELDS(CharaAnimationViewing, RankingAnimationData)

int VoteUtility::GetInSessionVoteId(int64_t nowUnixTime, eVotePeriodType periodType)
{
    // During the tutorial there is no vote for whoever asks, even if the master data has one open.
    if (TutorialState::IsStartTutorial())
        return 0;
    auto vote = MasterDataManager::Instance()->masterVoteData->GetOpenVoteData(nowUnixTime, periodType);
    return vote ? vote->vote_id : 0;
}

VoteDefine::eVotePeriodType VoteUtility::GetVotePeriod(int voteId, int64_t nowUnixTime)
{
    auto vote = MasterDataManager::Instance()->masterVoteData->Get(voteId);
    if (!vote || !vote->IsOpen(nowUnixTime, ALL))
        return CLOSE;
    // Counting is what remains: the vote is open as a whole, but neither for voting nor for
    // results. If voting ends on April 8 and the results start on April 10, April 9 is AGGREGATE.
    return vote->IsOpen(nowUnixTime, VOTE) ? VOTE : vote->IsOpen(nowUnixTime, RESULT) ? RESULT : AGGREGATE;
}

static std::string Between(eTextId text, const std::string& start, const std::string& end)
{
    return ConstText::Format(text, DateTimeUtils::ToStringFormatDateTimeWithoutYears(DateTime::Parse(start), false),
                             DateTimeUtils::ToStringFormatDateTimeWithoutYears(DateTime::Parse(end), true));
}

std::string VoteUtility::GetVotePeriodLabelText(int voteId, eVotePeriodType periodType)
{
    auto vote = MasterDataManager::Instance()->masterVoteData->Get(voteId);
    if (!vote)
        return "";
    // CLOSE and ALL have no label and give an empty text.
    switch (periodType) {
    case VOTE:
        return Between(eTextId::EVENT_PERIOD_OPEN, vote->vote_start_time, vote->vote_end_time);
    case AGGREGATE:
        return ConstText::Name(eTextId::VOTE__AGGREGATING);
    case RESULT:
        return Between(eTextId::VOTE_ANNOUNCEMENT_PERIOD, vote->result_start_time, vote->result_end_time);
    default:
        return "";
    }
}

bool VoteUtility::IsVoteLoginNeedViewing()
{
    auto save = SaveDataManager::Instance();
    int64_t now = UserData::Instance()->NowUnixTime();
    int voteId = GetInSessionVoteId(now, ALL);
    eVotePeriodType period = GetVotePeriod(voteId, now);
    // The two lists are separate, so one vote can be due twice: with 7 only in the first list this
    // is false during VOTE and true again in RESULT. Counting has no opening.
    return (period == VOTE && !save->CharacterVoteTopOpenning().Contains(voteId)) ||
           (period == RESULT && !save->CharacterVoteResultOpenning().Contains(voteId));
}

void VoteUtility::ChangeViewVoteLogin()
{
    // This note is how CheckAndOpenningViewing knows later that the player came through the
    // opening.
    TempData::Instance()->CharacterVoteOpenningId = GetInSessionVoteId(UserData::Instance()->NowUnixTime(), ALL);
    ViewManager::Instance()->ChangeView(eViewId::CHARACTER_VOTE_OPENING);
}

void VoteUtility::CheckAndOpenningViewing()
{
    // A reference, so that setting it to 0 below clears the note in TempData itself.
    int& voteId = TempData::Instance()->CharacterVoteOpenningId;
    if (TutorialState::IsStartTutorial() || voteId <= 0)
        return;
    // Goes by the period at arrival. If it changed during the opening, the new one is marked as
    // seen.
    SaveVoteLoginViewing(voteId, GetVotePeriod(voteId, UserData::Instance()->NowUnixTime()));
    voteId = 0;
}

void VoteUtility::SaveVoteLoginViewing(int voteId, eVotePeriodType periodType)
{
    auto save = SaveDataManager::Instance();
    // Takes the list by value: the copy is extended and goes back through the setter. An id
    // already in it isn't added twice.
    auto add = [voteId](List<int> seen) {
        if (!seen.Contains(voteId))
            seen.Add(voteId);
        return seen;
    };
    // Other periods have no opening, so nothing is recorded for them.
    if (periodType == VOTE)
        save->SetCharacterVoteTopOpenning(add(save->CharacterVoteTopOpenning()));
    else if (periodType == RESULT)
        save->SetCharacterVoteResultOpenning(add(save->CharacterVoteResultOpenning()));
}

int VoteUtility::CreateVoteStoryId(int voteId, eVotePeriodType periodType)
{
    auto vote = MasterDataManager::Instance()->masterVoteData->Get(voteId);
    if (!vote)
        return 0;
    return periodType == VOTE ? vote->start_story_id : periodType == RESULT ? vote->result_story_id : 0;
}

void VoteUtility::CheckAndExecHomeIndex(Action<> callback)
{
    auto temp = TempData::Instance();
    const Shared<SendApi>& asks = UserData::Instance()->InitSettingParameter->SendApi;
    // Goes on at once if the settings don't ask for home's request, or if it was already made from
    // the title.
    if (!asks || asks->Home != 1 || temp->IsExecHomeApiFromTitle)
        return callback();
    auto take = [temp](const HomeIndexReceiveParam& answer) {
        HomeUtility::HomeIndexInitCommon(answer);
        if (answer.SeasonPackAlert >= 1) {   // home itself tells of it later
            temp->RetainDailyJewelAlert = answer.SeasonPackAlert;
            temp->RetainDailyJewelPackExpiredUnixTime = answer.SeasonPackEndTime;
        }
    };
    // The callback comes last, so that what it opens finds home's data and display already set up.
    auto goOn = [callback] {
        HomeUtility::RequestHomeIndexCommon();
        HomeUtility::SetupDisplayCommon();
        callback();
    };
    auto views = ViewManager::Instance();
    HomeUtility::AskForHomeIndex(Bind(views, take), Bind(views, goOn));
}

// A damaged text counts as none.
static CharaAnimationViewing LoadReveals()
{
    auto save = SaveDataManager::Instance();
    CharaAnimationViewing seen;
    std::string text = save->CharacterVoteResultAnimation();
    // An empty text means that nothing was revealed yet and isn't worth a warning.
    if (!text.empty() && !FromJson(text, seen)) {
        Log::Warning("which winners of the votes were revealed can't be read any more: " + text);
        // Emptied and saved right away, or each later load would fail and warn again. The reveals
        // on record are lost and can play once more.
        save->SetCharacterVoteResultAnimation("");
        save->Save();
    }
    return seen;
}

VoteUtility::RankingAnimationData VoteUtility::LoadResultAnimationViewingData(int voteId)
{
    // The loop keeps the whole temporary from LoadReveals alive until it ends, and the entry is
    // returned as a copy.
    for (const RankingAnimationData& vote : LoadReveals().RankingAnimationData)
        if (vote.VoteId == voteId)
            return vote;
    // VoteId 0 and no flag set, which reads as nothing revealed.
    return {};
}

void VoteUtility::SaveResultAnimationViewingData(int voteId, int rarity)
{
    CharaAnimationViewing seen = LoadReveals();
    auto& votes = seen.RankingAnimationData;
    // Looks for the vote's entry. If there is none, place ends at Count(), which is just where Add
    // puts the new one.
    int place = 0;
    while (place < votes.Count() && votes[place].VoteId != voteId)
        place++;
    if (place == votes.Count())
        votes.Add({.VoteId = voteId});
    // The flags are only ever switched on: if group 1 was revealed before, saving rarity 2 leaves
    // both set. A rarity outside 1 to 3 sets none.
    votes[place].IsRarity1 |= rarity == 1;
    votes[place].IsRarity2 |= rarity == 2;
    votes[place].IsRarity3 |= rarity == 3;
    SaveDataManager::Instance()->SetCharacterVoteResultAnimation(ToJson(seen));
    SaveDataManager::Instance()->Save();
}

std::string VoteUtility::GetRarityText(int rarity)
{
    return ConstText::Name(eTextId::RARITY_STAR_LABEL) + std::to_string(rarity);
}

// Rank 2 gives "common_ranking_plate_s_2nd". From 4 on, and for 0 when there is no result, it is
// the "other" plate.
std::string VoteUtility::GetRankBgSpriteName(int rank)
{
    const std::string PLATE = "common_ranking_plate_s_";
    return PLATE + (rank == 1 ? "1st" : rank == 2 ? "2nd" : rank == 3 ? "3rd" : "other");
}

// Divides the ranks just as GetRankBgSpriteName does; the two have to change together for plate
// and outline to match.
eColor VoteUtility::GetRankOutLineColor(int rank)
{
    using enum eColor;
    return rank == 1   ? OUTLINE_CLAN_BATTLE_RANK_1ST
           : rank == 2 ? OUTLINE_CLAN_BATTLE_RANK_2ND
           : rank == 3 ? OUTLINE_CLAN_BATTLE_RANK_3RD
                       : OUTLINE_CLAN_BATTLE_RANK_OTHER;
}

void VoteUtility::VoteByTwitter(const std::string& charaName, const std::string& url)
{
    SNSShare::TwitterShare(ConstText::Format(eTextId::SNS_VOTE_TEXT, charaName), url,
                           ConstText::Name(eTextId::SNS_VOTE_LINK), ConstText::Name(eTextId::SNS_VOTE_HASH_TAG));
}

void VoteUtility::OpenVotePeriodEndInfoDialog(eVotePeriodType periodType)
{
    using eType = DialogSubmit::eType;
    // Both dialogs lead to a restart, so no screen goes on working with a period that is over.
    Action<> restart = [] {
        SoftwareReset::setAction();
        SoftwareReset::exec();
    };
    // VOTE and AGGREGATE open nothing, so a caller that returns after this must have checked for
    // RESULT or CLOSE.
    if (periodType == RESULT)
        DialogManager::Instance()->OpenFrontSubmit(eType::CHARACTER_VOTE_OUT_OF_AGGREGATING, restart);
    else if (periodType == CLOSE)
        DialogManager::Instance()->OpenFrontSubmit(eType::CHARACTER_VOTE_OUT_OF_PERIOD, restart);
}
