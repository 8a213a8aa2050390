// Steps for scripts, which can't know what people in the room do next:
//     people seed 7                    from now on everything happens by the same chances
//     people use 100101 1012           this unit is put beside that item, and uses it
//     print people                     who does what (RoomObjectBase::eState); also: await people ItemAnime
#pragma once

void AddPeopleSteps();
