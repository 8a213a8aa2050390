// A step for scripts that save a profile card:
//     card-picture     the player's last saved picture shows the card as it fills the screen now
#pragma once

void AddProfileCardStep();
