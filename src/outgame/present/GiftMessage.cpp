/*
 * Turns a message's row in the master data and a list of numbers into the finished text of a
 * present. MakeMassage pairs each number with the type at the same index of the row, and
 * ParameterText turns the pair into words: the number itself, a rank, a fixed text or a name
 * looked up in another table. The texts then fill the numbered places of the row's wording.
 * Nothing is stored between calls, but the master data and the fixed texts must be loaded first.
 */
#include "outgame/present/GiftMessage.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/SystemIdDefine.h"
#include "data/eMissionType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/gacha/MasterGachaData.h"
#include "data/master/gift/MasterGiftMessage.h"
#include "data/master/login_bonus/MasterCharaFortuneSchedule.h"
#include "data/master/login_bonus/MasterLoginBonusData.h"
#include "data/master/quest/MasterWaveGroupData.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/story/MasterEventStoryData.h"
#include "engine/base/Text.h"

static eTextId MissionText(eMissionType type)
{
    switch (type) {
    case eMissionType::Daily:   return eTextId::MISSION_NAME_DAILY;
    case eMissionType::Always:  return eTextId::MISSION_NAME_ALWAYS;
    case eMissionType::Special: return eTextId::MISSION_NAME_SPECIAL;
    case eMissionType::Emblem:  return eTextId::MISSION_NAME_EMBLEM;
    default:                    return eTextId::NONE;
    }
}

// Builds the name of the enum value from the number, so 8 becomes LOGIN_BONUS_LOTTERY_NAME_8. A
// number without such a value gives NONE. Renaming those values would break this without a compile
// error.
static eTextId LotteryText(int lottery)
{
    return ParseEnum("LOGIN_BONUS_LOTTERY_NAME_" + std::to_string(lottery), eTextId::NONE);
}

// Several stories can share one event's value; the first supplies the title. Spaces are taken out,
// so "The Moon" becomes "TheMoon".
static std::string EventName(int eventId)
{
    auto stories = MasterDataManager::Instance()->masterEventStoryData->GetListWithValue(eventId);
    return stories.IsEmpty() ? "" : ReplaceAll(stories[0]->rawTitle, " ", "");
}

// Goes from the boss to its first wave group and from there to the first enemy in it, whose name
// is the boss's. A row missing at any step makes the rest null and the name empty.
static std::string EventBossName(int bossId)
{
    auto master = MasterDataManager::Instance();
    auto boss = master->masterRizuzuzBoss->Get(bossId);
    auto wave = boss ? master->masterWaveGroupData->Get(boss->wave_group_id_1) : nullptr;
    auto enemy = wave ? master->masterEnemyParameter->GetFromAllKind(wave->enemy_id[0]) : nullptr;
    return enemy ? enemy->name : "";
}

// The number is a clan battle's id, not a month: the schedule gives the month, such as 5 for
// "May".
static std::string ClanBattleMonth(int clanBattleId)
{
    auto battle = MasterDataManager::Instance()->masterClanBattleSchedule->Get(clanBattleId);
    return battle ? DateTimeUtils::ToShortMonthName(battle->release_month) : "";
}

// Master rows can be missing for a number that the server sends, so each lookup here has an empty
// text to fall back on.
static std::string ParameterText(eMessageParameterType type, int parameter)
{
    auto master = MasterDataManager::Instance();
    switch (type) {
    case eMessageParameterType::LOGIN_BONUS_DAY:
    case eMessageParameterType::ARENA_RANKING_RANK:
    case eMessageParameterType::GRAND_ARENA_RANKING_RANK:
        return std::to_string(parameter);
    case eMessageParameterType::CLAN_BATTLE_PERIOD_RANK:
    case eMessageParameterType::CLAN_BATTLE_TOTAL_RANK:
    case eMessageParameterType::CLAN_BATTLE_PERIOD:
        // Adds the English ending, as in 11th and 21st.
        return ConstText::AddRankSuffix(parameter).ToString();
    case eMessageParameterType::LOGIN_BONUS_NAME: {
        auto bonus = master->masterLoginBonusData->Get(parameter);
        return bonus ? bonus->name : "";
    }
    case eMessageParameterType::ANNIVERSARY_LOGIN_BONUS: {
        auto race = master->masterCharaFortuneSchedule->Get(parameter);
        return race ? race->name : "";
    }
    case eMessageParameterType::GACHA_NAME: {
        auto gacha = master->masterGachaData->Get(parameter);
        return gacha ? gacha->gacha_name : "";
    }
    case eMessageParameterType::SYSTEM_ID_NAME:
        // An id that the dictionary lacks becomes NONE, whose text is empty.
        return ConstText::Name(SystemIdDefine::SystemIdTextDictionary().Get(eSystemId(parameter), eTextId::NONE));
    case eMessageParameterType::MISSION_NAME:
        return ConstText::Name(MissionText(eMissionType(parameter)));
    case eMessageParameterType::EVENT_QUEST_DIFFICULTY:
        // Only 1 is normal; every other number counts as hard.
        return ConstText::Name(parameter == 1 ? eTextId::QUEST_DIFFICULTY_NORMAL : eTextId::QUEST_DIFFICULTY_HARD);
    case eMessageParameterType::LOGIN_BONUS_LOTTERY_NAME: return ConstText::Name(LotteryText(parameter));
    // The number plays no part here, as the title is the same for all.
    case eMessageParameterType::EVENT_GACHA_NAME:         return ConstText::Name(eTextId::RIZUZUZ_GACHA_TITLE);
    case eMessageParameterType::EVENT_NAME:               return EventName(parameter);
    case eMessageParameterType::EVENT_BOSS_NAME:          return EventBossName(parameter);
    case eMessageParameterType::CLAN_BATTLE_ID:           return ClanBattleMonth(parameter);
    // Reached by NONE and by numbers beyond the enum, which a newer table could contain. They give
    // an empty text instead of failing.
    default:                                              return ConstText::Name(eTextId::NONE);
    }
}

std::string GiftMessage::MakeMassage(int messageTypeId, const List<int>& parameters)
{
    auto message = MasterDataManager::Instance()->masterGiftMessage->Get(messageTypeId);
    if (!message)
        return "";
    FormatArguments texts;
    // Every number gets a text, even one that the wording doesn't use, because the places in it go
    // by index: {1} is the second text whatever the first one is. The row must have a type for
    // each number passed.
    for (int i = 0; i < parameters.Count(); i++)
        texts.push_back(ParameterText(eMessageParameterType(message->type[i]), parameters[i]));
    return FormatWith(message->discription, texts);
}
