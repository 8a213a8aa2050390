// Presentations of login bonuses: whoever opens one fills it before it plays, and answers its labels.
#include "engine/ui/UIPanel.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/EffectActionController.h"
#include "motion/presentation/VexelPlayer.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"

// Loads a single presentation and lets its opener fill it before it is shown. Loading happens
// twice: first the presentation itself, then whatever fill requested for it. The object stays
// invisible meanwhile, and the label actions are set once everything has arrived.
void DialogVexelPlayer::InitializeLoginBonus(VexelType type, int unit, int face, Action<Ref<DialogVexelPlayer>> fill)
{
    StartChain(type);
    currentPlayData = {};
    currentPlayData.info = &VexelInfo::Of(type);
    currentPlayData.playInfo = MakeShared<VexelPlayInfo>();
    currentPlayData.playInfo->unitId = unit;
    currentPlayData.playInfo->faceId = face;
    vexelType = type;
    StartRoutine(WaitLoadResourceLogin(fill));
}

Routine DialogVexelPlayer::WaitLoadResourceLogin(Action<Ref<DialogVexelPlayer>> fill)
{
    auto isLoaded = MakeShared<bool>(false);
    Action<> onLoaded = Bind(this, [isLoaded] { *isLoaded = true; });
    RequestResource(currentPlayData);
    resourceMgr->StartLoad(onLoaded);
    while (!*isLoaded)
        co_await NextFrame();

    Ref<SceneObject> object = resourceMgr->LoadImmediately(currentPlayData.info->vexelResource, viewMgr->ExceptUiRoot());
    if (object) {
        TakePlayer(currentPlayData, object);
        // One above the dialog's panel, for the particles too, so that both lie in front of it.
        int sortOffset = CurUIPanel()->Depth() + 1;
        currentPlayData.player->SetSortOffset(sortOffset);
        if (currentPlayData.controller)
            currentPlayData.controller->SetParticleDepth(sortOffset);
        currentPlayData.player->isOneShot = false;
        currentPlayData.player->SetVisible(false);
        SettingCommon(currentPlayData);
        fill(this);

        *isLoaded = false;
        // The flag and callback of the first load serve again, so the flag has to be lowered
        // before this, or the wait would end at once.
        resourceMgr->StartLoadIsRequested(onLoaded);
        while (!*isLoaded)
            co_await NextFrame();
        SettingActions(currentPlayData);
        loadFlashIndex = 0;
    }
    // Reached without an object too, so the dialog is still shown and fill is never called.
    currentPlayData.isLoaded = true;
    Show();
}
