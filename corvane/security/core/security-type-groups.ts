import { SecurityTypes } from './security-types.enum';

const onDevice: readonly unknown[] = [SecurityTypes.AKTIV_RUTOKEN, SecurityTypes.JACARTA_GOST, SecurityTypes.WEB_MESSAGE_PRO];
const withoutInput: readonly unknown[] = [SecurityTypes.NONE, SecurityTypes.EMULATOR];
const byApplication: readonly unknown[] = [SecurityTypes.PAYCONTROL, SecurityTypes['PAYCONTROL_5.X']];

/** The type with this name; `undefined` if the app doesn't know it. */
export function toSecurityType(name: unknown): SecurityTypes | undefined {
  return Object.values(SecurityTypes).find((type) => type === name);
}

/** The signature is made by a crypto token on the user's device. */
export function isCryptoType(type: unknown): boolean {
  return onDevice.includes(type);
}

export function needsUserInput(type: unknown): boolean {
  return !withoutInput.includes(type);
}

export function isPayControlType(type: unknown): boolean {
  return byApplication.includes(type);
}
