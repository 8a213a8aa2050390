// The settings of the device: what the player chooses once and for all.
#pragma once

void RegisterSetting();
