#include "data/master/unit/MasterNaviComment.h"

#include "core/time/TimeUtil.h"
#include "data/eNaviComment.h"
#include "data/master/unit/MasterEventNaviComment.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/UserData.h"

void MasterNaviComment::Setup()
{
    for (auto comment : dictionary())
        AddNaviComment(comment);
}

void MasterNaviComment::AddNaviComment(Row comment)
{
    if (!NaviCommentDictioanry.ContainsKey(comment->where_type))
        NaviCommentDictioanry.Add(comment->where_type, {});
    NaviCommentDictioanry[comment->where_type].Add(comment);
}

void MasterEventNaviComment::Setup(MasterNaviComment& comments)
{
    for (auto comment : dictionary())
        comments.AddNaviComment(comment);
}

// An open end counts as the past, unlike elsewhere.
static bool IsSaidNow(const Master::NaviComment& comment, int64_t now)
{
    bool isOfEvent = comment.where_type == static_cast<int>(eNaviComment::RIZUZUZ_TOP_DUARING) ||
                     comment.where_type == static_cast<int>(eNaviComment::RIZUZUZ_TOP_RESULT);
    return TimeUtil::ToUnixTime(comment.start_time) <= now && now <= TimeUtil::ToUnixTime(comment.end_time) &&
           (!isOfEvent || RizuzuzUtility::CheckNaviComment(comment));
}

MasterNaviComment::Row MasterNaviComment::GetNaviComment(int whereType)
{
    int64_t now = UserData::Instance()->NowUnixTime();
    List<Row> comments;
    for (Row comment : NaviCommentDictioanry.Get(whereType, {}))
        if (IsSaidNow(*comment, now))
            comments.Add(comment);
    if (comments.IsEmpty())
        return nullptr;
    int call = callCountList.Get(whereType, 0);
    callCountList.Set(whereType, call + 1);
    return comments[call % comments.Count()];
}
