// The cards that players make of themselves.
#pragma once

void RegisterProfileCard();
