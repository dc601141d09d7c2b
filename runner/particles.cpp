/*
 * Moves and draws particles for the game's step and Draw. A particle draws its starting values
 * once, at birth, and keeps a shared pointer to its type, from which everything else is read each
 * time, so a changed type also changes the particles already in flight. Each step moves the
 * particles, drops those whose life is over and then lets the emitters add new ones. Drawing first
 * tries to paint dense smoke on a coarse layer, falls back to painting one particle after another,
 * and leaves the additive ones for last. Systems belong to the handles that callers hold; the list
 * here only watches them.
 */
#include "runner/particles.h"

#include <algorithm>

#include "runner/batch.h"

namespace {
// a value at birth, and how it changes from then on
struct course {
  // `lo` and `hi` bound the value at birth, `increase` is added each step, and `wiggle` is the
  // most it swings to either side.
  double lo = 0, hi = 0, increase = 0, wiggle = 0;
  // Equal bounds return at once, so a fixed value uses up no random number.
  double start() const { return lo == hi ? lo : lo + (hi - lo) * random(1).v; }
};
course course_of(real lo, real hi, real increase, real wiggle) { return {lo.v, hi.v, increase.v, wiggle.v}; }
}  // namespace

// `exists` is a flag and not the end of the object, because particles and emitters may still hold
// a destroyed type.
struct made_type {
  bool exists = true;
  sprite picture;
  bool animate = false, stretch = false, random_frame = false, relative = false, additive = false;
  course size{1, 1}, speed, direction, angle;
  double xscale = 1, yscale = 1, life_lo = 100, life_hi = 100;
  double gravity = 0, gravity_direction = 270;
  // Never empty: over_life takes one from the size, and the setters put in one to three values.
  std::vector<colour> colours{c_white};
  std::vector<double> alphas{1};
};

// Until part_emitter_stream gives it a type, it emits nothing.
struct made_emitter {
  bool exists = true;
  double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
  bool ellipse = false, gaussian = false;
  std::shared_ptr<made_type> type;
  int each_step = 0;
};

namespace {
struct particle {
  std::shared_ptr<made_type> type;
  // Position is relative to the system, so moving the system carries along all that it has already
  // made.
  double x, y, speed, direction, size, angle, frame;
  // `phase` is 0 to 15, so that particles born in the same step don't swing together.
  int life, phase, age = 0;

  // The swing is added to what is returned and never stored, so it can't pile up. With base 10 and
  // wiggle 2, `at` 0 gives 8, 4 gives 10, 8 gives 12 and 12 gives 10 again.
  double wiggled(double base, const course& c) const {
    if (c.wiggle == 0) return base;
    int at = (age + phase) % 16;  // up for eight steps, down for eight
    return base + c.wiggle * (at < 8 ? at / 4.0 - 1 : 3 - at / 4.0);
  }
  void move();
  void draw(double left, double top) const;
};

// what falls stops at 0; what began below it may go on there
double grown(double v, double increase) { return v >= 0 && increase < 0 ? std::max(0.0, v + increase) : v + increase; }

// the even steps over a life: one, two or three values
template <class T, class Mix>
auto over_life(const std::vector<T>& steps, double k, Mix mix) {
  // With three values and k = 0.75, `at` is 1.5, so the second and third are mixed half and half.
  // At k = 1 there is no next value and the last is returned as it is.
  double at = k * double(steps.size() - 1);
  size_t i = std::min(size_t(at), steps.size() - 1);
  return i + 1 < steps.size() ? mix(steps[i], steps[i + 1], at - double(i)) : steps[i];
}
}  // namespace

// `age` counts steps and moves the pattern of the billows; `x` and `y` are added to each particle
// when it is drawn.
struct made_system {
  bool exists = true, automatic = true, billows = false;
  double depth = 0, x = 0, y = 0, age = 0;
  std::vector<particle> particles;
  std::vector<std::shared_ptr<made_emitter>> emitters;

  void add(const std::shared_ptr<made_type>& t, double px, double py) {
    // At least one step, because draw divides by it.
    int life = int(std::max(1.0, course{t->life_lo, t->life_hi}.start()));
    // A type without a sprite has no frames, and the outer max keeps the range from becoming
    // negative.
    double frame = t->random_frame ? irandom(std::max(0.0, sprite_get_number(t->picture).v - 1)).v : 0;
    // Braces are evaluated from left to right, so the random numbers are drawn in a fixed order.
    particles.push_back({t, px, py, t->speed.start(), t->direction.start(), t->size.start(), t->angle.start(), frame,
                         life, int(irandom(15))});
  }
  void emit(const made_emitter& e);
  void step();
};

namespace {
// Weak, so a system goes away with its last handle; particles_step clears out what is left of it
// here.
std::vector<std::weak_ptr<made_system>> systems;

// The lasting values change first, then gravity bends them, and only then does the wiggled copy
// move the particle.
void particle::move() {
  const made_type& t = *type;
  speed = grown(speed, t.speed.increase), direction += t.direction.increase;
  size = grown(size, t.size.increase), angle += t.angle.increase;
  // Speed and gravity are added as vectors and turned back into a length and a direction: speed 3
  // to the right with gravity 4 downwards becomes speed 5.
  if (t.gravity != 0) {
    real dx = lengthdir_x(speed, direction) + lengthdir_x(t.gravity, t.gravity_direction);
    real dy = lengthdir_y(speed, direction) + lengthdir_y(t.gravity, t.gravity_direction);
    speed = std::hypot(dx.v, dy.v);
    // At a standstill there is no direction to compute, so the old one stays.
    if (speed > 0) direction = point_direction(0, 0, dx, dy).v;
  }
  double fast = wiggled(speed, t.speed), way = wiggled(direction, t.direction);
  x += lengthdir_x(fast, way).v, y += lengthdir_y(fast, way).v;
  if (t.animate && !t.stretch) frame++;
  age++;
}

void particle::draw(double left, double top) const {
  const made_type& t = *type;
  // A wiggle may take a small size below 0, which would mirror the picture; it stops at 0 instead.
  // Since step removes a particle once its age reaches its life, `k` stays below 1.
  double k = double(age) / life, shown = frame, big = std::max(0.0, wiggled(size, t.size));
  // Stretched animation runs once over the life, from the frame at birth: 8 frames at age 25 of
  // 100 show two frames further on.
  if (t.animate && t.stretch) shown += k * sprite_get_number(t.picture).v;
  double turned = wiggled(angle, t.angle) + (t.relative ? direction : 0);
  colour c = over_life(t.colours, k, [](colour a, colour b, double at) { return merge_colour(a, b, at); });
  double a = over_life(t.alphas, k, [](double from, double to, double at) { return from + (to - from) * at; });
  draw_sprite_ext(t.picture, shown, left + x, top + y, t.xscale * big, t.yscale * big, turned, c, a);
}

// A handle may be empty, or may point to something destroyed through another handle; both count as
// dead.
bool alive(const particle_system& ps) { return ps.made && ps.made->exists; }
bool alive(const particle_type& pt) { return pt.made && pt.made->exists; }
// the type to change; a dead one takes the changes in vain
made_type& changed(const particle_type& pt) {
  // Emptied at each use by a dead handle, so nothing written to it lasts until the next call.
  static made_type nowhere;
  return alive(pt) ? *pt.made : nowhere = {};
}
}  // namespace

void made_system::emit(const made_emitter& e) {
  for (int i = 0; i < e.each_step; i++) {
    double across, down;  // -1 to 1
    // The mean of three random numbers gathers around the middle but still keeps within -1 to 1.
    auto chance = [&] { return e.gaussian ? (random(2) + random(2) + random(2)).v / 3 - 1 : random(2).v - 1; };
    // For an ellipse, points outside the unit circle are thrown away and drawn again, which keeps
    // the spread from crowding at the rim.
    do across = chance(), down = chance();
    while (e.ellipse && across * across + down * down > 1);
    // Scales from the middle of the region: x1 = 100, x2 = 200 and across = 0.5 give 175.
    add(e.type, (e.x1 + e.x2) / 2 + across * (e.x2 - e.x1) / 2, (e.y1 + e.y2) / 2 + down * (e.y2 - e.y1) / 2);
  }
}

// Emitting comes last, so new particles are seen at age 0 in the place of their birth, before
// their first move.
void made_system::step() {
  age++;
  for (particle& p : particles) p.move();
  std::erase_if(particles, [](const particle& p) { return p.age >= p.life; });
  for (auto& e : emitters)
    if (e->type && e->type->exists) emit(*e);
}

particle_system part_system_create() {
  auto made = std::make_shared<made_system>();
  // Added at the end, which is what gives particles_to_draw its order from old to new.
  systems.push_back(made);
  return {made};
}
bool part_system_exists(const particle_system& ps) { return alive(ps); }
void part_system_destroy(const particle_system& ps) {
  // Emptying it frees particles and emitters at once, while other handles to it can still ask
  // whether it exists.
  if (alive(ps)) *ps.made = {}, ps.made->exists = false;
}
void part_system_depth(const particle_system& ps, real depth) {
  if (alive(ps)) ps.made->depth = depth.v;
}
void part_system_position(const particle_system& ps, real x, real y) {
  if (alive(ps)) ps.made->x = x.v, ps.made->y = y.v;
}
void part_system_automatic_draw(const particle_system& ps, real on) {
  if (alive(ps)) ps.made->automatic = bool(on);
}
void part_system_billows(const particle_system& ps, real on) {
  if (alive(ps)) ps.made->billows = bool(on);
}
// This comes on top of the step that particles_step gives each living system.
void part_system_update(const particle_system& ps) {
  if (alive(ps)) ps.made->step();
}

// The layer says how dense the smoke is. There this puts balls with hard edges, a pixel for each unit of the room.
static surface made_of_balls(const surface& layer, double x, double y, double cell, double age, const area& part) {
  static surface balls;
  const double w = surface_get_width(layer).v * cell, h = surface_get_height(layer).v * cell;
  if (!surface_exists(balls)) balls = surface_create(w, h);
  surface_resize(balls, w, h);
  surface_set_target(balls);
  const shader billows{program_for_billows};
  shader_set(billows);
  // The place drifts with age by 1.5 units across and 0.5 down each step, so the pattern flows
  // even when the view rests.
  shader_set_uniform_f(shader_get_uniform(billows, "place"), x + age * 1.5, y + age * 0.5, cell, age);
  // Replaces what the surface held, so it needs no clearing. Outside `part` old pixels may remain,
  // and the caller must draw that part only.
  draw_set_blend_mode_ext(bm_one, bm_zero);
  draw_surface_part_ext(layer, part.left, part.top, part.right - part.left, part.bottom - part.top, part.left * cell,
                        part.top * cell, cell, cell, c_white, 1);
  shader_reset();
  surface_reset_target();
  return balls;
}

// Smoke is hundreds of large clouds, one over another. Where a unit of the room has four pixels, they are painted on a
// layer of their own that has one: a quarter of the work. So is smoke of a single colour, which only covers.
static bool draw_clouds(const made_system& s) {
  const bool covers = state.fog;
  // The layer is blended in a fixed way, so another blend mode or a shader already in use rules it
  // out.
  if (!painting || (target.xscale < 2 && !covers) || state.blend != bm_normal || state.program >= 0) return false;
  double area = 0, left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;
  for (const particle& p : s.particles) {
    if (p.type->additive) continue;
    double w = sprite_get_width(p.type->picture).v * p.size, h = sprite_get_height(p.type->picture).v * p.size;
    // The origin may lie anywhere in the frame, so the whole diagonal is the furthest a turned
    // picture can reach: 60 by 80 gives 100.
    double reach = std::hypot(w, h) * std::max(1.0, std::max(p.type->xscale, p.type->yscale));
    if (s.billows) reach /= 2;  // their clouds turn about their middle
    area += w * h;
    left = std::min(left, s.x + p.x - reach), right = std::max(right, s.x + p.x + reach);
    top = std::min(top, s.y + p.y - reach), bottom = std::max(bottom, s.y + p.y + reach);
  }
  struct area view = target_area();
  double screen = (view.right - view.left) * (view.bottom - view.top);
  // Plain smoke must add up to at least one full view before a layer is used; billows need the
  // layer in any case, as their shader reads it.
  if (area == 0 || (!s.billows && area < screen)) return false;
  // units that share a pixel; dense smoke has no edges inside, and billows get theirs later
  const double cell = !s.billows && area < 4 * screen ? 1 : 2;
  // Rounded down to a multiple of `cell`, so the coarse pixels stay fixed to the room and don't
  // crawl when the view moves: 101.5 becomes 100 when `cell` is 2.
  double x = std::floor(view.left / cell) * cell, y = std::floor(view.top / cell) * cell;
  double w = std::ceil((view.right - x) / cell), h = std::ceil((view.bottom - y) / cell);

  static surface layer;
  if (!surface_exists(layer)) layer = surface_create(w, h);
  surface_resize(layer, w, h);
  // Put back at the end; everything between changes transform, blending or target.
  drawing_state kept = state;
  // The caller's translation must not act twice: it is left out here and applied once, when the
  // layer is drawn on the target.
  d3d_transform_set_identity();
  surface_set_target(layer);
  draw_clear_alpha(c_black, 0);
  target_fits(x, y, w * cell, h * cell);
  for (const particle& p : s.particles)
    if (!p.type->additive) p.draw(s.x, s.y);
  surface_reset_target();

  // From room units to pixels of the layer, rounded outwards. With x = 100 and `cell` 2, a left
  // edge of 131 becomes pixel 15, which is drawn at 130.
  left = std::max(0.0, std::floor((left - x) / cell)), top = std::max(0.0, std::floor((top - y) / cell));
  right = std::ceil((right - x) / cell), bottom = std::ceil((bottom - y) / cell);
  surface picture = layer;
  double size = cell;  // of its pixels
  // The balls have one pixel for each unit, so the bounds go back to units and `size` becomes 1.
  if (s.billows && !covers) {
    picture = made_of_balls(layer, x, y, cell, s.age, {left, top, right, bottom});
    left *= cell, top *= cell, right *= cell, bottom *= cell, size = 1;
  }
  if (covers) texture_set_interpolation(true);
  else draw_set_blend_mode_ext(bm_one, bm_inv_src_alpha);  // the layer's colours are already scaled by their alpha
  d3d_transform_set_translation(kept.x, kept.y, 0);
  draw_surface_part_ext(picture, left, top, right - left, bottom - top, x + left * size, y + top * size, size, size,
                        c_white, 1);
  // The state is assigned directly and not through the draw functions, so the flag has to be
  // raised here.
  state = kept, state_touched = true;
  return true;
}

// Two passes, so the blend mode changes once and not with each additive particle among the others.
void part_system_drawit(const particle_system& ps) {
  if (!alive(ps)) return;
  bool any_additive = false, drawn = draw_clouds(*ps.made);
  for (const particle& p : ps.made->particles)
    if (p.type->additive) any_additive = true;
    else if (!drawn) p.draw(ps.made->x, ps.made->y);
  if (!any_additive) return;
  drawing_state kept = state;
  draw_set_blend_mode(bm_add);
  for (const particle& p : ps.made->particles)
    if (p.type->additive) p.draw(ps.made->x, ps.made->y);
  state = kept, state_touched = true;
}

particle_type part_type_create() { return {std::make_shared<made_type>()}; }
bool part_type_exists(const particle_type& pt) { return alive(pt); }
void part_type_destroy(const particle_type& pt) {
  if (pt.made) pt.made->exists = false;  // those in flight go on to their end
}
void part_type_sprite(const particle_type& pt, const sprite& s, real animate, real stretch, real random) {
  // The picture and its animation change for living particles too; `random_frame` matters only at
  // birth.
  made_type& t = changed(pt);
  t.picture = s, t.animate = bool(animate), t.stretch = bool(stretch), t.random_frame = bool(random);
}
void part_type_size(const particle_type& pt, real lo, real hi, real increase, real wiggle) {
  changed(pt).size = course_of(lo, hi, increase, wiggle);
}
void part_type_scale(const particle_type& pt, real xs, real ys) {
  changed(pt).xscale = xs.v, changed(pt).yscale = ys.v;
}
void part_type_speed(const particle_type& pt, real lo, real hi, real increase, real wiggle) {
  changed(pt).speed = course_of(lo, hi, increase, wiggle);
}
void part_type_direction(const particle_type& pt, real lo, real hi, real increase, real wiggle) {
  changed(pt).direction = course_of(lo, hi, increase, wiggle);
}
void part_type_orientation(const particle_type& pt, real lo, real hi, real increase, real wiggle, real relative) {
  changed(pt).angle = course_of(lo, hi, increase, wiggle), changed(pt).relative = bool(relative);
}
void part_type_gravity(const particle_type& pt, real amount, real direction) {
  changed(pt).gravity = amount.v, changed(pt).gravity_direction = direction.v;
}
void part_type_life(const particle_type& pt, real lo, real hi) {
  // Whole steps, and only for particles born from now on, as the living ones have drawn their life
  // already.
  changed(pt).life_lo = std::trunc(lo.v), changed(pt).life_hi = std::trunc(hi.v);
}
void part_type_blend(const particle_type& pt, real additive) { changed(pt).additive = bool(additive); }
void part_type_colour1(const particle_type& pt, colour c1) { changed(pt).colours = {c1}; }
void part_type_colour2(const particle_type& pt, colour c1, colour c2) { changed(pt).colours = {c1, c2}; }
void part_type_colour3(const particle_type& pt, colour c1, colour c2, colour c3) { changed(pt).colours = {c1, c2, c3}; }
void part_type_alpha1(const particle_type& pt, real a1) { changed(pt).alphas = {a1.v}; }
void part_type_alpha2(const particle_type& pt, real a1, real a2) { changed(pt).alphas = {a1.v, a2.v}; }
void part_type_alpha3(const particle_type& pt, real a1, real a2, real a3) { changed(pt).alphas = {a1.v, a2.v, a3.v}; }

particle_emitter part_emitter_create(const particle_system& ps) {
  if (!alive(ps)) return {};
  // The system shares ownership, so the emitter keeps working even if the caller drops this
  // handle.
  return {ps.made->emitters.emplace_back(std::make_shared<made_emitter>())};
}
bool part_emitter_exists(const particle_system& ps, const particle_emitter& pe) {
  // Looks for the same object in this very system, so an emitter of another system, or of a
  // destroyed one, doesn't count.
  return alive(ps) && pe.made && std::count(ps.made->emitters.begin(), ps.made->emitters.end(), pe.made);
}
void part_emitter_destroy(const particle_system& ps, const particle_emitter& pe) {
  if (alive(ps)) std::erase(ps.made->emitters, pe.made);
}
void part_emitter_region(const particle_system& ps, const particle_emitter& pe, real x1, real x2, real y1, real y2,
                         real shape, real distribution) {
  if (!part_emitter_exists(ps, pe)) return;
  made_emitter& e = *pe.made;
  e.x1 = x1.v, e.x2 = x2.v, e.y1 = y1.v, e.y2 = y2.v;
  e.ellipse = int(shape) == ps_shape_ellipse, e.gaussian = int(distribution) == ps_distr_gaussian;
}
void part_emitter_stream(const particle_system& ps, const particle_emitter& pe, const particle_type& pt, real number) {
  // The emitter holds on to the type, but step passes it over once the type is destroyed.
  if (part_emitter_exists(ps, pe)) pe.made->type = pt.made, pe.made->each_step = int(number);
}
void part_particles_create(const particle_system& ps, real x, real y, const particle_type& pt, real number) {
  for (int i = int(number); i > 0 && alive(ps) && alive(pt); i--) ps.made->add(pt.made, x.v, y.v);
}

void particles_step() {
  std::erase_if(systems, [](auto& s) { return s.expired(); });
  // Locking keeps a system alive through its own step. Those with automatic drawing switched off
  // are stepped as well.
  for (size_t i = 0; i < systems.size(); i++)
    if (auto s = systems[i].lock(); s && s->exists) s->step();
}
// In order of creation and not sorted by depth, which is passed along for the caller. The handles
// returned keep the systems alive while they are drawn.
std::vector<drawn_system> particles_to_draw() {
  std::vector<drawn_system> out;
  for (auto& known : systems)
    if (auto s = known.lock(); s && s->exists && s->automatic) out.push_back({{s}, s->depth});
  return out;
}
