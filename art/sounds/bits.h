// What many sounds are made of.
#pragma once
#include "art/sound.h"

inline double key(double number) { return 440 * std::exp2((number - 69) / 12); }  // 60 is the middle C

wave click(double hz, double half_life, int seed = 1);                  // something small and hard
wave knock(double hz, double half_life);                                // something heavy: its pitch falls at once
wave whoosh(double seconds, double top, double loudest, int seed = 1);  // air; `loudest` is a part of its time
wave metal(double seconds, double hz, double half_life);                // rings out of tune
wave chime(double seconds, double hz, double half_life = 0.15);         // rings in tune
wave coin(int seed);
wave brass(double seconds, double hz);
wave chord(double seconds, std::initializer_list<int> keys, wave (*instrument)(double, double));
wave revving(double seconds, const curve& firings, double rough = 0.3);  // an engine whose revs change
