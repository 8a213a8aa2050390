/*
 * Shows one quiz on the map and derives its look from whether it is unlocked and answered.
 * Initialize loads the icon and name and then calls UpdateStatus, which can be called again
 * whenever the quiz's state changes. The clear mark is created on first use; it is either played
 * once with a callback or shown in its final state.
 */
#include "modes/rizuzuz/map/PartsRizuzuzQuestOtherPoint.h"

#include "data/QuestDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzQuiz.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/map/RizuzuzOtherPointClearAnime.h"
#include "modes/rizuzuz/quiz/RizuzuzQuizzes.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsMapPoint, PartsRizuzuzQuestOtherPoint, questPoint, newLight, stageNameParentObject, clearAnimeParent,
          stageNameLabel)

using namespace RizuzuzUtility;

void PartsRizuzuzQuestOtherPoint::Initialize(int id, Action<int> onTapped)
{
    quizId = id;
    onTap = onTapped;
    // Expects an id that has a row in the quiz table.
    auto quiz = MasterDataManager::Instance()->masterRizuzuzQuiz->Get(quizId);
    icon->SetMainTexture(ResourceManager::Instance()->LoadResourceImmediately<Texture>(
        eResourceId::RIZUZUZ_QUEST_QUIZ_POINT_ICON, quiz->quiz_icon_id));
    // The name must be set before SetStageInfoActive, which looks at the label's text to decide
    // whether the name plate appears.
    stageNameLabel->SetText(quiz->quiz_point_name);
    SetStageInfoActive(true);
    SetViewState(ViewState::None);
    UpdateStatus();
}

void PartsRizuzuzQuestOtherPoint::UpdateStatus()
{
    using enum RizuzuzOtherIconStatus;
    // The lock is tested first, so a locked quiz never shows as cleared.
    status = !IsUnlockQuiz(quizId) ? LOCK : IsQuizClear(quizId) ? CLEAR : UNLOCK;
    questPoint->SetSpriteName(status == LOCK ? QuestDefine::QUEST_POINT_L_DISABLE : QuestDefine::QUEST_POINT_L_NORMAL);
    SetLocked(status == LOCK);
    newLight->SetActive(status == UNLOCK);
    clearAnimeParent->SetActive(false);   // until the map shows it
}

void PartsRizuzuzQuestOtherPoint::SetStageInfoActive(bool active)
{
    // A quiz without a name gets no empty plate.
    stageNameParentObject->SetActive(active && !stageNameLabel->Text().empty());
}

Ref<RizuzuzOtherPointClearAnime> PartsRizuzuzQuestOtherPoint::ClearMark()
{
    clearAnimeParent->SetActive(true);
    // The mark is made once and kept, so later calls reuse it. It may still be null if it could
    // not be created, which both callers check.
    if (!clearAnime)
        clearAnime = ResourceManager::Instance()->InstantiateAndGetComponent<RizuzuzOtherPointClearAnime>(
            eResourceId::ANIM_RIZUZUZ_QUIZ_CLEAR, clearAnimeParent);
    return clearAnime;
}

void PartsRizuzuzQuestOtherPoint::PlayClearAnime(Action<> onEnd)
{
    // This has to come before ClearMark: it switches the mark's parent off, and ClearMark switches
    // it on again.
    UpdateStatus();
    // Without a mark the callback runs at once, so whoever waits for the end is not left waiting.
    if (auto mark = ClearMark())
        mark->Play(std::move(onEnd));
    else
        onEnd();
}

void PartsRizuzuzQuestOtherPoint::PlayClearAnimeEnd()
{
    if (auto mark = ClearMark())
        mark->Show();
}
