// What login bonuses do when their presentation reaches a label.
#include "data/UnitUtility.h"
#include "engine/base/Format.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "outgame/login_bonus/LoginBonusManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/figure/LipSyncOthersData.h"

// Number 2 gives navi_voice_02.
static constexpr char NAVI_VOICE[] = "navi_voice_{0:D2}";

// Relies on the order of the enum: a normal type must stand before the first campaign type, and a
// campaign type after it.
static bool IsCampaign(VexelType type) { return type >= VexelType::LOGIN_BONUS_CAMPAIGN_01; }

// Fills the shown presentation first and then ties its labels to the steps below. A campaign
// leaves early; a new sheet gets all that a normal one has, and more.
void LoginBonusManager::Fill(VexelType type, Ref<DialogVexelPlayer> dialog)
{
    auto on = [&](const std::string& label, void (LoginBonusManager::*step)()) {
        dialog->SetAnimationEvent(label, Bind(this, step));
    };
    // The settings and steps look up their planes and texts in this player, so it has to be set
    // before them.
    curPlayer = dialog->CurrentPlayData().player;
    if (IsCampaign(type)) {
        CampaignLoginBonusSetting();
        on("sumi_all_on", &LoginBonusManager::CampaignSumiAllOnAction);
        on("end", &LoginBonusManager::CampaignEndOnAction);
        dialog->RegistLabelAction({0, dialog->CurrentPlayData().info->startMotionName,
                                   Bind(this, &LoginBonusManager::CampaignPlayAction)});   // with the sound there
        return;
    }
    NormalLoginBonusSetting();
    on("zoom_in", &LoginBonusManager::ZoomInAction);
    on("sumi_all_on", &LoginBonusManager::SumiAllOnAction);
    // The skeleton is asked for when the label is reached, not now, and there may be none.
    dialog->SetAnimationEvent("msg_3_on", Bind(this, [this, dialog] {
                                  if (auto navigator = dialog->CurrentPlayData().skeleton)
                                      navigator->ChangeSkin(eSkeletonSkinId::JOY);
                                  MsgThreeOnAction();
                              }));
    for (int number : {1, 2, 3})
        dialog->SetAnimationEvent(Format(NAVI_VOICE, number),
                                  Bind(this, &LoginBonusManager::PlayNaviVoice, dialog, number));
    if (type != VexelType::LOGIN_BONUS_NEW_SHEET)
        return;
    // Comes after the normal setting and uses the pictures and message id stored with the normal
    // data.
    NewSheetNormalLoginBonusSetting();
    on("complete_message", &LoginBonusManager::CompleteMessageAction);
    on("illust_change", &LoginBonusManager::IllustChangeAction);
    // This label has no number in its name, so the fourth voice is bound apart from the loop.
    dialog->SetAnimationEvent("navi_voice_complete", Bind(this, &LoginBonusManager::PlayNaviVoice, dialog, 4));
}

// The voice plays in any case; the lips move only if their data, the controller and the skeleton
// are all there. The motion's name is the unit id with three digits after it, so voice 2 ends in
// 002.
void LoginBonusManager::PlayNaviVoice(Ref<DialogVexelPlayer> dialog, int number)
{
    NaviCharacterVoicePlay(number);
    const DialogVexelPlayer::PlayData& shown = dialog->CurrentPlayData();
    auto data = ResourceManager::Instance()->LoadResourceImmediately<LipSyncOthersData>(
        eResourceId::LIPSYNC_OTHERS_LOGIN, UnitUtility::GetCharaId(NAVI_CHARACTER_UNIT_ID));
    if (data && shown.controller && shown.skeleton)
        shown.controller->PlayLipSync(shown.skeleton, Format("{0}{1:D3}", NAVI_CHARACTER_UNIT_ID, number), data);
}
