// Numbers in a text, as printf writes them. For short texts: longer ones are cut.
#pragma once

#include <cstdio>
#include <string>

std::string Format(const char* format, auto... values)
{
    char text[512];
    snprintf(text, sizeof text, format, values...);
    return text;
}
