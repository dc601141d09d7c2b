#include "game/ui/pull_down_menu.h"

#include "game/util/ease.h"

constexpr int out_at[] = {220, 160, 90, 20}, folded_at = -110;

void pull_down_menu::start_folded(real row) {
  fold(row);
  for (int n = 0; n < 4; n++) current_button_y[n] = button_y[n];
}
void pull_down_menu::fold(real row, real size) {
  out = false;
  for (int n = 0; n < 4; n++) button_y[n] = row + (n ? folded_at * size : real(0));
}
void pull_down_menu::unfold(real row, real size) {
  out = true;
  for (int n = 0; n < 4; n++) button_y[n] = row + out_at[n] * size;
}
void pull_down_menu::slide() {
  for (int n = 0; n < 4; n++) glide(current_button_y[n], button_y[n], 0.25);
}
