/** The grant types for requests for tokens, as the identity service names them. */
export enum GrantTypes {
  auth_link = 'auth_link',
  kw = 'kw',
  on_behalf_of = 'on_behalf_of',
  password = 'password',
  refresh_token = 'refresh_token',
  authorization_code = 'authorization_code',
}
