import { HttpHeaders } from '@angular/common/http';

/** The number of attempts left, which the bank sends in a header of its refusal; `undefined` without it. */
export function getLeftAttemptsValue(headers?: HttpHeaders): string | undefined {
  return /leftAttempts="?(\d+)/i.exec(headers?.get('www-authenticate') ?? '')?.[1];
}
