/*
 * Exercises the validators of payment requisites with right numbers and near misses. Two tables
 * run single values through validators called directly, while the tests between them keep live
 * form controls to see how validity changes as fields are edited or linked. A null result means
 * that the value was accepted.
 */
import { FormControl, ValidatorFn } from '@angular/forms';

import { ibanValidator } from './iban.validator';
import { inn12Validator, innValidatorType1 } from './inn-ogrn.validators';
import { UinUipValidator } from './uin-uip-validator';
import { ValidationService } from './validation.service';

/**
 * A new control for each call keeps one check from influencing the next. The validator is called
 * on it directly, so the result is exactly what the validator returned.
 */
const run = (validator: ValidatorFn, value: unknown) => validator(new FormControl(value));

// These validators are built once and shared by the tests below, so they must give the same answer
// whatever they checked before.
describe('requisites', () => {
  const inn = ValidationService.innValidator;
  const ogrn = ValidationService.ogrnValidator();
  // The BIC is fixed when the validator is built, because an account's control digit can only be
  // judged together with its bank.
  const account = (bik: string, type?: string) => ValidationService.getAccBikSumSimpleValidatorFunction(bik, type);
  const uin = new UinUipValidator().checkUin();
  const uip = ValidationService.checkUip();

  // Published numbers; only the UIN and the UIP were made by their rule. Then the same with one digit changed and with two swapped.
  it.each<[string, ValidatorFn, right: string, changed: string, swapped: string]>([
    ['INN of a company (Sberbank)', inn, '7707083893', '7707083793', '7707038893'],
    ['INN of a company (Gazprom)', inn, '7736050003', '7736050004', '7763050003'],
    ['INN of a company as a bank', ValidationService.bankInnValidator, '7702070139', '7702070138', '7702070193'],
    ['INN of a person', inn, '500100732259', '500100732258', '500100723259'],
    ['INN of a person in a payment', innValidatorType1(), '771409116994', '771409116984', '714709116994'],
    ['INN of a person alone', inn12Validator(), '773173084809', '773173084819', '773173048809'],
    ['OGRN (Sberbank)', ogrn, '1027700132195', '1027700132194', '1027700123195'],
    ['OGRN (Yandex)', ogrn, '1027700229193', '1027700299193', '1027702029193'],
    ['OGRNIP', ogrn, '304500116000157', '304500116000156', '304500161000157'],
    ['OGRNIP', ogrn, '304463210700212', '304463210700213', '304463217000212'],
    ['settlement account (Sberbank)', account('044525225'), '40703810000020105994', '40703810000020105995', '40703810000021005994'],
    ['settlement account (Raiffeisenbank)', account('044525700'), '40703810700001449489', '40703810700001449389', '40703810700004149489'],
    ['correspondent account (Sberbank)', account('044525225'), '30101810400000000225', '30101810400000000235', '30101810040000000225'],
    ['correspondent account (VTB)', account('044525187'), '30101810700000000187', '30101810800000000187', '30101810700000000817'],
    [
      "treasury's account at the Bank of Russia",
      account('017003983', '52'),
      '40102810445370000059',
      '40102810445370000058',
      '40102810443570000059',
    ],
    ['IBAN', ibanValidator, 'DE89370400440532013000', 'DE89370400440532013001', 'DE89370400440532010300'],
    ['UIN', uin, '18810177240115000016', '18810177240115000019', '18810177240151000016'],
    ['UIP', uip, '1046452250000007000000017', '1046452250000008000000017', '1046542250000007000000017'],
    [
      'KBK of a customs payment',
      ValidationService.kbkTamozhValue(),
      '15311009000010000510',
      '18311009000010000510',
      '13511009000010000510',
    ],
  ])('tells a right %s from a wrong one', (_, validator, right, changed, swapped) => {
    // Each row needs all three results, so a validator that accepts or refuses everything fails.
    // For the first INN the weighted sums of the three numbers are 267, 261 and 242, with
    // remainders 3, 8 and 0 by 11; only the first equals the final digit 3.
    expect(run(validator, right)).toBeNull();
    expect(run(validator, changed)).not.toBeNull();
    expect(run(validator, swapped)).not.toBeNull();
  });

  it('finds any single wrong digit of an account, in groups or bare', () => {
    const right = '40703810000020105994';
    const validator = account('044525225');
    // Blanks between the groups must not affect the sum.
    expect(run(validator, '40703 810 0 0002 0105994')).toBeNull();
    // The first digit stays as it is, and each of the other nineteen is altered in turn.
    for (let place = 1; place < right.length; place++) {
      // Adding 1 modulo 10 turns 9 into 0, so the length stays at twenty and only the digit's
      // value can cause the failure.
      const wrong = right.slice(0, place) + ((Number(right[place]) + 1) % 10) + right.slice(place + 1);
      // The number is passed as the assertion's message, to show which variant was accepted
      // wrongly.
      expect(run(validator, wrong), wrong).not.toBeNull();
    }
  });

  it('refuses the last digit of a wrong account although the field was invalid before it', () => {
    // One digit is still absent here. The same control is kept for the later steps, so a validator
    // that relies on the field's earlier state would be noticed.
    const control = new FormControl('4070381000002010599', account('044525225'));
    expect(control.invalid).toBe(true);
    // The length is now complete but the control digit is wrong: 5 where 4 is right.
    control.setValue('40703810000020105995');
    expect(control.invalid).toBe(true);
    control.setValue('40703810000020105994');
    expect(control.valid).toBe(true);
  });

  it('checks the account and the BIC together, whichever the user corrects', () => {
    const accountRule = ValidationService.getValidatorAcc('Не сходится');
    const bikRule = ValidationService.getValidatorBik('Не сходится');
    // The controls are created before `init` because each rule needs the other rule's control.
    // Their validators therefore already run once while still unlinked.
    const accountField = new FormControl('40703810000020105994', accountRule.validator);
    const bikField = new FormControl('', bikRule.validator);
    const banks = [{ Bik: '044525225', TypeCode: '20' }];
    accountRule.init(bikField, banks);
    bikRule.init(accountField, banks);
    // Linking comes after that first run, so both fields are validated again. The BIC is still
    // empty at this point, and an empty BIC must not make either field invalid.
    accountField.updateValueAndValidity();
    bikField.updateValueAndValidity();
    expect([accountField.valid, bikField.valid]).toEqual([true, true]);

    // Only the BIC is changed, yet both fields must report the mismatch: editing one has to
    // revalidate the other. The error is flat, with `message` beside `bikacc` and not nested in
    // it.
    bikField.setValue('044525700');
    expect(accountField.errors).toEqual({ bikacc: true, message: 'Не сходится' });
    expect(bikField.errors).toEqual({ bikacc: true, message: 'Не сходится' });
    // This account fits the new BIC, so correcting one field clears the error in both. The BIC
    // isn't in `banks`, and the pair must pass all the same.
    accountField.setValue('40703810700001449489');
    expect([accountField.valid, bikField.valid]).toEqual([true, true]);

    // The same rule is given to a second control, as when a field is created again. It starts with
    // a fitting pair; the BIC then changes without the new field being touched, so the rule has to
    // revalidate the control it serves now.
    const newAccountField = new FormControl('40703810700001449489', accountRule.validator);
    bikField.setValue('044525225');
    expect(newAccountField.valid).toBe(false);
  });

  it('looks up the BIC in the directory, even an empty one', () => {
    // The lookup refuses every BIC, which shows that an empty value reaches it as well instead of
    // being passed early.
    const { validator } = ValidationService.getValidatorBik('Нет такого банка', () => false);
    expect(run(validator, '')).toEqual({ bikExist: true, message: 'Нет такого банка' });
    // Eight digits are an unfinished BIC and give no error; the nine-digit one below is complete,
    // so its absence from the list is reported.
    expect(run(ValidationService.checkBik(['044525225']), '04452522')).toBeNull();
    expect(run(ValidationService.checkBik(['044525225']), '044525226')).toEqual({ bik: { message: 'БИК не найден' } });
  });

  // Covers special cases and options, often as pairs where one flag reverses the verdict on the
  // same value. An INN of eleven digits fails by its length, one with a letter by its sum. In the
  // Luhn rows the sum is 30 for the right card, which 10 divides, and 31 for the wrong one.
  it.each<[string, ValidatorFn, unknown, boolean]>([
    ['an account of a country without IBAN', ibanValidator, 'NR12345678901234567', true],
    ['no INN in a payment', innValidatorType1(), '0', true],
    ['five zeros as a foreign code', innValidatorType1(), '00000', false],
    ['a foreign organisation', innValidatorType1(), '9909001008', false],
    ['a foreign organisation where it may stand', innValidatorType1(true), '9909001008', true],
    ['a zero where a person is asked for', inn12Validator(), '0', false],
    ['a zero where it may stand for a person', inn12Validator(true), '0', true],
    ['twelve zeros', inn12Validator(), '000000000000', false],
    ['eleven digits', inn, '77070838931', false],
    ['an INN with a letter', inn, '77070838a3', false],
    ['an empty OGRN', ogrn, '', false],
    ['a payment without UIN', uin, '0', true],
    ['a fine without UIN', new UinUipValidator(true).checkUin(), '0', false],
    ['a UIN to a treasury account', new UinUipValidator(false, false, true).checkUin(), '18810177240115000019', true],
    ['a UIP of zeros', uip, '0'.repeat(25), false],
    ['an empty account', account('044525225'), '', true],
    ['a card with a right Luhn sum', ValidationService.P2PcheckLuhn, '4111111111111111', true],
    ['a card with a wrong digit', ValidationService.P2PcheckLuhn, '4111111111111112', false],
    ['a treasury account in a regular payment', ValidationService.isBudgetAccountNumber, '03100643000000018500', false],
    ['a dollar account in a regular payment', ValidationService.checkRubAccCurrencyForRegularPayments(), '40702 840 1', false],
    ['a foreign company in a regular payment', ValidationService.checkResidentAccForRegularPayments, '40807810', false],
    ["a person's account for a company", ValidationService.checkAccByMask(['405', '406', '407'], 'Нет'), '40817 810', false],
  ])('judges %s', (_, validator, value, isRight) => {
    // One assertion serves both verdicts. A row marked false needs some error, whatever its key or
    // message, so the wording can change without touching this table.
    expect(run(validator, value) === null).toBe(isRight);
  });
});
