/** The nearest multiple of the step, halves upward. Without a step every value will do. */
export function roundToStep(value: number, step = 0): number {
  if (step <= 0) return value;
  // 0.1 × 3 is 0.30000000000000004.
  return Number((Math.round(value / step) * step).toFixed(10));
}
