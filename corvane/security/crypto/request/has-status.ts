/** The data about an earlier request that is checked before a new one. */
export interface CertificateClaim {
  /** The crypto library that it is for. */
  CryptoId?: string;
  /** What kind of certificate it is for. */
  Description?: string;
  Status?: { Status?: string };
}

/** Whether the request is in one of these states. */
export function hasStatus({ Status }: CertificateClaim, ...statuses: ('new' | 'in_progress' | 'rejected' | 'end')[]): boolean {
  return statuses.some((status) => status === Status?.Status);
}
