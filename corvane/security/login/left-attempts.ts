import { HttpHeaders } from '@angular/common/http';

/** The number of attempts that the bank names beside its refusal; nothing when it names none. */
export function getLeftAttemptsValue(headers?: HttpHeaders): string | undefined {
  return /leftAttempts="?(\d+)/i.exec(headers?.get('www-authenticate') ?? '')?.[1];
}
