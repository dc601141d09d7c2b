// What stands inside garages, showrooms and shops. (x, foot) is the lower left corner unless a line says otherwise.
#pragma once
#include "art/shops.h"

namespace inside {
void bricks(canvas& c, int x, int y, int w, int h, colour tone, int seed);
void panels(canvas& c, int x, int y, int w, int h, int wide, int high, colour tone);
void polished(canvas& c, int from, const leaves& tones, int tile, double shine);  // a floor that mirrors the wall
void roof_beams(canvas& c, int y, colour steel, colour dark);
void tube_lamp(canvas& c, int x, int y, int w, colour light, int chain);
void hanging_lamp(canvas& c, int x, int y, colour shade, colour light);
void cabinet(canvas& c, int x, int foot, int w, int h, colour tone);  // drawers
void bench(canvas& c, int x, int foot, int w, colour top, colour legs);
void tool_board(canvas& c, int x, int y, int w, int h, colour board, int seed);
void tyre_rack(canvas& c, int x, int foot, int w, int shelves, colour steel);
void shelf(canvas& c, int x, int foot, int w, int shelves, colour wood, int seed);  // cans, boxes, bottles
void plant(canvas& c, int x, int foot, int high, colour pot);
void poster(canvas& c, int x, int y, int w, int h, int n);
void window(canvas& c, int x, int y, int w, int h, colour frame, int columns, int rows,
            const std::function<void(canvas&)>& view);
void trophy(canvas& c, int x, int foot, int high);
void compressor(canvas& c, int x, int foot, colour tone);
}  // namespace inside
