#pragma once

namespace Dialogs {

void OpenRoomUnitEdit();   // who lives on which floor

}
