const steps: Record<string, (columns: number) => number> = {
  ArrowLeft: () => -1,
  ArrowRight: () => 1,
  ArrowUp: (columns) => -columns,
  ArrowDown: (columns) => columns,
};

/** The arrow keys go from cell to cell of a calendar, past those that can't be chosen; from outside they enter it where Tab would. */
export function moveByArrows(event: KeyboardEvent, grid: HTMLElement, columns: number): void {
  const step = steps[event.key]?.(columns);
  if (!step) return;
  event.preventDefault();
  event.stopPropagation();
  const cells = [...grid.querySelectorAll<HTMLButtonElement>('[data-cell]')];
  let place = cells.indexOf(event.target as HTMLButtonElement);
  if (place < 0) {
    const open = cells.filter(({ disabled }) => !disabled);
    (open.find(({ tabIndex }) => tabIndex === 0) ?? open[0])?.focus();
    return;
  }
  do place += step;
  while (cells[place]?.disabled);
  cells[place]?.focus();
}
