// What the frames of the livery editor's buttons show. The game draws them by these names, and art/editors paints them.
#pragma once

namespace tool {  // sp_buttons_tools; sp_pen has them, too
constexpr int pen = 0, line = 1, rectangle = 2, oval = 3, eraser = 4, dropper = 5, spray = 6, sticker = 7;
}  // namespace tool

namespace tool_button {  // sp_buttons_tools
constexpr int undo = 8;  // and redo
constexpr int refresh = 26, slow = 10, medium = 11, fast = 25;
constexpr int sizes = 12, rectangles = 15, ovals = 17;  // three widths; filled, or an outline +1
constexpr int previous_sticker = 19, next_sticker = 21, one_sticker = 22, sticker_row = 23;
}  // namespace tool_button
