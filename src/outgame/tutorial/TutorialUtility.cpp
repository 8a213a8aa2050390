/*
 * Applies the rules about where a player stands in the tutorials. The step of the first tutorial
 * is read from UserData, and the one to begin is sent to the server; the steps of the story
 * tutorials and the marks for explanations already seen live in SaveDataManager. TempData keeps
 * the quest party while it is changed for a tutorial. Tutorials that begin by themselves are
 * entered through TutorialManager once the checks here have passed.
 */
#include "outgame/tutorial/TutorialUtility.h"

#include "data/ePartyType.h"
#include "network/ApiManager.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialRequests.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/screen/ViewManager.h"

using namespace TutorialDefine;

TutorialStep TutorialUtility::GetConvertEnumCurrentTutorialStep()
{
    return TutorialStep(UserData::Instance()->UserInfo->TutorialFlag);
}

// A number between the steps begins it anew.
TutorialStep TutorialUtility::tutorialNextStep(TutorialStep step, bool isStart)
{
    // At the game's start the step is repeated, not advanced: 30 stays 30, and max lifts a new
    // player's 0 to PROLOGUE_FIRST.
    if (isStart)
        return std::max(step, TutorialStep::PROLOGUE_FIRST);
    if (step == TutorialStep::END)
        return step;
    // The steps have gaps, so adding one won't do. The walk notes the step when it meets it and
    // returns the value listed after it, as 7 gives 20. This relies on All() listing the steps in
    // the order of play.
    bool isFound = false;
    for (const auto& [name, value] : NamesOf(step).All()) {
        if (isFound)
            return TutorialStep(value);
        isFound = value == static_cast<int>(step);
    }
    return TutorialStep::START;
}

void TutorialUtility::ExecTaskUpdateStep(TutorialStep step, Action<> callback, const std::string& userName)
{
    auto api = ApiManager::Instance();
    api->AddTutorialUpdatePostParam({.step = static_cast<int>(step), .skip = 0, .userName = userName});
    api->Exec(std::move(callback));
}

void TutorialUtility::ExecTaskUpdateStep(Action<> callback, const std::string& userName, bool isStart)
{
    // The step is worked out from TutorialFlag at the time of the call, so a second call before
    // the flag has moved on sends the same step again.
    ExecTaskUpdateStep(tutorialNextStep(GetConvertEnumCurrentTutorialStep(), isStart), std::move(callback), userName);
}

static const List<int>& KeepParty()
{
    // Overwrites what was kept before, so a call after the party has been changed keeps the
    // changed one.
    List<int>& kept = TempData::Instance()->TutorialbackUpPartyList;
    kept = UserData::Instance()->FindPartyUnitIdArray(ePartyType::QUEST);
    return kept;
}

void TutorialUtility::TemporarilyAddUnit(int unitId)
{
    KeepParty();
    List<int>& party = TempData::Instance()->TutorialbackUpPartyList;
    party[party.Count() - 1] = unitId;
}

void TutorialUtility::TemporarilyRemoveUnit()
{
    // Has to come before the party is emptied, or the empty one would be kept.
    KeepParty();
    UserData::Instance()->SetPartyUnitIdArray(ePartyType::QUEST, {});
}

void TutorialUtility::SettingTutorialGachaUnit()
{
    // Splits the party: the four members with fixed ids stay, in their order, and another id is
    // noted as the drawn unit. With several others the last one counts; with none,
    // TutorialGachaGetUnitId keeps its value.
    List<int> party;
    for (int unitId : KeepParty())
        if (unitId == TUTORIAL_PARTY_MEMBER_1 || unitId == TUTORIAL_PARTY_MEMBER_2 ||
            unitId == TUTORIAL_PARTY_MEMBER_3 || unitId == TUTORIAL_PARTY_MEMBER_4)
            party.Add(unitId);
        else
            TempData::Instance()->TutorialGachaGetUnitId = unitId;   // the one that was drawn
    UserData::Instance()->SetPartyUnitIdArray(ePartyType::QUEST, party);
}

void TutorialUtility::LevelUpDialogOnBackKey()
{
    // In the two level-up scenes the back key moves the tutorial on to its next scene; in other
    // scenes it does nothing here.
    auto tutorials = TutorialManager::Instance();
    SceneID scene = tutorials->CurrentSceneID();
    if (TutorialState::IsStartTutorial() &&
        (scene == SceneID::QUEST_1_LEVEL_UP_OK || scene == SceneID::QUEST_2_LEVEL_UP_OK))
        tutorials->ForceProgressionNextScene();
}

// The stories of guilds, of the main story, and the first skill explain themselves as soon as the player has them.
bool TutorialUtility::CheckAndStartForceExecTutorial(bool isCheckOnly)
{
    constexpr int BEGUN = 1;
    auto save = SaveDataManager::Instance();
    // A tutorial is due if it was begun and not finished, or if its story has been released. With
    // step 0 or TUTORIAL_END_STEP the first half is false, and the story alone decides.
    auto isDue = [](int step, int storyId) { return (step != 0 && step != TUTORIAL_END_STEP) || isStoryRelease(storyId); };
    bool isGuild = isDue(save->TutorialGuildStoryAlreadyViewingStep(), STORY_TUTORIAL_GUILD_STORY_ID);
    // Guild stories go first: if both are due, the main story's tutorial waits for a later call.
    if (isGuild || isDue(save->TutorialMainStoryAlreadyViewingStep(), STORY_TUTORIAL_STORY_ID)) {
        if (isCheckOnly)
            return true;
        auto tutorials = TutorialManager::Instance();
        // The step is noted before the waiting stories are cleared. From here on the tutorial is
        // due by its step, so one that is broken off is found again without its story.
        if (isGuild)
            save->SetTutorialGuildStoryAlreadyViewingStep(BEGUN);
        else
            save->SetTutorialMainStoryAlreadyViewingStep(BEGUN);
        save->ClearContentReleaseStoryIds();
        if (isGuild)
            tutorials->GuildStoryTutorialEntry(CommonTutorialStep::START);
        else
            tutorials->MainStoryTutorialEntry(CommonTutorialStep::START);
        tutorials->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
        return true;
    }

    // The skill tutorial waits while a feature is still to be announced, and doesn't begin once
    // SKILL is marked in the save. It also needs the skill feature to be open and the first party
    // member's skill to be low.
    if (GetRegistReleaseContent() != eSystemId::ERROR || save->GetUnitContentRelease(UnitContentID::SKILL) ||
        !UserUtil::CheckReleaseContents(eSystemId::UNIT_SKILL_LVUP) ||
        !UserData::Instance()->IsLowSkillLevel(TUTORIAL_PARTY_MEMBER_1, SKILL_ENHANCE_TUTORIAL_ID,
                                               SKILL_ENHANCE_TUTORIAL_LEVEL))
        return false;
    // Entered without running a command, unlike the two story tutorials above.
    if (!isCheckOnly)
        TutorialManager::Instance()->UnitSkillEnhanceTutorialEntry(CommonTutorialStep::START);
    return true;
}

bool TutorialUtility::IsRoomTutorialExec()
{
    return TutorialState::IsRoom1FTutorial() || TutorialState::IsRoom2FTutorial() || TutorialState::IsRoom3FTutorial();
}

bool TutorialUtility::IsTheEndEquipEnchantTutorial()
{
    // Either sign is enough, so a player whose save lacks the mark still counts as done if his own
    // data says so.
    return SaveDataManager::Instance()->GetUnitContentRelease(UnitContentID::EQUIP) ||
           UserData::Instance()->IsTutorialEquipEnhanceFinish();
}

void TutorialUtility::EndTutorialCreateViewStack(eTutorial tutorial)
{
    // The screens stand in the order of the way there; QUEST_MAP, where it is added, comes after
    // QUEST_TOP.
    List<eViewId> screens = {eViewId::TITLE, eViewId::HOME, eViewId::QUEST_TOP};
    if (tutorial == eTutorial::UNIT_SKILL_ENHANCE)
        screens.Add(eViewId::QUEST_MAP);
    ViewManager::Instance()->ForceChangeViewStack(screens);
}

void TutorialUtility::StartLogin2DayTutorial(Ref<CustomUIButton> missionButton)
{
    // The reservation is dropped first, so that it can't start the tutorial a second time.
    SaveDataManager::Instance()->SetReserveTutorialLogin2DayExec(false);
    auto tutorials = TutorialManager::Instance();
    tutorials->Login2DayTutorialEntry(CommonTutorialStep::START);
    // The button has to be known before the command below runs the scene that uses it.
    tutorials->SetTutorialButtonInfo({SceneID::LOGIN_2DAY_MISSION_BUTTON, missionButton,
                                      Bind(tutorials, [tutorials](SceneID) { tutorials->SetTutorialBlockObject(true); })});
    tutorials->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
}

// The explanations that come by themselves, and whether that has been
struct ExplainedOnce {
    // Pointers to the getter and setter let the check and the marking share one table.
    eTutorialId id;
    bool (SavedValues::*isViewed)() const;
    void (SavedValues::*setViewed)(const bool&);
};
// One name yields both accessors: ONCE(CLAN, TutorialClan) stands for TutorialClan and
// SetTutorialClan. An explanation without a row here can't be noted as seen, so it counts as new
// each time.
static constexpr ExplainedOnce EXPLAINED_ONCE[] = {
#define ONCE(id, Value) {eTutorialId::id, &SavedValues::Value, &SavedValues::Set##Value}
    ONCE(QUEST_SPECIAL, TutorialQuestSpecial),
    ONCE(CLAN, TutorialClan),
    ONCE(GOLDSHOP, TutorialGoldShop),
    ONCE(MAIN_STORY, TutorialMainStory),
    ONCE(CHARA_STORY, TutorialCharaStory),
    ONCE(GUILD_STORY, TutorialGuildStory),
    ONCE(EXTRA_STORY, TutorialExtraStory),
    ONCE(TOWER, TutorialTowerHowToPlay),
    ONCE(JUKEBOX, TutorialJukebox),
    ONCE(UNIQUE_EQUIPMENT, TutorialUniqueEquipHowToPlay),
    ONCE(MINIGAME_PCT, TutorialMinigamePct),
    ONCE(GLOBAL_RAID, TutorialSekaiHowToPlay),
#undef ONCE
};

bool TutorialUtility::isViewedTutorialDialog(eTutorialId tutorialId)
{
    for (const ExplainedOnce& once : EXPLAINED_ONCE)
        if (once.id == tutorialId)
            return ((*SaveDataManager::Instance()).*once.isViewed)();
    return false;
}

void TutorialUtility::tutorialDialogViewingSave(eTutorialId tutorialId)
{
    auto save = SaveDataManager::Instance();
    for (const ExplainedOnce& once : EXPLAINED_ONCE)
        if (once.id == tutorialId)
            ((*save).*once.setViewed)(true);
    save->Save();
}

void TutorialUtility::ViewingTutorialDialog(eTutorialId tutorialId, Action<> onFinish)
{
    Dialogs::OpenTutorial(tutorialId, std::move(onFinish));
}

void TutorialUtility::CheckAndStartTutorialDialog(eTutorialId tutorialId, Action<> onFinish, bool isMarked,
                                                  Action<> onViewed)
{
    // For an explanation already seen onViewed is called and onFinish isn't, so a caller that must
    // go on in both cases has to pass both.
    if (isViewedTutorialDialog(tutorialId)) {
        onViewed();
        return;
    }
    ViewingTutorialDialog(tutorialId, std::move(onFinish));
    // Marked as soon as the dialog has been asked for, not when the player closes it. With
    // isMarked false it comes again until tutorialDialogViewingSave is called for it.
    if (isMarked)
        tutorialDialogViewingSave(tutorialId);
}
