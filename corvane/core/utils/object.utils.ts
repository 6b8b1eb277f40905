export function isNullOrUndefined(value: unknown): value is null | undefined {
  return value === null || value === undefined;
}

/** Whether a text, list or object is empty. Numbers and booleans always count as empty. */
export function isEmpty(value: unknown): boolean {
  if (isNullOrUndefined(value)) return true;
  const length = (value as { length?: unknown }).length;
  if (typeof length === 'number') return length === 0;
  return typeof value !== 'object' || Object.keys(value).length === 0;
}

/** Copies the source's values into the target and returns it. The target changes, so pass a copy of shared defaults. */
export function plainCopy<T extends object, S extends object>(target: T, source?: S | null): T & S {
  return Object.assign(target, source);
}

/** A new object with the keys of both; the second wins. */
export function mergeObjects<A extends object, B extends object>(first?: A | null, second?: B | null): A & B {
  return { ...first, ...second } as A & B;
}

/** Removes the keys without a value from the object. 0 and false are values. */
export function removeEmptyValues<T extends object>(object: T): T {
  for (const key of Object.keys(object) as (keyof T)[]) {
    if (isNullOrUndefined(object[key]) || object[key] === '') delete object[key];
  }
  return object;
}

/** The value at a dotted path such as "Item.Status.StatusCaption", or the default when a part of the path is missing. */
export function getProp<T = unknown>(object: unknown, path: string, defaultValue?: T): T | undefined {
  const value = path
    .split('.')
    .reduce<unknown>((step, key) => (isNullOrUndefined(step) ? undefined : (step as Record<string, unknown>)[key]), object);
  return value === undefined ? defaultValue : (value as T);
}

/**
 * The value as JSON, with the keys of every object in alphabetical order. Compare values by it, or use it as a key: on an iPhone the keys of
 * an answer come in another order each time.
 */
export function toSortedJson(value: unknown): string {
  return JSON.stringify(value, (_, part: unknown) =>
    isRecord(part) ? Object.fromEntries(Object.entries(part).sort(([one], [other]) => (one < other ? -1 : 1))) : part,
  );
}

/** Merges options into the defaults, key by key, and returns the changed defaults. A missing option or NaN changes nothing. */
export function assertAndMergeOptions<T extends object>(defaults: T, options?: object | null): T {
  const target = defaults as Record<string, unknown>;
  for (const [key, option] of Object.entries(options ?? {})) {
    if (isNullOrUndefined(option) || Number.isNaN(option) || key === '__proto__') continue;
    const own = Object.hasOwn(target, key) ? target[key] : undefined;
    if (isRecord(own) && isRecord(option)) assertAndMergeOptions(own, option);
    else target[key] = option;
  }
  return defaults;
}

function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
