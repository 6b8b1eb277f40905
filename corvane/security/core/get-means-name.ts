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

/** The name of a kind of signature for the user, which may differ from the bank's title. */
export function getMeansName(type: SecurityTypes): string {
  return names[type] ?? (SecurityTypesTitle as Partial<Record<string, string>>)[type] ?? type;
}
