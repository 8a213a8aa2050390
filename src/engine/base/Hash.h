// Digests as the servers write them: two lower-case hexadecimal digits a byte.
#pragma once

#include <string>

std::string Md5Text(std::string_view bytes);
