/** Codes of the application's own errors. They are negative, so that they differ from the server's codes and HTTP statuses. */
export enum ApplicationErrors {
  Unknown = -1,
  AuthError = -2,
  UserBlocked = -3,
  DocumentsCanNotBeSent = -4,
  CryptoTokenNotFound = -5,
  CryptoProviderNotLoggedIn = -6,
}
