/*
 * Checks three helpers for showing products: the service that chooses pictures, the pipe that
 * writes account and card numbers, and the pipe that names product groups. Each is created with
 * `new` and called directly, so no Angular injector is involved. Expected pictures are read from
 * the service's own fields, so the choice of a picture is tested apart from its file path.
 */
import { existsSync } from 'node:fs';

import { DepositCode } from 'corvane/products/deposits/enums/deposit-code.enum';
import { AccountModel } from './models/account.model';
import { CardModel } from './models/card.model';
import { CreditLineModel } from './models/credit-line.model';
import { CreditModel } from './models/credit.model';
import { DepositModel } from './models/deposit.model';
import { NameGroupProductPipe } from 'corvane/other-front-ends/products/core/name-group-product.pipe';
import { ProductImagesService } from './product-images.service';
import { ProductNumberFormatPipe } from 'corvane/other-front-ends/products/core/product-number-format.pipe';

describe('ProductImagesService', () => {
  const images = new ProductImagesService();

  it('has a file for every picture', () => {
    // Picture paths are the string fields of the instance; function fields are filtered out. Paths
    // are looked up below `src/` in the working directory, and a failure lists the missing ones.
    const pictures = Object.values(images).filter((value) => typeof value === 'string');
    expect(pictures.filter((picture) => !existsSync(`src/${picture}`))).toEqual([]);
  });

  it.each([
    ['an account in yuans', new AccountModel({ currency: 'CNY' }), images.account_rub],
    ['a gold account', new AccountModel({ currency: 'A98' }), images.account_au],
    ['a МИР card', new CardModel({ cardTypeCaption: 'МИР' }), images.mir_card],
    ['a card in other letters', new CardModel({ cardTypeCaption: 'VISA GOLD' }), images.visa_classic],
    ['a named deposit', new DepositModel({ alias: 'накопительный' }), images.deposit_cumulative],
    ['a credit', new CreditModel({ alias: 'Офис' }), images.credit],
    ['a credit line', new CreditLineModel({}), null],
  ])('shows %s', (_, product, picture) => expect(images.getProductImg(product)).toBe(picture));

  it('shows pictures of offers', () => {
    const { deposit_product_group1, deposit_product_group5, creditCoat, mir_paySystem } = images;
    const codes = [DepositCode.Online, DepositCode.EarlyTerminationExtended, DepositCode.PersonalOffer];
    expect(codes.map((code) => images.setSrcDepositProgramCorporate(code))).toEqual([
      deposit_product_group1,
      deposit_product_group5,
      deposit_product_group1,
    ]);
    expect([images.setSrcCreditProgram('Офис'), images.setSrcTypeCaptionCard('МИР', true)]).toEqual([creditCoat, mir_paySystem]);
  });

  it('prefers a deposit’s own picture to the one for its name', () => {
    class OwnPictures extends ProductImagesService {
      /**
       * The base class has to look this field up at the call. Id 1 gets its own picture; id 2 gets
       * null, so the choice falls back to the alias.
       */
      override setSrcDepositById = (id: string) => (id === '1' ? 'own.png' : null);
    }
    const own = new OwnPictures();
    expect(['1', '2'].map((Id) => own.setSrcDeposit({ Id, Alias: 'пенсионный' }))).toEqual(['own.png', own.deposit_retirement]);
  });
});

describe('ProductNumberFormatPipe', () => {
  const pipe = new ProductNumberFormatPipe();

  // Digits are grouped in fours from the end, so 18 digits start with a group of two. The masked
  // text keeps the first and last five characters of the grouped one, spaces included: `11 11`,
  // the stars, ` 4455`. The text '0' is a number to write, while the numeric 0 and null give an
  // empty text.
  it.each([
    ['1111222233334444', '1111 2222 3333 4444', '* 4444', '1111 **** **** **** 4444'],
    ['11112222333344445555', '1111 2222 3333 4444 5555', '* 5555', '1111 **** **** **** 5555'],
    ['111122223333444455', '11 1122 2233 3344 4455', '* 4455', '11 11**** **** **** 4455'],
    ['1111 2222', '1111 2222', '* 2222', '1111 **** **** **** 2222'],
    ['0', '0', '*0', '0**** **** ****0'],
    [0, '', '', ''],
    [null, '', '', ''],
  ])('writes %s', (value, visible, short, masked) => {
    expect([pipe.transform(value, true, true), pipe.transform(value, false, true), pipe.transform(value)]).toEqual([
      visible,
      short,
      masked,
    ]);
  });
});

// Unknown groups, an empty name and null give an empty text instead of an error.
it('only known product groups have a name', () => {
  const pipe = new NameGroupProductPipe();
  expect(['accounts', 'card', 'credits', 'deposit', 'creditLines', '', null].map((group) => pipe.transform(group))).toEqual([
    'Счёт',
    'Карта',
    'Кредит',
    'Вклад',
    '',
    '',
    '',
  ]);
});
