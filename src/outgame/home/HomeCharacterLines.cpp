// What the favourite character says: its lines follow each other, and on the player's birthday it begins with others.
#include "core/util/Random.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitComments.h"
#include "data/player/UserData.h"
#include "outgame/home/PartsCommentPanel.h"
#include "outgame/home/PartsHomeCharacter.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/util/MathUtil.h"

void PartsHomeCharacter::initSelectCommenIndex()
{
    commentDataList.Clear();
    bool isBirthday = UserData::Instance()->IsBirthDayVoiceEnable();
    int lines = Selected().GetCommentId(illustMode);
    auto add = [&](eCommentUseType type) {
        for (auto comment : masterDataMgr->masterUnitComments->GetCommentDataList(lines, type))
            commentDataList.Add(comment);
    };
    if (isBirthday)
        add(eCommentUseType::BIRTH_DAY);
    add(eCommentUseType::MYPAGE);
    commentIndex = isBirthday || commentDataList.IsEmpty() ? 0 : Random::Global().Int(0, commentDataList.Count());
}

void PartsHomeCharacter::UpdateCommentAndIndexByTimer()
{
    if (commentDataList.IsEmpty())
        return;
    blockLayerMgr->SetBlockCommon(true);
    StartRoutine(StepComment());
}

Routine PartsHomeCharacter::StepComment()
{
    co_await EndOfFrame();
    commentIndex = MathUtil::Wrap(commentIndex + 1, 0, commentDataList.Count());
    updateCommentContents(true);
    blockLayerMgr->SetBlockCommon(false);
}

void PartsHomeCharacter::updateCommentContents(bool playVoice)
{
    bool hasLines = !commentDataList.IsEmpty();
    partsCommentPanel->SetActive(hasLines);
    if (!hasLines)
        return;
    partsCommentPanel->SetUp(Selected().UnitId, commentDataList[commentIndex], Selected().GetResourceId(illustMode));
    if (playVoice)
        PlayVoice();
}

void PartsHomeCharacter::PlayVoice()
{
    if (!commentDataList.IsEmpty())
        partsCommentPanel->PlayVoice();
}

void PartsHomeCharacter::SetAddIgnoreRemoveCueSheet() { partsCommentPanel->SetAddIgnoreRemoveCueSheet(); }
