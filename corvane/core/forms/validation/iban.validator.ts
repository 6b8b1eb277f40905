import { ValidatorFn } from '@angular/forms';

import { withoutBlanks } from './validation.utils';

/** The countries whose accounts have an IBAN. Elsewhere an ordinary account may also begin with two letters and two digits. */
const countries =
  'AD AE AL AT AZ BA BE BG BH BR BY CH CR CY CZ DE DK DO EE EG ES FI FO FR GB GE GI GL GR GT HR HU IE IL IQ IS IT JO KW KZ LB LC LI LT LU LV LY MC MD ME MK MR MT MU NL NO PK PL PS PT QA RO RS SA SC SE SI SK SM ST SV TL TN TR UA VA VG XK'.split(
    ' ',
  );

/** Checks the two control digits after the country code. */
export const ibanValidator: ValidatorFn = ({ value }) => {
  const number = withoutBlanks(value).toUpperCase();
  if (!/^[A-Z]{2}\d{2}[A-Z\d]{11,}$/.test(number) || !countries.includes(number.slice(0, 2))) return null;
  const digits = Array.from(number.slice(4) + number.slice(0, 4), (character) => parseInt(character, 36)).join('');
  return BigInt(digits) % 97n === 1n ? null : { iban: { message: 'Проверьте IBAN: в нём ошибка' } };
};
