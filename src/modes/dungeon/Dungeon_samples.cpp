/*
 * Lists the dungeon's confirm dialogs as samples, with made-up arguments and no callbacks.
 */
#include "modes/dungeon/DungeonDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenDungeonAreaConfirm("The Sock Drawer", nullptr));
SAMPLE_DIALOG(OpenQuestGotoDungeonConfirm(31001, nullptr, nullptr));
SAMPLE_DIALOG(OpenDungeonBossStartConfirm(nullptr, nullptr));
