/*
 * Turns the stored results into plates: one for each run in order, one for the bonus if there is
 * any, and the total in any case. Three runs with a bonus make five plates, the total at index 4.
 */
#include "modes/quest/skip/SkipPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"

static void AddRewards(SkipPlate& plate, const List<InventoryInfo>& rewards)
{
    // Gold is summed up; other rewards keep their order, and equal ones aren't merged.
    for (const InventoryInfo& reward : rewards)
        if (reward.Type == eInventoryType::Gold)
            plate.gold += reward.Received;
        else
            plate.rewards.Add(reward);
}

List<SkipPlate> SkipPlate::ListOf(const SkipTicketTempData& skip)
{
    List<SkipPlate> plates;
    for (int i = 0; i < skip.QuestResultList.Count(); i++) {
        SkipPlate run{.title = ConstText::Format(eTextId::SKIP_TICKET_RESULT_TITLE, i + 1)};
        // Both lists are matched by the index of the run. CrushRewardList may be shorter, and then
        // adds nothing to the later runs.
        for (const List<QuestResult>* results : {&skip.CrushRewardList, &skip.QuestResultList})
            if (i < results->Count()) {
                const QuestResult& result = (*results)[i];
                AddRewards(run, result.RewardList);
                run.teamExp += result.AcquiredTeamExp;
                run.gold += result.TotalGold();
            }
        plates.Add(run);
    }
    if (!skip.BonusRewardList.IsEmpty()) {
        SkipPlate bonus{.kind = Kind::BONUS, .title = ConstText::Name(eTextId::DIALOG_SKIP_TICKET_RESULT_BONUS)};
        AddRewards(bonus, skip.BonusRewardList);
        plates.Add(bonus);
    }
    SkipPlate total{.kind = Kind::TOTAL,
                    .title = ConstText::Name(eTextId::SKIP_TICKET_RESULT_TOTAL_REWARD),
                    .teamExp = skip.TotalTeamExp,
                    .gold = skip.TotalGold};
    AddRewards(total, skip.TotalRewardList);
    plates.Add(total);
    return plates;
}
