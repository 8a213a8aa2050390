// Lets the sound of movies be heard.
#pragma once

namespace MovieMixer {

void Connect();   // every movie that starts from now on plays at the world's mixer, if it has one

}
