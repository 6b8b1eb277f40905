/** The nearest multiple of the step; halves are rounded up. Without a step the value doesn't change. */
export function roundToStep(value: number, step = 0): number {
  if (step <= 0) return value;
  // Removes the error of binary arithmetic: 0.1 × 3 is 0.30000000000000004.
  return Number((Math.round(value / step) * step).toFixed(10));
}
