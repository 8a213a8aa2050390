/*
 * Makes MovieController and MovieScreen known to the engine through REGISTER.
 */
#include "engine/movie/RegisterMovie.h"

#include "engine/movie/MovieScreen.h"

void RegisterMovie()
{
    REGISTER(MovieController);
    REGISTER(MovieScreen);
}
