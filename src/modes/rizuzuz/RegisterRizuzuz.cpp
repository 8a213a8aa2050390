/*
 * Registers the component classes that the templates of story events use, through a single call.
 * They cover the top screen, map, quiz, bosses, boxes and map scenes, and include the drop reward
 * parts that live with the quest details. No call here uses the result of another.
 */
#include "modes/rizuzuz/RegisterRizuzuz.h"

#include "engine/scene/Class.h"
#include "modes/quest/detail/PartsDropRewardList.h"
#include "modes/rizuzuz/EventTicketIcon.h"
#include "modes/rizuzuz/boss/DialogRizuzuzBossResult.h"
#include "modes/rizuzuz/boss/PartsRizuzuzBossQuestDetail.h"
#include "modes/rizuzuz/boss/PartsRizuzuzBossSkip.h"
#include "modes/rizuzuz/map/EventMapLandings.h"
#include "modes/rizuzuz/map/PartsRizuzuzMapUI.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestBossPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestOtherPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzQuestPoint.h"
#include "modes/rizuzuz/map/PartsRizuzuzWorldMap.h"
#include "modes/rizuzuz/map/RizuzuzOtherPointClearAnime.h"
#include "modes/rizuzuz/map/ViewRizuzuzMap.h"
#include "modes/rizuzuz/quiz/PartsDialogRizuzuzQuiz.h"
#include "modes/rizuzuz/quiz/PartsDialogRizuzuzQuizAnswerResult.h"
#include "modes/rizuzuz/quiz/PartsRizuzuzQuizAnswerList.h"
#include "modes/rizuzuz/scene/MapEventData.h"
#include "modes/rizuzuz/scene/MapEventEffects.h"
#include "modes/rizuzuz/scene/PartsRizuzuzSummary.h"
#include "modes/rizuzuz/box/RegisterBox.h"
#include "modes/rizuzuz/top/PartsEventTopBosses.h"
#include "modes/rizuzuz/top/PartsEventTopRewards.h"
#include "modes/rizuzuz/top/ViewRizuzuzMission.h"
#include "modes/rizuzuz/top/ViewRizuzuzTop.h"
#include "resource/BuiltInResources.h"
#include "story/scene/StoryScene.h"
#include "ui/header/UnlockContentsAnimation.h"

// A new component that a template names needs its header above and a line here. The lines run in
// alphabetical order, which makes a missing or doubled class easy to find.
void RegisterRizuzuz()
{
    // A data asset is bound to a string and a reader function, not to its class name: the string
    // differs from MapEventData, so renaming the type must leave the string alone.
    RegisterDataAsset("RizuzuzMapEventData", &MapEventData::Read);
    REGISTER(DialogRizuzuzBossResult);
    REGISTER(EventEffectController);
    REGISTER(EventEmotionBalloon);
    REGISTER(EventMapLandings);
    REGISTER(EventTicketIcon);
    REGISTER(MapEventEffectData);
    REGISTER(PartsDialogRizuzuzQuiz);
    REGISTER(PartsDialogRizuzuzQuizAnswerResult);
    REGISTER(PartsDropRewardList);
    REGISTER(PartsDropRewardPlate);
    // The box classes have a list of their own; add new ones there.
    RegisterBox();
    REGISTER(PartsEventTopBosses);
    REGISTER(PartsEventTopRewards);
    REGISTER(PartsRizuzuzBossQuestDetail);
    REGISTER(PartsRizuzuzBossSkip);
    REGISTER(PartsRizuzuzMapUI);
    REGISTER(PartsRizuzuzQuestBossPoint);
    REGISTER(PartsRizuzuzQuestLargePoint);
    REGISTER(PartsRizuzuzQuestOtherPoint);
    REGISTER(PartsRizuzuzQuestPoint);
    REGISTER(PartsRizuzuzQuizAnswerListContent);
    REGISTER(PartsRizuzuzQuizAnswerListController);
    REGISTER(PartsRizuzuzSummary);
    REGISTER(PartsRizuzuzWorldMap);
    REGISTER(RizuzuzOtherPointClearAnime);
    REGISTER(ViewRizuzuzMap);
    REGISTER(ViewRizuzuzMission);
    REGISTER(ViewRizuzuzTop);
}
