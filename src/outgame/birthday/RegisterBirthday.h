/*
 * Declares the function that registers the birthday dialog parts.
 */
#pragma once

void RegisterBirthday();
