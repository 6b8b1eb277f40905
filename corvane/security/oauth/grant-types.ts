/** The ways to ask the identity service for tokens, as they go on the wire. */
export enum GrantTypes {
  auth_link = 'auth_link',
  kw = 'kw',
  on_behalf_of = 'on_behalf_of',
  password = 'password',
  refresh_token = 'refresh_token',
  authorization_code = 'authorization_code',
}
