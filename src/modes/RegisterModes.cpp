/*
 * Registers the classes of the arena, clan battle, coop, quest, rizuzuz and tower modes in one
 * function, then lets two more functions add theirs and registers one data type under two names.
 * The includes supply the classes, and one header can bring several of them. The lines follow the
 * alphabet and not the modes, and none uses the result of another. A class that is renamed or
 * removed has to be changed here too.
 */
#include "modes/RegisterModes.h"

#include "engine/scene/Class.h"
#include "modes/arena/battle/ArenaScript.h"
#include "modes/arena/battle/DialogGrandArenaResult.h"
#include "modes/arena/battle/DialogNormalArenaResult.h"
#include "modes/arena/battle/PartsArenaWin.h"
#include "modes/arena/battle/PartsGrandArenaResultPlate.h"
#include "modes/clan_battle/PartsClanBattleBanner.h"
#include "modes/clan_battle/battle/DialogBossResult.h"
#include "modes/clan_battle/mylog/MyLogList.h"
#include "modes/clan_battle/mylog/OverwriteDialogs.h"
#include "modes/clan_battle/mylog/ViewClanBattleMyLog.h"
#include "modes/coop/PartsLobbyPlayerIcon.h"
#include "modes/coop/battle/UserCoopStatusObject.h"
#include "modes/coop/session/CoopScript.h"
#include "modes/coop/session/SocketIOManager.h"
#include "modes/quest/PartsQuestMapEventButtonController.h"
#include "modes/quest/QuestButton.h"
#include "modes/quest/ViewQuestTop.h"
#include "modes/quest/detail/DialogQuestDetail.h"
#include "modes/quest/detail/PartsQuestDetail.h"
#include "modes/quest/detail/PartsQuestSkip.h"
#include "modes/quest/detail/PartsQuestStaminaDisplay.h"
#include "modes/quest/map/PartsQuestContentsMapPoint.h"
#include "modes/quest/map/PartsQuestDungeonPoint.h"
#include "modes/quest/map/PartsQuestMap.h"
#include "modes/quest/map/PartsQuestMapDifficultyTab.h"
#include "modes/quest/map/PartsQuestMapHeaderButton.h"
#include "modes/quest/map/PartsQuestMapSideArrowButton.h"
#include "modes/quest/map/PartsQuestMapTitleAnimation.h"
#include "modes/quest/map/PartsQuestMapUI.h"
#include "modes/quest/map/PartsQuestPoint.h"
#include "modes/quest/map/PartsWorldMap.h"
#include "modes/quest/map/PartsWorldMapPoint.h"
#include "modes/quest/map/ViewQuestMap.h"
#include "modes/quest/replay/PartsDialogQuestCaptureReplay.h"
#include "modes/quest/replay/PartsDialogQuestReplayPartyDetail.h"
#include "modes/quest/replay/PartsQuestCaptureReplayPlate.h"
#include "modes/quest/replay/PartsQuestReplayResult.h"
#include "modes/quest/result/DialogQuestFailed.h"
#include "modes/quest/result/DialogQuestResultWin.h"
#include "modes/quest/result/PartsQuestResultFormer.h"
#include "modes/quest/result/PartsQuestResultLater.h"
#include "modes/quest/result/PartsQuestResultRewardIcon.h"
#include "modes/quest/result/PartsQuestResultStar.h"
#include "modes/quest/result/PartsQuestResultUnitInfo.h"
#include "modes/quest/result/PartsResultRewardController.h"
#include "modes/quest/result/PartsResultRewardList.h"
#include "modes/quest/skip/PartsDialogSkipTicketResult.h"
#include "modes/quest/skip/PartsDialogSkipTicketTotalReward.h"
#include "modes/quest/skip/PartsSkipTicketResultPlate.h"
#include "modes/quest/skip/SkipDialogAnimation.h"
#include "modes/quest/skip/SkipTicketResultPlateController.h"
#include "modes/quest/skip/SkipTicketTotalRewardPlateController.h"
#include "modes/quest/training/PartsSpecialQuestList.h"
#include "modes/quest/training/PartsUniqueEquipQuestList.h"
#include "modes/quest/training/ViewQuestSpecial.h"
#include "modes/quest/training/ViewQuestSpecialSelectLevel.h"
#include "modes/quest/training/ViewQuestUniqueEquip.h"
#include "modes/quest/where/MaterialQuestList.h"
#include "modes/quest/where/PartsDialogBulkRarityUpHowtogetBig.h"
#include "modes/quest/where/PartsDialogRecommendedQuest.h"
#include "modes/quest/where/PartsDialogStoryUnlockConditionQuest.h"
#include "modes/quest/where/PartsQuestListController.h"
#include "modes/quest/where/PartsRarityUpHowtogetController.h"
#include "modes/rizuzuz/PartsDialogSpecialBattleTicketInfo.h"
#include "modes/rizuzuz/PartsEventButtonCircle.h"
#include "modes/tower/DialogReplayFailedResult.h"
#include "modes/tower/PartsTowerBanner.h"
#include "modes/tower/PartsTowerButtonCircle.h"
#include "resource/BuiltInResources.h"

// Takes nothing and returns nothing: its whole effect is what it leaves registered. For a new
// class, include its header above and put its line at its place in the alphabet, where a missing
// or doubled entry is easy to spot.
void RegisterModes()
{
    REGISTER(DialogBossResult);
    REGISTER(DialogGrandArenaResult);
    REGISTER(DialogNormalArenaResult);
    REGISTER(DialogQuestDetail);
    REGISTER(DialogQuestFailed);
    REGISTER(DialogQuestResultWin);
    REGISTER(DialogReplayFailedResult);
    REGISTER(MaterialQuestList);
    REGISTER(PartsArenaWin);
    REGISTER(PartsClanBattleBanner);
    // This plate and the scroll controller after it are separate classes, each with a line of its
    // own. Neither has a header of its own name among the includes; they arrive with another one.
    REGISTER(PartsClanBattleMyLogInformationPlate);
    REGISTER(PartsClanBattleMyLogInformationScrollController);
    REGISTER(PartsDialogBulkRarityUpHowtogetBig);
    REGISTER(PartsDialogQuestCaptureReplay);
    REGISTER(PartsDialogQuestReplayPartyDetail);
    REGISTER(PartsDialogRecommendedQuest);
    // The plate that belongs to the recommended quests, PartsRecommendedQuestPlate, stands much
    // further down, since its name lacks the word Dialog. Whoever changes one of these classes
    // should look for the others by the middle of the name.
    REGISTER(PartsDialogRecommendedQuestScrollController);
    REGISTER(PartsDialogRehearsalClanBattleLogOverWrite);
    REGISTER(PartsDialogRehearsalClanBattleLogOverWriteCheck);
    REGISTER(PartsDialogSkipTicketResult);
    REGISTER(PartsDialogSkipTicketTotalReward);
    REGISTER(PartsDialogSpecialBattleTicketInfo);
    REGISTER(PartsDialogStoryUnlockConditionQuest);
    REGISTER(PartsEventButtonCircle);
    REGISTER(PartsGrandArenaResultPlate);
    REGISTER(PartsQuestCaptureReplayController);
    REGISTER(PartsQuestCaptureReplayPlate);
    REGISTER(PartsQuestDetail);
    // The one line out of alphabetical order: it would belong before PartsQuestDetail. The order
    // has no effect on the lines around it, but a search by eye can miss the class here.
    REGISTER(PartsQuestContentsMapPoint);
    REGISTER(PartsQuestDungeonPoint);
    REGISTER(PartsQuestListController);
    REGISTER(PartsQuestMap);
    REGISTER(PartsQuestMapDifficultyTab);
    REGISTER(PartsQuestMapEventButtonController);
    REGISTER(PartsQuestMapHeaderButton);
    REGISTER(PartsQuestMapSideArrowButton);
    REGISTER(PartsQuestMapTitleAnimation);
    REGISTER(PartsQuestMapUI);
    REGISTER(PartsQuestPoint);
    REGISTER(PartsQuestReplayResult);
    REGISTER(PartsQuestResultFormer);
    REGISTER(PartsQuestResultLater);
    REGISTER(PartsQuestResultRewardIcon);
    // A class besides PartsQuestResultRewardIcon, not a setting of it, so it needs its own line.
    // No include bears its name.
    REGISTER(PartsQuestResultRewardIconRare);
    REGISTER(PartsQuestResultStar);
    REGISTER(PartsQuestResultUnitInfo);
    REGISTER(PartsQuestSkip);
    REGISTER(PartsQuestStaminaDisplay);
    REGISTER(PartsRarityUpHowtogetController);
    REGISTER(PartsRecommendedQuestPlate);
    REGISTER(PartsResultRewardController);
    REGISTER(PartsResultRewardList);
    REGISTER(PartsSkipTicketResultPlate);
    REGISTER(PartsSkipTicketTotalRewardIcon);
    // The item and the controller of its list are registered apart, like the plates and scroll
    // controllers of the special and unique equip quests below.
    REGISTER(PartsSpecialBattleTicketItem);
    REGISTER(PartsSpecialBattleTicketItemListController);
    REGISTER(PartsSpecialQuestPlate);
    REGISTER(PartsSpecialQuestScrollController);
    REGISTER(PartsTowerBanner);
    REGISTER(PartsTowerButtonCircle);
    REGISTER(PartsUniqueEquipQuestPlate);
    REGISTER(PartsUniqueEquipQuestScrollController);
    REGISTER(PartsWorldMap);
    REGISTER(PartsWorldMapPoint);
    REGISTER(QuestButton);
    // Not the same class as MaterialQuestList, which stands near the top. No include is called
    // QuestList.h, so it too comes in with a header of another name.
    REGISTER(QuestList);
    REGISTER(SkipDialogAnimation);
    REGISTER(SkipTicketResultPlateController);
    REGISTER(SkipTicketTotalRewardPlateController);
    // Comes from the coop session code and stands in this list like the plates and dialogs,
    // although its name marks it as neither.
    REGISTER(SocketIOManager);
    REGISTER(UserCoopStatusObject);
    REGISTER(ViewClanBattleMyLog);
    REGISTER(ViewQuestMap);
    REGISTER(ViewQuestSpecial);
    REGISTER(ViewQuestSpecialSelectLevel);
    REGISTER(ViewQuestTop);
    REGISTER(ViewQuestUniqueEquip);

    // No class is named in these two calls: what they add is decided in the functions themselves,
    // so a change there needs none here.
    AddArenaPrint();
    AddLobbyPrint();
    // The type in angle brackets and the name in quotes are independent of each other, which lets
    // two names share one type. A change to WorldMapPointData therefore concerns the data under
    // both names.
    RegisterDataAsset<WorldMapPointData>("WorldMapPointData");
    // The small m and p differ from the name above. It is a plain string, so the compiler would
    // accept a tidied spelling, and the data would then be registered under another name.
    RegisterDataAsset<WorldMapPointData>("WorldmapPointdataMulti");   // of story events
}
