/**
 * Flags outside production, with the same keys as environment.prod.ts.
 */
export const environment = { production: false, hmr: false, isMobile: true };
