/*
 * Pays the fee back and leaves in one step, so it is paid once; an unknown type has a fee of 0.
 */
#include "game/online/ob_tournament.h"

#include "game/global.h"

OBJECT(ob_tournament);

real tournament_fee(const std::string& tournament_type) {
  return tournament_type == tournament::light  ? 10000
         : tournament_type == tournament::king ? 40000
         : tournament_type == tournament::pro  ? 200000
                                               : 0;
}

void ob_tournament::step() {
  global.money += tournament_fee(global.tournament_type);
  global.back = 1;
  instance_destroy();
}
