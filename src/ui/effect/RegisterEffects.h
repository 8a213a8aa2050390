// Effects on the whole picture.
#pragma once

void RegisterEffects();
