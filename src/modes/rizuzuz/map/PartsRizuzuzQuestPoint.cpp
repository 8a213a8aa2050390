/*
 * Shows one quest on the map: number, icon, lock or stars, a material to be found there, remaining
 * challenges and an optional pin. Initialize reads the selected event's quest and the player's
 * record and leaves its findings in status, isStageClear and activePieceIcon. SetStageInfoActive
 * later uses the last two to decide what may reappear when the map turns the details on again. The
 * larger variant adds a name that follows the same switch.
 */
#include "modes/rizuzuz/map/PartsRizuzuzQuestPoint.h"

#include "core/text/TextId.h"
#include "data/InventoryInfo.h"
#include "data/QuestDefine.h"
#include "data/RizuzuzRecords.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventWaveGroupData.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "engine/base/Format.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/RizuzuzTempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsMapPoint, PartsRizuzuzQuestPoint, questPoint, newLight, commonStarParent, commonStar,
          questIconStoneParent, questIconStone, stageNumParentObject, questUISpriteLeft, questUISpriteRight,
          challengePlate, questRemainChallengeText, pinIconTexture, pinIconButton)
FIELDS_ON(PartsRizuzuzQuestPoint, PartsRizuzuzQuestLargePoint, nameLabel, nameParentObject)

using namespace RizuzuzUtility;

void PartsRizuzuzQuestPoint::Wake()
{
    EventMapPoint::Wake();
    // The resting place is remembered once, so that SetStoneIconOffset starts from it each time
    // and repeated offsets don't add up.
    stoneBasePos = questIconStoneParent->LocalPosition();
}

void PartsRizuzuzQuestPoint::Initialize(int id, Action<int> onTapped, Action<int> onTappedDisabled)
{
    questId = id;
    onTap = onTapped;
    onTapDisabled = onTappedDisabled;
    // The quest must belong to the selected event, as the entry is used directly.
    const Master::RizuzuzQuest& quest = *SelectedEvent().MasterRizuzuzQuestDic[questId];
    SetIcon(quest.icon_id);
    // SetStatus and SetPieceIcon must both come before SetStageInfoActive, which reads the flags
    // they set.
    SetStatus(quest);
    // The remainder is the quest's number within its area; the higher part of the id is dropped.
    ShowNumber(questId % RizuzuzDefine::AREA_LOWER_OFFSET);
    SetPieceIcon(quest);
    isPinIconEnable = false;
    // Each Initialize takes the pin away, so SetPinIcon has to be called after it.
    pinIconButton->SetActive(false);
    SetStageInfoActive(true);
    SetViewState(ViewState::None);
}

// One without a record is of newer master data than the server's answer, and shows as cleared.
void PartsRizuzuzQuestPoint::SetStatus(const Master::RizuzuzQuest& quest)
{
    using enum RizuzuzQuestIconStatus;
    auto record = GetUserEventQuestInfo(questId);
    int stars = record ? record->ClearFlag : 0;
    // Stars outweigh the unlock flag: a record with ClearFlag 2 is cleared whatever IsUnlocked
    // says. With ClearFlag 0 it is open if IsUnlocked is 1, and locked otherwise. A quest without
    // a record is cleared but has 0 stars.
    status = !record || stars > 0 ? QUEST_CLEAR : record->IsUnlocked == 1 ? QUEST_UNLOCK : QUEST_LOCK;

    bool isHard = quest.Area_type() == SystemIdDefine::AreaType::RIZUZUZ_HARD;
    questPoint->SetSpriteName(status == QUEST_LOCK ? QuestDefine::QUEST_POINT_L_DISABLE
                              : isHard             ? QuestDefine::QUEST_POINT_L_HARD
                                                   : QuestDefine::QUEST_POINT_L_NORMAL);
    SetLocked(status == QUEST_LOCK);
    newLight->SetActive(status == QUEST_UNLOCK);
    ShowStars(stars);
    // The plate is switched first, because UpdateQuestChallengeCount writes nothing while it is
    // off. It appears only on hard quests that are not locked and have a daily limit.
    challengePlate->SetActive(isHard && status != QUEST_LOCK && quest.daily_limit > 0);
    UpdateQuestChallengeCount();
}

void PartsRizuzuzQuestPoint::ShowStars(int count)
{
    // Relies on status being set already. It is kept apart from the count, since a cleared quest
    // may have no star to light.
    isStageClear = status == RizuzuzQuestIconStatus::QUEST_CLEAR;
    for (int i = 0; i < commonStar.Count(); i++)
        commonStar[i]->SetActive(i < count);
}

void PartsRizuzuzQuestPoint::ShowNumber(int number)
{
    // A single digit uses the left sprite alone, in the middle: 7 shows 7 at x 0. For 12 the left
    // sprite shows 1 and moves to -8, and the right one shows 2. Of a number above 99 only the
    // last two digits are seen, so 112 also reads 12.
    bool hasTwoDigits = number > 9;
    questUISpriteRight->SetActive(hasTwoDigits);
    questUISpriteLeft->SetSpriteName(
        Format(QuestDefine::NUMBER_ICON_BASE, hasTwoDigits ? number / 10 % 10 : number));
    questUISpriteRight->SetSpriteName(Format(QuestDefine::NUMBER_ICON_BASE, number % 10));
    constexpr float HALF_DIGIT = 8;
    questUISpriteLeft->sceneObject->SetLocalPosX(hasTwoDigits ? -HALF_DIGIT : 0);
}

void PartsRizuzuzQuestPoint::UpdateQuestChallengeCount()
{
    // Quests without the plate skip the count, so the map can call this on any of its points.
    if (challengePlate->IsActiveSelf())
        questRemainChallengeText->SetText(eTextId::PROGRESS_PARAM, CalcHardChallengableNum(questId),
                                          GetHardChallengableMaxNum(questId));
}

void PartsRizuzuzQuestPoint::SetPieceIcon(const Master::RizuzuzQuest& quest)
{
    int material = FindMaterial(quest);
    activePieceIcon = material != 0;
    // Without a material the old texture stays in place, but activePieceIcon keeps its parent
    // hidden.
    if (activePieceIcon)
        questIconStone->SetMainTexture(ResourceManager::Instance()->LoadIconQuestImmediately(material));
}

static bool IsMaterial(int type, int id)
{
    return eInventoryType(type) == eInventoryType::Item &&
           eItemType(ResourceDefine::GetResourceTypeFromItemType(id)) == eItemType::Material;
}

// What the first clear gives, what drops, and what the last wave's enemies have
int PartsRizuzuzQuestPoint::FindMaterial(const Master::RizuzuzQuest& quest) const
{
    auto record = GetUserEventQuestInfo(questId);
    // First-clear rewards count only while the quest is not cleared. After that the search begins
    // with the regular drop.
    if (quest.clear_reward_group != 0 && record && record->ClearFlag < 1)
        for (const InventoryInfo& reward : QuestUtility::FetchQuestRewardDataList(quest.clear_reward_group))
            if (IsMaterial(static_cast<int>(reward.Type), reward.Id))
                return reward.Id;
    if (IsMaterial(quest.drop_reward_type, quest.drop_reward_id))
        return quest.drop_reward_id;
    // The waves are known only from the player's record, so without one the search ends here.
    if (!record || record->WavePatternIds.IsEmpty())
        return 0;
    auto wave = MasterDataManager::Instance()->masterEventWaveGroupData->Get(record->WavePatternIds.Last());
    // The two lists run in parallel, and the first material wins. A wave without master data skips
    // the loop and gives 0.
    for (int i = 0; wave && i < wave->disp_reward_id.Count(); i++)
        if (IsMaterial(wave->disp_reward_type[i], wave->disp_reward_id[i]))
            return wave->disp_reward_id[i];
    return 0;
}

void PartsRizuzuzQuestPoint::SetPinIcon(int iconId, Action<> onTapPin)
{
    pinIconTexture->SetMainTexture(
        ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::RIZUZUZ_PIN_ICON, iconId));
    pinIconButton->SetActive(true);
    pinIconButton->onClick = {onTapPin};
    // Without a handler the pin is drawn, but its collider is off and it takes no taps.
    isPinIconEnable = bool(onTapPin);
    pinIconButton->SetCollider(isPinIconEnable);
}

void PartsRizuzuzQuestPoint::SetButtonColliderActive(bool active)
{
    EventMapPoint::SetButtonColliderActive(active);
    // The pin follows the map's switch only if it has a handler; otherwise turning the buttons
    // back on would make a mere picture tappable.
    pinIconButton->SetCollider(active && isPinIconEnable);
}

void PartsRizuzuzQuestPoint::SetStoneIconOffset(Vector3 offset)
{
    // The lock is looked at only now, so this has to be called again after the status changes. A
    // locked point keeps the stone at its resting place.
    questIconStoneParent->SetLocalPosition(commonIconLock->sceneObject->IsActive() ? stoneBasePos
                                                                                   : stoneBasePos + offset);
}

void PartsRizuzuzQuestPoint::SetStageInfoActive(bool active)
{
    stageNumParentObject->SetActive(active);
    // Details that don't apply stay hidden even when the map asks for all of them.
    commonStarParent->SetActive(active && isStageClear);
    questIconStoneParent->SetActive(active && activePieceIcon);
}

void PartsRizuzuzQuestLargePoint::SetName(const std::string& name) { nameLabel->SetText(name); }

void PartsRizuzuzQuestLargePoint::SetStageInfoActive(bool active)
{
    PartsRizuzuzQuestPoint::SetStageInfoActive(active);
    nameParentObject->SetActive(active);
}
