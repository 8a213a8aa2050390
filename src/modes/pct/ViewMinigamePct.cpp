/*
 * Brings up the field of one round by one of two ways, chosen by the screen before. From the top
 * screen a start is requested first and the field gets the seed of the answer; from elsewhere it
 * is created at once with skin and seed 0. callbackStartView waits until the field exists, because
 * FinishFadeIn starts the round on it.
 */
#include "modes/pct/ViewMinigamePct.h"

#include "data/master/MasterDataManager.h"
#include "data/master/pct/MasterPctItempoint.h"
#include "modes/pct/PartsMinigamePct.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"

void ViewMinigamePct::StartView()
{
    if (viewMgr->BeforeViewId() == eViewId::MINIGAME_PCT_TOP)
        return AskForStart();
    TempData::Instance()->MinigamePctTemp.UnitId = TempData::Instance()->AdvChoiceButtonAffectParam;
    // Clears the item that an earlier round may have left.
    TempData::Instance()->MinigamePctTemp.UseItemId = 0;
    CreateField(0, 0);
}

void ViewMinigamePct::AskForStart()
{
    const MinigamePctTempData& temp = TempData::Instance()->MinigamePctTemp;
    auto items = masterDataMgr->masterPctItempoint->GetListWithItemId(temp.UseItemId);
    // The skin is the id of the item's row: a row with id 3 gives skin 3, an item without a row
    // gives 0.
    int skinIndex = items.IsEmpty() ? 0 : items[0]->id;
    apiMgr->AddPctStartPostParam({temp.UnitId, temp.UseItemId, temp.UseItemCount},
                                 Bind(this, [this](const PctStartReceiveParam& answer) {
                                     startSeed = answer.Seed;
                                     TempData::Instance()->MinigamePctTemp.PctPlayId = answer.PctPlayId;
                                 }));
    // The seed passes from the answer's callback to this one through startSeed. On failure no
    // field is created and the player goes back.
    apiMgr->Exec(Bind(this, [this, skinIndex] { CreateField(skinIndex, startSeed); }),
                 Bind(this, [this](int) { viewMgr->ChangeViewReturn(); }));
}

void ViewMinigamePct::CreateField(int skinIndex, int seed)
{
    partsMinigame =
        resourceMgr->InstantiateAndGetComponent<PartsMinigamePct>(eResourceId::PARTS_MINIGAME_PCT, sceneObject);
    partsMinigame->sceneObject->ChangeChildObjectLayer(sceneObject->layer);
    partsMinigame->Initialize(viewMgr->BeforeViewId() != eViewId::MINIGAME_PCT_TOP, skinIndex, seed);
    callbackStartView();
}

void ViewMinigamePct::FinishFadeIn()
{
    ViewBase::FinishFadeIn();
    partsMinigame->StartMinigame();
}
