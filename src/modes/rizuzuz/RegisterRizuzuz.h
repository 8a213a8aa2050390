// The classes of story events, for templates.
#pragma once

void RegisterRizuzuz();
