/*
 * Announces a new period or season of the clan battle. The param decides from its arguments which
 * kind of notice it is and sets the title to match; OpenClanBattleNotice adds the callback for the
 * end and opens the dialog. InitializeParam then looks up the period and the season in the master
 * data, writes the texts and leaves the three pictures to ShowPictures.
 */
#include "modes/clan_battle/top/PartsDialogClanBattleNotice.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/clan_battle/top/ClanBattleDialogs.h"
#include "modes/clan_battle/top/ClanBattleState.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogClanBattleNotice, mainLabel, termLabel, descriptionLabel, dialogBg, characterTex, bossTex)

using eNoticeType = ParamDialogClanBattleNotice::eNoticeType;

// The type is chosen here because the field is const. A notice that is not for a new season is
// PERIOD, whatever the season looks like; only for a new season does the number of its periods
// count.
ParamDialogClanBattleNotice::ParamDialogClanBattleNotice(int clanBattleId, int period, bool isNewSeason)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CLAN_BATTLE_NOTICE), ClanBattleId(clanBattleId),
      Period(period), NoticeType(!isNewSeason                                      ? eNoticeType::PERIOD
                                 : ClanBattleUtil::IsOnePeriodSeason(clanBattleId) ? eNoticeType::NEW_SEASON_ONE
                                                                                   : eNoticeType::NEW_SEASON)
{
    // The title must agree with NoticeType, from which InitializeParam later picks the main text.
    // Only the title of a season with several periods takes no argument.
    if (NoticeType == eNoticeType::PERIOD)
        SetTitle(ConstText::Format(eTextId::CLAN_BATTLE_NEW_PERIOD, ClanBattleUtil::CreateOrdinalNumberText(period)));
    else if (NoticeType == eNoticeType::NEW_SEASON_ONE)
        SetTitle(ConstText::Format(eTextId::CLAN_BATTLE_NEW_SEASON_ONE, ClanBattleUtil::MonthName(clanBattleId)));
    else
        SetTitle(eTextId::CLAN_BATTLE_NEW_SEASON);
    SetOneButtonParam(eTextId::CLOSE, false);
}

void Dialogs::OpenClanBattleNotice(int clanBattleId, int period, bool isNewSeason, Action<> finishHide)
{
    auto param = MakeShared<ParamDialogClanBattleNotice>(clanBattleId, period, isNewSeason);
    param->FinishHideCallback = std::move(finishHide);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::CLAN_BATTLE_NOTICE, param);
}

void PartsDialogClanBattleNotice::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogClanBattleNotice>();
    auto period = param ? masterDataMgr->masterClanBattlePeriod->Get(param->ClanBattleId, param->Period) : nullptr;
    auto season = param ? masterDataMgr->masterClanBattleSchedule->Get(param->ClanBattleId) : nullptr;
    if (!period || !season)
        return;   // newer than what the player has downloaded
    std::string month = ClanBattleUtil::MonthName(param->ClanBattleId);
    // PERIOD and NEW_SEASON share the second text, which names both month and period; a season of
    // one period names the month alone.
    if (param->NoticeType == eNoticeType::NEW_SEASON_ONE)
        mainLabel->SetText(eTextId::CLAN_BATTLE_NEW_SEASON_ONE, month);
    else
        mainLabel->SetText(eTextId::CLAN_BATTLE_NOTICE_PERIOD, month,
                           ClanBattleUtil::CreateOrdinalNumberText(param->Period));
    termLabel->SetText(ConstText::Name(eTextId::CLAN_BATTLE_TERM) + " " + ClanBattleState::TermOf(*period));
    descriptionLabel->SetText(TextUtil::ReplaceNewLine(period->period_detail));
    ShowPictures(period->period_detail_bg, period->period_detail_bg_position, season->resource_id);
}

// Each picture is loaded on its own. If one is missing, its texture stays as it was and the others
// are still set.
void PartsDialogClanBattleNotice::ShowPictures(int backgroundId, int backgroundOffset, int seasonId)
{
    if (auto texture = resourceMgr->LoadResourceImmediately<Texture>(eResourceId::BG_BATTLE, backgroundId)) {
        Rect part = dialogBg->UVRect();
        // The template's position is read once, with the negative start value meaning not yet
        // read. Otherwise a second call would add its offset to the one already applied.
        if (backgroundPosition < 0)
            backgroundPosition = part.y;
        // The offset is in pixels, while UV coordinates measure the whole texture as 1, so it is
        // divided by the height. An offset of 128 on a height of 1024 adds 0.125: from 0.25 in the
        // template to 0.375, and again 0.375 on the next call.
        part.y = backgroundPosition + static_cast<float>(backgroundOffset) / static_cast<float>(texture->Height());
        dialogBg->SetMainTexture(texture);
        dialogBg->SetUVRect(part);
    }
    if (auto texture =
            resourceMgr->LoadResourceImmediately<Texture>(eResourceId::PARTS_CLAN_BATTLE_NOTICE_CHARACTER, seasonId))
        characterTex->SetMainTexture(texture);
    if (auto texture =
            resourceMgr->LoadResourceImmediately<Texture>(eResourceId::PARTS_CLAN_BATTLE_NOTICE_ENEMY, seasonId))
        bossTex->SetMainTexture(texture);
}
