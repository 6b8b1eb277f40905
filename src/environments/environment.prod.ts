/**
 * Flags of the production environment; only production differs from environment.ts.
 */
export const environment = { production: true, hmr: false, isMobile: true };
