/*
 * Fills a speech bubble from a comment and plays the voice that belongs to it. SetUp keeps the
 * comment and the voice's owner, on which PlayVoice and SetAddIgnoreRemoveCueSheet rely, so it has
 * to come first.
 */
#include "ui/figure/PartsCommentPanel.h"

#include "core/text/TextUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitComments.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/base/Format.h"
#include "engine/ui/UISprite.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsCommentPanel, unitNameLabel, commentLabel, Optional(voiceIcon), speechBubbleButton)

void PartsCommentPanel::Wake()
{
    FindManagers();
    // Looks the callback up at the click, so it may be set or exchanged after waking.
    speechBubbleButton->onClick = {Bind(this, [this] { onClickCallback(); })};
}

void PartsCommentPanel::SetUp(int unitId, Ref<const Master::UnitComments> comment, int voiceId)
{
    commentData = comment;
    resourceId = voiceId;
    commentLabel->SetText(TextUtil::ReplaceNewLine(comment->description));
    unitNameLabel->SetText(masterDataMgr->masterUnitData->Get(unitId)->UnitNameOnly());
}

void PartsCommentPanel::PlayVoice()
{
    // Whatever voice is heard stops, even if no comment is set.
    soundMgr->StopVoice();
    if (commentData)
        soundMgr->PlayVoice(resourceId, eVoiceType::MYPAGE, commentData->voice_id);
}

void PartsCommentPanel::SetAddIgnoreRemoveCueSheet()
{
    viewMgr->AddIgnoreRemoveCueSheet(
        Format(SoundTables::GetVoiceCueParam(eVoiceType::MYPAGE).CueSheetNameFormat, resourceId));
}
