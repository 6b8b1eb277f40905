/** The base paths of all end points. `src/environments/` fills them from the build's configuration before anything else is loaded. */
export class EndPoints {
  static BasePath = '';
  static ClientRestPath = '';
  static RestPath = '';
  static ClientTypePrefix = '';
  static PublicPath = '';
  static PublicWithoutRestPath = '';
  static RestCustom = '';
  static MarketPlacePath = '';
  static IdentityServerPath = '';
  static KeycloakEndpoint = '';
  static Ping = '';
}
