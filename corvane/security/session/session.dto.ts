export interface PingRequestDto {
  passwordExpiredOption: true;
  userIdentityOption: true;
  sessionExpirationTimeoutOption?: true;
}

export interface PingDto {
  passwordExpired?: boolean | 'true' | 'false';
  userIdentity?: string;
  /** How many seconds are left until the server ends the session; -1 if there is no limit. */
  sessionExpirationTimeout?: number | string;
}

export interface SessionTimeLifeDto {
  /** After how many seconds without a request the session ends. */
  'SESSION_MANAGEMENT/MAX_INACTIVE_INTERVAL'?: number | string;
  /** How many seconds before its end the user is warned. */
  'SESSION_MANAGEMENT/TIMEOUT_EXPIRE_MESSAGE_SHOWTIME'?: number | string;
}

/** The number of sessions that the server allows, and of those that are open. */
export interface SessionsSizeDto {
  maxLimit: number | string;
  size: number | string;
}

export interface CheckLoginDto {
  changeLoginRequired: 'true' | 'false';
}
