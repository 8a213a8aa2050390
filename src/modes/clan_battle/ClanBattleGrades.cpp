// How ranks are told: as a word, and as a clan's grade, a text on a plate of its metal.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanGrade.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "ui/widget/CustomUILabel.h"

using enum eTextId;

// The clan grade id is the index here, so the order of the rows matters: 1 is SSS, 4 is AAA, 12 is
// C. Row 0 serves whoever has no grade.
static constexpr struct {
    eTextId text;
    // The end of a sprite's name: gold makes clanBattle_ranking_plate_gold.
    const char* metal;
    eColor outline;
} GRADES[] = {
    {CLAN_GRADE_D,   "unranked", eColor::OUTLINE_CLAN_GRADE_OTHER},   // no grade
    {CLAN_GRADE_SSS, "gold",     eColor::OUTLINE_CLAN_GRADE_GOLD},
    {CLAN_GRADE_SS,  "gold",     eColor::OUTLINE_CLAN_GRADE_GOLD},
    {CLAN_GRADE_S,   "gold",     eColor::OUTLINE_CLAN_GRADE_GOLD},
    {CLAN_GRADE_AAA, "silver",   eColor::OUTLINE_CLAN_GRADE_SILVER},
    {CLAN_GRADE_AA,  "silver",   eColor::OUTLINE_CLAN_GRADE_SILVER},
    {CLAN_GRADE_A,   "silver",   eColor::OUTLINE_CLAN_GRADE_SILVER},
    {CLAN_GRADE_BBB, "bronze",   eColor::OUTLINE_CLAN_GRADE_BRONZE},
    {CLAN_GRADE_BB,  "bronze",   eColor::OUTLINE_CLAN_GRADE_BRONZE},
    {CLAN_GRADE_B,   "bronze",   eColor::OUTLINE_CLAN_GRADE_BRONZE},
    {CLAN_GRADE_CCC, "other",    eColor::OUTLINE_CLAN_GRADE_OTHER},
    {CLAN_GRADE_CC,  "other",    eColor::OUTLINE_CLAN_GRADE_OTHER},
    {CLAN_GRADE_C,   "other",    eColor::OUTLINE_CLAN_GRADE_OTHER},
};

// Both ends of a range belong to it, and a rank_to of -1 leaves it open. A rank that no row holds,
// such as 0 when the rows start at 1, gives 0.
int ClanBattleUtil::GetClanGrade(int rank)
{
    for (auto grade : MasterDataManager::Instance()->masterClanGrade->dictionary())
        if (grade->rank_from <= rank && (rank <= grade->rank_to || grade->rank_to == -1))
            return grade->clan_grade_id;
    return 0;
}

void ClanBattleUtil::SetGrade(CustomUILabel& gradeLabel, UISprite& gradeSprite, int rank)
{
    int id = GetClanGrade(rank);
    // An id without a row here, such as 13, takes row 0 instead of reading past the end.
    const auto& grade = GRADES[id > 0 && id < int(std::size(GRADES)) ? id : 0];
    gradeSprite.SetSpriteName(std::string("clanBattle_ranking_plate_") + grade.metal);
    gradeLabel.SetText(grade.text);
    gradeLabel.SetEffectColor(ColorUtil::Color(grade.outline));
}

std::string ClanBattleUtil::GetOrdinalNumberSuffix(int number)
{
    // The tens digit decides first: 11, 12 and 13 end in TH, and so does 112, as 112 / 10 % 10 is
    // 1. For 21 it is 2, so the last digit counts and gives ST.
    bool isTeen = number / 10 % 10 == 1;
    // 0 has no suffix of its own, so it leads the teens to TH.
    int last = isTeen ? 0 : number % 10;
    return ConstText::Name(last == 1 ? CLAN_BATTLE_ST : last == 2 ? CLAN_BATTLE_ND : last == 3 ? CLAN_BATTLE_RD
                                                                                                : CLAN_BATTLE_TH);
}

std::string ClanBattleUtil::CreateOrdinalNumberText(int number)
{
    return std::to_string(number) + GetOrdinalNumberSuffix(number);
}

// Empty when the id yields no month above 0.
std::string ClanBattleUtil::MonthName(int clanBattleId)
{
    int month = GetClanBattleMonth(clanBattleId);
    return month > 0 ? DateTimeUtils::ToShortMonthName(month) : "";
}
