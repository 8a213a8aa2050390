/*
 * Counts nowIndex from minIndex to maxIndex and round again, and shows the picture of that number
 * each time. Start shows the first one, Update the following ones.
 */
#include "ui/screen/UITextureAnimation.h"

#include "engine/render/Texture.h"
#include "engine/scene/World.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

FIELDS(UITextureAnimation, mainTexture, resourceId, indexType, resourceIndex, minIndex, maxIndex, duration)

void UITextureAnimation::Init(eResourceId id, int index, int first, int last, eIndexType counting)
{
    resourceId = id;
    resourceIndex = index;
    // Shows nothing by itself: the new pictures appear with Start or, if that is over, with the
    // next flip.
    nowIndex = minIndex = first;
    maxIndex = last;
    indexType = counting;
    SetEnabled(true);
}

void UITextureAnimation::Start()
{
    nowIndex = minIndex;
    // Without a resource it rests until Init enables it.
    if (resourceId == eResourceId::NONE)
        SetEnabled(false);
    else
        Show();
}

void UITextureAnimation::Update()
{
    nowTime += World::Current().DeltaTime();
    if (nowTime < duration)
        return;
    // What exceeds the duration is dropped, so a slow frame still moves on by one picture only.
    nowTime = 0;
    // The last number is included: 1 to 3 runs 1, 2, 3, 1.
    nowIndex = nowIndex < maxIndex ? nowIndex + 1 : minIndex;
    Show();
}

void UITextureAnimation::Show()
{
    int64_t index = indexType == eIndexType::INDEX_1 ? ResourceManager::CreateIndex(nowIndex, resourceIndex)
                                                     : ResourceManager::CreateIndex(resourceIndex, nowIndex);
    mainTexture->SetMainTexture(ResourceManager::Instance()->LoadResourceImmediately<Texture>(resourceId, index));
}
