#include "outgame/tutorial/DialogTutorial.h"

#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogTutorial, tutorialExpain, nameLabel, pageLabel, guide, touchCollider)

static constexpr int NAVI_UNIT_ID = 100101, NAVI_PICTURE = 100131;

void DialogManager::OpenTutorial(eTutorialId tutorialId, Action<> tutorialEndCallback)
{
    List<std::string> texts;
    for (eTextId text : TutorialDialogDefine::PagesOf(tutorialId))
        texts.Add(ConstText::Name(text));
    if (!texts.IsEmpty())
        OpenTutorial(texts, std::move(tutorialEndCallback));
}

void DialogManager::OpenTutorial(const List<std::string>& textArray, Action<> tutorialEndCallback)
{
    Ref<DialogBase> dialog = Open(eDialogId::TUTORIAL);
    dialog->GetComponent<DialogTutorial>()->InitParam(textArray, std::move(tutorialEndCallback));
    dialog->Show();
}

void DialogTutorial::Init() { touchCollider->onClick = {Bind(this, &DialogTutorial::onClickNextButton)}; }

void DialogTutorial::InitParam(const List<std::string>& textArray, Action<> tutorialEndCallback)
{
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
