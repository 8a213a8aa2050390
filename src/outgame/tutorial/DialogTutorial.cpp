#include "outgame/tutorial/DialogTutorial.h"

#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/player/TempData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogTutorial, tutorialExpain, nameLabel, pageLabel, guide, tutorialTexture, touchCollider)

static constexpr int NAVI_UNIT_ID = 100101, NAVI_PICTURE = 100131;

void Dialogs::OpenTutorial(eTutorialId tutorialId, Action<> tutorialEndCallback)
{
    const TutorialDialogDefine::DialogData* data = TutorialDialogDefine::DataDic.TryGet(tutorialId);
    if (!data || data->TextIdArray.IsEmpty())
        return;
    List<std::string> texts;
    for (eTextId text : data->TextIdArray)
        texts.Add(ConstText::Name(text));
    OpenTutorial(data->ResourceId, texts, std::move(tutorialEndCallback));
}

void Dialogs::OpenTutorial(eResourceId tutorialResId, const List<std::string>& textArray, Action<> tutorialEndCallback)
{
    Ref<DialogBase> dialog = DialogManager::Instance()->Open(eDialogId::TUTORIAL);
    dialog->GetComponent<DialogTutorial>()->InitParam(tutorialResId, textArray, std::move(tutorialEndCallback));
    dialog->Show();
}

void Dialogs::OpenEventRizuzuzTutorial(const List<RizuzuzDefine::DescriptionType>& selectDescriptionTypes,
                                       Action<> tutorialEndCallback)
{
    List<int> resIds;
    List<std::string> texts;
    if (!RizuzuzUtility::GetHowToPlayTextArray(selectDescriptionTypes, resIds, texts))
        return tutorialEndCallback();
    Ref<DialogBase> dialog = DialogManager::Instance()->Open(eDialogId::TUTORIAL);
    dialog->GetComponent<DialogTutorial>()->InitParam(
        TutorialDialogDefine::DataDic[eTutorialId::EVENT_RIZUZUZ].ResourceId, texts, std::move(tutorialEndCallback),
        resIds, TempData::Instance()->RizuzuzTemp.SelectedEventId);
    dialog->Show();
}

void DialogTutorial::Init() { touchCollider->onClick = {Bind(this, &DialogTutorial::onClickNextButton)}; }

void DialogTutorial::InitParam(eResourceId resourceId, const List<std::string>& textArray, Action<> tutorialEndCallback,
                               const List<int>& newTextureIds, int eventId)
{
    textureResourceId = resourceId;
    textureIds = newTextureIds;
    addFormatArg = eventId;
    pages = textArray;
    endCallback = std::move(tutorialEndCallback);
    currentPage = 0;
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(NAVI_UNIT_ID);
    nameLabel->SetText(unit ? unit->UnitName : "");
    guide->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(eResourceId::ICON_UNIT, NAVI_PICTURE));
    setTutorial();
}

void DialogTutorial::setTutorial()
{
    tutorialExpain->SetText(pages[currentPage]);
    pageLabel->SetText("{0} / {1}", currentPage + 1, pages.Count());

    int64_t picture = currentPage < textureIds.Count() ? textureIds[currentPage] : currentPage + 1;
    if (addFormatArg > 0)
        picture = ResourceManager::CreateIndex(addFormatArg, static_cast<int>(picture));
    Ref<Texture> texture = resourceMgr->LoadResourceImmediately<Texture>(textureResourceId, picture, false);
    tutorialTexture->SetActive(static_cast<bool>(texture));   // an event may bring only texts
    tutorialTexture->SetMainTexture(texture);
}

void DialogTutorial::onClickNextButton()
{
    if (currentPage + 1 >= pages.Count()) {
        soundMgr->PlaySe(eSE::SYS_CANCEL);
        Hide();
        return;
    }
    soundMgr->PlaySe(eSE::SYS_WINDOW_CLOSE);
    currentPage++;
    setTutorial();
}

void DialogTutorial::finishHide() { std::exchange(endCallback, nullptr)(); }
