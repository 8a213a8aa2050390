/*
 * Collects what the quest dialog shows for an event's quest and opens that dialog. DetailOf takes
 * name, stamina and rewards from the master row, while ShowWaves adds enemies and drops from the
 * waves in the player's own record of the quest. OpenEventQuestDetail keeps the selected quest in
 * step with the one on view.
 */
#include "modes/rizuzuz/quest/RizuzuzQuestDetail.h"

#include "data/RizuzuzRecords.h"
#include "data/eBattleCategory.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventWaveGroupData.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "modes/quest/QuestStart.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/scene/RizuzuzMapEvents.h"
#include "player/TempData.h"
#include "ui/util/RewardIcons.h"

using namespace RizuzuzUtility;

namespace {

// What the enemies of a quest may drop, each once: first the materials, as they were found, then the others
struct DropList {
    static constexpr int RANDOM_EQUIP = 99002;   // some piece of equipment

    void Add(int type, int id)
    {
        // Equipment takes the common id before the test for duplicates, so many different pieces
        // end up as one icon.
        if (eInventoryType(type) == eInventoryType::Equip)
            id = RANDOM_EQUIP;
        if (id == 0 || drops.Contains(id))
            return;
        bool isMaterial = eInventoryType(type) == eInventoryType::Item &&
                          eItemType(ResourceDefine::GetResourceTypeFromItemType(id)) == eItemType::Material;
        // A material goes behind the earlier materials, anything else to the end. Material A,
        // equipment, material B gives A, B, equipment, and materials is then 2.
        drops.Insert(isMaterial ? materials++ : drops.Count(), id);
    }

    List<int> drops;
    int materials = 0;
};

}

static void ShowWaves(const Master::RizuzuzQuest& quest, QuestDetailInfo& info)
{
    constexpr int ICONS = 5;
    Shared<RizuzuzUserEventQuest> record = GetUserEventQuestInfo(quest.quest_id);
    // Without a record or its patterns the enemies and drops stay empty, and the rest of the
    // details still shows.
    if (!record || record->WavePatternIds.IsEmpty())
        return;
    DropList list;
    for (int pattern : record->WavePatternIds) {
        auto wave = MasterDataManager::Instance()->masterEventWaveGroupData->Get(pattern);
        info.enemies = wave ? wave->enemy_id : List<int>();   // those of the last one are shown
        // Types and ids are parallel lists: the count of ids rules, so there must be a type for
        // each id.
        for (int i = 0; wave && i < wave->disp_reward_id.Count(); i++)
            list.Add(wave->disp_reward_type[i], wave->disp_reward_id[i]);
    }
    if (quest.drop_reward_type != 0)
        list.Add(quest.drop_reward_type, quest.drop_reward_id);
    // Cut after sorting, so with more than five drops the materials are the last to be lost.
    list.drops.Resize(ICONS);
    info.drops = list.drops;
}

QuestDetailInfo DetailOf(const Master::RizuzuzQuest& quest)
{
    QuestDetailInfo info{.questId = quest.quest_id,
                         .areaType = quest.Area_type(),
                         .name = quest.quest_name,
                         .enemies = {},
                         .drops = {},
                         .stamina = QuestStart::StaminaFor(quest.quest_id),
                         .backgroundId = GetChangeBattleBgId(quest.QuestDetailBgId),
                         .backgroundPosition = quest.QuestDetailBgPosition};
    // The price worked out for now is compared with the listed one: 5 against 10 marks a campaign,
    // 10 against 10 doesn't.
    info.isStaminaCampaign = info.stamina < quest.stamina;
    info.AddRewards(quest.clear_reward_group, quest.rank_reward_group);
    ShowWaves(quest, info);
    return info;
}

// Two places hold the selected quest, one for all quests and one for the event, and both must
// change together.
static void Select(int questId) { TempData::Instance()->SelectedQuestId = SelectedEvent().SelectedQuestId = questId; }

void Dialogs::OpenEventQuestDetail(const List<int>& questList, int questId, Action<int> onSideArrow, Action<> onClose,
                                   Action<> onEdit, Action<> onSkip, Action<> onDisabled)
{
    Select(questId);
    // Select goes in first, so that the caller's handler already finds the new quest selected.
    Action<int> look = &Select;
    look += onSideArrow;
    OpenQuestDetail(eBattleCategory::RIZUZUZ_BATTLE, questList, questId,
                    {.sideArrow = look,
                     .close = std::move(onClose),
                     .edit = std::move(onEdit),
                     .skip = std::move(onSkip),
                     .disabled = std::move(onDisabled)});
}
