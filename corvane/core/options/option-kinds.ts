/**
 * These functions read one option of the bank's option set: they return the option when it has the right type, otherwise the present value.
 * Options that accept any truthy value use `||` instead.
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

/** For an option that is an object. */
export function groupOr<T>(present: T, option: T | undefined): T {
  return typeof option === 'object' && option !== null && !Array.isArray(option) ? option : present;
}

/** Accepts every option that is given, also null. */
export function givenOr<T>(present: T, option: T | undefined): T {
  return option === undefined ? present : option;
}

/** Copies every option, also unknown ones, into the private field of the same name. */
export function takeAll(target: object, options: object): void {
  for (const [key, value] of Object.entries(options)) (target as Record<string, unknown>)[`_${key}`] = value;
}

/**
 * Copies the options for which the target has a private field. The option must have the same type as the field's present value; an empty
 * field accepts any type.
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
