/*
 * Plays a countdown's day, from the characters' lines to the gift. SetData() must come before
 * PlayAnimation(): it collects the day's lines, creates the logo with its figures and pairs these
 * with the speakers. The logo's animator starts the first line, which Present() waits for. From
 * then on PlayLines() goes through the lines by itself, while Present() watches for taps and
 * restarts it at the next one. Both share playNaviVoiceIndex and isVoiceEnd.
 */
#include "outgame/login_bonus/PartsCountDownLoginBonus.h"

#include "data/master/MasterDataManager.h"
#include "data/master/login_bonus/MasterLoginBonusData.h"
#include "data/master/login_bonus/MasterLoginBonusDetail.h"
#include "outgame/login_bonus/PartsCountDownLoginBonusLogo.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/widget/CustomUIButton.h"

#include <algorithm>

FIELDS_ON(LoginBonusPresentation, PartsCountDownLoginBonus, logoParentObject)

static constexpr float VOICE_AFTER_WAIT = 0.5f;

List<Master::LoginBonusMessageData> PartsCountDownLoginBonus::getNaviMessageDataList(int campaignId, int dayCount)
{
    List<Master::LoginBonusMessageData> lines;
    for (auto line : MasterDataManager::Instance()->masterLoginBonusMessageData->GetListWithLoginBonusId(campaignId))
        if (line->day_count == dayCount)
            lines.Add(*line);
    // Lines are spoken in the order of their ids, whatever the order of the master data.
    lines.Sort([](const auto& a, const auto& b) { return a.id < b.id; });
    return lines;
}

void PartsCountDownLoginBonus::SetData(const Master::LoginBonusData& bonus, const Master::LoginBonusDetail& today,
                                       const std::string& rewardMessage)
{
    campaignId = bonus.login_bonus_id;
    naviMessageDataList = getNaviMessageDataList(campaignId, today.count);
    logoData = resourceMgr->InstantiateAndGetComponent<PartsCountDownLoginBonusLogo>(
        eResourceId::LOGIN_BONUS_LOGO_COUNT_DOWN_ITEM, logoParentObject, campaignId);
    logoData->SetData(bonus, today, rewardMessage);
    // Only the first call starts the voices; later ones must not cut off a line that is playing.
    logoData->SetAnimatorFunction(Bind(this, [this] {
        if (!isFirstVoicePlay)
            playNextNaviVoice();
    }));
    // The logo has to have its data by now, because the figures are created there.
    PrepareLipSync();
}

void PartsCountDownLoginBonus::PrepareLipSync()
{
    Ref<LipSyncOthersData> data = LipSyncs();
    Dictionary<int, List<std::string>> linesOf;
    for (const Master::LoginBonusMessageData& line : naviMessageDataList) {
        // Speakers are listed in the order of their first line: lines by 7, 9 and 7 give the list
        // 7, 9. The first speaker thus gets the first figure.
        if (!lipSyncUnitIdList.Contains(line.character_id))
            lipSyncUnitIdList.Add(line.character_id);
        if (!linesOf.ContainsKey(line.character_id))
            linesOf.Add(line.character_id, {});
        linesOf[line.character_id].Add(LineName(line.character_id, line.voice_id));
    }
    const List<Ref<UiSkeletonController>>& figures = logoData->UnitSkeletonControllers();
    // Without lip sync data no players are made, and speakers beyond the number of figures get
    // none.
    for (int i = 0; data && i < std::min(figures.Count(), lipSyncUnitIdList.Count()); i++) {
        int unit = lipSyncUnitIdList[i];
        auto player = MakeShared<LipSyncPlayer>();
        player->SetLipSyncData(this, unit, figures[i], linesOf[unit], data, Bind(this, [this] { isLipSyncEnd = true; }));
        lipSyncPlayerDict.Add(unit, player);
    }
}

Routine PartsCountDownLoginBonus::Present()
{
    while (!isFirstVoicePlay)
        co_await NextFrame();
    co_await Seconds(VOICE_AFTER_WAIT);
    AwaitTap();
    // Left without a tap once all lines are over and the logo's animation has ended.
    while (!(isVoiceEnd && logoData->IsCurrentAnimationEnd())) {
        co_await NextFrame();
        if (isTapWait)
            continue;
        stopNaviVoice();
        // PlayLines() has just been stopped and can't set isVoiceEnd any more, so a tap on the
        // last line has to leave the loop itself.
        if (!HasNextLine()) {
            logoData->PlayEnd();
            break;
        }
        playNextNaviVoice();
        AwaitTap();
    }
    // When the lines ended by themselves a tap is still awaited; this withdraws it, so that the
    // button is off while the gift appears.
    onClickNext();
    co_await logoData->PlayState("GetItem");
    AwaitTap();
    while (isTapWait)
        co_await NextFrame();
    co_await logoData->PlayState("End");
    Finish();
}

void PartsCountDownLoginBonus::playNextNaviVoice()
{
    // Two runs of PlayLines() would both advance the index, so the old one ends first.
    stopNaviVoice();
    isFirstVoicePlay = true;
    naviVoicePlayCoroutine = PlayLines();
    StartRoutine(naviVoicePlayCoroutine);
}

void PartsCountDownLoginBonus::stopNaviVoice()
{
    // The routine goes before the voice, or it would take the silence as its cue for the next
    // line.
    StopRoutine(std::exchange(naviVoicePlayCoroutine, nullptr));
    StopVoice();
    if (playLipSyncPlayer)
        std::exchange(playLipSyncPlayer, nullptr)->StopLipsync();
}

// The same speaker goes on at once, another one after a pause. A line without a voice lasts as long as the mouth moves.
Routine PartsCountDownLoginBonus::PlayLines()
{
    for (int speaker = 0; HasNextLine();) {
        Master::LoginBonusMessageData line = naviMessageDataList[playNaviVoiceIndex];
        if (speaker && speaker != line.character_id) {
            co_await NextFrame();
            logoData->SetCommentPanelDeactive();
            co_await Seconds(VOICE_AFTER_WAIT);
        }
        playNaviVoiceIndex++;
        speaker = line.character_id;
        logoData->SetCommentPanel(line.type, line.character_name, line.message);
        PlayVoice(speaker, line.voice_id);
        MoveMouth(line);
        while (voicePlayBack.IsError ? !isLipSyncEnd : !IsVoiceOver())
            co_await NextFrame();
    }
    co_await Seconds(VOICE_AFTER_WAIT);
    isVoiceEnd = true;
}

void PartsCountDownLoginBonus::MoveMouth(const Master::LoginBonusMessageData& line)
{
    isLipSyncEnd = false;
    // The type is a place, used for the comment panel and the list of speakers alike. One outside
    // the list moves no mouth.
    if (line.type < 0 || line.type >= lipSyncUnitIdList.Count())
        return;
    int unit = lipSyncUnitIdList[line.type];
    if (auto* player = lipSyncPlayerDict.TryGet(unit)) {
        playLipSyncPlayer = *player;
        playLipSyncPlayer->PlayLipSync(LineName(unit, line.voice_id));
    }
}
