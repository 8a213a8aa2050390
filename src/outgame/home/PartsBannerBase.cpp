/*
 * Shows a row of banners in a scroll view and moves on to the next when the timer is full.
 * SetBanners fills the row and its dots, and StartChangeBanner must follow it, as it looks at the
 * number of banners. Update only asks for the next banner; onChangeBanner then takes over the new
 * index, clears the timer and redraws the dots.
 */
#include "outgame/home/PartsBannerBase.h"

#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/scroll/UICenterOnChild.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "engine/ui/scroll/UIWrapContent.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"

FIELDS(PartsBannerBase, uiScrollView, uiWrapContent, uiCenterOnChild, bannerSlider)

void PartsBannerBase::SetBanners(const List<Ref<SceneObject>>& objects)
{
    FindManagers();
    banners = objects;
    bannerIndex = 0;
    for (Ref<SceneObject> banner : banners)
        banner->SetParent(uiWrapContent->sceneObject, false);
    // The banners are already its children here, so the restart meets the new set.
    uiWrapContent->Restart();
    uiScrollView->SetEnabled(banners.Count() > 1);
    uiCenterOnChild->onCenter = Bind(this, &PartsBannerBase::onChangeBanner);
    MakeIndicators();
}

void PartsBannerBase::MakeIndicators()
{
    for (Ref<UISprite> dot : bannerIndicatorList)
        dot->sceneObject->Destroy();
    bannerIndicatorList.Clear();
    bannerSlider->SetActive(banners.Count() > 1);
    // Centres the dots around 0: three of them stand at -19, 0 and 19.
    float first = -INDICATOR_SPACE * static_cast<float>(banners.Count() - 1) / 2;
    for (int i = 0; i < banners.Count() && banners.Count() > 1; i++) {
        auto dot = resourceMgr->InstantiateAndGetComponent<UISprite>(eResourceId::BANNER_INDICATOR, bannerSlider);
        dot->sceneObject->SetLocalPosition({first + INDICATOR_SPACE * static_cast<float>(i), 0, 0});
        bannerIndicatorList.Add(dot);
    }
}

void PartsBannerBase::Update()
{
    if (!isTurning)
        return;
    bannerChangeTimer = uiScrollView->IsDragging() ? 0 : bannerChangeTimer + World::Current().DeltaTime();
    // The timer is left full on purpose, since onChangeBanner tells by it who turned the banner.
    // After the last banner the remainder leads back to index 0.
    if (bannerChangeTimer >= ChangeTime())
        uiCenterOnChild->CenterOn(banners[(bannerIndex + 1) % banners.Count()]);
}

void PartsBannerBase::onChangeBanner(Ref<SceneObject> centered)
{
    // A banner that isn't in the list gives -1, which becomes 0.
    int before = std::exchange(bannerIndex, std::max(0, banners.IndexOf(centered)));
    // Must be read before the timer is cleared: a timer that isn't full means that Update didn't
    // ask for this turn.
    bool isByFinger = bannerChangeTimer < ChangeTime();
    bannerChangeTimer = 0;
    if (isTurning && isByFinger && bannerIndex != before)
        soundMgr->PlaySe(eSE::SYS_SWIPE);
    for (int i = 0; i < bannerIndicatorList.Count(); i++) {
        int size = i == bannerIndex ? INDICATOR_ON_SIZE : INDICATOR_OFF_SIZE;
        bannerIndicatorList[i]->SetSpriteName(i == bannerIndex ? "common_dot_banner_on" : "common_dot_banner_off");
        bannerIndicatorList[i]->SetSize(size, size);
    }
}
