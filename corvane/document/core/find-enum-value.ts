/** Lists of thousands of documents ask about each. */
const valuesOf = new WeakMap<object, Set<unknown>>();

/** The member that the server names, or nothing for a name that the app doesn't know. */
export function findEnumValue<T extends string>(members: Record<string, T>, value: unknown): T | undefined {
  let known = valuesOf.get(members);
  if (!known) valuesOf.set(members, (known = new Set(Object.values(members))));
  return known.has(value) ? (value as T) : undefined;
}
