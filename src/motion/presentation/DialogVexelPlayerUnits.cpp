// Presentations of a unit that has changed: its stars, and what it says about them.
#include "data/UnitUtility.h"
#include "engine/base/Text.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxText.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/OwnUnits.h"
#include "ui/figure/LipSyncOthersData.h"

void DialogVexelPlayer::SwitchRarity(PlayData& data)
{
    int unitId = data.playInfo->unitId;
    if (!UserData::Instance()->IsMyUnit(unitId))
        return;
    data.player->PlayEach("rarity_star", Format("star_{0}", UnitUtility::OwnUnit(unitId).UnitRarity));
}

// Voice and line are those of the stars before.
void DialogVexelPlayer::InitializeRarityUp(PlayData& data)
{
    std::string voice = Format("{0:D6}{1:D3}", data.playInfo->unitId, data.playInfo->rarity);
    if (data.controller)
        data.controller->NameVoices(SoundInfo::SoundType::RARITY, [&](int) { return voice; });

    auto lines = resourceMgr->LoadResourceImmediately<LipSyncOthersData>(
        eResourceId::LIPSYNC_OTHERS_RARITY, UnitUtility::GetCharaId(data.playInfo->unitId), false);
    const auto* line = lines ? lines->GetRecord(voice) : nullptr;
    if (line)
        data.player->GetText("TXT_txt_comment_00")->SetText(line->lines);
    else
        data.player->Find<VxObject>("OBJ_comment")->SetVisible(false);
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
