import { getBankRequisites, getRequisitesText } from './requisites-text';

it('requisites keep a line for what the bank has not told', () => {
  expect(getRequisitesText([...getBankRequisites({ name: 'Банк', bic: '044525000' }), ['ИНН', '7707083893']])).toBe(
    'Название банка: Банк\r\nБИК банка: 044525000\r\nКорр. счет: \r\nИНН: 7707083893',
  );
});
