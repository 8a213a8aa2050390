// Presentations of a unit that has changed: its stars, and what it says about them.
#include "data/UnitData.h"
#include "data/UnitUtility.h"
#include "engine/base/Format.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxRoot.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/OwnUnits.h"
#include "ui/figure/LipSyncOthersData.h"

void DialogVexelPlayer::SwitchRarity(PlayData& data)
{
    // The star to play comes from the player's own unit as it stands now, not from playInfo's
    // rarity. A unit that isn't owned has no such entry, so the stars are left alone.
    int unitId = data.playInfo->unitId;
    if (!UserData::Instance()->IsMyUnit(unitId))
        return;
    data.player->PlayEach("rarity_star", Format("star_{0}", UnitUtility::OwnUnit(unitId).UnitRarity));
}

// The voice is that of the stars before. With the second star a figure rejoices that can speak.
void DialogVexelPlayer::InitializeRarityUp(PlayData& data)
{
    const VexelPlayInfo& info = *data.playInfo;
    if (!data.controller)
        return;
    // The number of the voice is ignored, so every RARITY sound gets the same name. Unit 100201
    // with rarity 1 becomes "100201001", which PlayVoice later cuts into six and three digits.
    List<std::string> voices = data.controller->NameVoices(
        SoundInfo::SoundType::RARITY, [&](int) { return Format("{0:D6}{1:D3}", info.unitId, info.rarity); });
    auto lines = info.rarity <= 1 && data.skeleton
                     ? resourceMgr->LoadResourceImmediately<LipSyncOthersData>(
                           eResourceId::LIPSYNC_OTHERS_RARITY, UnitUtility::GetCharaId(info.unitId), false)
                     : nullptr;
    if (lines)
        data.controller->SetupLipSync(data.skeleton, voices, lines);
}

void Dialogs::OpenRarityUp(Action<> closeCallback, int unitId, int rarity, Action<> showCallback)
{
    auto info = MakeShared<VexelPlayInfo>();
    info->unitId = unitId;
    // The caller passes the new rarity. With 3, info->rarity is 2, from which InitializeRarityUp
    // names the voice, and the pattern is 3.
    info->rarity = rarity - 1;
    info->pattern = rarity;
    OpenVexelPlayer(VexelType::RARITY_UP, std::move(closeCallback), info, std::move(showCallback))
        ->SetSkipInfo({.startSkipLabel = "start", .endSkipLabel = "", .skipAction = nullptr});
}
