/*
 * Groups the navigator's comments by screen. Event comments join the same lists, so the order of
 * the two Setup calls decides which stand first.
 */
#include "data/master/unit/MasterNaviComment.h"

#include "data/master/unit/MasterEventNaviComment.h"

void MasterNaviComment::Setup()
{
    for (auto comment : dictionary())
        AddNaviComment(comment);
}

void MasterNaviComment::AddNaviComment(Row comment)
{
    if (!NaviCommentDictioanry.ContainsKey(comment->where_type))
        NaviCommentDictioanry.Add(comment->where_type, {});
    // Nothing checks for repeats: a second Setup would list each comment twice.
    NaviCommentDictioanry[comment->where_type].Add(comment);
}

void MasterEventNaviComment::Setup(MasterNaviComment& comments)
{
    for (auto comment : dictionary())
        comments.AddNaviComment(comment);
}
