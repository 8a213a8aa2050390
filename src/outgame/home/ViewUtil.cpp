/*
 * Chooses the next screen, both at the end of a start and when a feature is named by its
 * eSystemId. The start runs as a chain: shared resources are loaded, then either the tutorial
 * begins or CheckNewCharacter passes on to GotoLoginBonusOrHome, which takes the first thing that
 * is due. For features, ChangeViewFromSystemId leads to the feature itself, while
 * ChangeToChallenge leads to where its tasks are done and falls back on the former. Screens take
 * no arguments here: the choice is written to TempData or another shared object first, and the
 * view is changed after that.
 */
#include "outgame/home/ViewUtil.h"

#include "core/boot/BootSystem.h"
#include "core/dispatch/Answer.h"
#include "core/text/ConstText.h"
#include "data/GachaDefine.h"
#include "data/RizuzuzDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitIntroduction.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/tower/TowerEntry.h"
#include "outgame/party/MyPartyUtility.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "outgame/vote/VoteUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/BuiltInResources.h"
#include "resource/ResourceCommon.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "story/StoryReading.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

static void ChangeTo(eViewId view) { ViewManager::Instance()->ChangeView(view); }

// Before its first quest the tutorial is told by the story itself.
static void GoToStartTutorial()
{
    using enum TutorialDefine::TutorialStep;
    auto step = TutorialUtility::GetConvertEnumCurrentTutorialStep();
    // The comparison relies on the order of the enumerators: QUEST_1 and what follows it go to a
    // screen, the steps before it to a story.
    if (step >= QUEST_1) {
        auto tutorials = TutorialManager::Instance();
        tutorials->SetTutorialApiTask(TutorialDefine::eApiTask::QUEST_TOP, true);
        ChangeTo(tutorials->TutorialStartViewID);
        return;
    }
    // PROLOGUE_LATTER_C_NAMED is looked up under PROLOGUE_LATTER_C, so both steps lead to the same
    // story and quest.
    auto scene = TutorialDefine::dicStoryIdInfo[step == PROLOGUE_LATTER_C_NAMED ? PROLOGUE_LATTER_C : step];
    ViewUtil::SetUpAndGoTutotialStory(scene.StoryId, scene.QuestId);
}

// The downloaded ones; without downloads the program's own.
static std::string Texts()
{
    // Stays empty without asset bundles and also when the load yields nothing. Both cases end in
    // the built-in texts, so the caller gets a text to parse either way.
    Ref<FileAsset> downloaded;
    if (ResourceManager::IsUseAssetBundle())
        downloaded = ResourceManager::Instance()->LoadResourceImmediately<FileAsset>(eResourceId::CONST_TEXT);
    return downloaded ? downloaded->bytes : ConstTextData::WriteCsv();
}

// Runs over several frames, with a wait for the common resources and, if need be, one for the
// arrow's atlas. What comes after a wait may count on the thing waited for, so the order of the
// steps matters.
Routine ViewUtil::CoroutineGotoLoginBonusOrHome()
{
    constexpr float VOICE_FADE = 0.25f;
    ResourceManager::Instance()->IsAllCommonAssetBundleDownloaded = true;
    // The texts come first, as the steps after this one may already ask for them.
    ConstTextData::CreateInstanceAndLoadInitialize(Texts());
    MyPartyUtility::InitUserMyPartyName();
    // The answer lives in the coroutine's frame and so outlasts the wait, which it would not do as
    // a local of an ordinary function.
    Answer<> isLoaded;
    ResourceCommon::CreateInstanceAndLoadInitialize(isLoaded);
    co_await isLoaded;
    SoundManager::Instance()->StopVoice(VOICE_FADE);
    ViewManager::Instance()->CreateResidentObjects();
    LoadingManager::Instance()->UseAsset = true;

    auto tutorials = TutorialManager::Instance();
    // The atlas stays attached after an earlier pass through here, and then this wait is skipped.
    if (!tutorials->IsSettedArrowSprite()) {
        Answer<> isAttached;
        tutorials->AttachAtlas(isAttached);
        co_await isAttached;
    }
    auto user = UserData::Instance();
    // Both conditions count. A player whose flag has reached TUTORIAL_END_STEP goes the usual way
    // even if IsStartTutorial is true.
    if (TutorialState::IsStartTutorial() && user->UserInfo->TutorialFlag < TutorialDefine::TUTORIAL_END_STEP) {
        user->InitTutorialUserData();
        // GoToStartTutorial is handed over, not called. It reads the current step when it runs,
        // not the one that held here.
        TutorialUtility::ExecTaskUpdateStep(&GoToStartTutorial, "", true);
    } else {
        CheckNewCharacter();
    }
}

void ViewUtil::SetUpAndGoTutotialStory(int storyId, int questId)
{
    auto temp = TempData::Instance();
    temp->SelectStoryID = storyId;
    // HOME is stored with the story as the view that belongs to it, while the change below goes to
    // the story's own screen.
    temp->StoryTemp.SetupStoryData(storyId, eViewId::HOME, true);
    temp->StoryTemp.SetVoiceDownload(true);
    // With an id up to NON_QUEST_ID the story stands alone: no party is set up, and
    // SelectedQuestId keeps its former value.
    if (questId > TutorialDefine::NON_QUEST_ID) {
        TutorialManager::Instance()->SetTutorialApiTask(TutorialDefine::eApiTask::STORY_START, true);
        StoryUtility::SetUpStoryParty();
        temp->SelectedQuestId = questId;
        // Emptied so that no token of an earlier quest is left over for this one.
        temp->QuestStartToken.clear();
    }
    ChangeTo(eViewId::STORY_ADVENTURE);
}

void ViewUtil::CheckNewCharacter()
{
    const List<int>& gachas = TempData::Instance()->NewCharacterIntroductionIdList;
    // Without new characters the start goes straight on. Otherwise it stops at their screen, and
    // GotoLoginBonusOrHome isn't called from here.
    if (gachas.IsEmpty()) {
        GotoLoginBonusOrHome();
        return;
    }
    auto save = SaveDataManager::Instance();
    List<int> introductions = save->NewCharacterIntroduction();
    // Zeros in the saved list are dropped first, so they aren't written back with the new ids.
    introductions.RemoveAll([](int id) { return id == 0; });
    // A gacha can have several introductions, and one without any adds nothing. Say the saved list
    // is 0, 4, the gachas are 7, 9, and the table runs 1 for gacha 7, 2 for 9, 3 for 7. Then 4, 1,
    // 3, 2 is saved: the gachas' order comes first, the table's second.
    for (int gacha : gachas)
        for (auto introduction : MasterDataManager::Instance()->masterUnitIntroduction->dictionary())
            if (introduction->gachaId == gacha)
                introductions.Add(introduction->id);
    save->SetNewCharacterIntroduction(introductions);
    ChangeTo(eViewId::NEW_CHARACTER_INTRODUCTION);
}

// What counts for a day begins anew.
static void PrepareLoginBonus()
{
    // Called for the ordinary bonus and the one with a story. The ways to the anniversary, a vote
    // or home leave these values as they are.
    auto save = SaveDataManager::Instance();
    LoadingManager::Instance()->DisableTips();
    save->ClearCutInPlayedCharaList();
    save->SetArenaYesterdayResult(0);
    save->SetGrandArenaYesterdayResult(0);
}

void ViewUtil::GotoLoginBonusOrHome()
{
    // A reference, not a copy: the reservation lifted below has to be gone from TempData too,
    // where StartAdvLoginBonus looks.
    LoginBonusTempData& bonus = TempData::Instance()->LoginBonusTemp;
    if (BootSystem::GetSkipBoot())
        LoadingManager::Instance()->DisableTips();
    // The order of the branches is the order of precedence, and one call takes one branch. With
    // both an ordinary and an anniversary bonus waiting, the ordinary one is shown, and the other
    // has to wait for a later call.
    if (bonus.IsExistLoginBonus()) {
        PrepareLoginBonus();
        ViewManager::Instance()->SetIgnoreStopBgm();
        ChangeTo(eViewId::LOGING_BONUS);
    } else if (bonus.IsExistAdvLoginBonus()) {
        PrepareLoginBonus();
        // Must come before StartAdvLoginBonus, which asks whether a bonus is still reserved. The
        // one about to be told should not count as still to come.
        bonus.UnreservingLoginBonusId(bonus.PlayLoginBonusStoryCampaignId);
        StartAdvLoginBonus();
    } else if (bonus.AnniversaryLoginBonusInfo) {
        ChangeTo(eViewId::ANNIVERSARY_LOGIN_BONUS);
    } else if (VoteUtility::IsVoteLoginNeedViewing()) {
        VoteUtility::ChangeViewVoteLogin();
    } else {
        ChangeTo(eViewId::HOME);
    }
}

void ViewUtil::StartAdvLoginBonus()
{
    auto temp = TempData::Instance();
    const LoginBonusTempData& bonus = temp->LoginBonusTemp;
    // Until the story is looked up, this holds the screen that follows it: the remaining bonuses
    // if some are reserved, else an unseen vote, else home.
    eViewId view = eViewId::LOGING_BONUS;
    if (!bonus.IsReserveLoginBonus()) {
        view = eViewId::HOME;
        if (VoteUtility::IsVoteLoginNeedViewing()) {
            temp->CharacterVoteOpenningId =
                VoteUtility::GetInSessionVoteId(UserData::Instance()->NowUnixTime(), VoteDefine::eVotePeriodType::ALL);
            view = eViewId::CHARACTER_VOTE_OPENING;
        }
    }
    // No story is -1. Say nothing is reserved, a vote is unseen and the story is 12:
    // CHARACTER_VOTE_OPENING is stored with the story and the player goes to STORY_ADVENTURE. With
    // -1 he goes straight to the vote.
    if (int storyId = bonus.PlayLoginBonusStoryId(); storyId != -1) {
        // Has to read `view` before it is overwritten below, or the story would be followed by
        // itself.
        temp->StoryTemp.SetupStoryData(storyId, view, false);
        temp->SelectStoryID = storyId;
        temp->IsIgoreStoryMaintenanceCheckAPI = true;
        temp->IsLoginHomeAccess = true;
        view = eViewId::STORY_ADVENTURE;
    }
    ChangeTo(view);
}

// Where the votes are told of now
static eViewId ViewOfVote()
{
    // The time is taken once for both questions, so a period can't end between finding the vote
    // and asking for its phase.
    int64_t now = UserData::Instance()->NowUnixTime();
    int voteId = VoteUtility::GetInSessionVoteId(now, VoteDefine::eVotePeriodType::ALL);
    switch (VoteUtility::GetVotePeriod(voteId, now)) {
    case VoteDefine::eVotePeriodType::VOTE:
    case VoteDefine::eVotePeriodType::AGGREGATE:
        return eViewId::CHARACTER_VOTE_TOP;
    case VoteDefine::eVotePeriodType::RESULT:
        return eViewId::CHARACTER_VOTE_RESULT;
    // Outside these periods there is no screen. The caller gets NONE, and the player stays where
    // he is.
    default:
        return eViewId::NONE;
    }
}

// It opens with the draws of that kind.
static eViewId ToGacha(eSystemId systemId)
{
    using enum GachaDefine::eGachaType;
    auto temp = TempData::Instance();
    // Whatever the chain doesn't name becomes LEGEND. A new kind of draw therefore needs a line
    // here as well as a case in ChangeViewFromSystemId.
    temp->GachaTemp.StartGachaType = systemId == eSystemId::NORMAL_GACHA       ? NORMAL
                                     : systemId == eSystemId::RARE_GACHA       ? PLATINUM
                                     : systemId == eSystemId::FESTIVAL_GACHA   ? FESTIVAL
                                     : systemId == eSystemId::START_DASH_GACHA ? START_DASH
                                                                               : LEGEND;
    // Or-ed in, so a mark once set stays: after START_DASH_GACHA a visit to RARE_GACHA doesn't
    // take it back.
    temp->IsStartdashGachaBannerTap |= systemId == eSystemId::START_DASH_GACHA;
    temp->IsLegendGachaBannerTap |= systemId == eSystemId::LEGEND_GACHA;
    return eViewId::GACHA_TOP;
}

eViewId ViewUtil::ChangeViewFromSystemId(eSystemId systemId)
{
    using enum eSystemId;
    // For features that change the view themselves or ask the server first. NONE keeps the caller
    // from changing it a second time, but it doesn't tell him whether the feature has a screen.
    auto go = [](auto change) {
        change();
        return eViewId::NONE;
    };
    switch (systemId) {
    case NORMAL_QUEST:
    case HARD_QUEST:
        return eViewId::QUEST_TOP;
    case SPECIAL_QUEST:
        return eViewId::QUEST_SPECIAL;
    case EXPEDITION_QUEST:
        // Wrapped in a lambda because a default argument is lost when a function is passed by
        // name. ChangeToCoop has none and can be passed directly.
        return go([] { ChangeToDungeon(); });
    case COOP_QUEST:
        return go(ChangeToCoop);
    case STORY_QUEST:
    case STORY:
        return eViewId::STORY_TOP;
    case CLAN_BATTLE:
        return eViewId::CLAN_BATTLE_TOP;
    case TOWER:
        return go([] { TowerUtility::GoToTowerTop(); });
    case NORMAL_SHOP:
    case ARENA_SHOP:
    case GRAND_ARENA_SHOP:
    case EXPEDITION_SHOP:
    case CLAN_BATTLE_SHOP:
    case LIMITED_SHOP:
    case MEMORY_PIECE_SHOP:
        // The seven shops share one screen, so the id is carried along to say which counter opens.
        return go([systemId] { ChangeToShop(systemId); });
    case JUKEBOX:
        return eViewId::JUKEBOX_TOP;
    case NORMAL_GACHA:
    case RARE_GACHA:
    case FESTIVAL_GACHA:
    case START_DASH_GACHA:
    case LEGEND_GACHA:
        return ToGacha(systemId);
    case NORMAL_ARENA:
        return go(ChangeToNormalArena);
    case GRAND_ARENA:
        return go(ChangeToGrandArena);
    case UNIT_EQUIP:
    case UNIT_LVUP:
    case UNIT_SKILL_LVUP:
    case UNIT_RARITY_UP:
    case UNIT_STATUS:
    case UNIT_EQUIP_ENHANCE:
        return eViewId::UNIT_TOP;
    case ROOM_1F:
        return eViewId::ROOM_TOP;
    case CLAN:
        return go([] { ChangeToClanTop(); });
    case CLAN_MEMBER_LIST:
        return go(ChangeToClanMemberListFromSystemId);
    case CARTOON:
        return eViewId::CARTOON;
    case VOTE:
        return ViewOfVote();
    case RIZUZUZ_TOP:
        return go([] { ChangeTo(eViewId::RIZUZUZ_TOP); });
    default:
        return eViewId::NONE;
    }
}

static void ChangeToArea(SystemIdDefine::AreaType type, eViewId view)
{
    TempData::Instance()->SelectedAreaType = type;
    // -1 takes back an area chosen earlier, which might belong to another type.
    TempData::Instance()->SelectedAreaId = -1;
    ChangeTo(view);
}

// The parts of the chosen story event
static void GoToChallengeOfEvent(eSystemId systemId)
{
    using enum eSystemId;
    RizuzuzTempData& event = TempData::Instance()->RizuzuzTemp;
    // These helpers write the choice into the event's data before they change the view. They
    // capture by reference, which holds because they run before this function returns.
    auto openBoss = [&](eRizuzuzBossDifficulity difficulty) {
        event.ForceOpenBossDialogDifficulity = static_cast<int>(difficulty);
        ChangeTo(eViewId::RIZUZUZ_TOP);
    };
    auto openMap = [&](SystemIdDefine::AreaType type) {
        event.SelectedAreaType = type;
        // Both ids are set to -1, so the map doesn't start from an earlier choice.
        event.SelectedAreaId = event.ViewRizuzuzMapStartId = -1;
        ChangeTo(eViewId::RIZUZUZ_MAP);
    };
    switch (systemId) {
    case RIZUZUZ_GACHA:
        return ChangeTo(eViewId::RIZUZUZ_GACHA);
    case RIZUZUZ_STORY:
        event.IsOpenStoryDialog = true;
        return ChangeTo(eViewId::RIZUZUZ_TOP);
    case RIZUZUZ_NORMAL_QUEST:
    case RIZUZUZ_GACHA_TICKET_COLLECTION:
        return openMap(SystemIdDefine::AreaType::RIZUZUZ_NORMAL);
    case RIZUZUZ_HARD_QUEST:
        return openMap(SystemIdDefine::AreaType::RIZUZUZ_HARD);
    case RIZUZUZ_NORMAL_BOSS:
        return openBoss(eRizuzuzBossDifficulity::NORMAL);
    case RIZUZUZ_HARD_BOSS:
        return openBoss(eRizuzuzBossDifficulity::HARD);
    case RIZUZUZ_VERY_HARD_BOSS:
        return openBoss(eRizuzuzBossDifficulity::VERY_HARD);
    case RIZUZUZ_SPECIAL_BOSS:
        return openBoss(eRizuzuzBossDifficulity::SPECIAL);
    // Event ids without a case of their own end at the event's top screen, so a new one still
    // leads somewhere.
    default:
        return ChangeTo(eViewId::RIZUZUZ_TOP);
    }
}

static void GoToChallenge(eSystemId systemId)
{
    using enum eSystemId;
    // Comes first, so event ids never reach the switch below.
    if (RizuzuzUtility::IsEventSystemId(systemId))
        return GoToChallengeOfEvent(systemId);
    switch (systemId) {
    case NORMAL_QUEST:
        return ChangeToArea(SystemIdDefine::AreaType::NORMAL, eViewId::QUEST_MAP);
    case HARD_QUEST:
        return ChangeToArea(SystemIdDefine::AreaType::HARD, eViewId::QUEST_MAP);
    case UNIQUE_EQUIPMENT:
        return ChangeToArea(SystemIdDefine::AreaType::UNIQUE_EQUIP, eViewId::QUEST_UNIQUE_EQUIP);
    // A shop's id leads away from its counter here. ARENA_SHOP goes to the arena, whereas
    // ChangeViewFromSystemId would open the shop with it.
    case NORMAL_SHOP:
    case LIMITED_SHOP:
    case MEMORY_PIECE_SHOP:
        return ChangeTo(eViewId::HOME);
    case ARENA_SHOP:
        return ViewUtil::ChangeToNormalArena();
    case GRAND_ARENA_SHOP:
        return ViewUtil::ChangeToGrandArena();
    case EXPEDITION_SHOP:
        return ViewUtil::ChangeToDungeon();
    case CLAN_BATTLE:
    case CLAN_BATTLE_SHOP:
        // Handled here and not by the fallback, because this way fetches the battle's data before
        // its screen opens.
        return ViewUtil::ChangeToClanBattle();
    case CLAN_MEMBER_LIST:
        return ViewUtil::JumpToClanMemberList();
    case UNIT_GET:
        return ChangeTo(eViewId::UNIT_TOP);
    case DATA_LINK:
        return ChangeTo(eViewId::MENU);
    default:
        // After NONE nothing more may be done: the player is already being moved, or there is
        // nowhere to go.
        if (eViewId view = ViewUtil::ChangeViewFromSystemId(systemId); view != eViewId::NONE)
            ChangeTo(view);
    }
}

void ViewUtil::ChangeToChallenge(eSystemId systemId, Action<> onLeave)
{
    using enum eSystemId;
    bool needsClan = systemId == CLAN_BATTLE || systemId == CLAN_BATTLE_SHOP || systemId == CLAN_MEMBER_LIST;
    // Whoever has a clan, or needs none, leaves at once. For the others onLeave waits for the
    // dialog's callback, so nothing is wound up while he is still being asked.
    if (!needsClan || UserData::Instance()->IsInClan()) {
        onLeave();
        return GoToChallenge(systemId);
    }
    auto dialogs = DialogManager::Instance();
    // The id and onLeave are captured by copy, since the dialog's callback can run after this
    // function has returned.
    dialogs->OpenConfirm(DialogConfirm::eType::CLAN_NOT_JOIND_ON_MISSION, Bind(dialogs, [systemId, onLeave] {
                             onLeave();
                             // Without a clan even the clan battle leads to the clan's top screen.
                             // The list of members has its own way, which also serves a player
                             // whose request is pending.
                             if (systemId == CLAN_MEMBER_LIST)
                                 JumpToClanMemberList();
                             else
                                 ChangeToClanTop();
                         }));
}

// An id that isn't listed counts as having a challenge, so a new feature without one must be added
// here. Having a screen doesn't matter: JUKEBOX and CARTOON have one and still give false.
bool ViewUtil::HasChallenge(eSystemId systemId)
{
    using enum eSystemId;
    switch (systemId) {
    case SEKAI:
    case JUKEBOX:
    case COUNTER_STOP_SHOP:
    case EQUIPMENT_DONATION:
    case ROOM_2F:
    case ROOM_3F:
    case CARTOON:
        return false;
    default:
        return true;
    }
}

void ViewUtil::ChangeToMainQuest()
{
    // Unlike ChangeToArea this leaves SelectedAreaId alone, so an area chosen before stays chosen.
    TempData::Instance()->SelectedAreaType = SystemIdDefine::AreaType::NORMAL;
    ChangeTo(eViewId::QUEST_MAP);
}

void ViewUtil::ChangeToNormalArena()
{
    // Both arenas share this flag. It is cleared before entering, so a replay watched earlier
    // doesn't mark the visit.
    TempData::Instance()->IsReplayArenaBattle = false;
    ChangeTo(eViewId::NORMAL_ARENA_TOP);
}

void ViewUtil::ChangeToGrandArena()
{
    TempData::Instance()->IsReplayArenaBattle = false;
    ChangeTo(eViewId::GRAND_ARENA_TOP);
}

void ViewUtil::ChangeToShop(eSystemId systemId)
{
    TempData::Instance()->OpeningShopSystemId = systemId;
    ChangeTo(eViewId::SHOP);
}

void ViewUtil::ChangeToCoop()
{
    // The old data is discarded and made anew, so nothing of an earlier session carries over. A
    // pointer to the former instance must not be used after this.
    CoopTempData::DeleteInstance();
    CoopTempData::CreateInstance();
    ChangeTo(eViewId::COOP_TOP);
}

void ViewUtil::ChangeToSharedCoop()
{
    CoopTempData::DeleteInstance();
    CoopTempData::CreateInstance();
    LoadingManager::Instance()->DisableTips();
    // The fade and the tips are set before the change, as they concern the very change that
    // follows.
    ViewManager::Instance()->SetIsForceFade(true);
    ChangeTo(eViewId::COOP_LOBBY_SEARCH);
}

void ViewUtil::ChangeToMission() { ChangeTo(eViewId::MISSION); }
void ViewUtil::ChangeCartoon() { ChangeTo(eViewId::CARTOON); }
void ViewUtil::ChangeToJukeboxTop() { ChangeTo(eViewId::JUKEBOX_TOP); }
void ViewUtil::ChangeToJukeboxChangeList() { ChangeTo(eViewId::JUKEBOX_CHANGE_LIST); }
void ViewUtil::ChangeToJukeboxPurchaseList() { ChangeTo(eViewId::JUKEBOX_PURCHAES_LIST); }
