// Presentations of a unit that has changed: its stars, and what it says about them.
#include "engine/base/Text.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxRoot.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"

void DialogVexelPlayer::SwitchRarity(PlayData& data)
{
    int unitId = data.playInfo->unitId;
    if (!UserData::Instance()->IsMyUnit(unitId))
        return;
    VxRoot& root = *data.player->Root();
    for (const Ref<VxMotion>& motion : root.Find<VxMotion>(*root.sceneObject))
        if (motion->Parameter().name == "rarity_star") {
            motion->SetResetModeType(VxResetModeTypes::None);
            motion->SetMotionPlay(Format("star_{0}", UnitUtility::OwnUnit(unitId).UnitRarity));
        }
}

void DialogVexelPlayer::InitializeRarityUp(PlayData& data)
{
    if (data.controller)
        for (const Ref<SoundInfo>& sound : data.controller->SoundInfoList())
            if (sound->type == SoundInfo::SoundType::RARITY)
                sound->voiceDataLabel = Format("{0:D6}{1:D3}", data.playInfo->unitId, data.playInfo->rarity);
}

void Dialogs::OpenRarityUp(Action<> closeCallback, int unitId, int rarity, Action<> showCallback)
{
    auto info = MakeShared<VexelPlayInfo>();
    info->unitId = unitId;
    info->rarity = rarity - 1;
    info->pattern = rarity;
    OpenVexelPlayer(VexelType::RARITY_UP, std::move(closeCallback), info, std::move(showCallback))
        ->SetSkipInfo({.startSkipLabel = "start", .endSkipLabel = "", .skipAction = nullptr});
}
