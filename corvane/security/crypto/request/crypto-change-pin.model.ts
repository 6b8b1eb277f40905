/*
 * Carries a token's old and new PIN to CryptoService.changePin, which needs Type to be set.
 */
import type { SecurityTypes } from 'corvane/security/core/security-types.enum';

export class CryptoChangePinModel {
  DeviceId = '';
  OldPin = '';
  NewPin = '';
  Type?: SecurityTypes;
}
