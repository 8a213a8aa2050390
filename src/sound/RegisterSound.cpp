#include "sound/RegisterSound.h"

#include "resource/BuiltInResources.h"
#include "sound/SoundManager.h"
#include "sound/audio/AudioManager.h"
#include "sound/movie/MovieManager.h"
#include "sound/movie/MoviePlayerForObj.h"
#include "sound/movie/MoviePlayerForUI.h"
#include "sound/movie/SubtitleManager.h"

void RegisterSound()
{
    REGISTER(AtomSourceEx);
    REGISTER(AudioManager);
    REGISTER(MovieManager);
    REGISTER(MoviePlayerForObj);
    REGISTER(MoviePlayerForUI);
    REGISTER(Quendo::MovieManager);
    REGISTER(SoundManager);
    REGISTER(SubtitleManager);
    RegisterDataAsset<SubtitleData>("SubtitleData");
}
