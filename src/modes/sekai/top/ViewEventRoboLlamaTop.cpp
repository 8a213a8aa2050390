/*
 * Builds the world raid's screen and plays the story scenes that have become due. StartView asks
 * the server; Begin then sets up the panels from the answer and from the current stage, which
 * CreateBoss stores in bossData, and only after that reports the view as started. FinishFadeIn
 * leads through the tutorial and the check for a story just viewed to PlayNextStory, which empties
 * storyIdQue scene by scene. The save data remembers up to which stage and timed story the scenes
 * have been queued.
 */
#include "modes/sekai/top/ViewEventRoboLlamaTop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/sekai/MasterSekaiBossMode.h"
#include "data/master/sekai/MasterSekaiEnemyParameter.h"
#include "data/master/sekai/MasterSekaiTopData.h"
#include "data/master/sekai/MasterSekaiTopStoryData.h"
#include "engine/ui/UISprite.h"
#include "modes/sekai/SekaiRequests.h"
#include "modes/sekai/SekaiUtility.h"
#include "modes/sekai/top/PartsEventRoboLlamaBattleLog.h"
#include "modes/sekai/top/PartsEventRoboLlamaInfo.h"
#include "network/ApiManager.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/StoryUtility.h"
#include "skeleton/UnitSkeletonController.h"
#include "sound/SoundManager.h"
#include "story/StoryReading.h"
#include "story/menus/StoryLists.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/NumSpriteUtil.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewEventRoboLlamaTop, enemyParent, stageName, rankingInformation, rankingNumber, rankingUnit,
          rankOutrange, storyNotice, rankingInfoButton, partsStoryButton, tutorialButton, helpButton, partsLlamaInfo,
          partsBattleLog)

List<int> SekaiUtility::StoriesOfStages(int sekaiId, int lastTopId, int currentTopId)
{
    List<int> stories;
    // The last stage is left out and the current one included: from 3 to 5, stages 4 and 5 count,
    // and a second visit at 5 adds nothing. Stages whose story_id is 0 have no scene.
    for (auto stage : MasterDataManager::Instance()->masterSekaiTopData->dictionary())
        if (stage->sekai_id == sekaiId && stage->story_id != 0 && stage->id > lastTopId && stage->id <= currentTopId)
            stories.Add(stage->story_id);
    return stories;
}

List<int> SekaiUtility::StoriesOfTime(int sekaiId, int lastStoryId, int64_t unixTime)
{
    List<int> stories;
    // Unlike the scenes of stages, these are bound to their time: one whose time has passed isn't
    // made up for later.
    for (auto story : MasterDataManager::Instance()->masterSekaiTopStoryData->dictionary())
        if (story->sekai_id == sekaiId && story->story_id > lastStoryId &&
            TimeUtil::IsWithinTheTimeLimit(unixTime, story->boss_time_from, story->boss_time_to))
            stories.Add(story->story_id);
    return stories;
}

void ViewEventRoboLlamaTop::StartView()
{
    // Shared, because it must live on after this method returns: the request's callback fills it
    // and the one given to Exec reads it.
    auto answer = MakeShared<SekaiTopReceiveParam>();
    apiMgr->AddSekaiTopPostParam({}, Bind(this, [answer](const SekaiTopReceiveParam& told) { *answer = told; }));
    apiMgr->Exec(Bind(this, [this, answer] { Begin(*answer); }),
                 Bind(viewMgr, [](int) { ViewManager::Instance()->ChangeForceView(eViewId::HOME); }));
}

void ViewEventRoboLlamaTop::Begin(const SekaiTopReceiveParam& answer)
{
    // Comes first, as the lines below read the bossData that it sets. Without a stage he is sent
    // home, and the view's start isn't reported.
    if (!CreateBoss()) {
        viewMgr->OpenNoticeWindow(eTextId::MISSION_CLOSE_PERIOD);
        return viewMgr->ChangeForceView(eViewId::HOME);
    }
    viewMgr->CurPartsBackGround()->LoadBgTextureToCurrent(eResourceId::BG, bossData->top_bg);
    stageName->SetText(bossData->name);
    rankingInformation->SetText(bossData->description);
    setRanking(answer.Rank);
    partsLlamaInfo->Initialize(bossData->sekai_id);
    partsBattleLog->Initialize(bossData->sekai_id, answer.DamageHistory);

    rankingInfoButton->onClick = {Bind(this, [this] { viewMgr->ChangeView(eViewId::GLOBAL_RAID_RANKING); })};
    tutorialButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::GLOBAL_RAID, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::HELP_GLOBAL_RAID); }};
    partsStoryButton->onClick = {Bind(this, [this] {
        // Refreshed before the list opens, and handed to the list as well, so that the notice can
        // follow what he reads there.
        updateStoryStatus();
        Dialogs::OpenSekaiStoryList(StoryLists::ExtraStories(SekaiUtility::STORIES), false,
                                    Bind(this, &ViewEventRoboLlamaTop::updateStoryStatus));
    })};
    // Only fills the queue; the scenes start after the fade-in.
    QueueStories();
    updateStoryStatus();
    // A party that isn't registered yet is stored as five zeros; a registered one is left as it
    // is.
    if (!UserData::Instance()->IsPartyRegistered(ePartyType::SEKAI))
        UserData::Instance()->SetPartyUnitIdArray(ePartyType::SEKAI, {0, 0, 0, 0, 0});
    soundMgr->PlaySe(eSE::SEKAI_FADE_IN);
    callbackStartView();
}

bool ViewEventRoboLlamaTop::CreateBoss()
{
    constexpr float SHARE_OF_THE_SCREEN = 0.8f;
    bossData = SekaiUtility::SearchCurrentTop();
    if (!bossData)
        return false;
    auto mode = masterDataMgr->masterSekaiBossMode->Get(bossData->sekai_boss_mode_id);
    auto enemy = masterDataMgr->masterSekaiEnemyParameter->Get(mode->sekai_enemy_id);
    SekaiTempData::Instance()->CurrentTopId = bossData->id;
    auto boss = UnitSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL, enemy->unit_id, 0, enemyParent);
    // A figure that can't be loaded still counts as success, since false would send him home. The
    // screen then works without it.
    if (!boss)
        return true;
    constexpr int BEHIND_THE_PANELS = 50;
    boss->SetDepth(BEHIND_THE_PANELS);
    boss->LoadAnimationIDImmediately(eSkeletonBinaryAnimationId::BATTLE);
    boss->ChangeDefaultShader();
    boss->PlayAnime(eSkeletonCharacterAnimeId::IDLE, true);
    // If either bone is missing, the figure keeps the scale and position it was loaded with.
    if (const Bone *head = boss->GetSkeleton().FindBone("head2"), *root = boss->GetSkeleton().FindBone("root"); head && root) {
        // The parent's y is negative, so -2 turns it into the height of the room. At y = -300 that
        // is 600, of which 0.8 are 480; with 240 from root to head the scale becomes 2.
        float size = enemyParent->LocalPosition().y * -2 * SHARE_OF_THE_SCREEN / (head->worldY - root->worldY);
        boss->sceneObject->SetLocalScale({size, size, 1});
        // Brings the root bone back to the parent's origin after scaling: with the root at 10 and
        // a scale of 2 the figure moves down by 20.
        boss->sceneObject->SetLocalPosition({0, -root->worldY * size});
    }
    return true;
}

void ViewEventRoboLlamaTop::setRanking(int rank)
{
    constexpr int RANKING_MAX = 999999;
    // A rank of 0 and one above 999999 are treated alike: the number gives way to the sign for out
    // of range.
    bool isRanked = rank >= 1 && rank <= RANKING_MAX;
    rankingUnit->SetActive(isRanked);
    rankOutrange->SetActive(!isRanked);
    // All digits go off first, so none stays lit for a player without a rank.
    for (const Ref<UISprite>& digit : rankingNumber)
        digit->SetActive(false);
    if (isRanked)
        NumSpriteUtil::SetNumSprite(rank, "global_raid_ui_ranking_counter_0", rankingNumber);
}

void ViewEventRoboLlamaTop::QueueStories()
{
    int64_t now = UserData::Instance()->NowUnixTime();
    // Both lists are made from the saved marks, so they have to be built before the marks move on
    // below; otherwise the range of stages would be empty.
    storyIdQue = SekaiUtility::StoriesOfStages(bossData->sekai_id, saveDataMgr->SekaiLastLoginTopId(), bossData->id);
    List<int> timed = SekaiUtility::StoriesOfTime(bossData->sekai_id, saveDataMgr->SekaiViewedTimeStoryId(), now);
    // With nothing new the mark stays where it is. Otherwise the last entry is taken as the
    // newest, which relies on the table being in ascending order of story ids.
    if (!timed.IsEmpty())
        saveDataMgr->SetSekaiViewedTimeStoryId(timed.Last());
    storyIdQue.AddRange(timed);
    // The marks move when the scenes are queued, not when they have been played.
    saveDataMgr->SetSekaiLastLoginTopId(bossData->id);
    saveDataMgr->Save();
}

void ViewEventRoboLlamaTop::updateStoryStatus()
{
    // Has to run before the loop, which reads the states it refreshes. One unviewed story is
    // enough for the notice; a story without a status doesn't light it.
    StoryUtility::UpdateStoryStatusDictionary(StoryUtility::StoryDetailType::EXTRA);
    bool hasUnread = false;
    for (int storyId : StoryLists::ExtraStories(SekaiUtility::STORIES))
        if (const UserStory* status = StoryUtility::StatusOfStory(storyId))
            hasUnread |= status->State == static_cast<int>(eStoryStatus::UNVIEWED);
    storyNotice->SetActive(hasUnread);
}

void ViewEventRoboLlamaTop::FinishFadeIn()
{
    soundMgr->PlayBGM(bossData->que_id);
    Action<> next = Bind(this, &ViewEventRoboLlamaTop::checkStory);
    // The same action is given for both callbacks, so the stories get their turn by either way.
    TutorialUtility::CheckAndStartTutorialDialog(eTutorialId::GLOBAL_RAID, next, true, next);
}

// He may have come back from one that was new to him.
void ViewEventRoboLlamaTop::checkStory()
{
    // Both outcomes go on to the queue; only the first also ends the viewing and refreshes the
    // notice.
    StoryUtility::RequestStoryViewing(Bind(this, [this] {
                                          TempData::Instance()->IsStoryViewing = false;
                                          updateStoryStatus();
                                          PlayNextStory();
                                      }),
                                      Bind(this, &ViewEventRoboLlamaTop::PlayNextStory));
}

// Until it is there nothing else can be touched.
void ViewEventRoboLlamaTop::PlayNextStory()
{
    if (storyIdQue.IsEmpty())
        return;
    int storyId = storyIdQue[0];
    // Taken out before the scene opens, because this same method is the callback that goes on to
    // the next one.
    storyIdQue.RemoveAt(0);
    // This method doesn't lift the block itself; that is left to the second callback below.
    blockLayerMgr->SetBlockCommon(true);
    Dialogs::OpenTutorialAdventure(storyId, Bind(this, &ViewEventRoboLlamaTop::PlayNextStory),
                                   Bind(blockLayerMgr, &BlockLayerManager::SetBlockCommon, false), true);
}
