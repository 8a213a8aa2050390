/*
 * Shows the boss's life and the player's tries, and leads him from the challenge button into the
 * battle. A click looks up the current stage and opens its details; from there the party is
 * edited, and once it is decided the server is asked for leave to start. The stage found at the
 * click is kept in bossData through these steps, while life, tries and the chosen support unit
 * come from the shared SekaiTempData.
 */
#include "modes/sekai/top/PartsEventRoboLlamaInfo.h"

#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/eBattleCategory.h"
#include "data/master/sekai/MasterSekaiSchedule.h"
#include "data/master/sekai/MasterSekaiTopData.h"
#include "engine/ui/UISprite.h"
#include "modes/quest/detail/DialogQuestDetail.h"
#include "modes/sekai/SekaiRequests.h"
#include "modes/sekai/SekaiUtility.h"
#include "modes/sekai/ranking/PartsDialogSekaiDamageRankingReward.h"
#include "modes/sekai/top/PartsEventRoboLlamaHpGauge.h"
#include "network/ApiManager.h"
#include "outgame/party/PartyDialogs.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/QuestUtility.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEventRoboLlamaInfo, roboLlamaIcon, roboLlamaName, challengeCount, currentHpGauge, informationButton,
       challengeButton)

void PartsEventRoboLlamaInfo::Initialize(int raidId)
{
    FindManagers();
    sekaiId = raidId;
    const SekaiTempData& raid = *SekaiTempData::Instance();
    roboLlamaIcon->SetSpriteName("global_raid_boss_icon");
    roboLlamaName->SetSpriteName("global_raid_boss_name");
    challengeCount->SetText(eTextId::PROGRESS_PARAM, raid.RemainingCount, raid.ChallengeMaxCount);
    currentHpGauge->SetHp(sekaiId, raid.CurrentBossHp, SekaiUtility::BossHpMax(sekaiId));
    informationButton->onClick = {Bind(this, [this] { Dialogs::OpenGlobalRaidFixReward(sekaiId); })};
    challengeButton->onClick = {Bind(this, &PartsEventRoboLlamaInfo::onClickChallenge)};
    challengeButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::MISSION_CLOSE_PERIOD); })};
    setEnabledChallengeButton();
}

// Enables the button while a schedule is found and counts down to its end. At the end it calls
// itself again, so the button goes off, or a new countdown begins if another schedule has started.
void PartsEventRoboLlamaInfo::setEnabledChallengeButton()
{
    auto schedule = SekaiUtility::GetCurrentSchedule();
    challengeButton->SetEnabled(bool(schedule));
    if (!schedule)
        return;
    periodCoroutine = UserData::Instance()->TimeData.StartTimeLeft(
        this, schedule->EndTime(), Bind(this, [this](TimeUtil::TimeLeftParam left) {
            if (left.isEnd)
                setEnabledChallengeButton();
        }));
}

void PartsEventRoboLlamaInfo::onClickChallenge()
{
    // Looked up anew at each click, because the stage can change while the screen is open.
    bossData = SekaiUtility::SearchCurrentTop();
    if (!bossData)
        return viewMgr->OpenNoticeWindow(eTextId::MISSION_CLOSE_PERIOD);
    Dialogs::OpenQuestDetail(eBattleCategory::GLOBAL_RAID, {}, bossData->sekai_boss_mode_id,
                             {.edit = Bind(this, &PartsEventRoboLlamaInfo::openEditParty)});
}

void PartsEventRoboLlamaInfo::openEditParty()
{
    Dialogs::OpenPartyEditGlobalRaid(Bind(this, &PartsEventRoboLlamaInfo::OnPartyDecided), nullptr);
}

// The others may have brought the boss to its next stage meanwhile. Then that one is fought.
void PartsEventRoboLlamaInfo::OnPartyDecided()
{
    auto raid = SekaiTempData::Instance();
    raid->CurrentSekaiTopData = bossData;
    QuestUtility::CreateQuestStartToken();
    // Outlives this method, as both callbacks share it: the first copies the server's answer in,
    // the one given to Exec reads it.
    auto answer = MakeShared<SekaiStartReceiveParam>();
    // The token is taken out of TempData as it is read, which leaves an empty string there.
    apiMgr->AddSekaiStartPostParam({.sekaiId = sekaiId,
                                    .ownerViewerId = raid->SupportOwnerId,
                                    .supportUnitId = raid->SupportUnitId,
                                    .token = std::exchange(TempData::Instance()->QuestStartToken, "")},
                                   Bind(this, [answer](const SekaiStartReceiveParam& told) { *answer = told; }));
    // If no stage is found now, the one set above stays. On failure the raid's screen is opened
    // instead of the battle.
    apiMgr->Exec(Bind(this, [raid, answer] {
                     if (auto stage = SekaiUtility::SearchCurrentTop())
                         raid->CurrentSekaiTopData = stage;
                     SekaiUtility::StartSekaiBattle(*raid->CurrentSekaiTopData, *answer);
                 }),
                 Bind(viewMgr, [](int) { ViewManager::Instance()->ChangeView(eViewId::EVENT_ROBO_LLAMA); }));
}
