// Items and equipment as things that are owned: their pictures, lists and dialogs.
#pragma once

void RegisterItem();
