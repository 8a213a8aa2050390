// What tells the player of his rewards.
#pragma once

void RegisterReward();
