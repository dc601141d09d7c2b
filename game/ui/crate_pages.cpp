// What a crate can hold: pages to flick through, one below the other.
#include "game/ui/ob_message.h"
#include "game/ui/press.h"

constexpr int pages = 14, page_size = 512, last_page = 254;  // so much of it is printed

void ob_message::draw_end() {
  if (!crate_info) return;
  const real left = view_xview + (view_wview - page_size) / 2, right = left + page_size;
  const press close = press_on(*this, {right - 3, view_yview + 8, right + 32, view_yview + 42});
  if (close.chosen) refuse(snd_ok);

  crate_pages.down = true;
  // The last page counts only with its printed 254: 13 * 512 + 254 = 6910, less the height of the
  // view. Set before step(), so that it works with the present height.
  crate_pages.ends = page_size * (pages - 1) + last_page - view_hview;
  crate_pages.step(*this, {view_xview, view_yview, view_xview + view_wview, view_yview + view_hview});
  const typing& typed = keyboard_take();
  if (typed.has(vk_down)) crate_pages.go(page_size / 2);
  if (typed.has(vk_up)) crate_pages.go(-page_size / 2);

  // At place 700 it starts with page 1, drawn at -188, and stops at the first page below the view.
  // Frame 0 is the close button, so page n is frame n + 1.
  for (int n(crate_pages.place / page_size); n < pages && page_size * n - crate_pages.place < view_hview; n++)
    draw_sprite_ext(sp_iap_crate_info, n + 1, left, view_yview + page_size * n - crate_pages.place, 0.5, 0.5, 0,
                    c_white, message_a);
  draw_sprite_ext(sp_iap_crate_info, 0, right, view_yview, 0.5, 0.5, 0, close.down ? c_gray : c_white, message_a);
}
