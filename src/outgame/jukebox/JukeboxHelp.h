// The two buttons for whoever doesn't know the jukebox yet, on each of its screens.
#pragma once

class CustomUIButton;

void BindJukeboxHelp(CustomUIButton& howToButton, CustomUIButton& helpButton);
