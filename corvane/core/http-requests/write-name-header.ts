/** Carries the client's own name of a write: under one name the bank does it once. */
export const writeNameHeader = 'Idempotency-Key';
