/*
 * Checks that the bank requisites and an added one join into text, with the absent correspondent
 * account left blank.
 */
import { getBankRequisites, getRequisitesText } from './requisites-text';

it('the requisites keep a line for a missing value', () => {
  expect(getRequisitesText([...getBankRequisites({ name: 'Банк', bic: '044525000' }), ['ИНН', '7707083893']])).toBe(
    'Название банка: Банк\r\nБИК банка: 044525000\r\nКорр. счет: \r\nИНН: 7707083893',
  );
});
