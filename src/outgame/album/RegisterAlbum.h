// What the player can look at again.
#pragma once

void RegisterAlbum();
