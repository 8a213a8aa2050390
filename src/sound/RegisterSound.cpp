/*
 * Registers the classes for sound, movies and subtitles in one call, one after the other, and the
 * subtitle data as an asset.
 */
#include "sound/RegisterSound.h"

#include "resource/BuiltInResources.h"
#include "sound/SoundManager.h"
#include "sound/SoundPlayOnPointFall.h"
#include "sound/audio/AudioManager.h"
#include "sound/audio/AudioOutPutAnalyzer.h"
#include "sound/movie/MovieManager.h"
#include "sound/movie/MoviePlayerForObj.h"
#include "sound/movie/MoviePlayerForUI.h"
#include "sound/movie/SubtitleManager.h"

void RegisterSound()
{
    REGISTER(AtomSourceEx);
    REGISTER(AudioManager);
    REGISTER(AudioOutPutAnalyzer);
    REGISTER(MovieManager);
    REGISTER(MoviePlayerForObj);
    REGISTER(MoviePlayerForUI);
    // Written with its namespace, as the plain name above already stands for another class.
    REGISTER(Quendo::MovieManager);
    REGISTER(SoundManager);
    REGISTER(SoundPlayOnPointFall);
    REGISTER(SubtitleManager);
    RegisterDataAsset<SubtitleData>("SubtitleData");
}
