/** Cached, as lists ask this for thousands of documents. */
const valuesOf = new WeakMap<object, Set<unknown>>();

/** The enum's member for a value from the server; `undefined` if the app doesn't know the value. */
export function findEnumValue<T extends string>(members: Record<string, T>, value: unknown): T | undefined {
  let known = valuesOf.get(members);
  if (!known) valuesOf.set(members, (known = new Set(Object.values(members))));
  return known.has(value) ? (value as T) : undefined;
}
