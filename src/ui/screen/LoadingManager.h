// Covers the screen while there is nothing to see, with a comic to read where there is time for one, and shows that the
// game is waiting for the server or a download. "Out" and "in" speak of the game behind the cover: StartFadeOut hides
// it.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "ui/screen/ShuffleTipsData.h"

class CustomUILabel;
class PartsLoad;
class PartsLoadProgressBar;
class TweenAlpha;
class UITexture;

class LoadingManager final : public ManagerSingleton<LoadingManager> {
public:
    void StartFadeOut(Action<> finished);
    void StartFadeIn(Action<> finished);
    void ForceFadeOut();   // at once
    void SkipFadeOut();    // to the end of what is under way
    void SkipFadeIn();
    void StartFadeOutInfoOrComic(Action<> finished);   // only the comic goes
    bool IsNowLoading() const;                         // also while it comes and goes

    void DisableTips() { disableTips = true; }               // no comic for the next cover
    void DisableNowLoading() { disableNowLoading = true; }   // nor the sign that something is loading
    void DisableLoading() { disableLoading = true; }         // the next cover goes at once
    void DisableLoadParts();                                 // takes both off now
    bool UseAsset = false;                                   // comics are downloaded: not before home was reached

    void ReserveLoadingUnit(int unitId);   // is seen on the next cover, for once
    int CurrentLoadingUnitId() const;      // 0: nobody is

    // While requests are under way. Some that run all the time are kept from showing it.
    void SetShowConnect(bool show);
    void DisableConnect() { disableConnect = true; }
    void EnableConnect() { disableConnect = false; }

    void SetActiveStatusOnLoadingBar(bool show);
    void SetActiveStatusOnLoadingBarTitle(bool show, bool isTextGameStarting);   // the title's
    void StartDummyLoadingBar(Action<> finished);

    void Fields(FieldList& list) override;

private:
    void onInit() override;
    void PrepareInfo(Action<> ready);
    void ShowComic(Ref<Object> picture);
    void Cover();
    bool HasInfo() const { return currentTips || disableTips; }

    Ref<TweenAlpha> background, mainTweenAlpha;   // the cover, and the comic on it
    Ref<UITexture> coverTexture;
    Ref<PartsLoad> partsLoad;
    Ref<SceneObject> partsLoadComic;
    Ref<UITexture> commicTexture;
    Ref<CustomUILabel> titleLabel;
    Ref<SceneObject> partsLoadConnect;
    Ref<PartsLoadProgressBar> partsLoadProgressBar, partsLoadProgressBarTitle, partsDummyLoadProgressBar;

    ShuffleTipsData shuffleTipsData;
    ShuffleTipsData::Tips currentTips;
    bool disableTips = false, disableNowLoading = false, disableLoading = false, disableConnect = false;
};
