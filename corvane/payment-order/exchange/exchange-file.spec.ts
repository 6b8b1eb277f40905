/*
 * Tests how the text of an exchange file becomes payment orders, and how its bytes become text.
 * The cases build their files from one sample payment and override only the lines they are about.
 */
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { encodeWin1251 } from 'corvane/core/utils/encode-win1251';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { decodeExchangeFile, readExchangeFile } from './exchange-file';
import { rublePayments } from './ruble-payments';

const own = '40702810000000001234';
const accounts = [Object.assign(new AccountModel(), { Id: '7', Number: own })];

/**
 * Each record becomes one section. Its kind goes into the opening line, and the other entries
 * become "key=value" lines. The payer's account is our own unless the record names another,
 * because its lines are spread last.
 */
const file = (...documents: Record<string, string>[]) =>
  [
    '1CClientBankExchange',
    'ВерсияФормата=1.03',
    'Кодировка=Windows',
    ...documents.flatMap(({ kind = 'Платежное поручение', ...lines }) => [
      `СекцияДокумент=${kind}`,
      ...Object.entries({ ПлательщикСчет: own, ...lines }).map((line) => line.join('=')),
      'КонецДокумента',
    ]),
    'КонецФайла',
  ].join('\r\n');

/**
 * The purpose has a "=" of its own, so a line may only be split at the first one. The payee's name
 * begins with its INN, which the result must not contain.
 */
const payment = {
  Номер: '12',
  Дата: '24.12.2026',
  Сумма: '1500.50',
  ПолучательСчет: '40702810000000007711',
  ПолучательИНН: '7736050003',
  Получатель: 'ИНН 7736050003 ООО "Заря"',
  ПолучательБИК: '044525417',
  Очередность: '5',
  НазначениеПлатежа: 'Договор № 7, код a=b',
};

describe('a file of payments from an accounting program', () => {
  it('contains the payment orders', () => {
    // Получатель is still there from the sample, so this also checks that Получатель1 takes
    // precedence as the name.
    const tax = {
      ...payment,
      ПолучательСчет: '03100643000000017300',
      Получатель1: 'Казначейство',
      СтатусСоставителя: '01',
      ПоказательКБК: '18201061201010000510',
      ПоказательПериода: 'МС.02.2026',
      Код: '0',
    };
    // Only the payee's account differs from the sample, so the type FL must follow from it.
    const wage = { ...payment, ПолучательСчет: '40817810000000054321' };
    // Fields not listed here aren't compared, but the number and order of the payments are. Month
    // 11 is December, as Date counts from 0.
    expect(readExchangeFile(file(payment, tax, wage), accounts, rublePayments)).toMatchObject([
      {
        AccId: '7',
        Amount: 1500.5,
        DocNumber: '12',
        DocDate: new Date(2026, 11, 24),
        CorrType: ContragentTypes.UL,
        Urgenttype: '5',
        Description: 'Договор № 7, код a=b',
        Contragent: { Fullname: 'ООО "Заря"', Inn: '7736050003' },
        CorrDirection: { CorrAccNumber: '40702810000000007711', CorrBankBik: '044525417' },
      },
      { CorrType: ContragentTypes.NALOG, Uin: '0', Contragent: { Fullname: 'Казначейство', Tax1: 'МС', Tax2: '02', Tax3: '2026' } },
      { CorrType: ContragentTypes.FL },
    ]);
  });

  // An empty array means that the file was recognised but has nothing to pay, unlike undefined for
  // a foreign file.
  it.each([
    ['money that comes', { ПлательщикСчет: '40702810000000007711', ПолучательСчет: own }],
    ['what has been paid', { ДатаСписано: '24.12.2026' }],
    ['other documents', { kind: 'Платежное требование' }],
  ])('leaves out %s', (_, lines) => expect(readExchangeFile(file({ ...payment, ...lines }), accounts, rublePayments)).toEqual([]));

  // With an unclear sum the payment stays in the list, only without its amount: "1500-50" isn't
  // read as 1500.5.
  it.each([
    ['1 500,5', 1500.5],
    ['1500-50', undefined],
    ['1,500.50', undefined],
  ])('contains the sum "%s" only if it is clear', (text, amount) =>
    expect(readExchangeFile(file({ ...payment, Сумма: text }), accounts, rublePayments)).toMatchObject([{ Amount: amount }]),
  );

  it('is recognised in any character set, and other files are refused', () => {
    expect(readExchangeFile('Привет', accounts, rublePayments)).toBeUndefined();
    // The header says "Windows" in both encodings below, so the character set can't be taken from
    // that line alone.
    const text = file(payment);
    expect(decodeExchangeFile(new TextEncoder().encode(text))).toBe(text);
    expect(decodeExchangeFile(Uint8Array.from(encodeWin1251(text)))).toBe(text);
    // "СекцияДокумент=" in the character set of DOS.
    const dos = [0x91, 0xa5, 0xaa, 0xe6, 0xa8, 0xef, 0x84, 0xae, 0xaa, 0xe3, 0xac, 0xa5, 0xad, 0xe2, 0x3d];
    // These bytes have no header line, so the name of a section must be enough to recognise the
    // character set.
    expect(decodeExchangeFile(Uint8Array.from(dos))).toBe('СекцияДокумент=');
  });
});
