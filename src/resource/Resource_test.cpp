/*
 * Runs the resource managers in a small game whose frames the tests advance by hand, and checks
 * the table of ids, the request queue, bundles over screen changes, the title's loader and
 * effects. The fixture puts the managers on one object, and Download writes bundles to the local
 * cache in place of a server. Callbacks write their names into `calls`, so that a test can compare
 * which ones came and in what order. Errors are counted against a number taken earlier in the same
 * test.
 */
#include "TestGame.h"
#include "engine/base/Log.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/render/Atlas.h"
#include "engine/scene/Assets.h"
#include "engine/ui/UISprite.h"
#include "resource/AssetManager.h"
#include "resource/EffectManager.h"
#include "resource/ResourceDefine.h"
#include "resource/ResourceLoadContext.h"
#include "resource/ResourceManager.h"
#include "resource/ResourceManagerSimpleLight.h"
#include "resource/ResourcesManager.h"
#include "resource/StillDisplayOffsetAsset.h"

#include <filesystem>
#include <fstream>
#include <gmock/gmock.h>

using testing::ElementsAre;

struct Resources : testing::Test {
    Resources()
    {
        // Set by hand before the managers start, since ResourcesManager enters itself only in its
        // Start.
        Toolbox::AssetManager = object->AddComponent<AssetManager>();
        Toolbox::ResourcesManager = object->AddComponent<ResourcesManager>();
        object->AddComponent<ResourceManager>();
        object->AddComponent<EffectManager>();
        TestGame::StartManagers(*object);
    }
    // Runs before the members go, so that the Toolbox isn't left with pointers to the components
    // of a destroyed object.
    ~Resources() override { Toolbox::Clear(); }

    // As if it had been downloaded.
    static void Download(const std::string& name, const Bundle& bundle)
    {
        std::string path = AssetManager::BuildAssetLocalCachePathPreinSupported(name);
        std::filesystem::create_directories(std::filesystem::path(path).parent_path());
        // The temporary stream closes at the end of this statement, so the file is complete before
        // its hash is noted.
        std::ofstream(path) << bundle.Write();
        // The same hash as in the handle below: the file counts as downloaded in its present
        // version.
        Toolbox::AssetManager->SaveLocalDatahash(name, "hash");
        Toolbox::AssetManager->RegistHandle(
            MakeShared<AssetHandle>(name, "hash", "common", 1, AssetHandle::AssetType::AssetBundle));
        Toolbox::ResourcesManager->UseAssetBundle(true);
    }

    // Notes `name` once it is called.
    template <class... Args>
    Action<Args...> Note(const std::string& name)
    {
        // Takes arguments of whatever types the callback has and ignores them.
        return Bind(object, [this, name](Args...) { calls.push_back(name); });
    }

    // The order counts: the preferences need the folder's path, and the object is made once the
    // game is there.
    TestFolder folder;
    Preferences preferences{folder.path};
    TestGame game;
    Ref<SceneObject> object = SceneObject::Create("Game");
    std::vector<std::string> calls;
    // Bound to the global variables, not to their present values: the managers come only in the
    // constructor's body, after the members.
    Ref<ResourceManager>& manager = publishedManager<ResourceManager>;
    Ref<EffectManager>& effects = publishedManager<EffectManager>;
};

TEST(ResourceTable, HasEachIdOnceWithAPathThatCanBeFormatted)
{
    for (const auto& [name, value] : NamesOf(eResourceId()).All()) {
        // If two names share a value, NameOf can give back only one of them, and the other one
        // fails here.
        EXPECT_EQ(name, NameOf(static_cast<eResourceId>(value))) << "two names have the same value: rename one";
        // Only the value 0 may have an empty path. 7 is just some index to format into it.
        EXPECT_EQ(value == 0, ResourceDefineData::GetPath(static_cast<eResourceId>(value), 7).empty()) << name;
    }
}

TEST(ResourceTable, LeadsToTheFilesOfTheDownloadServer)
{
    using enum eResourceId;
    EXPECT_EQ("a/templates_dialogcommonsmall.kesp", ResourceDefineData::GetBundleFilename(DIALOG_COMMON_SMALL));
    EXPECT_EQ("a/all_atlastitlecustomize0003.kesp", ResourceDefineData::GetBundleFilename(UI_ATLAS_TITLE_CUSTOMIZE, 3));
    EXPECT_EQ("", ResourceDefineData::GetBundleFilename(VIEW_DEBUG)) << "a path without a folder is built in";
    // CreateIndex puts the second number into the last two digits: 1234 and 5 make 123405, which
    // this path pads to eight digits.
    EXPECT_EQ("a/roomitem_00123405.kesp",
              ResourceDefineData::GetBundleFilename(eBundleId::ROOM_ITEM, ResourceManager::CreateIndex(1234, 5)));
    EXPECT_EQ("a/room_emotion_icon_000012.kesp", ResourceDefineData::GetBundleFilename(ROOM_EMOTION_ICON, 12));

    struct Case { std::string path, file; };
    for (const auto& [path, file] : {
             // The marks in a folder's name decide what names the file. With _BUNDLENAMECUT it is
             // the last part up to _CUT, with _BUNDLE the folder itself, with _BUNDLEROOT the part
             // right below it. Of the endings here _Atlas is dropped, while _Mask and _Alpha stay.
             Case{"All/Battle/SkillCommon/Template_BUNDLENAMECUT/fxsk_0001_CUT_a", "a/all_fxsk_0001.kesp"},
             Case{"All/Icons_BUNDLE/Gold/Coin", "a/all_icons.kesp"},
             Case{"All/Icons_BUNDLEROOT/Gold/Coin", "a/all_gold.kesp"},
             Case{"All/Icons_BUNDLEROOT/Coin", "a/all_coin.kesp"},
             Case{"All/Coin_Mask_Alpha", "a/all_coin_mask_alpha.kesp"},
             Case{"All/Coin_Alpha_Atlas", "a/all_coin_alpha.kesp"}})
        EXPECT_EQ(file, ResourceDefineData::ResourcePathToAssetName(path)) << path;
}

TEST_F(Resources, AreMadeFromTheirClassUntilATemplateIsWritten)
{
    EXPECT_TRUE(manager->InstantiateAndGetComponent<EffectObject>(eResourceId::EFFECT_TAP_NORMAL, object));
    EXPECT_TRUE(manager->InstantiateAndGetComponent<UISprite>(eResourceId::VIEW_DEBUG_GYRO, object));
}

TEST_F(Resources, ThatAreMissingAreNamedOnceAndCanComeLater)
{
    constexpr eResourceId ID = eResourceId::VIEW_DEBUG_GYRO;
    int errors = Log::ErrorCount();
    // A plain load is told of the failure by a null, whereas the callback of an instantiation
    // isn't called at all.
    manager->AddLoadResourceId(ID, Bind(object, [this](Ref<Object> loaded) { calls.push_back(loaded ? "" : "null"); }));
    manager->AddInstantiateSceneObject(ID, 0, object, Note<Ref<SceneObject>>("never"));
    manager->StartLoad(Note("end"));
    game.Frames(3);
    EXPECT_FALSE(manager->LoadImmediately(ID));
    EXPECT_FALSE(manager->LoadImmediately(static_cast<eResourceId>(5)));
    EXPECT_THAT(calls, ElementsAre("null", "end"));
    // One error for ID, though it was asked for three times, and one for the value 5.
    EXPECT_EQ(errors + 2, Log::ErrorCount());

    // Naming the class lets the object be made without a template, and from then on the queue can
    // instantiate the id as well.
    manager->InstantiateAndGetComponent<UISprite>(ID);
    manager->AddInstantiateSceneObject(ID, 0, object, Note<Ref<SceneObject>>("now"));
    manager->StartLoad();
    game.Frames(2);
    EXPECT_EQ("now", calls.back());
}

TEST_F(Resources, AreLoadedInOrderAndTheirEndIsToldLast)
{
    constexpr eResourceId ID = eResourceId::EFFECT_TAP_NORMAL;
    // Both are asked for before anything is in the queue, and still they are told only after all
    // that is added later in this frame and by the callbacks.
    manager->StartLoad(Note("first end"));
    manager->StartLoad(Note("second end"));
    manager->AddLoadResourceId(ID, Bind(object, [this](Ref<Object>) {
        calls.push_back("load");
        // Takes out the request marked `true` below, which is still waiting at this time, so
        // "abandoned" never shows up.
        manager->RemoveRequestAbleAbandon();
        manager->AddLoadResourceId(ID, Note<Ref<Object>>("one more"));
        // The requests behind it have to run all the same.
        throw std::runtime_error("a screen's callback fails");
    }));
    manager->AddLoadResourceId(ID, Note<Ref<Object>>("abandoned"), true);
    manager->AddInstantiateSceneObject(ID, 0, object, Note<Ref<SceneObject>>("object"));
    EXPECT_THAT(calls, ElementsAre()) << "what is added in the same frame still comes in time";
    game.Frames(2);
    // "one more" was added while the first request ran, so it comes after "object" but still
    // before both ends.
    EXPECT_THAT(calls, ElementsAre("load", "object", "one more", "first end", "second end"));
    EXPECT_FALSE(manager->IsStartLoadExecuting());

    // With an empty queue the callback comes within the call, without a frame in between.
    manager->StartLoadIsRequested(Note("nothing to wait for"));
    EXPECT_EQ("nothing to wait for", calls.back());
}

TEST_F(Resources, StayOverAScreenChangeWhenTheyAreResident)
{
    using enum eResourceId;
    manager->SetRegidentPreinResource(EFFECT_TAP_NORMAL);
    // Clearing has to pass over a resident id that has no entry, and the id must still load
    // afterwards.
    manager->SetRegidentPreinResource(EFFECT_TAP_TRAIL);   // not loaded yet
    manager->LoadResourceImmediately(EFFECT_TAP_NORMAL);
    manager->LoadResourceImmediately(EFFECT_TAP_BUTTON);
    Routine clear = manager->ClearForViewChangeAsync();
    // More than enough for the four waits of ClearOverFrames.
    game.Frames(6);
    EXPECT_TRUE(clear.IsFinished());
    EXPECT_TRUE(manager->Get(EFFECT_TAP_NORMAL));
    EXPECT_FALSE(manager->Get(EFFECT_TAP_BUTTON));
    manager->LoadResourceImmediately(EFFECT_TAP_TRAIL);
    EXPECT_TRUE(manager->Get(EFFECT_TAP_TRAIL));
}

TEST_F(Resources, InBundlesAreClosedAsTheirKindSays)
{
    using enum eResourceId;
    for (eResourceId id : {VIEW_HOME, VIEW_SHOP, VIEW_MENU}) {
        Download(ResourceManager::GetAssetName(id), {});
        // Opened directly, so that no cached object belongs to them: only the flags decide what is
        // closed.
        EXPECT_TRUE(Toolbox::AssetManager->OpenBundle(ResourceManager::GetAssetName(id)));
    }
    auto open = [&] {
        std::string names;
        for (eResourceId id : {VIEW_HOME, VIEW_SHOP, VIEW_MENU})
            names += ResourceManager::GetAssetHandle(id)->reference ? NameOf(id) + " " : "";
        return names;
    };
    // RemoveAssetForceTemporary does nothing before this is set.
    Toolbox::AssetManager->loaded = true;
    // Protects the bundle of VIEW_HOME: Common, but only until the list is reset.
    manager->AddLoadViewId(eViewId::HOME, true, nullptr);   // the next screen
    manager->RegistTemporaryAsset(VIEW_SHOP);
    manager->RegistCommonAsset(VIEW_MENU);
    // Has no effect, since VIEW_MENU is Common already.
    manager->RegistTemporaryAsset(VIEW_MENU);

    manager->ClearForViewChange();
    // A screen change closes neither Common nor Temp bundles, so all three are left.
    EXPECT_EQ("VIEW_HOME VIEW_SHOP VIEW_MENU ", open());
    // VIEW_HOME goes back to None, which the forced removal of temporary ones still spares; only
    // VIEW_SHOP closes. The next screen change then closes VIEW_HOME.
    manager->ResetPreLoadBundleNameListUnloadFlag();
    manager->RemoveAssetForceTemporary();
    EXPECT_EQ("VIEW_HOME VIEW_MENU ", open());
    manager->ClearForViewChange();
    EXPECT_EQ("VIEW_MENU ", open());
    // The last argument limits it to bundles with the flag None, so the Common one stays until the
    // call without it.
    manager->UnloadResourceId(VIEW_MENU, 0, true);
    EXPECT_EQ("VIEW_MENU ", open());
    manager->UnloadResourceId(VIEW_MENU);
    EXPECT_EQ("", open());
}

TEST_F(Resources, ThatNeedEachOtherAreProtectedOnce)
{
    using enum eResourceId;
    auto needs = [](eResourceId id) -> List<eResourceId>& {
        return const_cast<ResourceDefineRecord*>(ResourceDefineData::GetResourceDefineRecord(id))->PreloadResource;
    };
    // `auto` copies the lists, although `needs` returns references. The table is shared by the
    // whole program, so it has to be put back at the end.
    auto home = needs(VIEW_HOME), shop = needs(VIEW_SHOP);
    // A ring of two: without the check for ids already found, the walk would never end.
    needs(VIEW_HOME) = {VIEW_SHOP};   // as a downloaded table may have it
    needs(VIEW_SHOP) = {VIEW_HOME};
    Download(ResourceManager::GetAssetName(VIEW_SHOP), {});
    manager->AddLoadViewId(eViewId::HOME, true, nullptr);
    EXPECT_EQ(eUnloadType::Common, ResourceManager::GetAssetHandle(VIEW_SHOP)->unloadFlag);
    needs(VIEW_HOME) = home;
    needs(VIEW_SHOP) = shop;
}

// The program's own dialogs go on showing its own pictures, whatever is opened and closed around them.
TEST_F(Resources, FromBundlesReplaceTheProgramsOwnOnlyForEachOther)
{
    using enum eResourceId;
    std::string atlas = "pictures/common.atlas", picture = "pictures/common.png";
    Ref<Atlas> own = Assets::Load<Atlas>("common");
    // The first braces hold the bundles that a bundle needs, the second its files. `same` has the
    // very content of the program's own atlas, `newer` another one.
    Bundle same{{}, {{atlas, *Assets::ReadContent(atlas)}, {picture, *Assets::ReadContent(picture)}}};
    Bundle newer{{}, {{atlas, "1\nplate_new 0 0 4 4 0 0 0 0\n"}, {picture, *Assets::ReadContent("pictures/white_2.png")}}};
    Bundle screen{{"a/atlases_common.kesp"}, {{"templates/view/ViewHome.template", "home\n    .UISprite atlas=common"}}};
    for (bool isNewer : {false, true}) {
        Download("a/atlases_common.kesp", isNewer ? newer : same);
        Download("a/templates_viewhome.kesp", screen);
        Ref<SceneObject> home = manager->LoadImmediately(VIEW_HOME, object);
        ASSERT_TRUE(home);
        Ref<Atlas> used = home->GetComponent<UISprite>()->GetAtlas();
        // A bundle with the same content leads to the program's own atlas; only a different one
        // brings a second atlas into memory.
        EXPECT_EQ(isNewer, used != own);
        // Loaded outside a bundle, the name still means the program's own.
        EXPECT_EQ(own, Assets::Load<Atlas>("common"));
        game.Frames(1);

        // Closing it by hand mustn't pull the atlas away from under the open screen, whose bundle
        // names this one.
        Toolbox::AssetManager->CloseBundle(*ResourceManager::GetAssetHandle(UI_ATLAS_COMMON));
        EXPECT_TRUE(used) << "the screen's bundle needs it";
        manager->ClearForViewChange();
        // The newer atlas goes with its bundles, and the reference turns null by itself. In the
        // first round `used` is the program's own atlas, which stays.
        EXPECT_EQ(isNewer, !used);
        EXPECT_TRUE(own);
        EXPECT_FALSE(manager->Get(VIEW_HOME));
        game.Frames(2);
        home->Destroy();
    }
}

TEST_F(Resources, InADamagedBundleAreMissingUntilItIsDownloadedAgain)
{
    std::string name = ResourceManager::GetAssetName(eResourceId::VIEW_HOME);
    Download(name, {});
    EXPECT_TRUE(ResourceManager::IsDownloaded(name));
    // Three bytes are left: the file exists but can't be read as a bundle.
    std::filesystem::resize_file(AssetManager::BuildAssetLocalCachePathPreinSupported(name), 3);
    EXPECT_FALSE(manager->LoadResourceImmediately(eResourceId::VIEW_HOME));
    EXPECT_FALSE(ResourceManager::IsDownloaded(name));
    // The failed load has also dropped the noted hash, so that the file no longer counts as
    // present.
    EXPECT_EQ("", Toolbox::AssetManager->GetLocalDatahash(name));
}

TEST_F(Resources, OfAContextAreThereAtOnceOrThroughTheQueue)
{
    for (bool isAsync : {false, true}) {
        ResourceLoadContext context(isAsync);
        context.LoadAndInstantiateResource(eResourceId::EFFECT_TAP_NORMAL, 0, object, Note<Ref<SceneObject>>("object"));
        context.Start(Note("end"));
        // Without the queue everything is done within Start; with it, only after some frames. The
        // order of the callbacks is the same.
        EXPECT_EQ(!isAsync, context.IsLoaded());
        game.Frames(2);
        EXPECT_TRUE(context.IsLoaded());
        EXPECT_THAT(calls, ElementsAre("object", "end"));
        calls.clear();
    }
}

TEST_F(Resources, WithoutDataOfTheirOwnHaveDefaults)
{
    int errors = Log::ErrorCount();
    // A still without an offset of its own is a normal case: 0, and no error.
    EXPECT_EQ(0, StillDisplayOffsetAsset::LoadAndGetOffsetY(100111));
    EXPECT_EQ(errors, Log::ErrorCount());
}

// The same fixture under another name, so that the effects form a suite of their own.
struct Effects : Resources {};

TEST_F(Effects, EndByThemselvesAndAreUsedAgain)
{
    auto first = effects->Play(eEffectId::TAP_NORMAL, {1, 2, 0}, 30000, Note("first"));
    auto second = effects->Play(eEffectId::TAP_NORMAL, {}, 30000, Note("second"));
    // The first is still playing, so the second needs an object of its own.
    EXPECT_NE(first, second);
    EXPECT_EQ((Vector3{1, 2, 0}), first->sceneObject->Position());
    EXPECT_EQ(30000, first->sceneObject->GetComponentInChildren<ParticleSystem>()->SortingOrder());
    game.Frames(60);
    EXPECT_THAT(calls, testing::UnorderedElementsAre("first", "second"));
    EXPECT_FALSE(first->IsPlay());
    // Once it has ended, the first object is taken again instead of a new one being made.
    EXPECT_EQ(first, effects->Play(eEffectId::TAP_NORMAL, {}));
}

TEST_F(Effects, OfButtonsAreShort)
{
    for (auto id : {eEffectId::BUTTON_OK_LEFT, eEffectId::BUTTON_OK_RIGHT, eEffectId::BUTTON_CANCEL_LEFT,
                    eEffectId::BUTTON_CANCEL_RIGHT})
        effects->Play(id, {}, 30000, Note(NameOf(id)));
    game.Frames(18);   // 0.3 seconds
    EXPECT_EQ(4u, calls.size());
}

TEST_F(Effects, ThatLoopRunUntilTheyAreStopped)
{
    auto trail = effects->Play(eEffectId::TAP_TRAIL, {}, 30000, Note("never"));
    // Five seconds at 60 frames a second, far longer than an effect that ends by itself.
    game.Frames(300);
    EXPECT_TRUE(trail->IsPlay());
    trail->LoopStop();
    game.Frames(2);
    // Stopping ends only the loop: the effect counts as playing until its last particles are gone.
    // Its end callback isn't called even then.
    EXPECT_TRUE(trail->IsPlay()) << "the last stars still fall";
    game.Frames(60);
    EXPECT_FALSE(trail->IsPlay());
    EXPECT_THAT(calls, ElementsAre());
}

TEST_F(Effects, OfTheOldViewGoAndThoseOfTheUserStay)
{
    auto tap = effects->Play(eEffectId::TAP_NORMAL, {});
    auto reward = effects->Play(eEffectId::INVENTORY_GET, {});
    effects->ClearForView();
    EXPECT_TRUE(tap->IsPlay());
    // The reference is null because the object itself has been destroyed.
    EXPECT_FALSE(reward);
}

TEST_F(Effects, WithoutATemplateHoldNobodyUp)
{
    // Null comes back, but the end is told within the call, so that whoever waits for it goes on.
    EXPECT_FALSE(effects->Play(eEffectId::ROOM_CHARA_TRAIL, 1, {}, 0, Note("end")));
    EXPECT_THAT(calls, ElementsAre("end"));
}

TEST_F(Resources, OfTheTitleAreOpenedBeforeTheListsAreRead)
{
    using enum eResourceId;
    std::string atlas = "titlecustomize/AtlasTitleCustomize0005";
    Download("a/all_atlastitlecustomize0005.kesp",
             {{},
              {{"pictures/" + atlas + ".atlas", "1\nlantern 0 0 4 4 0 0 0 0\n"},
               {"pictures/" + atlas + ".png", *Assets::ReadContent("pictures/white_2.png")}}});
    Download("a/bdl_partstitleuicustomize_0005.kesp",
             {{"a/all_atlastitlecustomize0005.kesp"},
              {{"templates/parts/PartsTitleUICustomize_0005.template",
                "title\n    .UISprite atlas=" + atlas + " sprite=lantern"}}});
    Toolbox::AssetManager->ClearAssetCacheAssetBundle();
    {
        ResourceManagerSimpleLight title;
        EXPECT_TRUE(title.LoadResource(UI_ATLAS_TITLE_CUSTOMIZE, 5));
        auto lantern = title.LoadTemplateAndInstantiate<UISprite>(PARTS_TITLE_UI_CUSTOMIZE, 5, object);
        ASSERT_TRUE(lantern);
        EXPECT_TRUE(lantern->GetAtlas());
        int errors = Log::ErrorCount();
        // The bundle can't be opened, so LoadResource returns before it would log anything.
        EXPECT_FALSE(title.LoadResource(PARTS_TITLE_UI_CUSTOMIZE, 6)) << "it isn't on this device";
        EXPECT_EQ(errors, Log::ErrorCount()) << "then the usual title comes";
        lantern->sceneObject->Destroy();
    }
    EXPECT_FALSE(Assets::Load<Atlas>(atlas)) << "it goes with the title";
}
