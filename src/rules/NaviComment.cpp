/*
 * GetNaviComment gathers the comments of one place that are due now and returns them in turn.
 * IsSaidNow checks the period, and for the two places of the event's top screen CheckNaviComment
 * also asks for the chosen event, the stories read and the character. The turn is kept in the
 * master table, one counter for each place, so all callers share it.
 */
#include "rules/NaviComment.h"

#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventNaviCommentCondition.h"
#include "data/master/event/MasterEventTopAdv.h"
#include "data/master/unit/MasterNaviComment.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/RizuzuzReserves.h"

// Whether the guide of the chosen event may say this now.
static bool CheckNaviComment(const Master::NaviComment& comment)
{
    enum { UNLOCK_STORY = 1, LOCK_STORY };
    if (comment.event_id != TempData::Instance()->RizuzuzTemp.SelectedEventId)
        return false;
    auto condition = MasterDataManager::Instance()->masterEventNaviCommentCondition->Get(comment.commentType);
    // Without a row of conditions the comment is free; with one, every condition must hold. A
    // story of type 1 must have been read, one of type 2 must still be unread.
    for (int i = 0; condition && i < condition->condition_type.Count(); i++) {
        int type = condition->condition_type[i];
        bool isRead = UserData::Instance()->CheckStoryIsAlreadyViewing(condition->condition_value[i]);
        if ((type == UNLOCK_STORY && !isRead) || (type == LOCK_STORY && isRead))
            return false;
    }
    auto scene = RizuzuzUtility::GetNextEventTopAdv();   // he who speaks in it stays there
    return !scene || scene->character_id == comment.unitId;
}

// An open end counts as the past, unlike elsewhere.
static bool IsSaidNow(const Master::NaviComment& comment, int64_t now)
{
    bool isOfEvent = comment.where_type == static_cast<int>(eNaviComment::RIZUZUZ_TOP_DUARING) ||
                     comment.where_type == static_cast<int>(eNaviComment::RIZUZUZ_TOP_RESULT);
    // Both ends belong to the period. The dates are checked first, so the event is asked about
    // only for comments that are due.
    return TimeUtil::ToUnixTime(comment.start_time) <= now && now <= TimeUtil::ToUnixTime(comment.end_time) &&
           (!isOfEvent || CheckNaviComment(comment));
}

Ref<const Master::NaviComment> GetNaviComment(eNaviComment whereType)
{
    int64_t now = UserData::Instance()->NowUnixTime();
    int where = static_cast<int>(whereType);
    MasterNaviComment& table = *MasterDataManager::Instance()->masterNaviComment;
    List<Ref<const Master::NaviComment>> comments;
    for (auto comment : table.NaviCommentDictioanry.Get(where, {}))
        if (IsSaidNow(*comment, now))
            comments.Add(comment);
    // Leaving here keeps the counter as it is and spares the remainder below a division by zero.
    if (comments.IsEmpty())
        return nullptr;
    int call = table.callCountList.Get(where, 0);
    table.callCountList.Set(where, call + 1);
    // The counter runs on when the list changes: after five calls, a list of two continues with 5
    // % 2 = 1, its second comment.
    return comments[call % comments.Count()];
}
