/*
 * Cuts the help on a vote into rows and shows them in a scrolling list whose rows differ in
 * height. HowToVoteTexts makes the rows, the opener carries them in a param, and SetHowToVoteData
 * measures each row before the list is created. Plates are filled by index from the same rows.
 */
#include "outgame/vote/PartsDialogHowToVoteDetail.h"

#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/vote/MasterVoteInfo.h"
#include "engine/text/Unicode.h"
#include "outgame/vote/VoteDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsHowToVoteTextPlate, titleObject, titleTexLabel, bodyObject, bodyTextLabel)
FIELDS(PartsDialogHowToVoteDetail, partsHowToVoteController)

List<HowToVoteTextInfo> HowToVoteTexts(int voteId)
{
    List<HowToVoteTextInfo> texts;
    for (auto section : MasterDataManager::Instance()->masterVoteInfo->GetVoteInfo(voteId)) {
        texts.Add({section->vote_title, true});
        std::string help = TextUtil::ReplaceNewLine(section->vote_help);
        // A help of "a\n\nb" gives the rows a, empty and b: begin goes 0, 2, 3 and ends the loop
        // at 5, past the size of 4. An empty help still gives one empty row.
        for (size_t begin = 0, end; begin <= help.size(); begin = end + 1) {   // empty lines count
            end = std::min(help.find('\n', begin), help.size());
            texts.Add({help.substr(begin, end - begin)});
        }
        // An empty body row sets the section off from the next; the last section gets one too.
        texts.Add({});
    }
    return texts;
}

ParamDialogHowToVoteDetail::ParamDialogHowToVoteDetail(const List<HowToVoteTextInfo>& howToTextList)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_HOW_TO_VOTE), HowToTextList(howToTextList)
{
}

void Dialogs::OpenHowToVoteDialog(const List<HowToVoteTextInfo>& howToTextList)
{
    auto param = MakeShared<ParamDialogHowToVoteDetail>(howToTextList);
    param->SetTitle(eTextId::HOW_TO_VOTE);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::HOW_TO_VOTE, param);
}

void PartsDialogHowToVoteDetail::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    if (auto param = given.As<ParamDialogHowToVoteDetail>())
        partsHowToVoteController->SetHowToVoteData(param->HowToTextList);
}

void PartsHowToVoteController::SetHowToVoteData(const List<HowToVoteTextInfo>& list)
{
    howToTextList = list;
    List<int> sizeList;
    // One height for each row, in the order of the rows, since both are matched by index.
    for (const HowToVoteTextInfo& info : howToTextList)
        sizeList.Add(PartsHowToVoteTextPlate::GetTextHeight(info));
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_HOW_TO_VOTE_TEXT_PLATE, howToTextList.Count(), sizeList, true);
}

void PartsHowToVoteController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsHowToVoteTextPlate>(contents, dataIndex, howToTextList.Count(),
                                          [this](auto& plate, int index) { plate.SetUpPlate(howToTextList[index]); });
}

void PartsHowToVoteTextPlate::SetUpPlate(const HowToVoteTextInfo& info)
{
    // A plate has both forms and shows one. Both are switched each time, as it may have held the
    // other kind of row before.
    titleObject->SetActive(info.IsTitle);
    bodyObject->SetActive(!info.IsTitle);
    (info.IsTitle ? titleTexLabel : bodyTextLabel)->SetText(info.Text);
}

// A long title needs no more room than a text does.
int PartsHowToVoteTextPlate::GetTextHeight(const HowToVoteTextInfo& info)
{
    constexpr int TITLE_HEIGHT = 54, TEXT_HEIGHT = 24, MAX_TEXT_LINE = 47;
    // Counted in UTF-16 units, not in bytes, so a kana letter counts as one although UTF-8 gives
    // it three bytes.
    int length = Utf16Length(info.Text);
    if (length <= MAX_TEXT_LINE)
        return info.IsTitle ? TITLE_HEIGHT : TEXT_HEIGHT;
    // A text of 100 has 100 / 47 = 2 full lines and a rest: 2 * 24 + 24 = 72.
    return length / MAX_TEXT_LINE * TEXT_HEIGHT + TEXT_HEIGHT;
}
