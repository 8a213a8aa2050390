// The dialogs that every screen uses, and what they are made of.
#pragma once

void RegisterDialogs();
