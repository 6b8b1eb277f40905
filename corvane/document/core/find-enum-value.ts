/** The member that the server names, or nothing for a name that the app doesn't know. */
export function findEnumValue<T extends string>(members: Record<string, T>, value: unknown): T | undefined {
  return Object.values(members).find((member) => member === value);
}
