/*
 * Opens the dialog that shows one unit in full and lets the player vote for it. The opener packs
 * the unit, the buttons and the callbacks into a param, which InitializeParam later unpacks into a
 * detail part under detailParent. That part reports a cue sheet name back, and FinishHide has the
 * sheet removed.
 */
#include "outgame/vote/PartsDialogCharacterVoteDetail.h"

#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "outgame/character/PartsCharacterDetail.h"
#include "outgame/vote/VoteDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"

FIELDS(PartsDialogCharacterVoteDetail, detailParent)

ParamDialogCharacterVoteDetail::ParamDialogCharacterVoteDetail()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_CHARACTER_VOTE_DETAIL)
{
}

void Dialogs::OpenDialogCharacterVoteDetail(Shared<UnitData> unitData, bool isVoteImpossible, Action<> voteCallback,
                                            Action<> playBeforeVoiceCallback)
{
    auto param = MakeShared<ParamDialogCharacterVoteDetail>();
    param->SetTitle(eTextId::UNIT_DETAIL_TITLE);
    // Where no vote is possible there is just an OK button, and voteCallback is dropped unused.
    if (isVoteImpossible) {
        param->SetOneButtonParam(eTextId::OK, false);
    } else {
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::VOTE_DECISION, std::move(voteCallback));
        // Pressing the vote button leaves this dialog open, so voteCallback runs while it still
        // stands.
        param->right.isAutoClose = false;
    }
    param->CharacterData = unitData;
    param->PlayBeforeVoiceCallback = std::move(playBeforeVoiceCallback);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::CHARACTER_VOTE_DETAIL, param);
}

void PartsDialogCharacterVoteDetail::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogCharacterVoteDetail>();
    if (!param)
        return;
    // The part is made once; a later call finds it and just gives it new data.
    if (!partsCharacterDetail)
        partsCharacterDetail = resourceMgr->InstantiateAndGetComponent<PartsCharacterDetail>(
            eResourceId::PARTS_CHARACTER_DETAIL, detailParent);
    partsCharacterDetail->SetData(param->CharacterData,
                                  Bind(this, [this](const std::string& name) { cueSheetName = name; }),
                                  param->PlayBeforeVoiceCallback);
}

void PartsDialogCharacterVoteDetail::FinishHide()
{
    // Without a reported name there is no sheet to remove.
    if (!cueSheetName.empty())
        SoundManager::Instance()->RemoveCueSheet(std::exchange(cueSheetName, ""));
}
