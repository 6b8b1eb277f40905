import { UserTokens } from 'corvane/core/platform/user-credentials.service';

/** The identity service's answer to a grant. */
export interface TokenDto {
  access_token: string;
  refresh_token?: string;
  id_token?: string;
  expires_in?: number;
}

/** The reason why the identity service has refused. */
export interface OAuthErrorDto {
  error: string;
  error_description?: string;
}

/** The answer to a renewal may leave out values that haven't changed. */
export function toUserTokens({ access_token, refresh_token, id_token }: TokenDto): UserTokens {
  return {
    accessToken: access_token,
    ...(refresh_token ? { refreshToken: refresh_token } : {}),
    ...(id_token ? { idToken: id_token } : {}),
  };
}
