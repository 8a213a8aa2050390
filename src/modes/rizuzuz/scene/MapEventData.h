// A scene on the map of a story event: people who come, walk and talk, what the camera looks at, and points that appear. It
// is written in content/data/RizuzuzMapEventData/EVENT_NUMBER.json, a command a line:
//
//     {
//         "boot": [                                    done at once, before the map is seen
//             "CharaLoad 1 100701"                     Velna gets the place 1
//         ],
//         "scene": [                                   then one after the other
//             "SetCurrentQuestPointPosition 10023101",
//             "CharaSetPosition 1 -160 0",             from there
//             "CharaPlayAnime 1 RUN 1 0",              words are texts: a motion, a sound
//             "WaitTime 1.5",                          times and scales are in hundredths, which a point does as well
//             "off PlaySummary 5"                      isn't done
//         ]
//     }
//
// MapEventCommands.cpp tells what each command does with its numbers.
#pragma once

#include "engine/base/Fields.h"

class MapEventData final : public Object {
public:
    NAMED_ENUM_IN_CLASS(eEventType,
        None, WaitTime = 10, SetCurrentLocalPosition, SetCurrentWorldPosition, SetCurrentQuestPointPosition,
        SetCurrentQuizPointPosition,
        CharaLoad = 101, CharaActive, CharaDeactive, CharaPlayAnime, CharaEntryAnime, CharaSetPosition, CharaSetMovePosition,
        CharaMove, CharaPlayAnimeEventMotion, CharaSetMoveEndMotion, FavoriteCharaLoad,
        CameraSetPosition = 201, CameraMove, CameraMoveNonScale, CameraClampPositionActive = 211, CameraEventSettingActive,
        CameraMoveEaseType, CameraScale = 221, CameraScaleMove, CameraMoveClampMode = 224,
        PlayEmotionEffect = 402, StopEmotionEffect, SetEmotoinEffectLocalPosition = 405, SetEmotionEffectCurrentPosition,
        PlayWorldMapEffect = 411, StopWorldMapEffect, SetWorldMapEffectLocalPosition,
        PlayRizuzuzMapParentEffect = 421, StopRizuzuzMapParentEffect, SetRizuzuzMapParentEffectLocalPosition,
        PlayEmotionBalloon = 452, StopEmotionBalloon, SetEmotoinBalloonLocalPosition = 455, SetEmotionBalloonCurrentPosition,
        PlayCompleteAnimation = 460, StopCompleteAnimation, SetCompleteAnimationLocalPosition,
        PlaySummary = 500, PlayADV,
        PlayBgm = 601, StopBgm, PlaySe, PlaySeFromName, PlayVoiceFromName,
        StartWaitASync = 701, EndWaitASync,
        MapPointActive = 900, MapPointDeactive, MapPointFall, HideLockMapQuestPoint = 921, HideLockMapQuizPoint,
        HideLockMapRoadToQuest = 931, HideLockMapRoadToQuiz, AppearMapQuestPoint = 941, AppearMapQuizPoint,
        AppearMapRoadToQuestPoint, AppearMapRoadToQuizPoint, PlayAppearQuestPointFall = 950,
        BossLock = 961, BossFall, ReserveMapEvent = 990, BlankLine = 10000)

    struct EventData {
        eEventType EventType = eEventType::None;
        int ParamValue1 = 0, ParamValue2 = 0, ParamValue3 = 0;
        std::string ParamString1 = {};
        bool Enable = true;
    };

    static std::unique_ptr<Object> Read(const std::string& json);   // an error names the line that can't be read
    static EventData ReadLine(const std::string& line);

    int BootEventCount = 0;   // so many of them are done before
    List<EventData> EventDatas;
};
