import { SecurityTypesTitle } from './security-types-title';
import { SecurityTypes } from './security-types.enum';

const names: Partial<Record<SecurityTypes, string>> = {
  [SecurityTypes.INPUT_CODE]: 'Код из СМС',
  [SecurityTypes.NOTIFY]: 'Код из уведомления',
  [SecurityTypes.KSK]: 'Ключ с карты ключей',
  [SecurityTypes.OTP_TOKEN]: 'Код с генератора паролей',
  [SecurityTypes.PAYCONTROL]: 'Приложение PayControl',
  [SecurityTypes['PAYCONTROL_5.X']]: 'Приложение PayControl',
  [SecurityTypes.AKTIV_RUTOKEN]: 'Токен «Рутокен»',
  [SecurityTypes.JACARTA_GOST]: 'Токен JaCarta',
};

/** What a user calls a means of signing, where its title is the bank's own word for it. */
export function getMeansName(type: SecurityTypes): string {
  return names[type] ?? (SecurityTypesTitle as Partial<Record<string, string>>)[type] ?? type;
}
