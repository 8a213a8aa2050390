// Banners that turn by themselves, with a dot for each below them. While a finger moves them they wait, and so they do
// while they can't be seen.
#pragma once

#include "core/ManagerSingleton.h"

class UICenterOnChild;
class UIScrollView;
class UISprite;
class UIWrapContent;

class PartsBannerBase : public Component, protected ManagerReferences {
public:
    void StartChangeBanner() { isTurning = banners.Count() > 1; }
    int BannerCount() const { return banners.Count(); }

    void Fields(FieldList& list) override;

protected:
    void SetBanners(const List<Ref<SceneObject>>& objects);
    virtual float ChangeTime() const = 0;   // seconds between turns

private:
    static constexpr float INDICATOR_SPACE = 19;
    static constexpr int INDICATOR_OFF_SIZE = 14, INDICATOR_ON_SIZE = 16;

    void Update() override;
    void MakeIndicators();
    void onChangeBanner(Ref<SceneObject> centered);

    Ref<UIScrollView> uiScrollView;
    Ref<UIWrapContent> uiWrapContent;       // holds the banners
    Ref<UICenterOnChild> uiCenterOnChild;
    Ref<SceneObject> bannerSlider;          // holds the dots

    List<Ref<SceneObject>> banners;
    List<Ref<UISprite>> bannerIndicatorList;
    int bannerIndex = 0;
    bool isTurning = false;
    float bannerChangeTimer = 0;
};
