/** Codes of failures of the application's own making. They are negative: the server's codes and HTTP statuses are not. */
export enum ApplicationErrors {
  Unknown = -1,
  AuthError = -2,
  UserBlocked = -3,
  DocumentsCanNotBeSent = -4,
  CryptoTokenNotFound = -5,
  CryptoProviderNotLoggedIn = -6,
}
