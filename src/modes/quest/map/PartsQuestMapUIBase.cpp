#include "modes/quest/map/PartsQuestMapUIBase.h"

#include "modes/quest/map/PartsQuestMapDifficultyTab.h"
#include "modes/quest/map/PartsQuestMapSideArrowButton.h"
#include "modes/quest/map/PartsQuestMapTitleAnimation.h"
#include "outgame/home/PartsHomeIcon.h"
#include "outgame/mission/MissionData.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewEffectCamera.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsQuestMapUIBase, titleAnimation, viewEffectCamera, missionIcon, difficultyTab, sideArrowButton, nextArrowIcon)

void PartsQuestMapUIBase::Init()
{
    FindManagers();
    missionIcon->Button()->onClick = {Bind(this, [this] { onClickMissionIconButtonCallback(); })};
    initOriginal();
}

void PartsQuestMapUIBase::ChangeAreaMapUI() { difficultyTab->SetActive(true); }
void PartsQuestMapUIBase::ChangeWorldMapUI() { difficultyTab->SetActive(false); }

void PartsQuestMapUIBase::SetOnClickNormalButton(Action<> callback) { difficultyTab->SetOnClickNormalButton(callback); }
void PartsQuestMapUIBase::SetOnClickHardButton(Action<> callback) { difficultyTab->SetOnClickHardButton(callback); }

void PartsQuestMapUIBase::SetOnClickDisabledHardButton(Action<> callback)
{
    difficultyTab->SetOnClickDisabledHardButton(callback);
}

void PartsQuestMapUIBase::SetOnClickLeftArrowButton(Action<> callback)
{
    sideArrowButton->SetOnClickLeftArrowButton(callback);
}

void PartsQuestMapUIBase::SetOnClickRightArrowButton(Action<> callback)
{
    sideArrowButton->SetOnClickRightArrowButton(callback);
}

void PartsQuestMapUIBase::SetArrowButtonCollider(bool left, bool right)
{
    sideArrowButton->SetLeftArrowButtonCollider(left);
    sideArrowButton->SetRightArrowButtonCollider(right);
}

void PartsQuestMapUIBase::ChangeDifficultyTabNormal(bool isHardReleased)
{
    difficultyTab->ChangeDifficultyTabNormal(isHardReleased);
}

void PartsQuestMapUIBase::ChangeDifficultyTabHard() { difficultyTab->ChangeDifficultyTabHard(); }
void PartsQuestMapUIBase::HideAreaTitle() { titleAnimation->HideTitle(); }
void PartsQuestMapUIBase::PlayAreaTitleAnime() { titleAnimation->PlayTitleAnime(); }

void PartsQuestMapUIBase::StartVortex(Action<> finished)
{
    viewEffectCamera->SetActive(true);
    viewEffectCamera->StartVortex(std::move(finished));
}

// During the first tutorial one mission waits, whatever the numbers say.
void PartsQuestMapUIBase::updateMissonIcon()
{
    if (TutorialState::IsStartTutorial()) {
        missionIcon->SetNumIcon(0);
        missionIcon->SetNoticeIcon(0, 1);
    } else {
        missionIcon->SetNumIconAndNoticeIcon(*UserData::Instance()->UsualMissionData);
    }
    if (Ref<FooterController> footer = viewMgr->Footer())
        footer->UpdateFooterNoticeIconAll();
}

Ref<CustomUIButton> PartsQuestMapUIBase::MissonIconButton() const { return missionIcon->Button(); }
Ref<CustomUIButton> PartsQuestMapUIBase::HardButton() const { return difficultyTab->HardButton(); }
Ref<UISprite> PartsQuestMapUIBase::HardButtonLockIsonSprite() const { return difficultyTab->HardButtonLockIsonSprite(); }
