#include "sound/JukeboxUtil.h"

#include "data/master/MasterDataManager.h"
#include "data/player/UserData.h"

Ref<const Master::MusicContent> JukeboxUtil::GetJukeboxData(eBGMKey bgmKey)
{
    auto user = UserData::Instance();
    Shared<MusicIdData> choice = user ? user->JukeboxDataDic.Get(bgmKey, nullptr) : nullptr;
    return choice && choice->music_id ? MasterDataManager::Instance()->masterMusicContent->Get(choice->music_id)
                                      : nullptr;
}
