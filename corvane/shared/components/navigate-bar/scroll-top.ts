/** The scroll position of the area that has sent this event. The kit's own areas send it in the event's detail. */
export function getScrollTop(event: Event): number {
  const { detail, target } = event as CustomEvent<{ scrollTop?: number } | undefined>;
  return detail?.scrollTop ?? (target as Element | null)?.scrollTop ?? 0;
}
