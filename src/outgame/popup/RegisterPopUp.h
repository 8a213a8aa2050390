/*
 * Declares the function that makes the pop-up's class known.
 */
#pragma once

void RegisterPopUp();
