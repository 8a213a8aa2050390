// The vote for the favourite character.
#pragma once

void RegisterVote();
