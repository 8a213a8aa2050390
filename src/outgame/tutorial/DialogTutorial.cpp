/*
 * Shows a tutorial as a dialog with a guide, a text and a picture for each page. The three ways to
 * open it differ in where the texts and pictures come from, but each opens the dialog, fills it
 * through InitParam and then shows it. InitParam stores the pages and draws the first one; each
 * tap draws the next through setTutorial, and a tap on the last hides the dialog. The end callback
 * waits until the hiding is finished.
 */
#include "outgame/tutorial/DialogTutorial.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "player/TempData.h"
#include "resource/ResourceDefineSkeleton.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogTutorial, tutorialExpain, nameLabel, pageLabel, facialCharacter,
          facialCharaAdjustPosition, tutorialTexture, touchCollider)

void Dialogs::OpenTutorial(eTutorialId tutorialId, Action<> tutorialEndCallback)
{
    const TutorialDialogDefine::DialogData* data = TutorialDialogDefine::DataDic.TryGet(tutorialId);
    // An entry without texts is turned away as well, because InitParam draws page 0 at once and
    // needs at least one text.
    if (!data || data->TextIdArray.IsEmpty())
        return;
    List<std::string> texts;
    for (eTextId text : data->TextIdArray)
        texts.Add(ConstText::Name(text));
    Ref<DialogBase> dialog = DialogManager::Instance()->Open(eDialogId::TUTORIAL);
    auto pages = dialog->GetComponent<DialogTutorial>();
    pages->InitParam(data->ResourceId, texts, std::move(tutorialEndCallback));
    // Must follow InitParam, which sets the usual guide at position 0 and would undo this choice.
    pages->SetGuide(data->NaviUnitId, data->NaviPositionX);
    dialog->Show();
}

void Dialogs::OpenTutorial(eResourceId tutorialResId, const List<std::string>& textArray, Action<> tutorialEndCallback)
{
    Ref<DialogBase> dialog = DialogManager::Instance()->Open(eDialogId::TUTORIAL);
    // The caller's list must hold at least one text. The guide stays the usual one.
    dialog->GetComponent<DialogTutorial>()->InitParam(tutorialResId, textArray, std::move(tutorialEndCallback));
    dialog->Show();
}

void Dialogs::OpenEventRizuzuzTutorial(const List<RizuzuzDefine::DescriptionType>& selectDescriptionTypes,
                                       Action<> tutorialEndCallback)
{
    List<int> resIds;
    List<std::string> texts;
    // With nothing to explain no dialog opens, and the callback runs at once so that the caller
    // can go on.
    if (!RizuzuzUtility::GetHowToPlayTextArray(selectDescriptionTypes, resIds, texts))
        return tutorialEndCallback();
    Ref<DialogBase> dialog = DialogManager::Instance()->Open(eDialogId::TUTORIAL);
    // The pictures have numbers of their own here, in step with the texts, and are told apart by
    // the selected event's id.
    dialog->GetComponent<DialogTutorial>()->InitParam(
        TutorialDialogDefine::DataDic[eTutorialId::EVENT_RIZUZUZ].ResourceId, texts, std::move(tutorialEndCallback),
        resIds, TempData::Instance()->RizuzuzTemp.SelectedEventId);
    dialog->Show();
}

void DialogTutorial::Init()
{
    touchCollider->onClick = {Bind(this, &DialogTutorial::onClickNextButton)};
    // The offset is added to the position from the layout, so a second run on the same dialog
    // would shift the guide again.
    facialCharaAdjustPosition->SetLocalPosY(facialCharaAdjustPosition->LocalPosition().y + viewMgr->CharacterOffsetY());
}

void DialogTutorial::SetGuide(int unitId, float positionX)
{
    constexpr int NAVI_UNIT_ID = 100101;
    constexpr float FADE = 0.2f;
    int naviId = unitId ? unitId : NAVI_UNIT_ID;
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(naviId);
    // A unit that isn't in the master data leaves the name empty.
    nameLabel->SetText(unit ? unit->UnitName : "");
    facialCharacter->SetUpUiSkeletonCharacter(naviId, FacialCharacter::DEFAULT_FACE_ID, false, false,
                                              eSkeletonType::STORY_FULL_UI);
    facialCharacter->sceneObject->SetLocalPosX(positionX);
    facialCharacter->tweenFaicalCharacterAplha(0, 1, FADE);
}

void DialogTutorial::InitParam(eResourceId resourceId, const List<std::string>& textArray, Action<> tutorialEndCallback,
                               const List<int>& newTextureIds, int eventId)
{
    textureResourceId = resourceId;
    textureIds = newTextureIds;
    addFormatArg = eventId;
    pages = textArray;
    endCallback = std::move(tutorialEndCallback);
    currentPage = 0;
    SetGuide(0, 0);
    // Comes last, since it reads the pages, the picture numbers and the event id set above.
    setTutorial();
}

void DialogTutorial::setTutorial()
{
    tutorialExpain->SetText(pages[currentPage]);
    pageLabel->SetText("{0} / {1}", currentPage + 1, pages.Count());

    // Without numbers of its own, the first page takes picture 1. With the numbers 5 and 8, the
    // second page takes 8, and a third page would fall back to 3.
    int64_t picture = currentPage < textureIds.Count() ? textureIds[currentPage] : currentPage + 1;
    // The default of -1 leaves the number as it is; an event's id is combined with it into one
    // index.
    if (addFormatArg > 0)
        picture = ResourceManager::CreateIndex(addFormatArg, static_cast<int>(picture));
    Ref<Texture> texture = resourceMgr->LoadResourceImmediately<Texture>(textureResourceId, picture, false);
    tutorialTexture->SetActive(static_cast<bool>(texture));   // an event may bring only texts
    tutorialTexture->SetMainTexture(texture);
}

void DialogTutorial::onClickNextButton()
{
    // With three pages, index 2 is the last: 2 + 1 >= 3 hides the dialog. It returns before the
    // page sound, as startHide plays a sound of its own.
    if (currentPage + 1 >= pages.Count()) {
        Hide();
        return;
    }
    soundMgr->PlaySe(eSE::SYS_WINDOW_CLOSE);
    currentPage++;
    setTutorial();
}

void DialogTutorial::startHide()
{
    constexpr float FADE = 0.2f;
    soundMgr->PlaySe(eSE::SYS_CANCEL);
    // The reverse of the fade in SetGuide, over the same time.
    facialCharacter->tweenFaicalCharacterAplha(1, 0, FADE);
}

// The callback is taken out of the member before it runs, so it can't be called a second time,
// even if it leads back to this dialog.
void DialogTutorial::finishHide() { std::exchange(endCallback, nullptr)(); }
