import { UserTokens } from 'corvane/core/platform/user-credentials.service';

/** The identity service's answer to a grant. */
export interface TokenDto {
  access_token: string;
  refresh_token?: string;
  id_token?: string;
  expires_in?: number;
}

/** Why the identity service refused. */
export interface OAuthErrorDto {
  error: string;
  error_description?: string;
}

/** A renewal may leave out what has not changed. */
export function toUserTokens({ access_token, refresh_token, id_token }: TokenDto): UserTokens {
  return {
    accessToken: access_token,
    ...(refresh_token ? { refreshToken: refresh_token } : {}),
    ...(id_token ? { idToken: id_token } : {}),
  };
}
