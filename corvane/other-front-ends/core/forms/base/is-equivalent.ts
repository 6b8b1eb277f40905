/** Whether two objects carry the same data, one level deep. Names with an underscore are private and don't count. */
export function isEquivalent(a: object, b: object): boolean {
  const names = ownNames(a);
  return names.length === ownNames(b).length && names.every((name) => toText(a, name) === toText(b, name));
}

function ownNames(object: object): string[] {
  return Object.getOwnPropertyNames(object).filter((name) => !name.startsWith('_'));
}

/** An absent value, `false` and the empty text count as equal; 0 is a value of its own. */
function toText(object: object, name: string): string {
  const value: unknown = Reflect.get(object, name);
  return value === 0 ? '0' : String(value || '');
}
