#include "outgame/home/PartsBannerBase.h"

#include "engine/scene/World.h"
#include "engine/ui/UISprite.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"

FIELDS(PartsBannerBase, carousel, bannerSlider)

void PartsBannerBase::SetBanners(const List<Ref<SceneObject>>& objects)
{
    FindManagers();
    banners = objects;
    carousel->SetItems(banners);
    carousel->onTurned = Bind(this, &PartsBannerBase::OnTurned);
    for (Ref<UISprite> dot : bannerIndicatorList)
        dot->sceneObject->Destroy();
    bannerIndicatorList.Clear();
    bannerSlider->SetActive(banners.Count() > 1);
    if (banners.Count() < 2)
        return;
    float first = -INDICATOR_SPACE * static_cast<float>(banners.Count() - 1) / 2;
    for (int i = 0; i < banners.Count(); i++) {
        auto dot = resourceMgr->InstantiateAndGetComponent<UISprite>(eResourceId::BANNER_INDICATOR, bannerSlider);
        dot->sceneObject->SetLocalPosition({first + INDICATOR_SPACE * static_cast<float>(i), 0, 0});
        bannerIndicatorList.Add(dot);
    }
    ShowIndicators();
}

void PartsBannerBase::Update()
{
    if (!isTurning)
        return;
    if (!carousel->IsAtRest()) {
        bannerChangeTimer = 0;
        return;
    }
    bannerChangeTimer += World::Current().DeltaTime();
    if (bannerChangeTimer < ChangeTime())
        return;
    carousel->TurnTo((carousel->Index() + 1) % banners.Count());
    OnTurned(false);
}

void PartsBannerBase::OnTurned(bool byFinger)
{
    if (byFinger)
        soundMgr->PlaySe(eSE::SYS_SWIPE);
    ShowIndicators();
}

void PartsBannerBase::ShowIndicators()
{
    for (int i = 0; i < bannerIndicatorList.Count(); i++) {
        bool isOn = i == carousel->Index();
        int size = isOn ? INDICATOR_ON_SIZE : INDICATOR_OFF_SIZE;
        bannerIndicatorList[i]->SetSpriteName(isOn ? "common_dot_banner_on" : "common_dot_banner_off");
        bannerIndicatorList[i]->SetSize(size, size);
    }
}
