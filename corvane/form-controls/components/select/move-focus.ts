/** Moves the focus in a list by the arrow keys, Home and End. From the search field above the list only "down" leads into it. */
export function moveFocus(event: KeyboardEvent, list: HTMLElement, selector: string): void {
  const rows = [...list.querySelectorAll<HTMLElement>(selector)];
  const place = rows.indexOf(event.target as HTMLElement);
  const places: Record<string, number> = { ArrowDown: place + 1, ArrowUp: place - 1, Home: 0, End: rows.length - 1 };
  if (!(event.key in places) || (place < 0 && event.key !== 'ArrowDown')) return;
  event.preventDefault();
  rows[places[event.key]]?.focus();
}
