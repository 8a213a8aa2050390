/*
 * Gathers what one figure is made of into a shared SkeletonResourceSet. Load queues the requests
 * in one context, lets their callbacks fill the set, and hands the set over from the callback
 * given to Start. The skeleton isn't built by then: whoever receives the set calls Build on it.
 * RegistCommon, SetUnloadType and UnloadResource decide later, by the skin's id, how long the
 * loaded data stays.
 */
#include "skeleton/SkeletonResourceLoader.h"

#include "data/UnitUtility.h"
#include "resource/AssetHandle.h"
#include "resource/BuiltInResources.h"
#include "resource/ResourceLoadContext.h"
#include "resource/ResourceManager.h"
#include "rules/UnitSkin.h"

SkeletonResourceSet::SkeletonResourceSet(eSkeletonType type, int skinId, int trgIdx0, int trgIdx1)
    : Info(ResourceDefineSkeleton::GetResource(type)), ResourceIndex(ResourceManager::CreateIndex(trgIdx0, trgIdx1)),
      SkinId(skinId), UnitId(UnitUtility::SkinIdToUnitId(skinId)), TrgIdx0(trgIdx0), TrgIdx1(trgIdx1)
{
}

void SkeletonResourceSet::Build() const
{
    // With a shared skeleton the data is built from its bytes, in the scale of the figure's kind.
    // A figure that brings its own needs nothing but the scale.
    if (Animation)
        Skelton->BuildSkeletonData(Animation->bytes, Info.animationScale);
    else
        Skelton->SetScale(Info.animationScale);
}

int SkeletonResourceLoader::GetSkinId(eSkeletonType skeletonType, int unitId, int rarity, UnitDefine::eSkinType skin)
{
    // Kinds that aren't told apart by skin go by the unit's id, which callers then pass on as if
    // it were a skin's.
    if (!ResourceDefineSkeleton::IsSkinIdSkeletonType(skeletonType))
        return unitId;
    // USER_DATA_RARITY is a marker and no real rarity, so the number of the chosen skin has to
    // take its place.
    bool isOwn = rarity == UnitDefine::USER_DATA_RARITY;
    return UnitUtility::GetSkinId(unitId, isOwn ? UnitUtility::GetSetSkinNo(unitId, skin) : rarity);
}

void SkeletonResourceLoader::Load(eSkeletonType skeletonType, int skinId, int trgIdx0, int trgIdx1,
                                  Ref<SceneObject> parent, Action<Shared<SkeletonResourceSet>> callback, bool isAsync)
{
    auto set = MakeShared<SkeletonResourceSet>(skeletonType, skinId, trgIdx0, trgIdx1);
    Ref<ResourceManager> manager = ResourceManager::Instance();
    ResourceLoadContext context(isAsync);
    context.LoadAssetBundle(set->Info.bundleId, set->ResourceIndex);
    // The callbacks share ownership of the set, so it outlives this function while files load in
    // the background.
    context.LoadResource(set->Info.skelton, set->ResourceIndex, Bind(manager, [set](Ref<Object> loaded) {
        set->Skelton = dynamic_cast<SkeletonDataAsset*>(loaded.Get());
    }));
    // The number comes from the unit and not from the skin, so all skins of a unit use the same
    // file.
    if (set->Info.animation != eResourceId::NONE)
        context.LoadResource(set->Info.animation, UnitUtility::GetSkeletonCharaBaseAnimationNumber(set->UnitId),
                             Bind(manager, [set](Ref<Object> loaded) {
                                 set->Animation = dynamic_cast<FileAsset*>(loaded.Get());
                             }));
    context.LoadAndInstantiateResource(set->Info.controller, 0, parent, Bind(manager, [set, parent](Ref<SceneObject> made) {
        set->Controller = made;
        if (parent)
            made->ChangeChildObjectLayer(parent->layer);   // the cameras that see the place see the figure
    }));
    context.Start(Bind(manager, [set, callback] { callback(set); }));
}

Shared<SkeletonResourceSet> SkeletonResourceLoader::LoadImmediately(eSkeletonType skeletonType, int skinId, int trgIdx0,
                                                                    int trgIdx1, Ref<SceneObject> parent)
{
    // The callback writes into a shared box, not into a local variable, so its target stays valid
    // for as long as the callback is kept. With isAsync false it has run before Load returns, and
    // the box is read right after.
    auto loaded = MakeShared<Shared<SkeletonResourceSet>>();
    Load(skeletonType, skinId, trgIdx0, trgIdx1, parent,
         Bind(ResourceManager::Instance(), [loaded](Shared<SkeletonResourceSet> set) { *loaded = set; }), false);
    return *loaded;
}

void SkeletonResourceLoader::RegistCommon(eSkeletonType skeletonType, int skinId)
{
    ResourceManager::Instance()->RegistCommonAsset(ResourceDefineSkeleton::GetResource(skeletonType).bundleId, skinId);
}

void SkeletonResourceLoader::SetUnloadType(eSkeletonType skeletonType, int skinId, eUnloadType unloadType)
{
    ResourceManager::Instance()->SetUnloadType(ResourceDefineSkeleton::GetResource(skeletonType).bundleId, skinId,
                                               unloadType);
}

void SkeletonResourceLoader::UnloadResource(eSkeletonType skeletonType, int skinId, bool isUnloadTypeNoneOnly)
{
    const SkeletonResourceInfo& info = ResourceDefineSkeleton::GetResource(skeletonType);
    ResourceManager::Instance()->UnloadResourceId(info.skelton, skinId);
    ResourceManager::Instance()->UnloadBundleId(info.bundleId, skinId, isUnloadTypeNoneOnly);
}
