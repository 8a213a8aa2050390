/*
 * Passes the scene objects of the given banners on, in their order.
 */
#include "outgame/home/PartsContentBanner.h"

void PartsContentBanner::Init(const List<ContentBanner>& banners)
{
    List<Ref<SceneObject>> objects;
    for (const ContentBanner& banner : banners)
        objects.Add(banner.ContentObj);
    SetBanners(objects);
}
