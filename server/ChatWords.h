// What may be said in a chat. Others see it, so each post is checked.
#pragma once

#include <cstdint>
#include <string>

namespace ChatWords {

void RequireText(const std::string& text);
void RequireStamp(const std::string& text, int64_t time);   // its number, as text

}
