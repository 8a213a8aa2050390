// What home does with the server's answer, and with the player's state before it shows itself.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

class PartsHomeBanner;
class SceneObject;
struct HomeIndexReceiveParam;

namespace HomeUtility {

void AskForHomeIndex(Action<const HomeIndexReceiveParam&> onAnswer, Action<> onEnd);
void HomeIndexInitCommon(const HomeIndexReceiveParam& answer);   // the clan, and the footer's marks
bool RequestHomeIndexCommon();   // afterwards, also without an answer: whether the gacha's exchange may be announced
void SetupDisplayCommon();       // missions and badges anew
bool IsHomeNotification();       // something waits for the player there
List<Ref<PartsHomeBanner>> CreateHomeBannerList(Ref<SceneObject> parent);   // of the modes that run now

}
