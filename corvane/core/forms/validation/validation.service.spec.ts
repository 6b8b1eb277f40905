/*
 * Checks the rules of ValidationService, and one asynchronous rule, against real form controls.
 * Most cases are rows of one table: the rule is called directly with a fresh control, and its
 * answer is compared with the expected errors. Rules that write to their field, depend on another
 * control, wait for a timer or answer through an Observable have tests of their own, because there
 * the state of the controls or the order of steps matters.
 */
import { FormControl, FormGroup, ValidatorFn } from '@angular/forms';
import dayjs from 'dayjs';
import { firstValueFrom, Observable, of, throwError } from 'rxjs';

import { CustomSrcOptions } from 'corvane/app/custom-options';
import { AsyncValidators } from './async-validators';
import { ValidationService as Rules } from './validation.service';

/**
 * A row without its fourth entry expects the value to pass.
 */
type Case = [what: string, rule: ValidatorFn, value: unknown, errors?: unknown];

/**
 * The control isn't given the validator, so just the returned errors are seen here, not the status
 * of the control. It has no parent either, which leaves rules that look up a sibling to a separate
 * test.
 */
const run = (validator: ValidatorFn, value: unknown) => validator(new FormControl(value));
/**
 * A negative offset lies in the past. Counting from the current day keeps the rows about today and
 * tomorrow true whenever the tests run.
 */
const day = (offset: number, unit: 'day' | 'year' = 'day') => dayjs().add(offset, unit).format('DD.MM.YYYY');
/**
 * Holds the inner part alone, because the key differs by rule: onlyDigits reports under text,
 * checkFio under error.
 */
const wrongFormat = { message: 'Неверный формат' };

describe('ValidationService', () => {
  // Many rows come in pairs that fix a limit from both sides. 'ab' reaches the maximum of 5 with a
  // prefill of 3 and passes, but makes 6 with a prefill of 4. A period from 10 May to 10 May takes
  // that very day and refuses the next one, so both ends belong to it. Rows with grouped digits,
  // such as '1 500,00', make sure that blanks don't spoil the number, and '10.05.2026' that the
  // day is read before the month.
  it.each<Case>([
    ['three spaces', Rules.notOnlySpaces(), '   ', { notOnlySpaces: { message: 'Заполните поле' } }],
    ['an item too long', Rules.minMaxLength(0, 3), { Value: 'abcd' }, { invalidMinMaxLength: { minLength: 0, maxLength: 3 } }],
    ['a text that fits with its prefill', Rules.minMaxLengthForPrefillControl(1, 5, () => 3), 'ab'],
    [
      'a text too long with its prefill',
      Rules.minMaxLengthForPrefillControl(1, 5, () => 4),
      'ab',
      { invalidMinMaxLength: { minLength: 1, maxLength: 5 } },
    ],
    ['digits with signs of a number', Rules.onlyDigits(), '12-3 (4)'],
    ['digits with a letter', Rules.onlyDigits(), '123ё', { text: wrongFormat }],
    ['capitals against a pattern of small letters', Rules.validRegExp('^[a-z]+$', 'Нет', 'g'), 'ABC'],
    ['a name of three words', Rules.checkFio(), ' Иванов Иван Иванович '],
    ['a name with a blank too many', Rules.checkFio(), 'Иванов  Иван Иванович', { error: wrongFormat }],
    ['an absent name', Rules.checkFio(), null, { error: { message: 'required' } }],
    ['an address without a scheme', Rules.urlValidator, 'bank.ru/about'],
    ['an address with an insecure scheme', Rules.urlValidator, 'http://bank.ru', { invalidUrl: true }],
    ['an accent in a name from abroad', Rules.checkWithoutRu(), 'Müller & Söhne – №'],
    ['a smiley in it', Rules.checkWithoutRu(), 'Müller 😀', { text: { message: expect.stringContaining('смайлы') } }],
    ['Cyrillic in a contract number', Rules.checkWithoutRu('Нет'), 'A-1б', { text: { message: 'Нет' } }],
    ['a document number of zeros', Rules.checkDocNumber(), '000', { docNum: { message: 'Номер документа не может быть равен нулю' } }],

    ['a typed BIC outside the list', Rules.checkAutocomplteItems(['1', '2'], undefined, 'swift'), '3', { swift: true }],
    ['an item of the list', Rules.checkAutocomplteItems(['1', '2']), { Value: '2' }],
    [
      'an address without its house',
      Rules.addressValidator(['house', 'flat'], 'Дом?'),
      { RelatedData: { house: '' } },
      { invalidAddress: { message: 'Дом?' } },
    ],
    ['an unticked box', Rules.checkForTrue(), false, { checkForTrue: true }],
    [
      'an account entered twice, grouped',
      Rules.uniqueValue(['40702810'], 'Счет уже добавлен'),
      '40702 810',
      { uniqueValue: { message: 'Счет уже добавлен' } },
    ],
    ['one file beside a removed one', Rules.isOnlyOneFile(), [{ IsRemove: true }, {}]],
    [
      'four files',
      Rules.maxCountFiles(3),
      [{}, {}, {}, {}, { IsRemove: true }],
      { text: { message: 'Максимальное количество файлов для загрузки 3' } },
    ],

    ['an amount of grouped digits', Rules.minNumber(1000), '1 500,00'],
    ['a grouped amount over the limit', Rules.maxNumber(1000), '1 500', { maxNumber: { requiredLength: 1000 } }],
    ['a wage fund of nothing', Rules.minAmountWageFund(0.01, 'Мало'), '0,00', { minAmount: { message: 'Мало' } }],
    ['a charge that equals the minimum', Rules.minAmountPay(), '0', { minAmount: { message: 'Сумма списания должна быть больше 0' } }],
    ['an empty charge', Rules.minAmountPay(), '', { minAmount: { message: 'Сумма списания должна быть больше 0' } }],
    ['bonus points, grouped', Rules.minAmountCashback(), '3 500'],
    [
      'a count of zero',
      Rules.positiveNumberValidatior(),
      '00',
      { positive: { message: 'Значение должно быть положительным целым числом' } },
    ],
    [
      'an empty cash order',
      Rules.minAmountCashOrder(100000),
      '',
      {
        minAmount: {
          message: 'Минимальная сумма заявки без выбора номинала 100 000,00 руб., сумма меньше выдается без предварительной заявки.',
        },
      },
    ],

    ['today as a past date', Rules.checkFutureDate, day(0)],
    ['tomorrow as a past date', Rules.checkFutureDate, day(1), { error: { message: 'Будущую дату вводить нельзя' } }],
    ['today as a coming date', Rules.checkBeforeDate(), day(0), { error: { message: 'Значение меньше или равно текущей даты' } }],
    ['tomorrow as a coming date', Rules.checkBeforeDate(), { jsdate: dayjs().add(1, 'day').toDate() }],
    ['31 February', Rules.checkDate(), '31.02.2019', { date: { message: 'Несуществующая дата' } }],
    ['29 February of a leap year', Rules.checkDate(), '29.02.2020'],
    [
      'a text that is no date',
      Rules.cheCashDate(new Date(2000, 0, 1)),
      'скоро',
      { dateRange: { message: 'Укажите дату начиная  с 01.01.2000 ' } },
    ],
    [
      'a date without its whole year',
      Rules.checkDocDate(new Date(2020, 0, 1), new Date(2020, 11, 31)),
      '10.05.20',
      { dateRange: { message: 'Дата документа не принадлежит периоду с 01.01.2020 по 31.12.2020 ' } },
    ],
    ['10 May, not 5 October', Rules.checkDocDate(new Date(2026, 4, 10), new Date(2026, 4, 10)), '10.05.2026'],
    [
      'the day after the period',
      Rules.checkDocDate(new Date(2026, 4, 10), new Date(2026, 4, 10)),
      new Date(2026, 4, 11),
      { dateRange: { message: 'Дата документа не принадлежит периоду с 10.05.2026 по 10.05.2026 ' } },
    ],
    ['the last day of an identity document', Rules.checkDulDate(new Date(2026, 4, 10, 15)), new Date(2026, 4, 10)],
    ['an empty deferred date', Rules.checkIsDateBetweenMinAndMax(new Date(), null, null, true), ''],
    ['an empty date that is needed', Rules.checkIsDateBetweenMinAndMax(new Date()), null, { isNotBetweenMinAmdMax: true }],
    [
      'a payment outside its contract',
      Rules.checkIsDateBetweenMinAndMaxWithMessage(() => new Date(2026, 0, 1), new Date(2026, 0, 31)),
      '01.02.2026',
      { error: { message: 'дата не может быть ранее 01.01.2026 и не может быть позднее 31.01.2026' } },
    ],
    [
      "a birth date on the document's day",
      Rules.checkIsDateNotEqualAnotherDate({ CurrentValue: '01.02.2000' }, 'Нет'),
      '01.02.2000',
      { error: { message: 'Нет' } },
    ],
    ['a typed period', Rules.checkIsStringDateRangeBetweenMinAndMax(), '01.02.2026 - 28.02.2026'],
    ['a typed period of one date', Rules.checkIsStringDateRangeBetweenMinAndMax(), '01.02.2026', { isNotBetweenMinAmdMax: true }],

    [
      'a phone that begins with 8',
      Rules.validatePhone(true),
      '89161112233',
      { phone: { message: 'Телефон должен состоять из 11 цифр и начинаться с 7' } },
    ],
    [
      'a landline where a mobile is needed',
      Rules.validatePhone(true, 79),
      '78121112233',
      { phone: { message: 'Телефон должен состоять из 11 цифр и начинаться с "79"' } },
    ],
    ['a foreign phone that was stored', Rules.validatePhone(true), '+375 29 123-45-67'],
    [
      'a foreign phone where a mobile is needed',
      Rules.validatePhone(true, 79),
      '375291234567',
      { phone: { message: 'Телефон должен состоять из 11 цифр и начинаться с "79"' } },
    ],
    ['a phone behind its printed prefix', Rules.validatePhone(true, 79, '+7 ('), '9161112233'],
    [
      'an e-mail with a last label of one letter',
      Rules.getEmailValidatorFunction('Нет'),
      'a@b.c',
      { invalidEmailAddress: { message: 'Нет' } },
    ],
    ['a plain e-mail', Rules.emailValidator, 'anna.k+bank@mail.example.ru'],
    ['a login that holds an e-mail', Rules.denyEmailLogin(), 'my a@b.c login', { denyEmailLogin: true }],
    ['a Cyrillic domain', Rules.getEmailValidatorForChangeEmail(), 'anna@почта.рф'],
    [
      'a Cyrillic domain where it may not stand',
      Rules.getEmailValidatorForChangeEmail('Нет', true),
      'anna@почта.рф',
      { invalidEmailAddress: { message: 'Нет' } },
    ],
    [
      'an e-mail of five characters',
      Rules.getEmailValidatorForChangeEmail(),
      'a@b.c',
      { invalidEmailAddress: { message: 'EmailValidator.IncorrectEmailLength' } },
    ],
    ['a password without a digit', Rules.passwordValidator, 'secretsecret', { invalidPasswordDefault: true }],
    ['a good password', Rules.passwordValidator, 'Secret-2026'],
  ])('judges %s', (_, rule, value, errors = null) => {
    // The default turns a missing fourth entry into null, the answer of a validator that has
    // nothing to object to. The whole error object is compared, so a changed key or message fails
    // the row.
    expect(run(rule, value)).toEqual(errors);
  });

  // Three equal digits in a row are refused at either end, and so are four digits that go up or
  // down by one. Two equal digits or steps of two pass. '12345' passes as well, so the refusal of
  // a run is pinned for four digits and not for five.
  it.each([
    ['1112', false],
    ['2111', false],
    ['1234', false],
    ['9876', false],
    ['1357', true],
    ['1123', true],
    ['12345', true],
  ])('takes the PIN %s: %s', (pin, isGood) => {
    // Compares the verdict alone; the shape of the error stays free.
    expect(run(Rules.pinCodeValidator, pin) === null).toBe(isGood);
  });

  it('completes a Russian number without its country code in the field', () => {
    // Angular runs the validator while it constructs the control, so the number is completed
    // without any setValue.
    const phone = new FormControl('9161112233', Rules.validatePhone(true));
    // The ten digits get a 7 in front, and the control has to be valid with the new value, not
    // with the typed one.
    expect([phone.value, phone.valid]).toEqual(['79161112233', true]);
  });

  it('says of a birth date that someone is too young, as long as it stands there', () => {
    const birth = new FormControl<string | null>(null, Rules.checkYoungEmployeeAge());
    // Fourteen years ago to the day is the youngest age that passes.
    birth.setValue(day(-14, 'year'));
    expect([birth.value, birth.valid]).toEqual([day(-14, 'year'), true]);

    // One day short of fourteen: on 10 May 2026 this would be 11 May 2012.
    birth.setValue(dayjs().subtract(14, 'year').add(1, 'day').format('DD.MM.YYYY'));
    // setValue has judged the date once already. The second run on the same value makes sure that
    // the error doesn't vanish while the date stays.
    birth.updateValueAndValidity();
    expect(birth.errors).toEqual({ error: { message: 'Открытие карты возможно только лицам достигшим 14 летнего возраста' } });
  });

  it('marks both ends of a range as invalid, and both as valid again', () => {
    // The two validators are needed to create the controls, and init needs the controls, so it has
    // to come last.
    const { minValidator, maxValidator, init } = Rules.checkMoreOrEqual();
    // Compared as texts, '200,00' would be greater than '1 000,00'. The pair is valid only if both
    // are read as numbers.
    const from = new FormControl('200,00', minValidator);
    const to = new FormControl('1 000,00', maxValidator);
    init(from, to);
    // Both controls were first judged before init had introduced them to each other, so they are
    // judged again.
    from.updateValueAndValidity();
    to.updateValueAndValidity();
    expect([from.valid, to.valid]).toEqual([true, true]);
    // Only the upper end changes, yet the lower one has to turn invalid, too.
    to.setValue('100');
    expect([from.errors, to.errors]).toEqual([{ minValidator: true }, { maxValidator: true }]);
    // An empty end leaves nothing to compare, which must also lift the error from the end that
    // wasn't touched.
    to.setValue('');
    expect(from.valid).toBe(true);
  });

  it('compares two fields that follow each other without an endless loop', () => {
    const first = new FormControl('');
    const second = new FormControl('', Rules.getControlCompareValidator(first));
    // The first control has to exist before the second can refer to it, so its own rule is added
    // afterwards. addValidators doesn't run the rule; the next setValue does.
    first.addValidators(Rules.getControlCompareValidator(second));
    // Changing the first field has to reach the second, which is still empty and gets the error
    // without being touched.
    first.setValue('secret');
    expect(second.errors).toEqual({ equals: { message: 'Значения отличаются' } });
    second.setValue('secret');
    // The second change has to clear the error on both sides. Rules that kept triggering each
    // other would not get this far.
    expect([first.valid, second.valid]).toEqual([true, true]);
  });

  it('shares one limit between two fields of a form', () => {
    const form = new FormGroup({
      name: new FormControl('abc'),
      address: new FormControl('de', Rules.maxLengthInTwoControl('name', 'Много', 4)),
    });
    expect(form.controls.address.errors).toBeNull(); // belonged to no form when it was last judged
    // Now the sibling can be found: 'abc' and 'de' make 5 characters, one more than the 4 allowed.
    form.controls.address.updateValueAndValidity();
    expect(form.controls.address.errors).toEqual({ error: { message: 'Много' } });
  });

  it('takes the only option of a required select, and shows at once that there is none', () => {
    // Has to stand before the controls are created, since fake timers catch only what is scheduled
    // after them.
    vi.useFakeTimers();
    const option = { Value: 1 };
    // The small inline rule makes the select required. The control is typed as unknown because it
    // starts with a text and may end up holding an option.
    const create = (options: unknown[]) =>
      new FormControl<unknown>('', [(c) => (c.value ? null : { required: true }), Rules.selectOptions('bank', options)]);
    // Before the setting is mocked, an empty list adds nothing to the required error.
    expect(create([]).errors).toEqual({ required: true });

    // Answers true for whatever property is asked for, so it has to precede the two controls
    // below.
    vi.spyOn(CustomSrcOptions.Instance, 'getProperties').mockReturnValue(true);
    const [single, empty] = [create([option]), create([])];
    // Lets the work that selectOptions has put off happen now.
    vi.runAllTimers();
    // toBe asks for the very option object, not for an equal copy.
    expect(single.value).toBe(option);
    // The field counts as touched although nobody has been there, and the key of the error ends
    // with the name given to the rule.
    expect([empty.touched, empty.errors]).toEqual([true, { required: true, optionsvalidator_bank: true }]);
    // Timers and the shared Instance would otherwise stay altered for the tests that follow.
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it.each<[string, Observable<{ Data: { isAllowed: boolean; errMsg: string } }>, unknown]>([
    ['the bank agrees', of({ Data: { isAllowed: true, errMsg: '' } }), null],
    ['the bank refuses', of({ Data: { isAllowed: false, errMsg: 'Поздно' } }), { noAllowedDepositCreateTime: { message: 'Поздно' } }],
    ['the bank is silent', throwError(() => new Error('offline')), null],
  ])('asks whether a deposit can be opened now: %s', async (_, answer, errors) => {
    // The stub has the one method that this rule needs; its argument is ignored.
    const validator = AsyncValidators.validateCreateTimeDeposit({ checkCreateTime: () => answer });
    // firstValueFrom rejects if the stream fails, so the row with the silent bank also proves that
    // the rule turns a failed request into null and doesn't block the user. The cast is needed
    // because an async validator may return a Promise as well.
    expect(await firstValueFrom(validator(new FormControl({ Number: '1' })) as Observable<unknown>)).toEqual(errors);
  });
});
