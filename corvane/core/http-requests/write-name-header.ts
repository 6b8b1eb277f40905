/** Carries the client's name for a write. The bank carries out only one write of each name. */
export const writeNameHeader = 'Idempotency-Key';
