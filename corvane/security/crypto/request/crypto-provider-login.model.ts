import type { SecurityTypes } from 'corvane/security/core/security-types.enum';

/** Opens a token with its PIN. */
export class CryptoProviderLoginModel {
  DeviceId = '';
  Pin = '';
  Type?: SecurityTypes;
}
