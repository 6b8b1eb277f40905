/*
 * Follows a QR code from its bytes to a payment order. decodeQrText gives the text, getRequisites
 * cuts it into named values and createDocumentModel fills the order; splitTaxPeriod is a separate
 * step after that. The links for faster payments are checked apart, against the default host.
 */
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { createDocumentModel, splitTaxPeriod } from './qr-payment-order';
import { decodeQrText, getFasterPaymentId, getRequisites, isRequisitesCode } from './qr-text';

const company = '40702810000000007711';
const treasury = '03100643000000017300';
const read = (text: string) => createDocumentModel(getRequisites(text));

describe('the code of a payment', () => {
  it('is converted to a payment order', () => {
    // Sum occurs twice and the last one wins: 150050 kopecks become 1500.5. The purpose keeps its
    // 'a=b', as a piece is cut only at the first equals sign. PersAcc and PaymPeriod are appended
    // to the purpose in the code's order, and Unknown is dropped.
    const order = read(
      `ST00012|Name=ООО «Заря»|PersonalAcc=${company}|BankName=АО «Меридиан Банк»|BIC=044525417|CorrespAcc=30101810|Sum=115|` +
        'Purpose=Договор № 7, код a=b|PayeeINN=7736050003|KPP=773601001|PersAcc=554|Sum=150050|Unknown=1|PaymPeriod=092026|UIN=18',
    );
    expect(order).toMatchObject({
      CorrType: ContragentTypes.UL,
      Amount: 1500.5,
      Uin: '18',
      Description: 'Договор № 7, код a=b 554 092026',
      Contragent: { Fullname: 'ООО «Заря»', Inn: '7736050003', Kpp: '773601001' },
      CorrDirection: { CorrAccNumber: company, CorrBankBik: '044525417', CorrBankCorrAccount: '30101810' },
    });
  });

  // An empty sum must stay undefined and not become 0.
  it.each([
    ['115', 1.15],
    ['1', 0.01],
    ['100', 1],
    ['сто', undefined],
    ['', undefined],
  ])('converts %s kopecks', (sum, rubles) => expect(read(`ST00012|Sum=${sum}`).Amount).toBe(rubles));

  // The account matters only when the status is empty. A customs status wins even with a company's
  // account, and any other status means a tax payment.
  it.each([
    ['', company, 'UL'],
    ['', treasury, 'NALOG'],
    ['01', treasury, 'NALOG'],
    ['01', company, 'NALOG'],
    ['06', company, 'TAMOZH'],
    ['09', company, 'NALOG'],
  ] as const)('with the payer status "%s" and the account %s pays to %s', (status, account, kind) => {
    expect(read(`ST00012|PersonalAcc=${account}|DrawerStatus=${status}`).CorrType).toBe(ContragentTypes[kind]);
  });

  it('splits the tax period, but not the code of a customs office', () => {
    const periodOf = (status: string, period: string) => {
      const order = read(`ST00012|PersonalAcc=${treasury}|DrawerStatus=${status}|TaxPeriod=${period}`);
      splitTaxPeriod(order);
      // splitTaxPeriod puts a new model into order.Contragent, so the fields have to be read after
      // the call.
      const { Tax1, Tax2, Tax3 } = order.Contragent;
      return [Tax1, Tax2, Tax3];
    };
    expect(periodOf('01', 'МС.02.2023')).toEqual(['МС', '02', '2023']);
    expect(periodOf('06', '10005000')).toEqual(['10005000', undefined, undefined]);
  });

  it('is read in its real character set, even if it names another one', () => {
    // Builds windows-1251 bytes: 'З' is U+0417, and 0x417 - 0x350 = 0xC7. The shift fits the
    // letters from А to я, but not ё.
    const cyrillic = (text: string) =>
      Uint8Array.from(text, (letter) => (letter > '\u007f' ? letter.charCodeAt(0) - 0x350 : letter.charCodeAt(0)));
    // These bytes aren't valid UTF-8, so the digit 1 in the header chooses windows-1251. In the
    // next line the header is the same, but strict UTF-8 decoding succeeds first.
    expect(decodeQrText(cyrillic('ST00011|Name=Заря'))).toBe('ST00011|Name=Заря');
    expect(decodeQrText(new TextEncoder().encode('ST00011|Name=Заря'))).toBe('ST00011|Name=Заря');
  });
});

it('only links of the payment system itself are faster payments', () => {
  // The host must be equal as a whole, and the protocol must be https. The id ends before the
  // query, and a percent sign in the last part of the path rules the link out.
  const ids = [
    'https://qr.nspk.ru/AD100004BAL7227F9BNP6KNE007J9B3K?type=02&bank=100000000007',
    'https://qr.nspk.ru.evil.example/AD10',
    'https://evil.example/qr.nspk.ru/AD10',
    'http://qr.nspk.ru/AD10',
    'https://qr.nspk.ru/%2e%2e%2fsettings',
    'hello',
  ].map(getFasterPaymentId);
  expect(ids).toEqual(['AD100004BAL7227F9BNP6KNE007J9B3K', undefined, undefined, undefined, undefined, undefined]);
  expect(['ST00012|Name=A', 'STORE|1', ''].map(isRequisitesCode)).toEqual([true, false, false]);
});
