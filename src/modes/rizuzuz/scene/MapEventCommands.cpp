// What the commands of a scene on the map do. One that names somebody or something that isn't there does nothing.
#include "data/UnitDefine.h"
#include "engine/scene/World.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestOtherPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzWorldMap.h"
#include "modes/rizuzuz/map/ViewRizuzuzMap.h"
#include "modes/rizuzuz/scene/MapEventController.h"
#include "modes/rizuzuz/scene/MapEventEffects.h"
#include "modes/rizuzuz/scene/MapEventUnit.h"
#include "player/UserData.h"
#include "rules/UnitSkin.h"
#include "skeleton/SkeletonDefine.h"
#include "sound/SoundManager.h"
#include "ui/util/CompleteAnimation.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/util/MotionUtils.h"

#include <charconv>

using Type = MapEventData::eEventType;
using PointType = RizuzuzDefine::eQuestPointType;
using ViewState = RizuzuzDefine::eQuestPointViewState;
using Motion = eSkeletonCharacterAnimeId;

// Commands carry whole numbers, so fractions are written in hundredths: 150 becomes 1.5 and 5
// becomes 0.05.
static float Hundredths(int number) { return static_cast<float>(number) / 100; }
// The depth is 0, so adding this to a position leaves that position's depth as it was.
static Vector3 Place(int x, int y) { return {static_cast<float>(x), static_cast<float>(y), 0}; }

// "RUN", or its number
static std::optional<Motion> MotionOf(const std::string& name)
{
    // Names go first; only a text that is no known name is read as a number.
    if (const int64_t* value = NamesOf(Motion()).ValueOf(name))
        return static_cast<Motion>(*value);
    int number = 0;
    const char* end = name.data() + name.size();
    // The number must fill the whole text: "12" gives motion 12, while "12a", " 12" and an empty
    // text give none.
    if (!name.empty() && std::from_chars(name.data(), end, number).ptr == end)
        return static_cast<Motion>(number);
    // ChangeMotion() then leaves the figure as it is.
    return {};
}

// Being nested in the controller, this may use its private members, so the commands work directly
// on the scene's state.
struct MapEventController::Commands {
    using C = MapEventController;
    // Ties a command's type to what it does. run is a plain function pointer, so a lambda in the
    // table can't capture anything; whatever must last from one command to the next belongs in the
    // controller.
    struct Row {
        Type type;
        void (*run)(C&, const Command&);
    };

    // People. The first number is their place; 0 is the player's figure.
    static void ChangeUnit(C& c, int slot, const std::function<void(MapEventUnit&)>& change)
    {
        // The local Shared holds on to the unit while change works on it. For an empty place
        // change isn't called.
        if (Shared<MapEventUnit> unit = c.units.Get(slot, nullptr))
            change(*unit);
    }
    // The member pointer decides whether the motion is played, used as an entry or kept for the
    // end of a walk. ParamValue1 is the place, ParamString1 the motion, and the other two numbers
    // are switches, on for anything but 0, handed over in their order.
    static void ChangeMotion(C& c, const Command& d, void (MapEventUnit::*change)(Motion, bool, bool))
    {
        if (auto motion = MotionOf(d.ParamString1))
            ChangeUnit(c, d.ParamValue1,
                       [&](MapEventUnit& unit) { (unit.*change)(*motion, d.ParamValue2 != 0, d.ParamValue3 != 0); });
    }
    // Counts from currentPosition, which the SetCurrent commands move. With currentPosition at
    // (100, 50), the numbers 20 and -10 give (120, 40). The depth stays the unit's own, so moving
    // somebody doesn't change who stands in front.
    static Vector3 PlaceOf(const C& c, const Command& d, const MapEventUnit& unit)
    {
        return Vector3{c.currentPosition.x + float(d.ParamValue2), c.currentPosition.y + float(d.ParamValue3),
                       unit.LocalPosition().z};
    }
    // ParamValue2 is a skin in both cases. The player's figure belongs to the map and is reloaded
    // there, which needs the unit and rarity behind the skin, with a rarity of at least 1. Another
    // place gets a new unit made from the skin itself.
    static void Load(C& c, const Command& d)
    {
        if (d.ParamValue1 == 0)
            c.ReloadFigure(UnitUtility::SkinIdToUnitId(d.ParamValue2),
                           std::max(1, UnitUtility::SkinIdToRarity(d.ParamValue2)));
        else
            c.LoadMapEventUnit(d.ParamValue1, d.ParamValue2);
    }
    // The scene doesn't wait for the walk: the next command follows at once, so a pause has to be
    // asked for with WaitTime.
    static void Walk(C& c, const Command& d)
    {
        Shared<MapEventUnit> unit = c.units.Get(d.ParamValue1, nullptr);
        if (!unit)
            return;
        // Kept so that DestroyMapEventData() can stop a walk that is still under way.
        c.walks.Add(MapEventUnit::MoveCoroutine(unit, Hundredths(d.ParamValue2)));
        c.parentView->StartRoutine(c.walks.Last());
    }

    // Pictures and what is like them: where they are, on whoever bears them or on the map
    template <class Things>
    static void PutBeside(Things& things, const Command& d)
    {
        // Counted from whatever bears the thing, not from currentPosition.
        if (auto thing = things.Get(d.ParamValue1, nullptr))
            thing->sceneObject->SetLocalPosition(Place(d.ParamValue2, d.ParamValue3));
    }
    // Takes a thing off whoever bore it and lays it on the map at a place counted from
    // currentPosition. From then on it no longer moves with a figure.
    template <class Things>
    static void PutOnMap(C& c, Things& things, const Command& d)
    {
        auto thing = things.Get(d.ParamValue1, nullptr);
        if (!thing)
            return;
        // The parent changes first, because the local position below is meant in the map's
        // measure.
        thing->sceneObject->SetParent(c.Map()->sceneObject);
        thing->sceneObject->SetLocalPosition(c.currentPosition + Place(d.ParamValue2, d.ParamValue3));
    }

    // The camera: to a place that is counted as those of people are
    static void MoveCamera(C& c, const Command& d, bool isScaled)
    {
        // There is no camera where the map has no landscape, and isCameraControll must then stay
        // as it is.
        if (!c.Camera())
            return;
        // EventMapScenes passes this on, so the screen can learn that the scene has placed the
        // camera.
        c.isCameraControll = true;
        c.Camera()->Stop();
        // The target is worked out now, so a later change of currentPosition doesn't bend this
        // move. The scene goes on while the camera travels.
        c.parentView->StartRoutine(c.MoveCamera(c.CameraTarget(d, isScaled), Hundredths(d.ParamValue3)));
    }

    // Points and roads
    static void HoldBackRoad(C& c, PointType type, int id)
    {
        // Looked up by the kind of point and its id, as a quest and a quiz may share a number.
        if (auto road = c.Map()->GetRoad(type, id))
            road->SetHideLock();
    }
    static void ShowRoad(C& c, PointType type, const Command& d)
    {
        // Started beside the scene, so several roads can fade in together, and a WaitTime is
        // needed to see one finished first.
        if (auto road = c.Map()->GetRoad(type, d.ParamValue1))
            c.parentView->StartRoutine(FadeIn(road, Hundredths(d.ParamValue2)));
    }
    // Raises the alpha evenly over the time given. With 50 in the command that is 0.5 seconds, and
    // after 0.1 seconds the road stands at 0.2.
    static Routine FadeIn(Ref<QuestPointRoadParam> road, float seconds)
    {
        // The road already counts as shown while it is still faint.
        road->CurViewState = ViewState::Show;
        for (float elapsed = 0; elapsed < seconds; elapsed += World::Current().DeltaTime()) {
            road->SetAlpha(elapsed / seconds);
            co_await NextFrame();
        }
        // The loop stops short of full alpha, and doesn't run at all for a time of 0, so the end
        // is set here.
        road->SetAlpha(1);
    }
    // Does more than the command for quest points, which only plays the animation: here the button
    // is switched on and the status brought up to date before the point appears.
    static void ShowQuizPoint(C& c, const Command& d)
    {
        auto point = c.Map()->GetQuizPoint(d.ParamValue1);
        if (!point)
            return;
        point->SetButtonColliderActive(true);
        point->UpdateStatus();
        point->AppearAnimation(d.ParamString1);
    }

    // "SHEET,CUE"
    static void PlaySound(const Command& d, const std::function<void(const std::string&, const std::string&)>& play)
    {
        size_t comma = d.ParamString1.find(',');
        // Exactly one comma is accepted. "MAP,STEP" plays STEP from the sheet MAP, while "MAP" and
        // "MAP,STEP,2" play nothing.
        if (comma != std::string::npos && d.ParamString1.find(',', comma + 1) == std::string::npos)
            play(d.ParamString1.substr(0, comma), d.ParamString1.substr(comma + 1));
    }

    // Filled in below, once the functions it points to have been declared.
    static const Row ROWS[];
};

// c plays the scene, d is the command.
#define DO [](C & c, [[maybe_unused]] const Command& d)
// Each row reads its parameters in its own way, so the same number may be a place, a time or a
// switch. For pictures, ParamValue1 is the slot under which later commands find them again, and
// playing into a used slot replaces what was there. WaitTime, PlaySummary and PlayADV hold the
// scene through BeginWait(); the effects, walks, fades and camera moves just start. For a new
// command, add its type with a function or a lambda here; Exec() needs no change. Keep one row for
// each type, as the first match wins.
const MapEventController::Commands::Row MapEventController::Commands::ROWS[] = {
    {Type::WaitTime, DO { c.parentView->StartRoutine(Timer(Hundredths(d.ParamValue1), c.BeginWait())); }},
    {Type::SetCurrentLocalPosition, DO { c.currentPosition = c.defaultCurrentPosition; }},
    {Type::SetCurrentWorldPosition, DO { c.currentPosition = {}; }},
    {Type::SetCurrentQuestPointPosition, DO { c.currentPosition = c.Map()->GetQuestPointPos(d.ParamValue1); }},
    {Type::SetCurrentQuizPointPosition, DO { c.currentPosition = c.Map()->GetQuizPointPos(d.ParamValue1); }},

    {Type::CharaLoad, &Load},
    {Type::FavoriteCharaLoad,
     DO { c.ReloadFigure(UserData::Instance()->UserInfo->FavoriteUnitId, UnitDefine::USER_DATA_RARITY); }},
    {Type::CharaActive, DO { ChangeUnit(c, d.ParamValue1, [](MapEventUnit& unit) { unit.SetActive(true); }); }},
    {Type::CharaDeactive, DO { ChangeUnit(c, d.ParamValue1, [](MapEventUnit& unit) { unit.SetActive(false); }); }},
    {Type::CharaPlayAnime, DO { ChangeMotion(c, d, &MapEventUnit::PlayAnime); }},
    {Type::CharaEntryAnime, DO { ChangeMotion(c, d, &MapEventUnit::EntryAnime); }},
    {Type::CharaSetMoveEndMotion, DO { ChangeMotion(c, d, &MapEventUnit::SetMoveEndAnime); }},
    {Type::CharaPlayAnimeEventMotion, DO {
         ChangeUnit(c, d.ParamValue1, [&](MapEventUnit& unit) {
             // The name goes on as it is written and not through MotionOf(), so it needn't be one
             // of the known motions.
             unit.PlayEventAnime(d.ParamString1, d.ParamValue2 != 0, d.ParamValue3 != 0);
         });
     }},
    {Type::CharaSetPosition,
     DO { ChangeUnit(c, d.ParamValue1, [&](MapEventUnit& unit) { unit.SetLocalPosition(PlaceOf(c, d, unit)); }); }},
    {Type::CharaSetMovePosition,
     DO { ChangeUnit(c, d.ParamValue1, [&](MapEventUnit& unit) { unit.SetMovePosition(PlaceOf(c, d, unit)); }); }},
    {Type::CharaMove, &Walk},

    {Type::CameraSetPosition, DO {
         if (!c.Camera())
             return;
         c.isCameraControll = true;
         c.Camera()->Stop();
         c.Camera()->SetPos(c.CameraTarget(d, true));
     }},
    {Type::CameraMove, DO { MoveCamera(c, d, true); }},
    {Type::CameraMoveNonScale, DO { MoveCamera(c, d, false); }},
    {Type::CameraClampPositionActive, DO { c.isCameraPositionClamp = d.ParamValue1 != 0; }},
    {Type::CameraMoveClampMode, DO { c.isCameraMoveClampMode = d.ParamValue1 != 0; }},
    {Type::CameraMoveEaseType, DO { c.cameraMoveEaseType = static_cast<MotionUtils::EaseType>(d.ParamValue1); }},
    {Type::CameraEventSettingActive, DO {
         if (c.Camera())
             c.Camera()->SetEventCameraEnable(d.ParamValue1 != 0);
     }},
    {Type::CameraScale, DO {
         if (c.Camera() && d.ParamValue1 > 0)
             c.Camera()->SetScale(Hundredths(d.ParamValue1));
     }},
    {Type::CameraScaleMove, DO {
         if (!c.Camera() || d.ParamValue1 <= 0)
             return;
         c.Camera()->Stop();
         c.parentView->StartRoutine(c.ZoomCamera(Hundredths(d.ParamValue1), Hundredths(d.ParamValue2)));
     }},

    {Type::PlayEmotionEffect, DO {
         c.PlayMapEffect(MapEffectType::Emotion, d.ParamValue1, d.ParamValue2, c.CharaOrMap(d.ParamValue3));
     }},
    {Type::StopEmotionEffect, DO { c.StopMapEffect(MapEffectType::Emotion, d.ParamValue1); }},
    {Type::SetEmotoinEffectLocalPosition, DO { PutBeside(c.emotionEffects, d); }},
    {Type::SetEmotionEffectCurrentPosition, DO { PutOnMap(c, c.emotionEffects, d); }},
    {Type::PlayWorldMapEffect, DO {
         c.PlayMapEffect(MapEffectType::WorldMap, d.ParamValue1, d.ParamValue2,
                         c.Landscape() ? c.Landscape()->sceneObject : nullptr, d.ParamValue3);
     }},
    {Type::StopWorldMapEffect, DO { c.StopMapEffect(MapEffectType::WorldMap, d.ParamValue1); }},
    {Type::SetWorldMapEffectLocalPosition, DO { PutBeside(c.worldMapEffects, d); }},
    {Type::PlayRizuzuzMapParentEffect, DO {
         c.PlayMapEffect(MapEffectType::RizuzuzMapParent, d.ParamValue1, d.ParamValue2, c.Map()->sceneObject, d.ParamValue3);
     }},
    {Type::StopRizuzuzMapParentEffect, DO { c.StopMapEffect(MapEffectType::RizuzuzMapParent, d.ParamValue1); }},
    {Type::SetRizuzuzMapParentEffectLocalPosition, DO { PutBeside(c.Map()->EventMapEffectDictionary(), d); }},
    {Type::PlayEmotionBalloon, DO { c.PlayEmotionBalloon(d.ParamValue1, d.ParamValue2, c.CharaOrMap(d.ParamValue3)); }},
    {Type::StopEmotionBalloon, DO {
         if (auto balloon = c.balloons.Get(d.ParamValue1, nullptr))
             balloon->Stop();
     }},
    {Type::SetEmotoinBalloonLocalPosition, DO { PutBeside(c.balloons, d); }},
    {Type::SetEmotionBalloonCurrentPosition, DO { PutOnMap(c, c.balloons, d); }},
    {Type::PlayCompleteAnimation, DO { c.PlayCompleteAnimation(d.ParamValue1, d.ParamValue2, d.ParamValue3); }},
    {Type::StopCompleteAnimation, DO {
         if (auto animation = c.completeAnimations.Get(d.ParamValue1, nullptr))
             animation->Stop();
     }},
    {Type::SetCompleteAnimationLocalPosition, DO { PutBeside(c.completeAnimations, d); }},

    {Type::PlaySummary, DO { c.PlaySummary(d.ParamValue1); }},
    {Type::PlayADV, DO { c.PlayAdv(d.ParamValue1); }},
    {Type::PlayBgm, DO {
         c.soundMgr->PlayBGM(d.ParamString1, d.ParamString1, Hundredths(d.ParamValue1), d.ParamValue2);
     }},
    {Type::StopBgm, DO { c.soundMgr->StopFadeBgm(d.ParamValue2, Hundredths(d.ParamValue1)); }},
    {Type::PlaySe, DO { c.soundMgr->PlaySe(d.ParamString1); }},
    {Type::PlaySeFromName, DO {
         PlaySound(d, [&](const auto& sheet, const auto& cue) { c.soundMgr->PlaySeFromName(sheet, cue); });
     }},
    {Type::PlayVoiceFromName, DO {
         PlaySound(d, [&](const auto& sheet, const auto& cue) { c.soundMgr->PlayVoice(sheet, cue); });
     }},
    {Type::StartWaitASync, DO { c.isWaitAsyncMode = true; }},
    {Type::EndWaitASync, DO { c.isWaitAsyncMode = false; }},   // now all of them are waited for

    {Type::MapPointActive, DO { c.parentView->SetMapPointVisible(true); }},
    {Type::MapPointDeactive, DO { c.parentView->SetMapPointVisible(false); }},
    {Type::MapPointFall, DO { c.parentView->MapPointFallAgein(nullptr); }},
    {Type::HideLockMapQuestPoint, DO {
         if (auto point = c.Map()->GetQuestPoint(d.ParamValue1))
             point->SetHideLock();
     }},
    {Type::HideLockMapQuizPoint, DO {
         if (auto point = c.Map()->GetQuizPoint(d.ParamValue1))
             point->SetHideLock();
     }},
    {Type::HideLockMapRoadToQuest, DO { HoldBackRoad(c, PointType::Quest, d.ParamValue1); }},
    {Type::HideLockMapRoadToQuiz, DO { HoldBackRoad(c, PointType::Quiz, d.ParamValue1); }},
    {Type::AppearMapQuestPoint, DO {
         if (auto point = c.Map()->GetQuestPoint(d.ParamValue1))
             point->AppearAnimation(d.ParamString1);
     }},
    {Type::AppearMapQuizPoint, &ShowQuizPoint},
    {Type::AppearMapRoadToQuestPoint, DO { ShowRoad(c, PointType::Quest, d); }},
    {Type::AppearMapRoadToQuizPoint, DO { ShowRoad(c, PointType::Quiz, d); }},
    {Type::PlayAppearQuestPointFall, DO { c.Map()->QuestAppearPointFall(); }},
    {Type::BossLock, DO { c.parentView->LockBossDifficultyList().AddIfNoContains(eRizuzuzBossDifficulity(d.ParamValue1)); }},
    {Type::BossFall, DO { c.parentView->FallBoss(eRizuzuzBossDifficulity(d.ParamValue1), nullptr); }},
    {Type::ReserveMapEvent, DO { c.reserveMapEventId = d.ParamValue1; }},
};
#undef DO

// Runs one command, both for what is prepared before the map is seen and for the scene itself. It
// returns as soon as the command has started; waiting is left to PlayCoroutine(), which looks at
// IsWait() after each call.
void MapEventController::Exec(const Command& command)
{
    // A command that is switched off keeps its index in the list, so BootEventCount still counts
    // it.
    if (!command.Enable)
        return;
    // Searched from the top for each command. A type without a row falls through and does nothing.
    for (const Commands::Row& row : Commands::ROWS)
        if (row.type == command.EventType)
            return row.run(*this, command);
}
