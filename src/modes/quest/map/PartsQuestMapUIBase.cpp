/*
 * Passes what the map asks of its overlay on to the difficulty tab, the side arrows, the title
 * animation and the mission icon, and plays the vignette and the vortex over the screen. Init has
 * to come first, since it finds the managers that the vignette and the footer update use. The
 * callbacks of the tab and the arrows are handed on and not kept here; that of the mission icon is
 * stored. A derived overlay adds its own setup in initOriginal and may extend ChangeAreaMapUI and
 * ChangeWorldMapUI.
 */
#include "modes/quest/map/PartsQuestMapUIBase.h"

#include "modes/quest/map/PartsQuestMapDifficultyTab.h"
#include "modes/quest/map/PartsQuestMapSideArrowButton.h"
#include "modes/quest/map/PartsQuestMapTitleAnimation.h"
#include "outgame/home/PartsHomeIcon.h"
#include "outgame/mission/MissionData.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "sound/SoundManager.h"
#include "ui/effect/ImageEffectManager.h"
#include "ui/effect/VignettingEffect.h"
#include "ui/header/FooterController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewEffectCamera.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsQuestMapUIBase, titleAnimation, viewEffectCamera, missionIcon, difficultyTab, sideArrowButton, nextArrowIcon)

void PartsQuestMapUIBase::Init()
{
    FindManagers();
    // The stored callback is read at the tap, so SetOnClickMissionIconButton may be called before
    // or after Init, and the latest one counts.
    missionIcon->Button()->onClick = {Bind(this, [this] { onClickMissionIconButtonCallback(); })};
    // Comes last, so that a derived overlay finds the managers and the icon's button ready.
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

void PartsQuestMapUIBase::StartVignettingEffect(bool isClosing, Vector3 position, Action<> finished)
{
    StartRoutine(Vignette(isClosing, position, std::move(finished)));
}

Routine PartsQuestMapUIBase::Vignette(bool isClosing, Vector3 center, Action<> finished)
{
    // Made before the first wait and shared with the callback below, which lifts it. The routine
    // is over as soon as the effect has started, so the block has to outlive it.
    auto untilSeen = MakeShared<TouchBlock>();
    co_await WaitNormalProcess();
    soundMgr->PlaySe(isClosing ? eSE::SYS_WORLDMAP_CLOSE : eSE::SYS_WORLDMAP_OPEN);
    // The block is lifted first, so that finished already runs without it.
    Action<> end = Bind(this, [untilSeen, finished] {
        untilSeen->Lift();
        finished();
    });
    Ref<VignettingEffect> effect = imageEffectMgr->CurVignettingEffect();
    // Opening is the closing effect played backwards around the same point. Only x and y count; z
    // is dropped.
    isClosing ? effect->PlayForward(center.x, center.y, end) : effect->PlayReverse(center.x, center.y, end);
}

void PartsQuestMapUIBase::StartVortex(Action<> finished)
{
    viewEffectCamera->SetActive(true);
    viewEffectCamera->StartVortex(std::move(finished));
}

const MissionData& PartsQuestMapUIBase::Missions() const { return *UserData::Instance()->UsualMissionData; }

// During the first tutorial one mission waits, whatever the numbers say.
void PartsQuestMapUIBase::updateMissonIcon()
{
    if (TutorialState::IsStartTutorial()) {
        missionIcon->SetNumIcon(0);
        missionIcon->SetNoticeIcon(0, 1);
    } else {
        // Missions is virtual, so a derived overlay can let the icon tell of other missions
        // without touching this method.
        missionIcon->SetNumIconAndNoticeIcon(Missions());
    }
    // There may be no footer, so it is asked for at each update and not kept.
    if (Ref<FooterController> footer = viewMgr->Footer())
        footer->UpdateFooterNoticeIconAll();
}

Ref<CustomUIButton> PartsQuestMapUIBase::MissonIconButton() const { return missionIcon->Button(); }
Ref<CustomUIButton> PartsQuestMapUIBase::HardButton() const { return difficultyTab->HardButton(); }
Ref<UISprite> PartsQuestMapUIBase::HardButtonLockIsonSprite() const { return difficultyTab->HardButtonLockIsonSprite(); }
