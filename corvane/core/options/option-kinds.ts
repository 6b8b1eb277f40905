/**
 * What an options class takes of the bank's option set: a value of the wanted kind, or else the present one.
 * Options that take anything truthy say so with `||`.
 */
export function flagOr<T>(present: T, option: unknown): boolean | T {
  return typeof option === 'boolean' ? option : present;
}

export function textOr<T>(present: T, option: unknown): string | T {
  return typeof option === 'string' ? option : present;
}

export function numberOr<T>(present: T, option: unknown): number | T {
  return typeof option === 'number' ? option : present;
}

export function listOr<T>(present: T[], option: T[] | undefined): T[] {
  return Array.isArray(option) ? option : present;
}

/** Takes every option that is there, null included. */
export function givenOr<T>(present: T, option: T | undefined): T {
  return option === undefined ? present : option;
}

/** Copies each option, known or not, into the private field of its name. */
export function takeAll(target: object, options: object): void {
  for (const [key, value] of Object.entries(options)) (target as Record<string, unknown>)[`_${key}`] = value;
}

/**
 * Copies each option that the target has a private field for. A field with a value takes only values of its kind; one
 * that is still empty takes any.
 */
export function takeSameKind(target: object, options: object): void {
  const fields = target as Record<string, unknown>;
  for (const [key, value] of Object.entries(options)) {
    const field = `_${key}`;
    const present = fields[field];
    const fits = typeof value === typeof present && Array.isArray(value) === Array.isArray(present) && value !== null;
    if (field in target && (present === undefined || fits)) fields[field] = value;
  }
}
