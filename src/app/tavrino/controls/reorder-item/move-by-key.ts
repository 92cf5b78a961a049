import type { ItemReorderEventDetail } from '@ionic/core';

/** Lets the arrow keys do what dragging does: the list hears of the move in the same way. */
export function moveByKey(event: Event, by: 1 | -1): void {
  const handle = event.target as HTMLElement;
  const list = handle.closest('ion-reorder-group');
  if (!list) return;
  event.preventDefault();
  const rows = [...list.children];
  const from = rows.findIndex((row) => row.contains(handle));
  const to = from + by;
  if (!rows[to]) return;
  const detail: ItemReorderEventDetail = {
    from,
    to,
    complete: (entries) => {
      if (Array.isArray(entries)) entries.splice(to, 0, ...entries.splice(from, 1));
      return entries;
    },
  };
  list.dispatchEvent(new CustomEvent('ionReorderEnd', { detail }));
  // An element that is moved loses the focus
  setTimeout(() => handle.focus());
}
