/*
 * Opens the story's dialogs with made-up content, so that their look can be checked without
 * playing a story.
 */
#include "core/text/TextId.h"
#include "story/player/ParamDialogStoryMoiveSkip.h"
#include "story/player/ParamDialogStorySkip.h"
#include "story/scene/StoryDialogs.h"
#include "ui/dialog/DialogSamples.h"

static void OpenSkipSample()
{
    auto param = MakeShared<ParamDialogStorySkip>();
    param->SetTitle(eTextId::DIALOG_STORY_SKIP_TITLE_TEXT);
    param->SetAlert(eTextId::STORY_SKIP_CAUTION_MESSAGE);
    // Both buttons get null instead of an action, as there is no story to skip here.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::SKIP, nullptr);
    param->StoryChapterTitleText = "Chapter 1: The Lamp at the Harbour";
    param->StoryChapterDetailText = "On her first night watch Mira finds the old lighthouse lit, though nobody has "
                                    "climbed its stairs for years.";
    DialogManager::Instance()->OpenSmallCommon(eDialogId::STORY_SKIP, param);
}

static void OpenMovieSkipSample()
{
    // The movie's id and the finishing action stay unset, unlike in
    // StoryScene::OpenMovieSkipDialog.
    auto param = MakeShared<ParamDialogStoryMoiveSkip>();
    param->SetTitle(eTextId::SKIP);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::SKIP, nullptr);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::STORY_MOVIE_SKIP, param);
}

// With a null callback a tap just hides the dialog.
SAMPLE_DIALOG(OpenStoryStartTouch(nullptr));
SAMPLE_DIALOG(OpenStoryEndTouch());
SAMPLE_DIALOG(OpenSkipSample());
SAMPLE_DIALOG(OpenMovieSkipSample());
