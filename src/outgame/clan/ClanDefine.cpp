/*
 * Turns the numbers that describe a clan into words, and checks the length of its name. The value
 * of an enum is the index into its table, so the order of the tables must follow the enums.
 */
#include "outgame/clan/ClanDefine.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/text/Unicode.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"

using enum eTextId;

static constexpr eTextId CONDITIONS[] = {CONDITION_NONE, CLAN_CONDITION_EVERYONE, CLAN_CONDITION_ONLY_INVITATION,
                                         CLAN_CONDITION_IMPROPER};
static constexpr eTextId MEMBER_RANGES[] = {CONDITION_NONE, UP_TO_TEN, UP_TO_TWENTY, MORE_THAN_TWENTY};
static constexpr eTextId GUIDELINES[] = {
    CONDITION_NONE,
    CLAN_ACTIVITY_GUIDELINE_1,
    CLAN_ACTIVITY_GUIDELINE_2,
    CLAN_ACTIVITY_GUIDELINE_3,
    CLAN_ACTIVITY_GUIDELINE_4,
    CLAN_ACTIVITY_GUIDELINE_5,
    CLAN_ACTIVITY_GUIDELINE_6,
    CLAN_ACTIVITY_GUIDELINE_7,
    CLAN_ACTIVITY_GUIDELINE_8,
    CLAN_ACTIVITY_GUIDELINE_9,
    CLAN_ACTIVITY_GUIDELINE_10,
    CLAN_ACTIVITY_GUIDELINE_11,
    CLAN_ACTIVITY_GUIDELINE_12,
    CLAN_ACTIVITY_GUIDELINE_13,
    CLAN_ACTIVITY_GUIDELINE_14,
    CLAN_ACTIVITY_GUIDELINE_15,
    CLAN_ACTIVITY_GUIDELINE_16,
    CLAN_ACTIVITY_GUIDELINE_17,
};

// COUNT comes from the table itself, so the check fits each table. With the four member ranges, 2
// gives UP_TO_TWENTY, while 4 or -1 gives "".
template <int COUNT, class Value>
static std::string NameOf(const eTextId (&names)[COUNT], Value value)
{
    int index = static_cast<int>(value);
    return index >= 0 && index < COUNT ? ConstText::Name(names[index]) : "";
}

std::string ClanDefine::GetClanConditionText(eClanJoinCondition condition) { return NameOf(CONDITIONS, condition); }
std::string ClanDefine::GetMemberConditionText(eClanSearchMemberRange range) { return NameOf(MEMBER_RANGES, range); }
std::string ClanDefine::GetActivityGuidelineText(eClanActivityGuideline guideline)
{
    return NameOf(GUIDELINES, guideline);
}

List<std::string> ClanDefine::GetActivityGuidelineTextArray(bool withNone)
{
    const Shared<ClanSetting>& setting = UserData::Instance()->InitSettingParameter->ClanSetting;
    // Capped at 17, the last index of the table, should the server offer more. Without settings
    // the count is 0, which leaves just the word for none, or an empty list. With 5 on offer there
    // are six texts with that word, five without, so a position equals the guideline's value only
    // with it.
    int count = std::min<int>(setting ? setting->ClanActivityMax : 0, std::size(GUIDELINES) - 1);
    List<std::string> texts;
    for (int i = withNone ? 0 : 1; i <= count; i++)
        texts.Add(ConstText::Name(GUIDELINES[i]));
    return texts;
}

// Counts UTF-16 units, not bytes: a single kana takes three bytes in UTF-8 but has length 1, which
// is too short.
bool ClanDefine::IsNameLongEnough(const std::string& clanName) { return Utf16Length(clanName) >= 2; }
