#include "runner/beside.h"

#include <future>

static std::future<void>& work_at_hand() {
  static std::future<void> work;  // gone before all that it may use: at exit this waits
  return work;
}

void beside_start(std::function<void()> work) {
  beside_wait();
  work_at_hand() = std::async(std::launch::async, std::move(work));
}

bool beside_busy() {
  auto& work = work_at_hand();
  return work.valid() && work.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
}

void beside_wait() {
  if (work_at_hand().valid()) work_at_hand().get();
}
