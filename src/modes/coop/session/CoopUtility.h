// What all screens of co-op quests share: the ways in and out, the end of a lost session, and how lobbies are worded.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "modes/coop/session/SocketIODefine.h"

class CustomUILabel;
class SceneObject;
class TweenAlpha;
class UISprite;
enum class eCoopLobbyScope : int;
struct CoopAvatarUserInfo;
struct GetCoopUserInfoReceiveParam;

namespace CoopUtility {

bool IsCoopOpened();   // in this world

// Ways
void GoToJoinedLobby();
void PrepareBattle();   // for the screen of battles: the wave that comes next
void GoToBattleOnResume();
void UpdateTurn(Action<> onEnd);   // before a wave: of somebody who is there
void ExitCoop(bool isKeepQuestId);   // to the co-op top, without the session
void ResetToTitle();
void OpenDisconnectPopUp();          // the session is lost
void LeaveAfterRefusal(int resultCode);   // the quest can't go on for the player: to the co-op top
void OpenCoopVersionViolation(Action<> onCancel);
inline Action<> PauseBattle;   // the one that runs sets it

// What the server tells
void UpdatePartyDataInLobby(int viewerId, const List<CoopAvatarUserInfo>& party, eSocketResponseUri uri);
void UpdateCoopUserInfo(const GetCoopUserInfoReceiveParam& response);

// The host's lobby
void UpdateHostLobbySetting(int levelLimit, const std::string& comment, const std::string& searchCode,
                            eCoopLobbyScope scope);
void SendUpdateLobbyInfo(Action<int> onFailed);
List<int> MakeLimitLevelArray();   // 0: no limit
List<std::string> MakeLimitLevelLabelArray(const List<int>& levels);
void RecruitByLine(const std::string& questName, int level, const std::string& url);
void RecruitByTwitter(const std::string& questName, int level, const std::string& url);

void WaitForApiTaskEnd(Action<> action);   // at once, when no request is under way
std::string GetChatSentTimeStr(int64_t time, int64_t now);   // "3 minutes ago"; -1: now
void SetDifficultyLabel(int difficulty, Ref<UISprite> sprite, Ref<CustomUILabel> label);
void ShowResumeText(Ref<TweenAlpha>& text, Ref<SceneObject> parent);   // until it is played: then it fades

}
