/*
 * Works out a player's stamina, his tries of the day and which quests are open to him, and can
 * bring him forward to a given quest. The constructor reads his pieces into a copy and brings the
 * stamina up to the present; the methods change that copy, and Save writes it back as a whole.
 * BeginDay goes past the copy and changes the player's stored pieces directly, so an Adventurer
 * made before it and saved after it would bring the old counts back. LeadTo saves by itself, then
 * hands out items and changes the units on the player.
 */
#include "server/Adventurer.h"

#include "data/CurrencyRecords.h"
#include "data/QuestDefine.h"
#include "data/RizuzuzDefine.h"
#include "data/ShopRecords.h"
#include "data/TutorialDefine.h"
#include "data/UnitData.h"
#include "data/eSystemId.h"
#include "rules/QuestUtility.h"
#include "server/Api.h"
#include "server/Rewards.h"
#include "server/SeasonPacks.h"

#include <limits>

namespace {

struct Crew {
    void Fields(FieldList& list);

    List<UnitData> unitList;
};

struct Purchases {
    void Fields(FieldList& list);

    ::Shop shop;
};

}

FIELDS(Crew, unitList)
FIELDS(Purchases, shop)
FIELDS(Adventurer::Pieces, userInfo, questList, Optional(eventQuestList), Optional(trainingQuestCount))
FIELDS(Adventurer::Rules, iniSetting)

// Stamina grows by a point every few minutes until it is full; more than that stays as it is.
Adventurer::Adventurer(Player& player, int64_t now)
    : player(player), now(now), pieces(player.Read<Pieces>()), rules(player.Read<Rules>())
{
    // A reference into the pieces, so the stamina reckoned here is stored with the next Save.
    UserInfo& user = User();
    mostStamina = book.MaxStamina(user.TeamLevel);
    int64_t secondsForAPoint = rules.iniSetting.QuestSetting->RecoveryTime;
    int64_t left = std::max<int64_t>(0, user.StaminaFullRecoveryTime - now);
    // Rounds up, as a point that is still growing is missing. With 300 seconds for a point and 700
    // left, (700 + 299) / 300 gives 3 missing points, and 900 - 700 = 200 seconds have already
    // gone into the next one.
    int missing = static_cast<int>((left + secondsForAPoint - 1) / secondsForAPoint);
    user.UserStamina = missing > 0 ? mostStamina - missing : std::max(user.UserStamina, mostStamina);
    // At least a second: the game still counts a point as missing that comes this very moment.
    sinceLastPoint = std::max<int64_t>(1, missing * secondsForAPoint - left);
}

void Adventurer::Save() { player.Write(pieces); }

// Adds an empty record when there is none, so even a question can lengthen the list. The result
// refers into that list; fetch it again after calls that may add records.
UserQuestInfo& Adventurer::RecordOf(int questId)
{
    // The main story's are told with all that he has, an event's on its map.
    auto& records = QuestUtility::IsEventQuest(questId) ? pieces.eventQuestList : pieces.questList;
    for (UserQuestInfo& quest : records)
        if (quest.QuestId == questId)
            return quest;
    records.Add({.QuestId = questId});
    return records[records.Count() - 1];
}

bool Adventurer::IsOpen(int questId)
{
    List<UserQuestInfo> records = pieces.questList;
    records.AddRange(pieces.eventQuestList);
    return book.IsOpen(questId, records, User().TeamLevel, now);
}

// Only quests missing from the list are returned, and they are added at once, so a second call
// with the same quest returns nothing. Without Save they would be told as new again next time.
List<int> Adventurer::OpenQuestsAfter(int questId)
{
    List<int> opened;
    for (int next : book.QuestsAfter(questId)) {
        bool isKnown = false;
        for (const UserQuestInfo& quest : pieces.questList)
            isKnown |= quest.QuestId == next;
        if (isKnown || !book.IsUnlocked(next, pieces.questList))
            continue;
        pieces.questList.Add({.QuestId = next});
        opened.Add(next);
    }
    return opened;
}

int Adventurer::StaminaFor(int questId) { return book.StaminaFor(questId, now); }

// Only checks. SpendStamina stops at 0 without complaint, so this has to come before it.
void Adventurer::RequireStamina(int points) const
{
    if (pieces.userInfo.UserStamina < points)
        throw Refusal("You don't have enough stamina.");
}

void Adventurer::SpendStamina(int points) { SetStamina(std::max(0, User().UserStamina - points)); }
void Adventurer::GainStamina(int points) { SetStamina(User().UserStamina + points); }

// Reverses the constructor's sum. With 300 seconds for a point, 3 missing and 200 seconds already
// gone, the end is now + 900 - 200, the same 700 seconds as before. Thus spending or gaining
// doesn't lose the time that has gone into the next point. Full stamina is stored with the time 0.
void Adventurer::SetStamina(int points)
{
    int missing = std::max(0, mostStamina - points);
    User().UserStamina = points;
    User().StaminaFullRecoveryTime =
        missing > 0 ? now + missing * int64_t(rules.iniSetting.QuestSetting->RecoveryTime) - sinceLastPoint : 0;
}

static bool IsForGold(int questId) { return QuestDefine::QuestIdToAreaId(questId) == SystemIdDefine::AREA_ID_RUPEE; }

// The order decides: quests for unique equipment come first, and an event quest never reaches the
// test for hard ones of the main story. Null also tells TriesLeft that the quest has no daily
// limit.
const RecoverChallengeCountSetting* Adventurer::RecoveryOf(int questId) const
{
    if (QuestDefine::IsUniqueQuet(questId))
        return rules.iniSetting.EquipRecoverChallengeCount.Get();
    if (QuestUtility::IsEventQuest(questId))
        return RizuzuzDefine::IsHard(questId) ? rules.iniSetting.RizuzuzRecoverChallengeCountSetting.Get() : nullptr;
    return QuestDefine::IsHardQuest(questId) ? rules.iniSetting.RecoverChallengeCountSetting.Get() : nullptr;
}

// The largest int stands for "no limit", so that RequireTries can compare without a special case.
int Adventurer::TriesLeft(int questId)
{
    const QuestSetting& training = *rules.iniSetting.QuestSetting;
    const TrainingQuestCount& trained = pieces.trainingQuestCount;
    if (QuestUtility::IsTrainingQuest(questId))
        return SeasonPacks::MoreTraining(player, now) +
               (IsForGold(questId) ? training.ChallengeCountSpecialGold - trained.GoldQuest
                                   : training.ChallengeCountSpecialExp - trained.ExpQuest);
    const RecoverChallengeCountSetting* recovery = RecoveryOf(questId);
    if (!recovery)
        return std::numeric_limits<int>::max();
    int most = book.Of("daily_limit", questId);
    // An event quest without a limit in the book is free. Other quests go on with what the book
    // says, even if that is 0.
    if (most < 1 && QuestUtility::IsEventQuest(questId))
        return std::numeric_limits<int>::max();
    const UserQuestInfo& record = RecordOf(questId);
    // A Recovery of 0 means that each purchase brings the full number again. With a limit of 3,
    // one purchase and 4 wins, 3 + 1 * 3 - 4 leaves 2 tries.
    int bought = recovery->Recovery != 0 ? recovery->Recovery : most;
    return most + record.DailyRecoveryCount * bought - record.DailyClearCount;
}

// Takes nothing away: the tries go down only when CountWins is called.
void Adventurer::RequireTries(int questId, int count)
{
    if (TriesLeft(questId) < count)
        throw Refusal("You can't try this quest so often today.");
}

void Adventurer::CountWins(int questId, int count)
{
    if (QuestUtility::IsTrainingQuest(questId))
        (IsForGold(questId) ? pieces.trainingQuestCount.GoldQuest : pieces.trainingQuestCount.ExpQuest) += count;
    else
        RecordOf(questId).DailyClearCount += count;
}

void Adventurer::BeginDay(Player& player)
{
    auto pieces = player.Read<Pieces>();
    pieces.trainingQuestCount = {};
    for (List<UserQuestInfo>* quests : {&pieces.questList, &pieces.eventQuestList})
        for (UserQuestInfo& quest : *quests)
            quest.DailyClearCount = quest.DailyRecoveryCount = 0;
    player.Write(pieces);
    auto purchases = player.Read<Purchases>();
    purchases.shop.RecoverStamina->ExecCount = purchases.shop.Alchemy->ExecCount = 0;
    player.Write(purchases);
}

// Goes back through the conditions, the earliest first; the quest itself stays unmastered.
// Experience is given only for quests not yet cleared, so one that is reached on two ways counts
// once. The team's goes to the user at once, the units' is summed up in unitExp for LeadTo.
void Adventurer::MasterAllBefore(int questId, int& unitExp)
{
    for (int before : book.ConditionsOf(questId)) {
        if (RecordOf(before).ClearFlg == 0) {
            MasterAllBefore(before, unitExp);
            unitExp += book.Of("unit_exp", before);
            book.AddExperience(User(), book.Of("team_exp", before));
        }
        // Fetched again, because the recursion above may have added records to the list.
        UserQuestInfo& record = RecordOf(before);
        record.ClearFlg = QuestDefine::CLEAR_STAR_MAX;
        record.ResultType = 1;
    }
}

void Adventurer::LeadTo(int questId)
{
    constexpr int PRACTICE_THREAD = 99001;
    // Stops before anything has changed.
    if (!book.Of("quest_id", questId))
        throw std::invalid_argument("nobody knows the quest " + std::to_string(questId));
    int unitExp = 0;
    MasterAllBefore(questId, unitExp);
    RecordOf(questId);
    // Lifts him to the level that the quest asks for, and never lowers him: with 5000 needed and
    // 3200 earned he gets 1800, with 6000 earned nothing.
    int needed = book.NumberOf("SELECT total_exp FROM experience_team WHERE team_level = ",
                               book.Of("limit_team_level", questId));
    book.AddExperience(User(), std::max(0, needed - User().TeamExp));
    Save();

    // RecordOf may add an empty record here. As Save has already run, it stays in this copy and
    // isn't stored.
    auto hasOpened = [this](eSystemId feature) {
        int quest = book.NumberOf("SELECT quest_id FROM content_release_data WHERE system_id = ",
                                  static_cast<int>(feature));
        return RecordOf(quest).ClearFlg > 0;
    };
    if (hasOpened(eSystemId::UNIT_EQUIP_ENHANCE))   // he was shown how with this
        Rewards::Take(player, {.Id = PRACTICE_THREAD, .Type = eInventoryType::Item, .Count = 2});
    bool hasTrainedSkills = hasOpened(eSystemId::UNIT_SKILL_LVUP);
    auto crew = player.Read<Crew>();
    // Each unit gets the whole sum, not a share of it, and the team level passed along is the one
    // reached above.
    for (UnitData& unit : crew.unitList) {
        book.AddExperience(unit, unitExp, User().TeamLevel);
        if (hasTrainedSkills && unit.Id == TutorialDefine::TUTORIAL_PARTY_MEMBER_1)   // he was shown how on her
            unit.UnionBurst[0].SkillLevel = TutorialDefine::SKILL_ENHANCE_TUTORIAL_LEVEL;
    }
    player.Write(crew);
}
