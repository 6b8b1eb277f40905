/** One page of a list; `total` counts the pages. */
export function takePage<T>(
  list: T[],
  query: { number?: string; size?: string },
): { items: T[]; page: { number: number; size: number; total: number } } {
  const [number, size] = [Number(query.number ?? 0), Math.max(1, Number(query.size ?? 20))];
  return { items: list.slice(number * size, (number + 1) * size), page: { number, size, total: Math.ceil(list.length / size) } };
}
