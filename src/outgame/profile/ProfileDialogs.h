// Who players are.
#pragma once

#include "engine/base/Callback.h"

#include <string>

class Component;
class ProfileDataForView;
struct ClanDispatchUnit;

namespace Dialogs {

// Another player's. `onRemove` comes when he was sent away from the player's own clan: only there it can be done.
void OpenUserProfile(const ProfileDataForView& profile, Action<> closeCallback, Action<> onRemove = nullptr);
// The same, asked for first. With `checkTaskCount` it waits until the game has asked the server for all else.
void OpenUserInfoDialog(Ref<Component> target, int viewerId, bool checkTaskCount, Action<> callback = nullptr);

// The player's own name and words. These tell the server; the callback gets the new text.
void OpenRegistrationPlayerName(Action<> finishCallback);   // once; he can't do without
void OpenEditName(Action<const std::string&> finishCallback);
void OpenEditIntroduction(Action<const std::string&> finishCallback);

// For the profile cards, which keep the text themselves. It may be empty.
void OpenEditComment(const std::string& defaultText, Action<const std::string&> finishCallback, bool isShort);
void OpenEditApplicationRequire(const std::string& defaultText, Action<const std::string&> finishCallback);

// Of a saved room. The dialog stays open until the caller closes it.
void OpenEditMysetName(const std::string& defaultText, Action<const std::string&> onSubmit);

// Who a character is: the player's own, one that somebody lends him, or one that he only knows of
void OpenUnitProfileDialog(int unitId, bool isViewUnitDetail = false);
void OpenUnitProfileDialog(const ClanDispatchUnit& lentUnit);
void OpenNoHaveUnitProfile(int unitId, int rarity, bool isDispVoiceButton);

}
