/*
 * Tests figures from loading to playing: alone, in a battle, around a unit and among widgets. The
 * fixture answers downloads from a map of files made in memory, with a picture, a skeleton and
 * sets of motions for the one unit 190101, whose figure has no motions until a set is loaded. A
 * small battle class moves its figures in frames of its own, apart from those of the game. The
 * tests of names at the end need none of this and call plain functions.
 */
#include "TestGame.h"
#include "battle/effect/SkeletonCircleEffectChild.h"
#include "data/master/TestMaster.h"
#include "engine/base/Json.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/TestScreen.h"
#include "engine/scene/Assets.h"
#include "engine/skeleton/SkeletonBinary.h"
#include "resource/AssetManager.h"
#include "resource/BuiltInResources.h"
#include "resource/ResourceManager.h"
#include "resource/ResourcesManager.h"
#include "skeleton/BattleSkeletonController.h"
#include "skeleton/SkeletonConverterDefine.h"
#include "skeleton/SkeletonManager.h"
#include "skeleton/UiSkeletonController.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using Anime = eSkeletonCharacterAnimeId;
using Set = eSkeletonBinaryAnimationId;

// A unit whose figure is a red square on a bone that others hold, too.
struct Figures : testing::Test {
    Figures()
    {
        Toolbox::AssetManager = object->AddComponent<AssetManager>();
        Toolbox::ResourcesManager = object->AddComponent<ResourcesManager>();
        object->AddComponent<ResourceManager>();
        object->AddComponent<SkeletonManager>();
        // The components are added first, as the managers are started on the object that holds
        // them.
        TestGame::StartManagers(*object);
        // Gives out pointers into files; a std::map keeps them valid while a test adds more
        // entries.
        Assets::SetDownloads([this](const std::string& place) {
            auto found = files.find(place);
            return found == files.end() ? nullptr : &found->second;
        });

        Picture picture(8, 8);
        // Opaque red, which is looked for again when a figure is drawn into a texture.
        std::ranges::fill(picture.pixels, 0xFF0000FF);
        files["skeleton/sdnormal_190111.png"] = picture.EncodePng();
        // The one region covers the whole picture of 8 by 8, while the figure counts as 200 by
        // 400; the tests meet that size again halved.
        files["skeleton/sdnormal_190111.json"] =
            R"({"width": 200, "height": 400, "regions": [{"name": "body", "x": 0, "y": 0, "width": 8, "height": 8}]})";
        SkeletonFile base;
        // State stands at 300, the square at 20. Only the skins default and joy exist, so asking
        // for another one has to fail.
        EXPECT_TRUE(FromJson(R"({
            "bones": [{"name": "root"}, {"name": "State", "parent": "root", "y": 300}],
            "slots": [{"name": "body", "bone": "root", "attachment": "body"}],
            "skins": [{"name": "default", "attachments": [{"slot": "body", "name": "body", "y": 20}]},
                      {"name": "joy"}]})", base));
        // Has no motions of its own; they come from the sets below.
        files["skeleton/animation/binary_0.vkrd"] = WriteSkeletonBinary(base);
        List<SkeletonAnimation> motions;
        // The prefix 02 is the motion type 2 of the unit. The times matter below: at 60 frames a
        // second the attack takes 30 frames, and the event in the damage comes after 12.
        for (const char* json : {R"({"name": "02_idle", "duration": 1})", R"({"name": "02_attack", "duration": 0.5})",
                                 R"({"name": "02_damage", "duration": 0.5, "events": [{"time": 0.2, "name": "stop"}]})",
                                 R"({"name": "02_die", "duration": 1})"}) {
            SkeletonAnimation motion;
            EXPECT_TRUE(FromJson(json, motion));
            motions.Add(motion);
        }
        files["skeleton/animation/02_COMMON_BATTLE.vkrd"] = WriteAnimationBinary(motions);
        // A set with two numbers in its name: 7, filled up to six digits, and the unit.
        files["skeleton/animation/ROOM_SKELETONUNIT_ANIMATION_000007_190101.vkrd"] = WriteAnimationBinary(motions);
    }
    ~Figures() override
    {
        // Goes through the whole map, so files that a test has added are unloaded as well. The
        // callback is taken away afterwards, as it holds this fixture and must not outlive it.
        for (const auto& [place, bytes] : files)
            UnloadDownloadedResource(place);
        Assets::SetDownloads(nullptr);
        Toolbox::Clear();
    }

    // The order counts: preferences reads folder.path, and object and files must exist before the
    // constructor's body uses them.
    TestFolder folder;
    Preferences preferences{folder.path};
    TestGame game;
    Ref<MasterDataManager> master = TestMaster("unit_data\nunit_id | unit_name | motion_type | ...\n190101 | Square | 2\n");
    Ref<SceneObject> object = SceneObject::Create("Game");
    std::map<std::string, std::string> files;
    Assets::UseDownloads use{true};
};

TEST_F(Figures, StandWithTheSkeletonThatTheyShareInHalfItsSize)
{
    auto unit = BattleSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_BOUND, 190101, 1, object);
    ASSERT_TRUE(unit);
    EXPECT_EQ(190101, unit->UnitId());
    EXPECT_EQ(2, unit->MotionType());
    // 300 in the skeleton file, halved.
    EXPECT_FLOAT_EQ(150, unit->GetSkeleton().FindBone("State")->worldY);
    EXPECT_FALSE(unit->IsPlayAnime());

    Ref<BattleSkeletonController> later;
    BattleSkeletonController::LoadCreate(eSkeletonType::SD_NORMAL_BOUND, 190101, 1, object,
                                         Bind(object, [&](Ref<BattleSkeletonController> made) { later = made; }));
    // Nothing is made within the call, even though the same figure has been loaded before; it
    // comes in one of the next frames.
    EXPECT_FALSE(later);
    game.Frames(3);
    ASSERT_TRUE(later);
    // One asset for both, not a copy for each figure.
    EXPECT_EQ(unit->GetSkeletonDataAsset(), later->GetSkeletonDataAsset());
}

TEST_F(Figures, DontComeWhenTheirPlaceIsGone)
{
    Ref<SceneObject> place = SceneObject::Create("Place");
    BattleSkeletonController::LoadCreate(eSkeletonType::SD_NORMAL_BOUND, 190101, 1, place,
                                         [](Ref<BattleSkeletonController>) { ADD_FAILURE() << "it has no place"; });
    // The place goes while the figure is still on its way, so the callback must stay silent and no
    // figure may be left under another root.
    place->Destroy();
    game.Frames(3);
    for (const SceneObject* root : game.Roots())
        EXPECT_EQ(0, root->GetComponentsInChildren<BattleSkeletonController>(true).Count()) << root->name;
}

TEST_F(Figures, GetSetsOfMotionsAndLoseThemAgain)
{
    auto unit = BattleSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_BOUND, 190101, 1, object);
    auto manager = SkeletonManager::Instance();
    EXPECT_FALSE(unit->IsAnimation(Anime::IDLE));
    unit->LoadAnimationIDImmediately(Set::COMMON_BATTLE);
    EXPECT_TRUE(unit->IsAnimation(Anime::IDLE));
    // No index was given, so IndexOf has chosen it: for this set it is the motion type, 2.
    EXPECT_TRUE(manager->GetLoadedAnimationList(Set::COMMON_BATTLE).Contains(2));
    EXPECT_EQ(0, manager->GetLoadedAnimationList(Set::BATTLE).Count());
    unit->RemoveAnimationIDImmediately(Set::COMMON_BATTLE);
    EXPECT_FALSE(unit->IsAnimation(Anime::IDLE));
    // An index of -1 loads nothing and doesn't throw.
    unit->LoadAnimationIDImmediately(Set::COMMON_BATTLE, -1);
    EXPECT_FALSE(unit->IsAnimation(Anime::IDLE));
    manager->ResetAllData();
    EXPECT_EQ(0, manager->GetLoadedAnimationList(Set::COMMON_BATTLE).Count());
}

TEST_F(Figures, GiveBackTheFileOfASetWithTwoNumbers)
{
    auto unit = BattleSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_BOUND, 190101, 1, object);
    auto manager = SkeletonManager::Instance();
    // The dictionary is null when no file of this kind is held.
    auto isHeld = [] {
        return ResourceManager::Instance()->GetResourceIndexDictionary(
                   eResourceId::ROOM_SKELETONUNIT_ANIMATION_EACH_UNIQUE) != nullptr;
    };
    manager->LoadAnimationImmediately(Set::ROOM_ITEM_UNIQUE, 7, 190101, *unit->GetSkeletonDataAsset());
    EXPECT_TRUE(isHeld());
    // Loading takes the two numbers apart, while the list and the unloading know the set by one
    // number made of both.
    int64_t index = SkeletonManager::CreateRoomUniqueAnimationResourceIndex(7, 190101);
    EXPECT_TRUE(manager->GetLoadedAnimationList(Set::ROOM_ITEM_UNIQUE).Contains(index));
    manager->UnloadAnimationResourceImmediately(Set::ROOM_ITEM_UNIQUE, index);
    EXPECT_FALSE(isHeld());
    EXPECT_EQ(0, manager->GetLoadedAnimationList(Set::ROOM_ITEM_UNIQUE).Count());
}

TEST_F(Figures, PlayFadeAndWearSkins)
{
    auto unit = BattleSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_BOUND, 190101, 1, object);
    unit->LoadAnimationIDImmediately(Set::COMMON_BATTLE);
    unit->PlayAnime(Anime::ATTACK, false);
    EXPECT_TRUE(unit->IsPlayAnime());
    EXPECT_EQ("02_attack", unit->AnimeName());
    unit->Advance(0.25f);
    // The same motion is already running, so it isn't started again and its time stays at 0.25.
    unit->PlayAnimeNoOverlap(Anime::ATTACK, -1, false);
    EXPECT_FLOAT_EQ(0.25f, unit->GetState().GetCurrent(0)->time);
    unit->Pause();
    // At a time scale of 0 a whole second moves nothing, so the motion can't end.
    unit->Advance(1);
    EXPECT_TRUE(unit->IsPlayAnime());
    unit->Resume();
    // 0.25 + 1 is past the 0.5 of the attack, which ends it.
    unit->Advance(1);
    EXPECT_FALSE(unit->IsPlayAnime());
    // Empties the track. AnimationName tells what is on it now, while AnimeName keeps the last
    // motion that was played.
    unit->StopAnime(0);
    EXPECT_EQ("", unit->AnimationName());
    EXPECT_EQ("02_attack", unit->AnimeName());

    // Tells whether the skin has changed, so the second call with the same one gives false.
    EXPECT_TRUE(unit->ChangeSkinWithCheck(eSkeletonSkinId::JOY));
    EXPECT_FALSE(unit->ChangeSkinWithCheck(eSkeletonSkinId::JOY));
    unit->SetDepth(30);
    EXPECT_EQ(30, unit->Depth());
}

namespace {

// Holds the figures that sign on and the routines that they hand over, and moves both only when
// Frame is called.
struct TestBattle final : IBattleManagerForBattleSkeletonController {
    // The battle is passed on by its address and lives in the scope of a test, so StaticRelease is
    // called before that address becomes stale.
    ~TestBattle() override { BattleSkeletonController::StaticRelease(); }
    void AddUnitSkeletonControllerList(Ref<BattleSkeletonController> figure) override { figures.Add(figure); }
    void RemoveUnitSkeletonControllerList(Ref<BattleSkeletonController> figure) override { figures.Remove(figure); }
    // A fixed step, so the length of a motion can be counted in frames.
    float DeltaTime() const override { return 1.0f / 60; }
    // The pause type and the owner are ignored here; a routine leaves the list only when it has
    // ended.
    void AppendCoroutine(Routine routine, ePauseType, Ref<Component>) override { routines.Add(routine); }

    void Frame()
    {
        // The routines step before the figures move, so they see what the frame before has left.
        routines.RemoveAll([](Routine& routine) { return !routine.Step(); });
        for (Ref<BattleSkeletonController> figure : figures)
            figure->RealUpdate();
    }

    List<Ref<BattleSkeletonController>> figures;
    List<Routine> routines;
};

// Looks to the left, which turns up as a scale of -1 in the test of the figures that go around a
// unit.
struct TestOwner final : BattleSkeletonOwner {
    int MotionPrefix() const override { return -1; }
    bool PlayingNoCutinMotion() const override { return false; }
    bool IsLeftDir() const override { return true; }
};

}

TEST_F(Figures, TellABattleInItsOwnTimeThatAMotionHasEnded)
{
    TestBattle battle;
    BattleSkeletonController::SetBattleManager(&battle);
    auto unit = BattleSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_BOUND, 190101, 1, object);
    unit->LoadAnimationIDImmediately(Set::COMMON_BATTLE);
    game.Frames(10);   // moves only with the battle
    // Gives up after 200 frames, so a motion that loops can be told from one that ends.
    auto framesUntilEnd = [&] {
        int frames = 0;
        while (unit->IsPlayAnimeBattle() && frames < 200) {
            battle.Frame();
            frames++;
        }
        return frames;
    };
    unit->PlayAnime(Anime::ATTACK, false);
    // 0.5 seconds at 60 frames a second.
    EXPECT_EQ(30, framesUntilEnd());
    unit->PlayAnime(Anime::IDLE, true);
    EXPECT_EQ(200, framesUntilEnd());

    // Only the newest counts, and a pause holds its clock.
    unit->PlayAnime(Anime::DIE, false);
    battle.Frame();
    // Replaces the dying after a single frame. If the two paused frames counted, 28 would be left
    // below instead of 30.
    unit->PlayAnime(Anime::ATTACK, false);
    unit->Pause();
    battle.Frame();
    battle.Frame();
    unit->Resume();
    EXPECT_EQ(30, framesUntilEnd());
    // No routine is left over from the replaced motion either.
    EXPECT_TRUE(battle.routines.IsEmpty());

    // A stunned unit stays as it is from the first event on.
    REGISTER(TestOwner);
    unit->Owner = object->AddComponent<TestOwner>();
    int stops = 0;
    unit->SetAnimeEventDelegateForBattle(Bind(object, [&] {
        stops++;
        unit->IsStopState = true;
    }));
    // The time of the event in the damage motion, known before that motion is played.
    EXPECT_FLOAT_EQ(0.2f, unit->StopStateTime);
    unit->PlayAnime(Anime::DAMEGE, false);
    // 20 frames are 0.33 seconds: past the event at 0.2 but short of the end at 0.5, so the stop
    // has come once and is still on.
    for (int i = 0; i < 20; i++)
        battle.Frame();
    EXPECT_EQ(1, stops);
    EXPECT_TRUE(unit->IsStopState);
    // Runs on until the motion has ended, or for 200 frames; by then the stop must be over.
    framesUntilEnd();
    EXPECT_FALSE(unit->IsStopState);
    unit->SetDropTreasureBoxTime();
    // Again the time of the only event in the loaded motions.
    EXPECT_FLOAT_EQ(0.2f, unit->DropTreasureBoxTime);

    unit->Destroy();
    // A destroyed figure has to be off the battle's list after one frame at the latest.
    game.Frames(1);
    EXPECT_TRUE(battle.figures.IsEmpty());
}

TEST_F(Figures, ThatGoAroundAUnitAreSummonedAndDie)
{
    // Named after the skillId 7 and the index 1 that are set below, filled up to six and two
    // digits.
    files["skeleton/skilleffect_000007_01.png"] = files["skeleton/sdnormal_190111.png"];
    files["skeleton/skilleffect_000007_01.json"] = R"({"animations": [
        {"name": "0000007_effect_idle", "duration": 1}, {"name": "0000007_effect_summon", "duration": 0.25},
        {"name": "0000007_effect_die", "duration": 0.25}]})";
    auto place = SceneObject::Create("piece", object);
    auto piece = place->AddComponent<SkeletonCircleEffectChild>();
    // The numbers are written by the names of their fields, and before Initialize, which makes the
    // figure that they choose.
    FieldList fields(piece.Get());
    piece->Fields(fields);
    for (auto [name, value] : {std::pair("skillId", 7), std::pair("index", 1)})
        *static_cast<int*>(fields.table.Find(name)->In(piece.Get())) = value;
    REGISTER(TestOwner);
    piece->Initialize({.Radius = 2, .Roll = 0}, object->AddComponent<TestOwner>());
    auto figure = place->GetComponentInChildren<BattleSkeletonController>();
    ASSERT_TRUE(figure);
    EXPECT_EQ(-1, figure->sceneObject->LocalScale().x);   // its unit looks to the left

    // Before the unit on one half of the circle, behind it on the other.
    piece->UpdatePosition(90, 50);
    // At 90 the whole radius of 2 lies along z. The depth is one less than the 50 given, and at
    // 180 it is one more.
    EXPECT_NEAR(2, place->LocalPosition().z, 1e-5f);
    EXPECT_EQ(49, figure->Depth());
    piece->UpdatePosition(180, 50);
    EXPECT_EQ(51, figure->Depth());

    auto play = [&](int frames) {
        for (int i = 0; i < frames; i++) {
            figure->RealUpdate();
            game.Frames(1);
        }
        return figure->AnimationName();
    };
    // The summoning takes 0.25 seconds, or 15 frames: after 20 the idle has followed, after 10 it
    // is still under way. The second round also shows that a place switched off by the first can
    // be started again.
    for (auto [frames, motion] : {std::pair(20, "0000007_effect_idle"), std::pair(10, "0000007_effect_summon")}) {
        piece->StartEffect();
        EXPECT_FALSE(piece->IsEnding());
        EXPECT_EQ(motion, play(frames));   // it may have to go while it still comes
        bool isGone = false;
        piece->EndEffect(Bind(figure, [&] { isGone = true; }));
        // The dying takes 15 frames as well, so it still shows after 10 and is over after 20.
        EXPECT_EQ("0000007_effect_die", play(10));
        EXPECT_FALSE(isGone);
        play(10);
        EXPECT_TRUE(isGone);
        EXPECT_FALSE(place->IsActive());
    }
}

TEST_F(Figures, AmongWidgetsFollowTheirPanelOrAreDrawnIntoATexture)
{
    TestScreen screen(100, 100);
    auto figure = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_UI, 190101, 1, object);
    ASSERT_TRUE(figure);
    // 200 by 400 in the file, halved like the bones.
    EXPECT_EQ(100, figure->Width());
    EXPECT_EQ(200, figure->Height());
    EXPECT_THROW(figure->ChangeSkin("anger"), std::invalid_argument);

    auto hat = SceneObject::Create("hat", figure->sceneObject);
    // The hat is in its place at once, before a frame has passed: 300 halved.
    auto follow = figure->AddBoneUpdate(hat, "State");
    EXPECT_FLOAT_EQ(150, hat->LocalPosition().y);
    figure->RemoveBoneUpdate(follow);

    RenderTexture target(40, 40);
    target.Clear();
    game.Frames(1);
    // Without the mode, set only below, this leaves the cleared texture as it is.
    figure->DrawToRenderTexture(target, 0, 1);
    EXPECT_EQ(0u, TestScreen::ColorAt(20, 30, target));
    figure->SetDrawToRenderTextureMode(true);
    figure->DrawToRenderTexture(target, 0, 1);
    EXPECT_EQ(0xFF0000u, TestScreen::ColorAt(20, 30, target));
    // The square is 8 halved, so 4 high; if it covers 30, it can't reach 36.
    EXPECT_EQ(0u, TestScreen::ColorAt(20, 36, target));
}

TEST_F(Figures, AmongWidgetsFadeInTime)
{
    auto figure = UiSkeletonController::LoadCreateImmidiate(eSkeletonType::SD_NORMAL_UI, 190101, 1, object);
    int ends = 0;
    Action<> onEnd = Bind(object, [&] { ends++; });
    // A fade that takes no time is over within the call, unlike one of ColorShader, which lasts
    // until the next frame.
    figure->FadeOut(0, onEnd);
    EXPECT_EQ(0, figure->Alpha());
    EXPECT_FALSE(figure->IsFadeProccess());
    figure->FadeIn(0.5f, onEnd);
    // Half of the 30 frames that 0.5 seconds take; the 20 after that go past the end.
    game.Frames(15);
    EXPECT_TRUE(figure->IsFadeProccess());
    EXPECT_NEAR(0.5f, figure->Alpha(), 0.05f);
    game.Frames(20);
    EXPECT_EQ(1, figure->Alpha());
    // Once for each fade, also for the one that took no time.
    EXPECT_EQ(2, ends);
}

TEST(MotionNames, AreMadeOfTheUnitItsWeaponAndTheIndexes)
{
    // An index left at -1 doesn't show in the name.
    struct Case { const char* name; Anime id; int unit, weapon, index1 = -1, index2 = -1, index3 = -1; };
    // The motion type leads the name in two digits, as 02, but the unit's id does so for type 0,
    // for skills, and where an index asks for a variant, as in 100101_3_attack. The first index of
    // an attack changes nothing. In dying, a first index alone goes to the end and a second alone
    // before the word, but together they change places: 1 and 2 give 100101_1_die_2. The effect's
    // number is filled up to seven digits.
    for (const Case& c : {Case{"100101_idle", Anime::IDLE, 100101, 0},
                          {"02_idle", Anime::IDLE, 100101, 2},
                          {"100101_1_idle", Anime::IDLE, 100101, 2, 1},
                          {"900001_idle", Anime::IDLE, 900001, 3},
                          {"1000101_walk", Anime::RUN, 1000101, 0},
                          {"100101_joyResult", Anime::JOY_RESULT, 100101, 2},
                          {"smile", Anime::SMILE, 100101, 2},
                          {"02_attack", Anime::ATTACK, 100101, 2, 1},
                          {"100101_3_attack", Anime::ATTACK, 100101, 2, -1, -1, 3},
                          {"100101_die_2", Anime::DIE, 100101, 2, 2},
                          {"100101_2_die", Anime::DIE, 100101, 2, -1, 2},
                          {"100101_1_die_2", Anime::DIE, 100101, 2, 1, 2},
                          {"100101_skill1", Anime::SKILL, 100101, 2, 1},
                          {"100101_skill1_2", Anime::SKILL, 100101, 2, 1, 2},
                          {"100101_3_skill1", Anime::SKILL, 100101, 2, 1, -1, 3},
                          {"0000005_effect", Anime::SUMMON_SKILL_EFFECT, 100101, 2, 5},
                          {"", Anime::OWN_IDLE, 100101, 2}})
        EXPECT_EQ(c.name, SkeletonDefine::GetAnimeName(c.id, c.unit, c.weapon, c.index1, c.index2, c.index3));
    // An id that has no name throws.
    EXPECT_THROW(SkeletonDefine::GetAnimeName(Anime::NONE, 100101, 2), ReferenceError);
    // Pins the number of an id. Ids can be read from numbers too, as "5" gives WALK below, so one
    // put in between would shift what such numbers mean.
    EXPECT_EQ(167, static_cast<int>(Anime::PCT));
    EXPECT_EQ(Anime::ROOM_SMILE01, SkeletonDefine::GetCharacterAnimeId("ROOM_SMILE01"));
    EXPECT_EQ(Anime::WALK, SkeletonDefine::GetCharacterAnimeId("5"));
    // Neither the name nor the number of an id: this gives NONE and doesn't throw.
    EXPECT_EQ(Anime::NONE, SkeletonDefine::GetCharacterAnimeId("FLY"));
}

TEST(MotionNames, OfTheRoomTellTheNatureTheMomentAndTheSide)
{
    using namespace SkeletonDefine;
    // The first number is the nature, 0 for def and 1 for nml, and the last the side, 0 for N and
    // 1 for B. The moment between them shows as "in" when running, but not at all here.
    EXPECT_EQ("cmn_idol_def_B", GetRoomAnimeName(Anime::ROOM_IDOL, 0, 1, 1));
    EXPECT_EQ("cmn_run_nml_in_N", GetRoomAnimeName(Anime::ROOM_RUN, 1, 1, 0));
    EXPECT_EQ("", GetRoomAnimeName(Anime::ROOM_ITEM, 0, 0, 0));
    EXPECT_EQ("pct_", GetRoomAnimeName(Anime::PCT, 0, 0, 0));
    // There is no nature 8, and that throws.
    EXPECT_THROW(GetRoomAnimeName(Anime::ROOM_IDOL, 8, 0, 0), ReferenceError);
    // The item's number is filled up to six digits. The letter ends the name here, but follows
    // right after the number in the name of a sync motion.
    EXPECT_EQ("itm_000123_def02_in_L", GetRoomItemAnimeName(123, 0, 2, 1, 2, true));
    EXPECT_EQ("sync_000045_A_kpt_out", GetRoomSyncItemAnimeName(45, 3, 0, 0, 3, false));
}

TEST(MotionNames, LeadToTheSetThatHoldsThem)
{
    using namespace SkeletonConverterDefine;
    struct Case { const char* name; Anime id; int unit; Place place; };
    // The unit decides as well as the name: 02_attack is in the shared set 2 for 100101, but in
    // the own set of 200101. Items, sync motions and events take the number from the name, 000123
    // as 123 and 00031 as 31, while a skill takes that of the unit. An attack without a number in
    // front leads to no set. The 1001 of the minigame is 100101 without its last two digits.
    for (const Case& c : {Case{"100101_skill1", Anime::SKILL, 100101, {Set::BATTLE, 100101}},
                          {"02_attack", Anime::ATTACK, 100101, {Set::COMMON_BATTLE, 2}},
                          {"02_attack", Anime::ATTACK, 200101, {Set::BATTLE, 200101}},
                          {"attack", Anime::ATTACK, 100101, {}},
                          {"02_loading", Anime::LOADING, 100101, {Set::LOADING, 2}},
                          {"sync_000045_A_kpt_out", Anime::ROOM_SYNC, 100101, {Set::ROOM_SYNC, 45}},
                          {"itm_000123_def", Anime::ROOM_ITEM, 100101, {Set::ROOM_ITEM, 123}},
                          {"cmn_idol_def_N", Anime::ROOM_IDOL, 100101, {Set::COMMON_ROOM, 0}},
                          {"event_02_00031_start", Anime::EVENT_STORY, 100101, {Set::EVENT_STORY, 31}},
                          {"100101_defeat", Anime::DEFEAT, 100101, {Set::DEFEAT, 100101}},
                          {"pct_run", Anime::PCT, 100101, {Set::MINIGAME, 1001}}})
        EXPECT_EQ(c.place, DataDic()[c.id].Check(c.unit, c.name)) << c.name;
    // The pattern that the fixture's own file 02_COMMON_BATTLE follows.
    EXPECT_EQ("03_COMMON_BATTLE", GetFileName(Set::COMMON_BATTLE, 3));
    // A set that has no pattern for its files gives this word and doesn't throw.
    EXPECT_EQ("NotCategory", GetFileName(Set::PAST_EVENT, 1, 1));
    // Joy is found although the id is written in capitals; a name that is no skin, such as smile,
    // falls back to NORMAL.
    EXPECT_EQ(eSkeletonSkinId::JOY, SkeletonDefine::GetSkinId("Joy"));
    EXPECT_EQ(eSkeletonSkinId::NORMAL, SkeletonDefine::GetSkinId("smile"));
}
