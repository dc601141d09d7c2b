#include "game/car/rival_cars.h"

#include <vector>

#include "content/cars.h"
#include "runner/maths.h"

// What stands twice is met twice as often.
// clang-format off
static const struct {
  const char* drivetrain;
  std::vector<int> modest, strong;  // the light class has only the modest ones
} fields[] = {
    {rwd, {13, 22, 35, 41, 46, 47, 51, 56, 66, 74, 78, 89},
          {14, 15, 17, 18, 19, 23, 24, 25, 26, 27, 28, 29, 31, 32, 33, 34, 36, 37, 42, 43, 44, 49, 50, 52, 59, 60, 61,
           62, 68, 70, 71, 75, 76, 79, 80, 81, 10, 9, 8, 7, 11, 3, 88}},
    {awd, {64, 77, 83, 86, 87, 87}, {38, 30, 20, 6, 2, 57, 67, 85, 54, 53, 45}},
    {fwd, {4, 5, 12, 39, 48, 55, 58, 63, 65, 69, 72, 73, 82}, {40, 84, 16, 1, 0, 21, 40}},
};
// clang-format on

real car_choose_random(const std::string& drivetrain, bool light) {
  for (auto& [wheels, modest, strong] : fields) {
    if (drivetrain != wheels) continue;
    const size_t n(irandom(modest.size() + (light ? 0 : strong.size()) - 1));
    return n < modest.size() ? modest[n] : strong[n - modest.size()];
  }
  return 0;
}
