// Presentations of login bonuses: the login bonus manager fills them and answers their labels.
#include "data/UnitUtility.h"
#include "engine/base/Format.h"
#include "engine/ui/UIPanel.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "outgame/login_bonus/LoginBonusManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/screen/ViewManager.h"

static constexpr char NAVI_VOICE[] = "navi_voice_{0:D2}";

static bool IsCampaign(VexelType type) { return type >= VexelType::LOGIN_BONUS_CAMPAIGN_01; }

void DialogVexelPlayer::InitializeLoginBonus(VexelType type, int unit, int face)
{
    StartChain();
    currentPlayData = {};
    currentPlayData.info = &VexelInfo::Of(type);
    currentPlayData.playInfo = MakeShared<VexelPlayInfo>();
    currentPlayData.playInfo->unitId = unit;
    currentPlayData.playInfo->faceId = face;
    vexelType = type;
    StartRoutine(WaitLoadResourceLogin(type));
}

Routine DialogVexelPlayer::WaitLoadResourceLogin(VexelType type)
{
    auto isLoaded = MakeShared<bool>(false);
    Action<> onLoaded = Bind(this, [isLoaded] { *isLoaded = true; });
    RequestResource(currentPlayData);
    resourceMgr->StartLoad(onLoaded);
    while (!*isLoaded)
        co_await NextFrame();

    Ref<SceneObject> object = resourceMgr->LoadImmediately(currentPlayData.info->vexelResource, viewMgr->ExceptUiRoot());
    if (object) {
        TakePlayer(currentPlayData, object);
        int sortOffset = CurUIPanel()->Depth() + 1;
        currentPlayData.player->SetSortOffset(sortOffset);
        if (currentPlayData.controller)
            currentPlayData.controller->SetParticleDepth(sortOffset);
        currentPlayData.player->isOneShot = false;
        currentPlayData.player->SetVisible(false);
        SettingCommon(currentPlayData);
        SetLoginBonusCallbacks(type);

        *isLoaded = false;
        resourceMgr->StartLoadIsRequested(onLoaded);
        while (!*isLoaded)
            co_await NextFrame();
        SettingActions(currentPlayData);
        loadFlashIndex = 0;
    }
    currentPlayData.isLoaded = true;
    Show();
}

void DialogVexelPlayer::SetLoginBonusCallbacks(VexelType type)
{
    Shared<LoginBonusManager> manager = LoginBonusManager::CreateInstance();
    auto on = [&](const std::string& label, void (LoginBonusManager::*step)()) {
        animationEventCallbackDic.Set(label, Bind(manager.Get(), step));
    };
    manager->SetVexelPlayer(currentPlayData.player);
    if (IsCampaign(type)) {
        manager->CampaignLoginBonusSetting();
        on("sumi_all_on", &LoginBonusManager::CampaignSumiAllOnAction);
        on("end", &LoginBonusManager::CampaignEndOnAction);
        RegistLabelAction({0, currentPlayData.info->startMotionName,
                           Bind(manager.Get(), &LoginBonusManager::CampaignPlayAction)});   // with the sound there
        return;
    }
    manager->NormalLoginBonusSetting();
    on("zoom_in", &LoginBonusManager::ZoomInAction);
    on("sumi_all_on", &LoginBonusManager::SumiAllOnAction);
    animationEventCallbackDic.Set("msg_3_on", Bind(this, [this] {
        if (currentPlayData.skeleton)
            currentPlayData.skeleton->ChangeSkin(eSkeletonSkinId::JOY);
        if (Shared<LoginBonusManager> bonuses = LoginBonusManager::Instance())
            bonuses->MsgThreeOnAction();
    }));
    for (int number : {1, 2, 3})
        animationEventCallbackDic.Set(Format(NAVI_VOICE, number), Bind(this, &DialogVexelPlayer::PlayNaviVoice, number));
    if (type != VexelType::LOGIN_BONUS_NEW_SHEET)
        return;
    manager->NewSheetNormalLoginBonusSetting();
    on("complete_message", &LoginBonusManager::CompleteMessageAction);
    on("illust_change", &LoginBonusManager::IllustChangeAction);
    animationEventCallbackDic.Set("navi_voice_complete", Bind(this, &DialogVexelPlayer::PlayNaviVoice, 4));
}

void DialogVexelPlayer::PlayNaviVoice(int number)
{
    if (Shared<LoginBonusManager> manager = LoginBonusManager::Instance())
        manager->NaviCharacterVoicePlay(number);
    auto data = resourceMgr->LoadResourceImmediately<LipSyncOthersData>(
        eResourceId::LIPSYNC_OTHERS_LOGIN, UnitUtility::GetCharaId(LoginBonusManager::NAVI_CHARACTER_UNIT_ID));
    if (data && currentPlayData.controller && currentPlayData.skeleton)
        currentPlayData.controller->PlayLipSync(
            currentPlayData.skeleton, Format("{0}{1:D3}", LoginBonusManager::NAVI_CHARACTER_UNIT_ID, number), data);
}
