/*
 * Hands the Animator class to the REGISTER macro when called.
 */
#include "engine/animator/RegisterAnimator.h"

#include "engine/animator/Animator.h"

void RegisterAnimator() { REGISTER(Animator); }
