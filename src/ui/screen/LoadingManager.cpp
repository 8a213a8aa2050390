/*
 * Fades a cover over the screen and off again, with a comic on it that has a tween of its own. On
 * the way out PrepareInfo chooses and loads the comic first, and Cover starts the tweens only when
 * that is ready. On the way in both tweens play backwards. The cover object is active from the
 * start of a fade out to the end of the fade in, and IsNowLoading reads just that.
 */
#include "ui/screen/LoadingManager.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/PartsLoad.h"
#include "ui/screen/PartsLoadProgressBar.h"
#include "ui/screen/TipsUtil.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(LoadingManager, background, mainTweenAlpha, coverTexture, partsLoad, partsLoadComic, commicTexture, titleLabel,
       partsLoadConnect, partsLoadProgressBar, partsLoadProgressBarTitle, partsDummyLoadProgressBar)

static constexpr float INFO_DURATION = 0.2f;
static constexpr float INFO_DELAY = 0.25f;   // so that both are there in the same moment

void LoadingManager::onInit()
{
    // The cover takes 0.45 seconds; the comic waits for 0.25 and then takes 0.2, so they end
    // together.
    background->duration = INFO_DELAY + INFO_DURATION;
    mainTweenAlpha->duration = INFO_DURATION;
}

bool LoadingManager::IsNowLoading() const { return background->sceneObject->IsActive(); }

// Chooses and loads the comic. Without a new one, that of the last cover still counts as there, but isn't shown.
void LoadingManager::PrepareInfo(Action<> ready)
{
    TipsData tips = TipsUtil::GetTipsData(viewMgr->NextViewId());
    bool isWanted = tips.EnableTips && !disableTips && masterDataMgr->IsSetupFinished();
    ShuffleTipsData::Tips chosen =
        isWanted ? shuffleTipsData.Choose(*masterDataMgr->masterTips, static_cast<int>(tips.TipsContentsId)) : nullptr;
    SetActiveWithCheck(partsLoadComic, false);
    if (chosen && UseAsset)
        partsLoad->ChooseUnit();
    partsLoad->LoadCharaResource();
    if (!chosen) {
        ready();
        return;
    }
    currentTips = chosen;
    List<int> read = saveDataMgr->ReadedTipsIdList(), newlyRead = saveDataMgr->NewReadedTipsIdList();
    // False for a tip that was read before, which leaves the save data alone.
    if (read.AddIfNoContains(chosen->id)) {
        newlyRead.Add(chosen->id);
        saveDataMgr->SetReadedTipsIdList(read);
        saveDataMgr->SetNewReadedTipsIdList(newlyRead);
    }
    int64_t picture = ResourceManager::CreateIndex(chosen->value, chosen->tips_index);
    // A picture that isn't on the device is not waited for. currentTips is set all the same, so
    // HasInfo holds although partsLoadComic stays hidden.
    if (!UseAsset || !ResourceManager::IsDownloaded(ResourceManager::GetAssetName(eResourceId::COMIC_L, picture))) {
        ready();
        return;
    }
    resourceMgr->RegistTemporaryAsset(eResourceId::COMIC_L, picture);
    resourceMgr->AddLoadResourceId(eResourceId::COMIC_L, picture, Bind(this, &LoadingManager::ShowComic));
    resourceMgr->StartLoad(std::move(ready));
}

void LoadingManager::ShowComic(Ref<Object> picture)
{
    commicTexture->SetMainTexture(dynamic_cast<Texture*>(picture.Get()));
    titleLabel->SetText(currentTips->title);
    partsLoadComic->SetActive(true);
}

void LoadingManager::StartFadeOut(Action<> finished)
{
    // StartFadeOutInfoOrComic may have left its callback here, which would run again when this
    // comic has faded in.
    mainTweenAlpha->onFinished.Clear();
    background->SetOnFinished(std::move(finished));
    // Switched on before the comic is loaded, so that IsNowLoading holds during that wait, too.
    background->SetActive(true);
    coverTexture->SetColor(WHITE);
    PrepareInfo(Bind(this, &LoadingManager::Cover));
}

void LoadingManager::Cover()
{
    partsLoad->SetActive(!disableNowLoading);
    background->PlayForward();
    mainTweenAlpha->delay = INFO_DELAY;
    if (HasInfo())
        mainTweenAlpha->PlayForward();
}

// Puts both tweens at their end by hand instead of playing them, and disables the cover's so that
// it stays there. The callbacks are cleared first, so whoever waited for an earlier fade is not
// called.
void LoadingManager::ForceFadeOut()
{
    background->onFinished.Clear();
    mainTweenAlpha->onFinished.Clear();
    background->SetActive(true);
    coverTexture->SetColor(WHITE);
    background->SetEnabled(false);
    background->SetFactor(1);
    background->Sample(1);
    PrepareInfo(Bind(this, [this] {
        partsLoad->SetActive(!disableNowLoading);
        mainTweenAlpha->SetFactor(1);
        mainTweenAlpha->Sample(1);
    }));
}

void LoadingManager::StartFadeIn(Action<> finished)
{
    partsLoad->SetActive(false);
    mainTweenAlpha->onFinished.Clear();
    // The delay is meant for the way out. Here the comic has to leave together with the cover.
    mainTweenAlpha->delay = 0;
    if (std::exchange(disableLoading, false)) {
        background->SetActive(false);
        finished();
        return;
    }
    if (HasInfo())
        mainTweenAlpha->PlayReverse();
    background->SetOnFinished(Bind(this, [this, finished] {
        background->SetActive(false);
        // These hold for one cover, so they fall back once it has gone.
        disableTips = disableNowLoading = false;
        finished();
    }));
    // Has to be asked before the cover is switched on below, after which IsNowLoading would hold
    // in any case.
    if (!IsNowLoading())   // there was nothing to cover: the first screen comes out of the dark
        coverTexture->SetColor(BLACK);
    background->SetActive(true);
    // Starts from the full cover even if the way out was cut short.
    background->SetFactor(1);
    background->PlayReverse();
}

// The running tweens end in the next frame, and call whoever waits.
static void JumpTo(float factor, std::initializer_list<Ref<TweenAlpha>> tweens)
{
    for (const auto& tween : tweens)
        if (tween->IsTakingPart())
            tween->SetFactor(factor);
}

// 1 is the covered end and 0 the open one, since the way out plays forward and the way in plays in
// reverse.
void LoadingManager::SkipFadeOut() { JumpTo(1, {background, mainTweenAlpha}); }
void LoadingManager::SkipFadeIn() { JumpTo(0, {background, mainTweenAlpha}); }

void LoadingManager::StartFadeOutInfoOrComic(Action<> finished)
{
    // Without a comic, finished is called before this method returns.
    if (!HasInfo()) {
        finished();
        return;
    }
    mainTweenAlpha->SetOnFinished(Bind(this, [this, finished] {
        disableTips = false;
        finished();
    }));
    mainTweenAlpha->delay = 0;
    mainTweenAlpha->PlayReverse();
}

void LoadingManager::ReserveLoadingUnit(int unitId) { partsLoad->Reserve(unitId); }
int LoadingManager::CurrentLoadingUnitId() const { return partsLoad->UnitId(); }

void LoadingManager::DisableLoadParts()
{
    partsLoad->SetActive(false);
    partsLoadComic->SetActive(false);
}

void LoadingManager::SetShowConnect(bool show)
{
    // The block follows show alone. disableConnect only hides the sign, so touches are still
    // swallowed.
    blockLayerMgr->SetBlockConnect(show);
    partsLoadConnect->SetActive(show && !disableConnect);
}

static void ShowBar(PartsLoadProgressBar& bar, bool show, eTextId title)
{
    if (show)
        bar.Show(title);
    else
        bar.Hide();
}

void LoadingManager::SetActiveStatusOnLoadingBar(bool show)
{
    ShowBar(*partsLoadProgressBar, show, eTextId::NOW_DOWNLOADING);
}

void LoadingManager::SetActiveStatusOnLoadingBarTitle(bool show, bool isTextGameStarting)
{
    ShowBar(*partsLoadProgressBarTitle, show, isTextGameStarting ? eTextId::GAME_SETTING_UP : eTextId::NOW_DOWNLOADING);
}

void LoadingManager::StartDummyLoadingBar(Action<> finished)
{
    partsDummyLoadProgressBar->PlayDummy(std::move(finished));
}
