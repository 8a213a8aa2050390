// The player shows his clan a battle that he has just fought. The screen with its result asks him for a comment, and
// says what happened:
//
//     Dialogs::OpenDialogClanChatPostBattleLogConfirm(Bind(this, [this](const std::string& comment) {
//         ClanUtility::PostClanChatArenaBattleLog(own, others, logId, isWon, {comment, postButton});
//     }));
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Fields.h"

class CustomUIButton;
class UnitCtrl;
struct ClanChatClanBattleLog;
struct MyLog;
struct TowerTempData;
struct UnitDamageInfo;

NAMED_ENUM(eBattleLogReleaseState, RELEASE, NOT_RELEASE_CLAN, NOT_JOIN_CLAN, NOT_RELEASE)

namespace ClanUtility {

eBattleLogReleaseState GetBattleLogReleaseState();   // only with the first one there is a way to the clan

// One side of a battle, with what its units have done
struct BattleSide {
    const List<Ref<UnitCtrl>>& units;
    const List<Shared<UnitDamageInfo>>& damages;
};
struct BattleLogPost {
    std::string comment = "";                // may be empty
    Ref<CustomUIButton> sendButton = {};     // can't be pressed any more then
    Action<> finish = nullptr;               // when the clan has it: by default a dialog says so
};
void PostClanChatArenaBattleLog(const BattleSide& own, const BattleSide& enemy, int battleLogId, bool isWon,
                                const BattleLogPost& post);
void PostClanChatClanBattleLog(const BattleSide& own, const BattleSide& enemy, int battleLogId, int clanBattleId,
                               int lapNum, int orderNum, int damage, bool isOnlyAuto, const BattleLogPost& post);
void PostClanMyLogChatClanBattleLog(const MyLog& log, int clanBattleId, const BattleLogPost& post);   // one of the past
ClanChatClanBattleLog DescribeClanBattle(const MyLog& log, int clanBattleId);
void PostClanChatTowerBattleLog(const BattleSide& own, const BattleSide& enemy, int battleLogId, int questId,
                                bool isWon, bool isOnlyAuto, const TowerTempData& tower, const BattleLogPost& post);
// Its parties are those of the fights that the server has planned.
void PostClanChatGrandArenaBattleLog(const List<List<Shared<UnitDamageInfo>>>& ownDamages,
                                     const List<List<Shared<UnitDamageInfo>>>& enemyDamages,
                                     const List<int>& battleLogIds, const List<int>& winOrLose,
                                     const BattleLogPost& post);
// All parties on an extra floor
void PostClanChatTowerExBattleLog(const TowerTempData& tower, const List<List<Shared<UnitDamageInfo>>>& ownDamages,
                                  const List<List<Shared<UnitDamageInfo>>>& enemyDamages, const BattleLogPost& post);

void ShowBattleLogPostedDialog();

}

namespace Dialogs {

// Nothing opens as long as there is no way to the clan.
void OpenDialogClanChatPostBattleLogConfirm(Action<const std::string&> okCallback, Action<> cancelCallback = nullptr);

}
