#include "modes/quest/ViewQuestTop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/quest/QuestButton.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/home/ViewUtil.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/CampaignData.h"
#include "sound/SoundManager.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewQuestTop, buttonMainQuest, buttonSpecialQuest, buttonDangeonQuest, buttonUniqueEquipment,
          buttonArena, buttonGrandArena, buttonClanBattle)

static void GoToMainQuest()
{
    LoadingManager::Instance()->DisableTips();
    ViewUtil::ChangeToMainQuest();
}

// In the order in which their locks open
struct ViewQuestTop::Entry {
    Ref<QuestButton> ViewQuestTop::*button;
    eSystemId systemId;
    void (*go)();   // null: it has a method of its own
};
const List<ViewQuestTop::Entry>& ViewQuestTop::Entries()
{
    static const List<Entry> entries{
        {&ViewQuestTop::buttonMainQuest, eSystemId::NORMAL_QUEST, GoToMainQuest},
        {&ViewQuestTop::buttonSpecialQuest, eSystemId::SPECIAL_QUEST,
         [] { ViewManager::Instance()->ChangeView(eViewId::QUEST_SPECIAL); }},
        {&ViewQuestTop::buttonDangeonQuest, eSystemId::EXPEDITION_QUEST, [] { ViewUtil::ChangeToDungeon(); }},
        {&ViewQuestTop::buttonUniqueEquipment, eSystemId::UNIQUE_EQUIPMENT,
         [] { ViewManager::Instance()->ChangeView(eViewId::QUEST_UNIQUE_EQUIP); }},
        {&ViewQuestTop::buttonArena, eSystemId::NORMAL_ARENA, ViewUtil::ChangeToNormalArena},
        {&ViewQuestTop::buttonGrandArena, eSystemId::GRAND_ARENA, ViewUtil::ChangeToGrandArena},
        {&ViewQuestTop::buttonClanBattle, eSystemId::CLAN_BATTLE, nullptr},
    };
    return entries;
}

ViewQuestTop::ViewQuestTop() = default;
ViewQuestTop::~ViewQuestTop() = default;

static bool HasCampaign(eSystemId systemId)
{
    auto user = UserData::Instance();
    auto runs = [&](eSystemId id) { return !user->CampaignData->GetCampaignData(id, user->NowUnixTime()).IsEmpty(); };
    return runs(systemId) || (systemId == eSystemId::NORMAL_QUEST && runs(eSystemId::HARD_QUEST));
}

void ViewQuestTop::StartView()
{
    for (const Entry& entry : Entries()) {
        QuestButton& button = *(this->*entry.button);
        button.Button->onClick = {entry.go ? Action<>(entry.go) : Bind(this, &ViewQuestTop::onClickClanBattle)};
        setContentButtonState(button, entry.systemId, entry.go && HasCampaign(entry.systemId));
    }
    TempData::Instance()->ContentReleaseSystemID.Clear();   // others are shown elsewhere, or not at all
    blockLayerMgr->SetBlockContentRelease(bool(releaseAnimation));
    callbackStartView();
}

// A closed one may be open for the player, but nothing happens there now.
void ViewQuestTop::setContentButtonState(QuestButton& entry, eSystemId systemId, bool hasCampaign)
{
    constexpr int RELEASE_INVALID_LEVEL = 999;
    bool isClanBattle = systemId == eSystemId::CLAN_BATTLE;
    bool isReleased = UserUtil::CheckReleaseContents(systemId);
    bool isClosed = isClanBattle && (!ClanBattleUtil::IsClanBattleOpen(false) ||
                                     masterDataMgr->masterContentReleaseData->GetContentReleaseTeamLevel(
                                         static_cast<int>(systemId)) == RELEASE_INVALID_LEVEL);
    bool isOpen = isReleased && !isClosed;
    bool isHeld = isOpen && isClanBattle && ClanBattleUtil::IsClanBattleHeld();

    std::string reason;
    if (isClosed)
        reason = ConstText::Name(eTextId::IN_PREPARATION);
    else if (!isReleased)
        reason = TextUtil::ReplaceNewLine(UserUtil::GetUnreleaseContentsText(systemId));
    else if (isHeld)
        reason = ConstText::Name(eTextId::CLAN_BATTLE_HELD_TEXT);
    entry.SetOpen(isOpen);
    entry.SetReason(reason);
    entry.Button->onDisabledClick = {
        Bind(this, [this, systemId] { viewMgr->OpenNoticeWindow(UserUtil::GetUnreleaseContentsText(systemId)); })};
    entry.Campaign->SetActive(isOpen && hasCampaign);
    entry.NoticeBadge->SetActive((isOpen || !isReleased) && isClanBattle &&
                                 UserData::Instance()->IsClanBattleNotification());
    entry.ClanBattleHeld->SetActive(isHeld);
    if (!isOpen)
        return;
    ReserveFirstRelease(systemId);
    if (TempData::Instance()->ContentReleaseSystemID.Remove(systemId))
        QueueReleaseAnimation(entry);
}

// These two open without an announcement.
void ViewQuestTop::ReserveFirstRelease(eSystemId systemId) const
{
    List<eSystemId>& due = TempData::Instance()->ContentReleaseSystemID;
    if (systemId == eSystemId::UNIQUE_EQUIPMENT && !saveDataMgr->TutorialUniqueEquipUnlock()) {
        saveDataMgr->SetTutorialUniqueEquipUnlock(true);
        due.Add(systemId);
    } else if (systemId == eSystemId::CLAN_BATTLE && !saveDataMgr->TutorialClanBattleUnlock()) {
        saveDataMgr->SetTutorialClanBattleUnlock(true);
        due.Add(systemId);
    }
}

void ViewQuestTop::QueueReleaseAnimation(QuestButton& entry)
{
    if (!releaseAnimation)
        releaseAnimation = std::make_unique<UnlockContentsAnimationController>(sceneObject);
    entry.SetOpen(false);
    entry.SetReason("");
    releaseAnimation->AddItem(
        {entry.Button, entry.LockIcon, Bind(&entry, [&entry] { entry.SetOpen(true); })});
}

void ViewQuestTop::FinishFadeIn()
{
    if (releaseAnimation)
        releaseAnimation->StartAnimation(Bind(this, &ViewQuestTop::OnReleasesShown));
    else if (RizuzuzUtility::IsQuestOpenTutorialEnable())
        RizuzuzUtility::StartQuestOpenTutorial();
    else
        Dialogs::OpenUnreadStoryDialog([] { UserUtil::OpenMaintenanceAnnounceDialog(nullptr); });
    saveDataMgr->SetUnreadStoryDialogDisplayedTime(UserData::Instance()->NowUnixTime());
}

void ViewQuestTop::OnReleasesShown()
{
    auto temp = TempData::Instance();
    auto target = static_cast<eViewId>(std::exchange(temp->ContentReleaseMoveViewId, 0));
    if (std::exchange(temp->IsContentReleaseMove, false) && target != eViewId::NONE)
        viewMgr->ChangeView(target);
    else if (RizuzuzUtility::IsQuestOpenTutorialEnable())
        RizuzuzUtility::StartQuestOpenTutorial();
}

void ViewQuestTop::onClickClanBattle()
{
    if (UserData::Instance()->IsInClan())
        ViewUtil::ChangeToClanBattle();
    else
        ClanBattleUtil::OpenClanJoinConfirm();
}

void ViewQuestTop::FinishView()
{
    soundMgr->StopVoice();
    callbackFinishView();
}

// Back from a story, home is nearer than the story.
void ViewQuestTop::OnBackKey()
{
    if (viewMgr->BeforeViewId() == eViewId::STORY_ADVENTURE)
        viewMgr->ChangeViewReturnId(eViewId::HOME);
    else
        ViewBase::OnBackKey();
}
