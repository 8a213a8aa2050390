/*
 * Queues a music request at the ApiManager and runs it at once, with a callback for when it is
 * done. Buying also sends the coins the player has now. Choosing a song records the choice locally
 * as well.
 */
#include "outgame/jukebox/JukeboxShop.h"

#include "network/ApiManager.h"
#include "outgame/jukebox/JukeboxDefine.h"
#include "outgame/jukebox/JukeboxRequests.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"

void JukeboxUtil::GetJukeboxTop(Action<> onDone)
{
    auto api = ApiManager::Instance();
    api->AddMusicTopPostParam({});
    api->Exec(std::move(onDone));
}

void JukeboxUtil::GetBuy(int musicId, Action<> onDone)
{
    auto api = ApiManager::Instance();
    api->AddMusicBuyPostParam({.musicId = musicId, .roomCoin = UserData::Instance()->RoomCoin()});
    api->Exec(std::move(onDone));
}

void JukeboxUtil::PostSetList(int tab, int musicId, Action<> onDone)
{
    auto api = ApiManager::Instance();
    MusicIdData choice{JukeboxDefine::TABS[tab].key, musicId};
    api->AddMusicSetPostParam({.bgm = {choice}});
    api->Exec(Bind(ViewManager::Instance(), [choice, onDone = std::move(onDone)] {
        // Stored before onDone, so that a list filled again there already finds the new choice.
        UserData::Instance()->JukeboxDataDic.Set(choice.bgmKey, MakeShared<MusicIdData>(choice));
        ViewManager::Instance()->Interruption.UpdateInterruption();
        onDone();
    }));
}
