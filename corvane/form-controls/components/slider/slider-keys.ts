/** The value after a key on a slider's handle; nothing for a key that doesn't move it. */
export function getValueByKey(
  key: string,
  value: number,
  { min = 0, max = 100, step = 1 }: { min?: number; max?: number; step?: number },
): number | undefined {
  const values: Record<string, number> = {
    ArrowLeft: value - step,
    ArrowDown: value - step,
    ArrowRight: value + step,
    ArrowUp: value + step,
    PageDown: value - 10 * step,
    PageUp: value + 10 * step,
    Home: min,
    End: max,
  };
  return key in values ? Math.min(max, Math.max(min, values[key])) : undefined;
}

/** The nearest multiple of the step, halves upward. Without a step every value will do. */
export function roundToStep(value: number, step = 0): number {
  if (step <= 0) return value;
  // 0.1 × 3 is 0.30000000000000004.
  return Number((Math.round(value / step) * step).toFixed(10));
}
