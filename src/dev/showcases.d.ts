/** All `showcase/*.showcase.ts` files by name. `tools/showcases.ts` writes the list, `showcases.js`, whenever the app is served. */
export const showcases: Record<string, () => Promise<Record<string, unknown>>>;
