// Where bodies and wheels of the first twelve models sat before all models stood in one table.
#pragma once
struct ob_car;

void scr_car_var(ob_car& of);  // other models keep what they have
