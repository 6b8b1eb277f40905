/** Prevents a tap on a button from also being a tap on the row around it. */
export function stopPropagation(event?: Event | null): void {
  event?.stopPropagation();
}

/** Where an element stands on the page, however far the page is scrolled. */
export function getOffsetRect(element: Element): { top: number; left: number } {
  const { top, left } = element.getBoundingClientRect();
  return { top: top + window.scrollY, left: left + window.scrollX };
}

export function smoothScrollTo(element?: Element | null): void {
  element?.scrollIntoView({ behavior: 'smooth', block: 'start' });
}
