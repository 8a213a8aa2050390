#include "modes/quest/map/PartsQuestPoint.h"

#include "core/text/TextId.h"
#include "data/QuestDefine.h"
#include "data/master/quest/MasterQuestData.h"
#include "engine/base/Format.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "player/UserData.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsMapPoint, PartsQuestPoint, questPoint, newLight, commonStarParent, commonStar, questIconStoneParent,
          questIconStone, areaUISpriteLeft, areaUISpriteRight, questUISpriteLeft, questUISpriteRight, challengePlate,
          questRemainChallengeText)

void PartsQuestPoint::Wake()
{
    questPointButton->onClick = {Bind(this, [this] { onPartsQuestPoint(questId); })};
    questPointButton->onDisabledClick = {Bind(this, [this] { onDisablePartsQuestPoint(questId); })};
}

void PartsQuestPoint::InitializeEmpty()
{
    questId = 0;
    status = QuestIconStatus::NONE;
}

void PartsQuestPoint::Initialize(int displayNumber, const Master::QuestData& quest, Action<int> onTap,
                                 Action<int> onTapDisabled)
{
    questId = quest.quest_id;
    onPartsQuestPoint = onTap;
    onDisablePartsQuestPoint = onTapDisabled;
    bool isHard = quest.area_type() == SystemIdDefine::AreaType::HARD;
    const UserQuestInfo* record = UserData::Instance()->QuestMapParameterDictionary.TryGet(questId);
    int stars = record ? record->ClearFlg : 0;
    status = !record     ? QuestIconStatus::MAIN_QUEST_LOCK
             : stars > 0 ? QuestIconStatus::MAIN_QUEST_CLEAR
                         : QuestIconStatus::MAIN_QUEST_UNLOCK;

    questPoint->SetSpriteName(!record  ? QuestDefine::QUEST_POINT_L_DISABLE
                              : isHard ? QuestDefine::QUEST_POINT_L_HARD
                                       : QuestDefine::QUEST_POINT_L_NORMAL);
    SetIcon(quest.icon_id);
    SetLocked(!record);
    newLight->SetActive(status == QuestIconStatus::MAIN_QUEST_UNLOCK);
    ShowStars(stars);
    ShowNumbers(displayNumber);

    questIconStoneParent->SetActive(isHard);
    if (isHard)
        questIconStone->SetMainTexture(ResourceManager::Instance()->LoadIconQuestImmediately(quest.reward_icons[0]));
    challengePlate->SetActive(isHard && record);
    UpdateQuestChallengeCount();
}

void PartsQuestPoint::ShowStars(int count)
{
    commonStarParent->SetActive(count > 0);
    for (int i = 0; i < commonStar.Count(); i++)
        commonStar[i]->SetActive(i < count);
}

// Both numbers begin or end at the line between them.
void PartsQuestPoint::ShowNumbers(int displayNumber)
{
    auto show = [](Ref<UISprite> sprite, int digit) {
        sprite->SetSpriteName(Format(QuestDefine::NUMBER_ICON_BASE, digit));
    };
    int area = QuestDefine::QuestIdToAreaNumber(questId) % QuestDefine::MAX_MAIN_QUEST_AREA_NUM;
    areaUISpriteLeft->SetActive(area > 9);
    show(areaUISpriteLeft, area / 10);
    show(areaUISpriteRight, area % 10);
    questUISpriteRight->SetActive(displayNumber > 9);
    show(questUISpriteLeft, displayNumber > 9 ? displayNumber / 10 % 10 : displayNumber);
    show(questUISpriteRight, displayNumber % 10);
}

void PartsQuestPoint::UpdateQuestChallengeCount()
{
    if (challengePlate->IsActiveSelf())
        questRemainChallengeText->SetText(eTextId::PROGRESS_PARAM, QuestUtility::CalcHardChallengableNum(questId),
                                          QuestUtility::GetHardChallengableMaxNum(questId));
}
