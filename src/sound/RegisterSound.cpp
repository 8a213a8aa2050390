#include "sound/RegisterSound.h"

#include "sound/SoundManager.h"
#include "sound/movie/MovieManager.h"
#include "sound/movie/MoviePlayerForObj.h"
#include "sound/movie/MoviePlayerForUI.h"

void RegisterSound()
{
    REGISTER(MovieManager);
    REGISTER(MoviePlayerForObj);
    REGISTER(MoviePlayerForUI);
    REGISTER(Quendo::MovieManager);
    REGISTER(SoundManager);
}
