// Flat patterns for liveries. The car's own shading is laid over them, and they show on painted metal only.
#pragma once
#include <cmath>

#include "art/canvas.h"

// where a car is on the canvas
constexpr int ground = 71, sill = 62, belt = 34, door_x = 106, door_y = 47;

using field = std::function<colour(int x, int y)>;
void everywhere(canvas& c, const field& f);  // clear leaves the paint

double noise(double x, double y, int seed);  // soft hills, 0 to 1

void camouflage(canvas& c, const std::vector<colour>& tones, int seed, double size = 13);
void pixels_of(canvas& c, const std::vector<colour>& tones, int seed, int size);
void facets(canvas& c, const std::vector<colour>& tones, int seed, int size);
void fade(canvas& c, const std::vector<colour>& rear_to_front, int step = 4);  // hard steps with ragged joints
void weave(canvas& c, colour light, colour dark);
void splatter(canvas& c, const std::vector<colour>& inks, int seed, int drops, double largest = 8);
void flames(canvas& c, const std::vector<colour>& outer_to_inner, int seed, double reach = 110);
void speed_lines(canvas& c, const std::vector<colour>& inks, int seed, int lines);
void sweep(canvas& c, colour k, double from, double lean, double wide, double bend = 0);  // a band across the car
void side_stripe(canvas& c, int y, int thick, colour k, int from = 2, int to = 217);
void zigzag(canvas& c, colour k, int y, int tall, int thick, int seed);
void claws(canvas& c, colour k, int x, int y, int n = 4);
void animal_stripes(canvas& c, colour k, int seed);
void dots(canvas& c, colour k, int apart, double radius);
void roundel(canvas& c, std::string_view number, colour field, colour ink_, int x = door_x, int y = door_y);
// as large as they fit between the wheels
void words(canvas& c, std::string_view text, colour k, colour edge, int x = door_x, int y = door_y, int room = 62);
void shark_mouth(canvas& c);
void hexagons(canvas& c, const std::vector<colour>& rear_to_front, int size, double share);
void circuits(canvas& c, colour k, int seed);
void waves(canvas& c, const std::vector<colour>& deep_to_foam, double tall);
void sunrays(canvas& c, colour a, double x, double y, int rays);
void scatter(canvas& c, int seed, int n, const std::function<void(int x, int y, double dice)>& draw);
void heart(canvas& c, int x, int y, int size, colour k);
void star(canvas& c, double x, double y, double size, colour k);
void blossom(canvas& c, double x, double y, double size, colour k, colour middle);
void tribal(canvas& c, colour k, colour shadow);
void checks(canvas& c, int top, int rows, int size, colour a, colour b);
void rust(canvas& c, int seed, double much);
