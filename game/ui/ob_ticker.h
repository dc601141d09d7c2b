/*
 * Declares an instance type that adds no fields or methods.
 */
#pragma once
#include "game/objects.h"

struct ob_ticker : instance {};
