/** What the checks before a new request read of an earlier one. */
export interface CertificateClaim {
  /** The crypto library that it is for. */
  CryptoId?: string;
  /** What kind of certificate it is for. */
  Description?: string;
  Status?: { Status?: string };
}

/** Whether a claim for a certificate stands at one of these points. */
export function hasStatus({ Status }: CertificateClaim, ...statuses: ('new' | 'in_progress' | 'rejected' | 'end')[]): boolean {
  return statuses.some((status) => status === Status?.Status);
}
