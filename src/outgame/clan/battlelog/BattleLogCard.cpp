/*
 * Turns a battle log from the clan's chat into a card that can be shown without knowing the kind
 * of battle. Card::Of sets the title from the battle type, then FillFromOneOf finds the log's real
 * type and hands it to the matching Fill overload, which looks up master data and builds the
 * fights. Last, the units of those fights are checked against the master data. A failure at either
 * step gives no card at all, so a half-filled one doesn't leave Card::Of.
 */
#include "outgame/clan/battlelog/BattleLogCard.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonQuestData.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/tower/MasterTowerEnemyParameter.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "data/master/unit/MasterUnitData.h"
#include "modes/clan_battle/ClanBattleMap.h"
#include "modes/dungeon/DungeonUtility.h"

using Card = BattleLogCard;
using Fight = BattleLogCard::Fight;

// Only 1 counts as true: a flag of 2 reads as false, unlike the tests against 0 for the results of
// the arena and the extra floors.
static bool IsTrue(int flag) { return flag == 1; }

static eTextId GetClanChatBattleTitle(eClanChatBattleType type)
{
    // The number of the type is the index, so the entries must keep the enum's order and the type
    // must lie between 0 and 9. Type 2, for example, gives BATTLE_ARENA.
    constexpr eTextId TITLES[] = {eTextId::NONE,        eTextId::QUEST, eTextId::BATTLE_ARENA, eTextId::GRAND_ARENA,
                                  eTextId::DUNGEON,     eTextId::CLAN_BATTLE, eTextId::EVENT,  eTextId::EVENT,
                                  eTextId::TOWER,       eTextId::TOWER};
    return TITLES[static_cast<int>(type)];
}

// Enemies are among the units of the master data, too.
static bool IsKnown(const List<ClanChatUnitData>& units)
{
    auto master = MasterDataManager::Instance();
    // An id must be in one of three tables, and a single unknown one rejects the whole list. An
    // empty list passes, so a fight without enemy data can still be shown.
    for (const ClanChatUnitData& unit : units)
        if (!master->masterUnitData->HasKey(unit.id) && !master->masterEnemyParameter->GetFromAllKind(unit.id) &&
            !master->masterTowerEnemyParameter->HasKey(unit.id))
            return false;
    return true;
}

// Gives one colour per enemy at the same index, with 0 for an enemy that the tower table lacks, so
// that the two lists stay in step.
static List<int> ColorsOf(const List<ClanChatUnitData>& enemies)
{
    List<int> colors;
    for (const ClanChatUnitData& enemy : enemies) {
        auto known = MasterDataManager::Instance()->masterTowerEnemyParameter->Get(enemy.id);
        colors.Add(known ? known->enemy_color : 0);
    }
    return colors;
}

static bool Fill(Card& card, const ClanChatQuestBattleLog& log)
{
    auto quest = MasterDataManager::Instance()->masterQuestData->Get(log.quest_id);
    card.stars = log.clear_flg;
    card.fights = {{.party = log.unit_data, .isAuto = IsTrue(log.operation_type)}};
    card.name = quest ? quest->quest_name : "";
    return bool(quest);
}

// The result belongs to the single fight, and card.isWon stays empty. No master data is looked up,
// so only the unit check in Card::Of can still reject the log.
static bool Fill(Card& card, const ClanChatArenaBattleLog& log)
{
    card.canCopy = true;
    card.fights = {{.party = log.unit_data, .enemies = log.enemy_data, .isWon = log.win_or_lose != 0}};
    return true;
}

static bool Fill(Card& card, const ClanChatDungeonBattleLog& log)
{
    auto quest = MasterDataManager::Instance()->masterDungeonQuestData->Get(log.quest_id);
    // The difficulty is reached through the quest's area, so a missing quest has to end it here,
    // before the pointer is used.
    if (!quest)
        return false;
    card.name = ConstText::Name(
        DungeonUtility::GetDungeonDifficultyTextId(DungeonUtility::GetDungeonDifficulty(quest->DungeonAreaId)));
    card.fights = {{.party = log.unit_data, .enemies = log.enemy_data, .isAuto = IsTrue(log.operation_type)}};
    return true;
}

static bool Fill(Card& card, const ClanChatClanBattleLog& log)
{
    // The boss is the first enemy. The list is tested first because an empty one has no element 0.
    auto boss = log.enemy_data.IsEmpty()
                    ? nullptr
                    : MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(log.enemy_data[0].id);
    if (!boss)
        return false;
    card.canCopy = true;
    card.name = ConstText::Format(eTextId::CLAN_BATTLE_BOSS_LEVEL_WITH_NAME, boss->name,
                                  ClanBattleUtil::GetNowPhase(log.clan_battle_id, log.lap_num));
    card.fights = {{.party = log.unit_data,
                    .enemies = log.enemy_data,
                    .damage = log.damage,
                    .isAuto = IsTrue(log.operation_type)}};
    return true;
}

// Of events only the party is known.
template <class EventLog>
static bool FillEvent(Card& card, const EventLog& log)
{
    card.fights = {{.party = log.unit_data, .isAuto = IsTrue(log.operation_type)}};
    return true;
}
// FillFromOneOf picks Fill by the log's type, so each event log needs an overload of its own, even
// though both are read alike.
static bool Fill(Card& card, const ClanChatStoryEventBattleLog& log) { return FillEvent(card, log); }
static bool Fill(Card& card, const ClanChatStoryEventSpecialBattleLog& log) { return FillEvent(card, log); }

static bool Fill(Card& card, const ClanChatTowerBattleLog& log)
{
    auto quest = MasterDataManager::Instance()->masterTowerQuestData->Get(log.quest_id);
    if (!quest)
        return false;
    card.canCopy = true;
    card.name = ConstText::Format(eTextId::FLOOR_NUM, quest->floor_num);
    card.isWon = IsTrue(log.win_or_lose);
    card.fights = {{.party = log.unit_data,
                    .enemies = log.enemy_data,
                    .enemyColors = ColorsOf(log.enemy_data),
                    .marksDead = true,
                    .isEnemyShadow = true,
                    .damage = log.damage,
                    .isAuto = IsTrue(log.operation_type)}};
    return true;
}

// After two that ended alike, the third one isn't fought.
static bool Fill(Card& card, const ClanChatGrandArenaBattleLog& log)
{
    int wins = 0, count = log.win_or_lose_list.Count();
    for (int i = 0; i < count && i < 3; i++) {
        // With two fights counted, wins is 0, 1 or 2, and only 1 leaves the match open. For [1, 1,
        // 1] wins is 2 at i == 2, so the third fight is marked as not fought and gets no result.
        bool isWon = IsTrue(log.win_or_lose_list[i]), isDecided = i == 2 && wins != 1;
        Fight fight{.party = ClanUtility::PartyOf(log.unit_data_list, i),
                    .enemies = ClanUtility::PartyOf(log.enemy_data_list, i),
                    .wasFought = !isDecided};
        if (!isDecided)
            fight.isWon = isWon;
        card.fights.Add(fight);
        // The entry of a skipped fight is counted as well, but it can't turn the match: [0, 0, 1]
        // ends with one win against two losses.
        wins += isWon;
    }
    // Needs more wins than losses, so an even [1, 0] isn't won.
    card.isWon = count - wins < wins;
    // The loop stops after three fights, and a longer list is rejected rather than shown cut off.
    return count <= 3;
}

static bool Fill(Card& card, const ClanChatTowerExBattleLog& log)
{
    auto quest = MasterDataManager::Instance()->masterTowerExQuestData->Get(log.quest_id);
    if (!quest)
        return false;
    card.name = ConstText::Format(eTextId::FLOOR_EX_TEXT, quest->floor_num);
    card.isWon = log.win_or_lose != 0;
    // There are three fights even if fewer were fought. The poster adds a damage entry only for a
    // party that fought, so with two entries the third fight shows its party but has neither
    // damage nor isAuto.
    for (int i = 0; i < 3; i++) {
        Fight fight{.party = ClanUtility::PartyOf(log.unit_data_list, i),
                    .enemies = ClanUtility::PartyOf(log.enemy_data_list, i),
                    .marksDead = true,
                    .isEnemyShadow = true,
                    .wasFought = i < log.damage_list.Count()};
        fight.enemyColors = ColorsOf(fight.enemies);
        if (fight.wasFought)
            fight.damage = log.damage_list[i];
        // The list of flags may be shorter than that of the damages. isAuto then stays empty
        // instead of claiming a fight by hand.
        if (fight.wasFought && i < log.operation_type_list.Count())
            fight.isAuto = IsTrue(log.operation_type_list[i]);
        card.fights.Add(fight);
    }
    return true;
}

template <class... Logs>
static bool FillFromOneOf(Card& card, const ClanChatBattleLogBase& log)
{
    bool isFilled = false;
    // Answers whether the type matched, not whether Fill succeeded: the first match ends the
    // search, and isFilled keeps the result of Fill. If no type matches, it stays false.
    auto fillFrom = [&](auto* known) { return known && (isFilled = Fill(card, *known), true); };
    (fillFrom(dynamic_cast<const Logs*>(&log)) || ...);
    return isFilled;
}

std::optional<Card> Card::Of(const ClanChatBattleLogBase& log)
{
    Card card;
    card.title = ConstText::Name(GetClanChatBattleTitle(static_cast<eClanChatBattleType>(log.battle_type)));
    if (!FillFromOneOf<ClanChatQuestBattleLog, ClanChatArenaBattleLog, ClanChatDungeonBattleLog, ClanChatClanBattleLog,
                       ClanChatStoryEventBattleLog, ClanChatStoryEventSpecialBattleLog, ClanChatTowerBattleLog,
                       ClanChatGrandArenaBattleLog, ClanChatTowerExBattleLog>(card, log))
        return std::nullopt;
    for (const Fight& fight : card.fights)
        if (!IsKnown(fight.party) || !IsKnown(fight.enemies))
            return std::nullopt;
    return card;
}
