export interface PingRequestDto {
  passwordExpiredOption: true;
  userIdentityOption: true;
  sessionExpirationTimeoutOption?: true;
}

export interface PingDto {
  passwordExpired?: boolean | 'true' | 'false';
  userIdentity?: string;
  /** The seconds left in the server's session; -1 when it has no end. */
  sessionExpirationTimeout?: number | string;
}

export interface SessionTimeLifeDto {
  /** The seconds that a session lasts without a request. */
  'SESSION_MANAGEMENT/MAX_INACTIVE_INTERVAL'?: number | string;
  /** How many seconds before its end the user is warned. */
  'SESSION_MANAGEMENT/TIMEOUT_EXPIRE_MESSAGE_SHOWTIME'?: number | string;
}

/** How many sessions the server allows and how many there are. */
export interface SessionsSizeDto {
  maxLimit: number | string;
  size: number | string;
}

export interface CheckLoginDto {
  changeLoginRequired: 'true' | 'false';
}
