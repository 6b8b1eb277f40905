/** How far the area that reports this scroll event is scrolled; the kit's own areas tell it in the event's detail. */
export function getScrollTop(event: Event): number {
  const { detail, target } = event as CustomEvent<{ scrollTop?: number } | undefined>;
  return detail?.scrollTop ?? (target as Element | null)?.scrollTop ?? 0;
}
