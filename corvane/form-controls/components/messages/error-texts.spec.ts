/*
 * Checks which texts a set of control errors turns into, and in what order. Each row holds a test
 * name, the errors object and the expected texts, and one body runs them all, so a new case needs
 * only a new row.
 */
import { ValidationErrors } from '@angular/forms';

import { getErrorTexts } from './error-texts';

describe('getErrorTexts', () => {
  it.each<[string, ValidationErrors, string[]]>([
    ['says of an empty field only that', { required: true, notOnlySpaces: { message: 'Заполните поле' } }, ['required']],
    ['shows what the validator says', { text: { message: 'Неверный формат' }, error: { message: 'Нет' } }, ['Неверный формат', 'Нет']],
    ['finds the message beside its flag', { bikacc: true, message: 'Не сходится' }, ['Не сходится']],
    ['knows the account error without a message', { bikacc: {} }, ['Ошибка контрольной суммы расчётного счёта и БИКа']],
    ['prefers the precise text', { pattern: true, innCheckSum: true }, ['Проверьте ИНН: в одной из цифр ошибка']],
    ['says the same thing once', { minValidator: true, maxValidator: true }, ['Начальное значение больше конечного']],
    [
      'leaves out the bound that is no bound',
      { invalidMinMaxLength: { minLength: 0, maxLength: 210 } },
      ['Максимальное количество символов: {{maxLength}}'],
    ],
    ['stays silent when asked to', { noAllowedDepositCreateTime: { message: '' } }, []],
    ['has a text for an unknown error', { somethingNew: true }, ['Неправильный формат поля']],
  ])('%s', (_, errors, texts) => {
    // Compares the texts alone and drops their params, so {{maxLength}} stays unfilled in the
    // expected string.
    expect(getErrorTexts(errors).map(({ text }) => text)).toEqual(texts);
  });
});
