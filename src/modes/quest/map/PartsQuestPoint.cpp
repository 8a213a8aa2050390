/*
 * Shows one quest as a point on the map and derives its whole look from the player's record of
 * that quest. Initialize fills in picture, number, stars, lock and callbacks; Hide then makes the
 * point transparent, and FallAnimation drops it into place while it fades in.
 */
#include "modes/quest/map/PartsQuestPoint.h"

#include "core/text/TextId.h"
#include "data/QuestDefine.h"
#include "data/master/quest/MasterQuestData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenPosition.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "sound/SoundManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsQuestPoint, body, questPointWidget, questPoint, questIcon, questNumber, questRemainChallengeText,
       commonStar, commonStarParent, commonIconLock, questPointButton)

void PartsQuestPoint::Initialize(const Master::QuestData& quest, int displayNumber, Action<int> onTap,
                                 Action<int> onTapDisabled)
{
    questId = quest.quest_id;
    bool isHard = quest.area_type() == SystemIdDefine::AreaType::HARD;
    // No record means that the quest is still locked. A record with ClearFlg 0 is open but not
    // cleared, and a higher ClearFlg is the number of stars: with 2 the status is MAIN_QUEST_CLEAR
    // and the first two stars are lit.
    const UserQuestInfo* record = UserData::Instance()->QuestMapParameterDictionary.TryGet(questId);
    int stars = record ? record->ClearFlg : 0;
    status = !record     ? QuestIconStatus::MAIN_QUEST_LOCK
             : stars > 0 ? QuestIconStatus::MAIN_QUEST_CLEAR
                         : QuestIconStatus::MAIN_QUEST_UNLOCK;

    questPoint->SetSpriteName(!record  ? QuestDefine::QUEST_POINT_L_DISABLE
                              : isHard ? QuestDefine::QUEST_POINT_L_HARD
                                       : QuestDefine::QUEST_POINT_L_NORMAL);
    questIcon->SetMainTexture(
        ResourceManager::Instance()->LoadResourceImmediately<Texture>(eResourceId::QUEST_ICON_TEXTURE, quest.icon_id));
    questNumber->SetText(std::to_string(QuestDefine::QuestIdToAreaNumber(questId)) + "-" +
                         std::to_string(displayNumber));
    commonIconLock->SetActive(!record);
    commonStarParent->SetActive(stars > 0);
    for (int i = 0; i < commonStar.Count(); i++)
        commonStar[i]->SetActive(i < stars);
    // Only hard quests have a limited number of challenges, and a locked one has nothing to count
    // yet.
    bool isLimited = isHard && record;
    questRemainChallengeText->SetActive(isLimited);
    if (isLimited)
        questRemainChallengeText->SetText(eTextId::PROGRESS_PARAM, QuestUtility::CalcHardChallengableNum(questId),
                                          QuestUtility::GetHardChallengableMaxNum(questId));

    // A disabled button still answers through onDisabledClick, which is how a tap on a locked
    // quest reaches onTapDisabled.
    questPointButton->SetEnabled(bool(record));
    questPointButton->onClick = {Bind(this, [this, onTap] { onTap(questId); })};
    questPointButton->onDisabledClick = {Bind(this, [this, onTapDisabled] { onTapDisabled(questId); })};
}

void PartsQuestPoint::FallAnimation()
{
    constexpr float HEIGHT = 90, SECONDS = 0.22f;
    // The body starts 90 above its place and falls to zero, slowly at first and then faster. The
    // fade takes half the time, 0.11 of 0.22 seconds, so the point is fully visible before it
    // lands.
    body->SetLocalPosition({0, HEIGHT, 0});
    BeginTween<TweenPosition>(body, SECONDS, Vector3{})->method = TweenMethod::EASE_IN;
    BeginTween<TweenAlpha>(questPointWidget->sceneObject, SECONDS / 2, 1.0f);
}

void PartsQuestPoint::Hide() { questPointWidget->SetAlpha(0); }
