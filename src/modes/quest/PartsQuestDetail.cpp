/*
 * Shows one quest with its enemies, drops, rewards and costs, and leads to the fight or to
 * skipping it with tickets. Settings fills everything for a quest; UpdateConsumeInfo redraws just
 * what hangs on stamina, tickets and fights left, and runs again whenever these change.
 * useTicketNum ties the parts together: the plus and minus buttons move it, UpdateConsumeInfo
 * keeps it in range, and the confirmation and Skip use it. The answer to a skip refreshes the
 * costs, opens the result and tells the owner.
 */
#include "modes/quest/PartsQuestDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/QuestDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/quest/MasterQuestData.h"
#include "modes/quest/PartsDialogSkipTicketResult.h"
#include "modes/quest/replay/QuestReplay.h"
#include "network/ApiManager.h"
#include "outgame/home/HomeQuestions.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/CampaignData.h"
#include "rules/QuestUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsQuestDetail, questNumberLabel, questNameLabel, stars, enemyParent, dropParent, rewardParent,
       beforeStaminaLabel, afterStaminaLabel, limitLabel, editButton, cancelButton, questCaptureButton,
       skipTicketNumLabel, useMultiTicketLabel, skipTicketButtonMulti, skipTicketPlusButton, skipTicketMinusButton)

static int TicketNum()
{
    // Asked anew each time, because a skip uses tickets up and a kept number would be out of date.
    return UserData::Instance()->SearchPossession(eInventoryType::Item, QuestDefine::SKIP_TICKET_ID);
}

static void OpenStaminaCharge()
{
    // The player is asked first; the ways to charge open from the callback.
    DialogManager::Instance()->OpenConfirm(DialogConfirm::eType::STAMINA_CHARGE,
                                           [] { HomeQuestions::OpenChargesStamina(); });
}

void PartsQuestDetail::Settings(int questId, Action<> onEdit, Action<> onSkip)
{
    // Comes first, because the lines below already use the managers.
    FindManagers();
    thisQuestId = questId;
    onEditCallback = std::move(onEdit);
    onSkipCallback = std::move(onSkip);
    const Master::QuestData& quest = *masterDataMgr->masterQuestData->Get(questId);
    auto user = UserData::Instance();
    const UserQuestInfo* record = user->QuestMapParameterDictionary.TryGet(questId);
    // No record means the quest has not been cleared and counts as 0 stars. The number serves
    // twice: above 0 the quest is cleared, and at CLEAR_STAR_MAX it can be skipped.
    clearFlag = record ? record->ClearFlg : 0;

    questNumberLabel->SetText(QuestUtility::CreateMainQuestName(questId));
    questNameLabel->SetText(quest.quest_name);
    // With a clearFlag of 2 the stars at 0 and 1 light up and the next stays dark.
    for (int i = 0; i < stars.Count(); i++)
        stars[i]->SetActive(i < clearFlag);
    ShowEnemies(quest);
    ShowDrops(quest);
    // Needs clearFlag from above to tell which rewards are already obtained.
    ShowRewards(quest);

    stamina = quest.stamina;
    if (auto campaign = user->CampaignData->IsStaminaHalfCampaign(quest.area_type()))
        stamina = static_cast<int>(CampaignData::CalcCampaignValue(stamina, campaign));
    editButton->onClick = {Bind(this, &PartsQuestDetail::onEditButton)};
    // A disabled button still answers a tap, with the reason why it can't be used.
    editButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::DIALOG_BATTLE_LIMIT_CONFIRM); })};
    skipTicketButtonMulti->onClick = {Bind(this, &PartsQuestDetail::openSkipTicketConfirmDialog)};
    skipTicketButtonMulti->onDisabledClick = {Bind(this, &PartsQuestDetail::onClickDisabledSkip)};
    skipTicketPlusButton->onClick = {Bind(this, &PartsQuestDetail::ChangeTicketNum, 1)};
    skipTicketMinusButton->onClick = {Bind(this, &PartsQuestDetail::ChangeTicketNum, -1)};
    // Each quest begins with one ticket; a number chosen for the quest before doesn't carry over.
    useTicketNum = 1;
    cancelButton->onClick = {Bind(this, [this] { dialogMgr->CloseOne(); })};
    questCaptureButton->SetActive(QuestReplay::IsOffered(questId));
    questCaptureButton->onClick = {Bind(this, [questId] { QuestReplay::OpenList(questId); })};
    UpdateConsumeInfo();
}

void PartsQuestDetail::ShowEnemies(const Master::QuestData& quest)
{
    constexpr float ICON_STEP = 140;
    for (int i = 0; i < quest.enemy_icons.Count(); i++) {
        // Icons are kept when the arrows lead to another quest, and a new one is made only when
        // the list is too short. The index grows by one at a time, so the added icon is the one at
        // i. The third stands at 2 * 140 = 280.
        if (i == enemyIcons.Count()) {
            enemyIcons.Add(
                resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, enemyParent));
            enemyIcons[i]->sceneObject->SetLocalPosition({i * ICON_STEP, 0});
        }
        auto enemy = masterDataMgr->masterEnemyParameter->GetFromAllKind(quest.enemy_icons[i]);
        // An enemy without a row leaves its place empty; the others don't move up.
        enemyIcons[i]->SetActive(bool(enemy));
        if (enemy)
            enemyIcons[i]->SetUnitIconFromEnemyParameter(enemy, true);
    }
}

void PartsQuestDetail::ShowDrops(const Master::QuestData& quest)
{
    int count = 0;
    // An id of 0 is an empty slot. The count moves on for filled ones alone, so 5, 0, 7 fill icons
    // 0 and 1 without a gap, and HideFrom(2) puts away what an earlier quest left.
    for (int id : quest.reward_icons)
        if (id != 0)
            itemIcons.At(count++, dropParent).SetId(id, ResourceDefine::GetResourceTypeFromRewardId(id));
    itemIcons.HideFrom(count);
}

// Those of the first clear, then those of three stars
void PartsQuestDetail::ShowRewards(const Master::QuestData& quest)
{
    List<InventoryInfo> rewards = QuestUtility::FetchQuestRewardDataList(quest.clear_reward_group);
    // Taken before the second group is added: it marks where the first ends in the joined list.
    int firstClearRewardItemNum = rewards.Count();
    rewards.AddRange(QuestUtility::FetchQuestRewardDataList(quest.rank_reward_group));
    questCompleteItemIcons.HideFrom(rewards.Count());
    for (int i = 0; i < rewards.Count(); i++) {
        ItemIcon& icon = questCompleteItemIcons.At(i, rewardParent);
        bool isFirst = i < firstClearRewardItemNum;
        // With one star the rewards of the first clear are obtained and those of three stars are
        // still open.
        bool isObtained = isFirst ? clearFlag > 0 : clearFlag == QuestDefine::CLEAR_STAR_MAX;
        icon.SetId(rewards[i].Id, rewards[i].Type);
        icon.SetUseNum(rewards[i].Count);
        icon.SetForceEnabled(!isObtained);
        icon.SetLeftTopLabel(ConstText::Name(isObtained ? eTextId::QUEST_REWARD_OBTAINED
                                             : isFirst  ? eTextId::QUEST_REWARD_FIRST_CLEAR
                                                        : eTextId::QUEST_REWARD_THREE_STARS));
    }
}

void PartsQuestDetail::UpdateConsumeInfo()
{
    // The inner max keeps the upper bound from falling below 1, since std::clamp needs ordered
    // bounds. If no skip is possible the number stays at 1, and the cost of a single fight is
    // shown.
    useTicketNum = std::clamp(useTicketNum, 1, std::max(1, getUseTicketMax()));
    // With 100 stamina, a cost of 12 and 3 tickets, 64 would be left.
    int now = UserData::Instance()->UserInfo->UserStamina, after = now - stamina * useTicketNum;
    beforeStaminaLabel->SetTextNum(now);
    if (after >= 0) {
        afterStaminaLabel->SetTextNum(after, eColorGradation::Decrement);
    } else {
        // A cost beyond the stamina shows a red mark, not a negative number.
        afterStaminaLabel->SetText(eTextId::UNSET_LABEL);
        afterStaminaLabel->SetColor(ColorUtil::Color(eColor::RED));
    }
    if (QuestDefine::IsNormalQuest(thisQuestId))
        limitLabel->SetText(eTextId::INFINITY_MARK_GRA);
    else
        limitLabel->SetText(eTextId::PROGRESS_PARAM, QuestUtility::CalcHardChallengableNum(thisQuestId),
                            QuestUtility::GetHardChallengableMaxNum(thisQuestId));
    bool canFight = QuestUtility::CanChallengeAnyMore(thisQuestId);
    editButton->SetEnabled(canFight);
    skipTicketNumLabel->SetText(eTextId::MULTIPLICATION_NUM, TicketNum());
    useMultiTicketLabel->SetTextNum(useTicketNum);
    // Skipping needs three things: a fight left, full stars, and enough tickets and stamina for at
    // least one run.
    skipTicketButtonMulti->SetEnabled(canFight && clearFlag == QuestDefine::CLEAR_STAR_MAX && getUseTicketMax() > 0);
}

// As far as tickets, stamina and the day's fights reach
int PartsQuestDetail::getUseTicketMax() const
{
    int most = TicketNum();
    // A quest that costs nothing must not reach the division; there stamina sets no limit. With 20
    // tickets and 100 stamina at a cost of 12 the division gives 8, and a quest with 3 fights left
    // comes down to 3.
    if (stamina > 0)
        most = std::min(most, UserData::Instance()->UserInfo->UserStamina / stamina);
    return QuestDefine::IsNormalQuest(thisQuestId) ? most
                                                   : std::min(most, QuestUtility::CalcHardChallengableNum(thisQuestId));
}

void PartsQuestDetail::ChangeTicketNum(int step)
{
    // May step out of range for a moment; UpdateConsumeInfo brings it back before anything is
    // shown.
    useTicketNum += step;
    UpdateConsumeInfo();
}

void PartsQuestDetail::onClickDisabledSkip()
{
    // One reason is given, the first that applies. Once stars, tickets and fights are ruled out,
    // stamina is taken as what is lacking, and the player is offered a charge.
    if (clearFlag < QuestDefine::CLEAR_STAR_MAX)
        viewMgr->OpenNoticeWindow(eTextId::SKIP_USE_CONDITION_NOTIFICATION);
    else if (TicketNum() < 1)
        viewMgr->OpenNoticeWindow(eTextId::NO_SKIP_TICKET_NOTIFICATION);
    else if (!QuestUtility::CanChallengeAnyMore(thisQuestId))
        viewMgr->OpenNoticeWindow(eTextId::DIALOG_BATTLE_LIMIT_CONFIRM);
    else
        OpenStaminaCharge();
}

void PartsQuestDetail::openSkipTicketConfirmDialog()
{
    // Both numbers are read once, so the before and after in the table belong together.
    int now = UserData::Instance()->UserInfo->UserStamina, tickets = TicketNum();
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::DIALOG_SKIP_TICKET_CONFIRM);
    param->SetBlank(ParamDialogBulkConfirm::MIDIUM);
    param->SetText(ConstText::Format(eTextId::SKIP_TICKET_USE_CONFIRM_QUEST_SPECIAL, useTicketNum));
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    param->SetTransition(eTextId::STAMINA, std::to_string(now), std::to_string(now - stamina * useTicketNum),
                         ParamDialogBulkConfirm::TablePos::TOP);
    // With 20 tickets and 3 to use this row goes from 20 to 17.
    param->SetTransition(eTextId::SKIP_TICKETS, std::to_string(tickets), std::to_string(tickets - useTicketNum),
                         ParamDialogBulkConfirm::TablePos::TOP);
    // Nothing is spent until OK calls Skip; cancelling needs no callback.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, Bind(this, &PartsQuestDetail::Skip));
    dialogMgr->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

void PartsQuestDetail::Skip()
{
    // Read before the request, because UserInfo holds the new level by the time the callback runs.
    // From 41 to 42 the dialog gets a rise of 1.
    int level = UserData::Instance()->UserInfo->TeamLevel;
    apiMgr->AddQuestSkipPostParam(
        {.questId = thisQuestId, .randomCount = useTicketNum, .currentTicketNum = TicketNum()},
        Bind(this, [this, level](const QuestSkipReceiveParam& answer) {
            // Set back before the redraw, so that the costs shown are again those of one run.
            useTicketNum = 1;
            UpdateConsumeInfo();
            auto param = MakeShared<ParamDialogSkipTicketResult>(thisQuestId, SkipResult(answer),
                                                                 UserData::Instance()->UserInfo->TeamLevel - level);
            dialogMgr->OpenBigCommon(eDialogId::SKIP_TICKET_RESULT, param);
            // Comes last, when the costs are up to date and the result is open.
            onSkipCallback();
        }));
    apiMgr->Exec();
}

void PartsQuestDetail::onEditButton()
{
    // Measured against one fight, whatever number of tickets is chosen. Stamina that is just
    // enough will do.
    if (UserData::Instance()->UserInfo->UserStamina >= stamina)
        onEditCallback();
    else
        OpenStaminaCharge();
}
