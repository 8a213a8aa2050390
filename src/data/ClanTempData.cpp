/*
 * Empties the clan state that the screens share, and finds a member by viewer id, or null.
 */
#include "data/ClanTempData.h"

void ClanTempData::ResetData()
{
    // The assignment below resets every member to its default, so the grade has to be saved first.
    int grade = ClanGrade;
    *this = {};
    ClanGrade = grade;
}

Shared<ClanMemberInfo> ClanTempData::GetClanMemberInfo(int viewerId) const
{
    for (const Shared<ClanMemberInfo>& member : MemberInfoList)
        if (member->ViewerId == viewerId)
            return member;
    return nullptr;
}
