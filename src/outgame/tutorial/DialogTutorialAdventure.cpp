#include "outgame/tutorial/DialogTutorialAdventure.h"

#include "data/player/TempData.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(DialogBase, DialogTutorialAdventure, touchCollider)

void Dialogs::OpenTutorialAdventure(int tutorialStoryId, Action<> finishHide, Action<> finishShow, bool isVoiceDownLoad)
{
    StoryTempData& story = TempData::Instance()->DialogStoryTemp;
    story.SetupTutorialStoryData(tutorialStoryId);
    story.SetVoiceDownload(isVoiceDownLoad);
    auto dialog =
        DialogManager::Instance()->Open(eDialogId::TUTORIAL_ADVENTURE)->GetComponent<DialogTutorialAdventure>();
    dialog->InitParam(std::move(finishHide), std::move(finishShow));
}

void DialogTutorialAdventure::Init()
{
    touchCollider->onClick = {Bind(this, [this] { Hide(); })};
}

void DialogTutorialAdventure::InitParam(Action<> finishHide, Action<> finishShow)
{
    finishHideCallBack = std::move(finishHide);
    finishShowCallBack = std::move(finishShow);
    Show();
}
