// Steps for scripts that furnish a room: a finger that touches a cell or an item, moves and is lifted.
#pragma once

//     room touch floor 5 7    puts a finger on this cell; "wall 20 1" is one of the walls
//     room touch item 1002    on what is seen of the first item of this id; "balloon 1002" on what floats above it
//     room move floor 8 9     the finger slides there
//     room lift
//     room find 1002 8 9 Left   an error unless one of these items stands there, turned this way
//     room expect 1001 2 15   an error unless the first of these items has level 2, and made 15 that wait
//     print room              all that stands on this floor
void AddRoomSteps();
