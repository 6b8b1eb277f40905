const steps: Record<string, (columns: number) => number> = {
  ArrowLeft: () => -1,
  ArrowRight: () => 1,
  ArrowUp: (columns) => -columns,
  ArrowDown: (columns) => columns,
};

/** The arrow keys go from cell to cell of a grid of buttons; from outside they enter it at the cell that Tab leads to. */
export function moveByArrows(event: KeyboardEvent, grid: HTMLElement | null | undefined, columns: number): void {
  const step = steps[event.key]?.(columns);
  if (!step || !grid) return;
  event.preventDefault();
  event.stopPropagation();
  const cells = [...grid.querySelectorAll<HTMLButtonElement>('[data-cell]')];
  const place = cells.indexOf(event.target as HTMLButtonElement);
  const next = place < 0 ? cells.find(({ tabIndex }) => tabIndex === 0) : cells[place + step];
  next?.focus();
}
