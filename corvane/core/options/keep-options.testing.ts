/** The spec files share their modules, so a test that sets options has to restore the former ones. */
export function keepOptions(...options: object[]): void {
  const restore: (() => void)[] = [];
  beforeEach(() => void restore.push(...options.map(remember)));
  afterEach(() => restore.splice(0).forEach((giveBack) => giveBack()));
}

function remember(options: object): () => void {
  const fields = { ...options };
  const groups = Object.values(fields).filter(isGroup).map(remember);
  return () => {
    for (const key of Object.keys(options)) if (!(key in fields)) delete (options as Record<string, unknown>)[key];
    Object.assign(options, fields);
    groups.forEach((giveBack) => giveBack());
  };
}

function isGroup(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Date || value instanceof RegExp);
}
