// What screens, header and footer ask features that they don't know. Each feature answers where it registers itself.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

enum class eMovieType : int;
struct CampaignMasterData;
struct MovieData;

namespace ScreenQuestions {

// outgame/home/RegisterHome.cpp
inline Func<bool> IsHomeNotification;   // something waits for the player there

// outgame/store/RegisterStore.cpp
inline Action<> OpenChargesGold, OpenChargesJewel, OpenChargesStamina;
inline Action<int, Action<>> OpenChargesBattleLimit;   // so that he can fight this quest again today; and then

// outgame/web/RegisterWeb.cpp
inline Func<bool> IsOpenWebView;

// outgame/title/RegisterTitle.cpp
inline Func<MovieData, eMovieType> ChangeMovie;   // what the season shows instead; none: nothing else

// modes/room/RegisterRoom.cpp
inline Func<bool> IsOtherRoom;   // the room that is shown is another player's

// outgame/campaign/RegisterCampaign.cpp
inline Action<const List<CampaignMasterData>&, const std::string&, bool, Action<>> OpenCampaignDetailList;

}
