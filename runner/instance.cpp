/*
 * Follows instances from creation to deletion. instance_enter gives a new one a slot in the id
 * table and puts it into its kind's list and into everybody before create() runs. Leaving just
 * marks it dead, so pointers and list positions hold until instances_forget_dead unlinks and
 * deletes the dead and frees their slots. References go through the id table, so they can outlive
 * their instance.
 */
#include "runner/instance.h"

#include "runner/draw.h"
#include "runner/loop.h"

// Ids: a place in this table and how often that place was given out. Place 0 is nobody's.
struct id_place {
  instance* who = nullptr;
  // Starts at 1 because generation 0 marks an empty reference.
  unsigned generation = 1;
};
static std::vector<id_place> places(1);
static std::vector<unsigned> free_places;

std::vector<instance*> everybody;  // in order of creation

any_ref::any_ref(const instance* i) {
  if (i && i->alive) slot = i->slot, generation = places[i->slot].generation;
}
instance* any_ref::find() const {
  // A slot is given out again with another generation: once the instance of {5, 1} is deleted,
  // place 5 says 2 and the old reference finds nothing.
  if (!generation || places[slot].generation != generation) return nullptr;
  auto* who = places[slot].who;
  return who && who->alive ? who : nullptr;
}
any_ref::operator bool() const { return find(); }

instance* object_kind::oldest() const {
  if (active)
    for (auto* i : members)
      if (i->active) return i;
  return nullptr;
}

void instance_enter(instance* made, object_kind& kind, const char* name, real x, real y) {
  if (free_places.empty()) {
    free_places.push_back(unsigned(places.size()));
    places.emplace_back();
  }
  made->slot = free_places.back();
  free_places.pop_back();
  places[made->slot].who = made;

  kind.name = name;
  kind.members.push_back(made);
  kind.active++;
  made->kind = &kind;
  made->alive = made->active = true;
  made->x = made->xprevious = x;
  made->y = made->yprevious = y;
  everybody.push_back(made);
  // Last, because create() may look itself up, make others or destroy itself.
  made->create();
}

static void set_active(instance* i, bool on) {
  if (!i || !i->alive || i->active == on) return;
  i->active = on;
  i->kind->active += on ? 1 : -1;
}

// out of the game at once; the memory stays until the end of the step
void instance_leave(instance* i) {
  // Must come before alive is cleared: set_active ignores the dead, and kind->active would stay
  // one too high.
  set_active(i, false);
  i->alive = false;
}

void instance::instance_destroy() {
  if (!alive || destroying) return;
  // alive stays true during destroy(), so this flag stops it from destroying the instance a second
  // time.
  destroying = true;
  destroy();
  instance_leave(this);
}

static std::vector<std::unique_ptr<instance>> blanks;
void instance_keep_blank(instance* blank) { blanks.emplace_back(blank); }

void instances_forget_dead() {
  blanks.clear();
  auto gone = [](instance* i) { return !i->alive; };
  std::vector<instance*> dead;
  for (auto* i : everybody)
    if (gone(i)) dead.push_back(i);
  if (dead.empty()) return;
  std::erase_if(everybody, gone);
  // Before the deletes, since gone() reads the instances.
  for (auto* i : dead) std::erase_if(i->kind->members, gone);
  for (auto* i : dead) {
    places[i->slot].who = nullptr;
    places[i->slot].generation++;
    free_places.push_back(i->slot);
    delete i;
  }
}

void instance::motion_add(real direction, real speed) {
  hspeed += lengthdir_x(speed, direction);
  vspeed += lengthdir_y(speed, direction);
}

void instance::draw() {
  if (sprite_exists(sprite_index))
    draw_sprite_ext(sprite_index, image_index, x, y, image_xscale, image_yscale, image_angle, image_blend, image_alpha);
}

box instance::mask() const {
  // Right below left marks an empty mask, which overlap() refuses.
  if (!sprite_exists(sprite_index)) return {1, 1, 0, 0};
  real xo = sprite_get_xoffset(sprite_index), yo = sprite_get_yoffset(sprite_index);
  real x1 = x + (sprite_get_bbox_left(sprite_index) - xo) * image_xscale;
  real x2 = x + (sprite_get_bbox_right(sprite_index) - xo) * image_xscale;
  real y1 = y + (sprite_get_bbox_top(sprite_index) - yo) * image_yscale;
  real y2 = y + (sprite_get_bbox_bottom(sprite_index) - yo) * image_yscale;
  // A negative scale swaps the edges: with x 100, origin 16, edges 0 and 31 and scale -1, x1 is
  // 116 and x2 is 85.
  return {min(x1, x2), min(y1, y2), max(x1, x2), max(y1, y2)};
}

void destroy_kind(object_kind& kind) {
  // By index and with a fixed count: destroy() may make new members, which can move the list;
  // those are spared.
  for (size_t n = 0, count = kind.members.size(); n < count; n++) kind.members[n]->instance_destroy();
}
void activate_kind(object_kind& kind, bool on) {
  if (on ? kind.active == int(kind.members.size()) : kind.active == 0) return;
  for (auto* i : kind.members) set_active(i, on);
}
void instance_deactivate_object(const any_ref& r) { set_active(r.find(), false); }
void instance_activate_object(const any_ref& r) { set_active(r.find(), true); }

static bool overlap(const instance& i, const box& area) {
  box m = i.mask();
  if (m.right < m.left) return false;
  // Touching edges count, so a point, given as a box without size, can hit.
  return m.left <= max(area.left, area.right) && m.right >= min(area.left, area.right) &&
         m.top <= max(area.top, area.bottom) && m.bottom >= min(area.top, area.bottom);
}
instance* hit(object_kind& kind, box area, const instance* except) {
  for (auto* i : kind.members)
    if (i->active && i != except && overlap(*i, area)) return i;
  return nullptr;
}
bool hits(const any_ref& r, box area) {
  auto* i = r.find();
  return i && i->active && overlap(*i, area);
}
