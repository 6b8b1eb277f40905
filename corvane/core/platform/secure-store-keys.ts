export enum SecureStoreKeys {
  /** The record of the signed-in user. */
  USER = 'USER',
}
