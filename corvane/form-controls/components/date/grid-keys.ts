const steps: Record<string, (columns: number) => number> = {
  ArrowLeft: () => -1,
  ArrowRight: () => 1,
  ArrowUp: (columns) => -columns,
  ArrowDown: (columns) => columns,
};

/**
 * Moves the focus between the cells of a calendar by the arrow keys, and skips disabled cells. From outside the grid, an arrow key focuses
 * the cell that Tab would.
 */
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
