/*
 * Leads to the four kinds of stories and shows which are locked and which have something new.
 * StartView has all story states updated, then Show sets buttons, locks and icons and reports the
 * start. What moves waits for FinishFadeIn: it plays the collected sparkles, then runs one of the
 * tutorials, the unlocking of the extra stories, or the news. ShowLocks leaves a lock closed on
 * purpose when FinishFadeIn is about to open it, so the conditions in both must be changed
 * together.
 */
#include "story/menus/ViewStoryTop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UISprite.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "rules/StoryUtility.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/WithLockButton.h"

FIELDS_ON(ViewBase, ViewStoryTop, mainStoryUnlockButton, characterStoryUnlockButton, guildStoryUnlockButton,
          extraStoryUnlockButton, mainStoryNewIcon, characterStoryNewIcon, guildStoryNewIcon, extraStoryNewIcon)

static constexpr int FIRST_GUILD_STORY = 3001001, FIRST_EXTRA_STORY = 4001001;

void ViewStoryTop::StartView()
{
    StoryUtility::UpdateAllStoryStatusDictionary(Bind(this, &ViewStoryTop::Show));
}

void ViewStoryTop::Show()
{
    auto leadTo = [this](Ref<WithLockButton> kind, eViewId view) {
        kind->Button()->onClick = {Bind(this, [this, view] { viewMgr->ChangeView(view); })};
    };
    leadTo(mainStoryUnlockButton, eViewId::STORY_MAIN_TOP);
    leadTo(characterStoryUnlockButton, eViewId::STORY_CHARACTER_TOP);
    leadTo(guildStoryUnlockButton, eViewId::STORY_GUILD_TOP);
    leadTo(extraStoryUnlockButton, eViewId::STORY_EXTRA_TOP);
    TempData::Instance()->CharacterStorySortType = 0;   // its list opens with the new ones

    // Must come before the icons, since two of them ask whether their button is enabled. A locked
    // kind shows no icon even if it has unread stories.
    ShowLocks();
    auto user = UserData::Instance();
    ShowNewIcon(mainStoryNewIcon, user->UnViewedMainStory);
    ShowNewIcon(characterStoryNewIcon, user->UnViewedCharacterStory);
    ShowNewIcon(guildStoryNewIcon, guildStoryUnlockButton->Enable() && user->UnViewedGuildStory);
    // The extra button stands for three sorts of stories, so one unread story in any of them is
    // enough.
    ShowNewIcon(extraStoryNewIcon, extraStoryUnlockButton->Enable() && (user->UnViewedExtraStory ||
                                                                        user->UnViewedEventStory ||
                                                                        user->UnViewedTowerStory));
    callbackStartView();
}

// The quest that opens the first story of a kind, or else the feature that it tells of
static std::string LockTextOf(int storyId)
{
    // A quest id on the story itself wins. If that is 0, the quest of its release entry is taken;
    // if that is 0 too, the entry's own dialog text is shown. For example, 0 on the story and 0 on
    // the release gives the dialog, while 0 and no release gives an empty text.
    auto master = MasterDataManager::Instance();
    auto story = master->masterStoryDetail->Get(storyId);
    if (!story)
        return "";
    auto release = master->masterContentReleaseData->Get(story->requirement_id);
    int questId = story->unlock_quest_id == 0 && release ? release->quest_id : story->unlock_quest_id;
    if (questId == 0)
        return release ? release->dialog : "";
    return ConstText::Format(eTextId::STORY_LOCK_QUEST_CLEAR, QuestUtility::CreateMainQuestName(questId));
}

void ViewStoryTop::ShowLocks()
{
    auto user = UserData::Instance();
    // Kept in a field because FinishFadeIn needs the same answer to decide about the unlocking.
    hasOtherStories = user->CheckStoryTypeAlreadyUnlock(StoryDefine::StoryDetailType::EXTRA) ||
                      user->CheckEventStoryAlreadyUnlock();
    // Takes back the saved mark while there is nothing to open, so that the animation plays once
    // such a story is there.
    if (!hasOtherStories)
        saveDataMgr->SetTutorialExtraStoryUnlock(false);
    mainStoryUnlockButton->SetEnable(true);
    characterStoryUnlockButton->SetEnable(true);
    guildStoryUnlockButton->LockDetailLabel()->SetText(LockTextOf(FIRST_GUILD_STORY));
    // During its tutorial the guild button stays locked even if the story is open, because
    // FinishFadeIn then plays the unlocking.
    guildStoryUnlockButton->SetEnable(user->CheckStoryIsAlreadyUnlock(FIRST_GUILD_STORY) &&
                                      !TutorialState::IsGuildStoryTutorial());
    // Its lock is seen once more, and opens before his eyes.
    extraStoryUnlockButton->LockDetailLabel()->SetText(LockTextOf(FIRST_EXTRA_STORY));
    // On the first visit with such stories the mark is still false, so the button starts locked
    // and FinishFadeIn opens it. On later visits the mark is true and it starts open.
    extraStoryUnlockButton->SetEnable(hasOtherStories && saveDataMgr->TutorialExtraStoryUnlock());
}

void ViewStoryTop::ShowNewIcon(const Ref<UISprite>& icon, bool isNew)
{
    icon->SetActive(isNew);
    // The effect is loaded only for an icon that is shown, and hangs below it. Its particles are
    // merely collected here and play after the fade.
    Ref<SceneObject> effect = isNew ? resourceMgr->LoadImmediately(eResourceId::FX_NEW_ICON, icon->sceneObject) : nullptr;
    if (Ref<ParticleSystem> sparkles = effect ? effect->GetComponentInChildren<ParticleSystem>(true) : nullptr)
        newIconEffects.Add(sparkles);
}

// The order of the branches is their priority. A running tutorial puts off both the unlocking and
// the news; the unlocking then comes on a later visit, since its mark is still unset.
void ViewStoryTop::FinishFadeIn()
{
    for (Ref<ParticleSystem> sparkles : newIconEffects)
        sparkles->Play();
    if (TutorialState::IsGuildStoryTutorial()) {
        Unlock(guildStoryUnlockButton, Bind(this, [this] {
                   PointAt(TutorialDefine::SceneID::GUILD_STORY_STORY_TOP_GUILD, guildStoryUnlockButton);
               }));
    } else if (TutorialState::IsMainStoryTutorial()) {
        PointAt(TutorialDefine::SceneID::MAIN_STORY_STORY_TOP_MAIN, mainStoryUnlockButton);
    } else if (hasOtherStories && !saveDataMgr->TutorialExtraStoryUnlock()) {
        // Saved before the animation starts, so leaving in the middle does not bring it back at
        // the next visit.
        saveDataMgr->SetTutorialExtraStoryUnlock(true);
        saveDataMgr->Save();
        Unlock(extraStoryUnlockButton, Bind(this, &ViewStoryTop::AnnounceNews));
    } else {
        AnnounceNews();
    }
}

void ViewStoryTop::PointAt(TutorialDefine::SceneID scene, const Ref<WithLockButton>& kind)
{
    // The button has to be registered for the scene before the command runs that points at it.
    tutorialMgr->SetTutorialButtonInfo({scene, kind->Button()});
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}

void ViewStoryTop::Unlock(const Ref<WithLockButton>& kind, Action<> onEnd)
{
    // Held in a field so that the controller outlives this call while its animation runs.
    unlockAnimation = MakeShared<UnlockContentsAnimationController>(kind->KeySprite()->sceneObject);
    unlockAnimation->AddItem({kind->Button(), kind->KeySprite(), nullptr});
    unlockAnimation->StartAnimation(Bind(this, [kind, onEnd] {
        // The button opens only when the animation has ended, and before onEnd, so that a tutorial
        // points at one that can be tapped.
        kind->SetEnable(true);
        onEnd();
    }));
}

void ViewStoryTop::AnnounceNews()
{
    // The maintenance notice is passed on as the follow-up of the release dialog, so the two do
    // not open at once.
    Dialogs::CheckAndOpenContentReleaseStory([] { UserUtil::OpenMaintenanceAnnounceDialog(nullptr); });
}

void ViewStoryTop::startSlideOut()
{
    for (Ref<ParticleSystem> sparkles : newIconEffects)
        if (sparkles)
            sparkles->Clear();
}
