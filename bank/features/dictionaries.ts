/*
 * Holds the reference data of the bank and answers the lists that forms look things up in. Public
 * dictionaries are functions in a registry for each bank, found by the service name in the query,
 * and other features add their own through publicService. Lists that belong to a company go
 * through companyList, which gives each path the same reading, saving and deleting. Such a list
 * starts from sample entries and then lives in the bank's kept state. The constant tables at the
 * end are built once, when the module loads, and feed both kinds of list.
 */
import { BeneficiaryDto } from 'corvane/dictionary/beneficiary.model';
import { DictionaryItemDto } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryModuleOptions } from 'corvane/dictionary/dictionary-module.options';
import { NdsTypeDto } from 'corvane/dictionary/dictionary-nds-type.model';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { NdsTypesUniqueCodes } from 'corvane/dictionary/enums/nds-types-unique-codes.enum';
import { PaymentPurposeDto } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { RecipientDto } from 'corvane/dictionary/recipient.model';
import { cbRates } from '../currency/cb-rates';
import { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';

type Query = Partial<Record<string, string>>;
/**
 * Called on each request with the whole query, so a dictionary can filter its answer or work it
 * out afresh.
 */
type PublicService = (query: Query) => unknown;

/**
 * Each bank has its own map, so services registered for one bank aren't visible in another.
 */
const servicesOf = (bank: Bank) => bank.own('public-services', () => new Map<string, PublicService>());

/** Adds a public dictionary. They all have the same path, "json?service=NAME". */
export function publicService(bank: Bank, name: string, answer: PublicService): void {
  // A second registration under the same name replaces the first one.
  servicesOf(bank).set(name, answer);
}

/**
 * A missing service name is handled like an unknown one: both end in a refusal with status 404.
 */
export function answerPublicService(bank: Bank, query: Query): unknown {
  const answer = servicesOf(bank).get(query['service'] ?? '');
  return answer ? answer(query) : refuse(404, 4040, `Справочник «${query['service'] ?? ''}» не найден`);
}

/**
 * The id is optional because an item that is being added doesn't have one yet.
 */
interface Identified {
  id?: number | string | null;
}

export default feature('dictionaries', ({ app, bank, at }) => {
  const { DictionaryBasePath, PaymentPurpose, PaymentPurposeCurrency, RecipientInfo, Beneficiary } =
    DictionaryModuleOptions.Instance.EndPoints;

  app.get<{ Querystring: Query }>(at(DictionaryBasePath), ({ query }) => answerPublicService(bank, query));

  // Without a code all countries are returned. With code=156 the list has a single entry, but it
  // is still a list.
  publicService(bank, DictionaryTypes.country, ({ code }) => countries.filter((country) => !code || country.code === code));
  publicService(bank, DictionaryTypes.currency, () => currencies);
  publicService(bank, DictionaryTypes.ru_rko_nds_type, () => ndsTypes);
  publicService(bank, DictionaryTypes.notary_old, () => [{ inn: '770303580308' }, { inn: '773370633508' }]);
  // The SWIFT code is matched from its start and the name anywhere, and both must fit. A missing
  // parameter becomes an empty text, which matches every bank. Only the code from the query needs
  // upper case, as the stored ones already have it.
  publicService(bank, DictionaryTypes.banks_int, ({ swift = '', name = '' }) =>
    foreignBanks.filter((item) => item.swift?.startsWith(swift.toUpperCase()) && contains(item.name, name)),
  );

  /** Adds the routes of a list that each company has for itself: for reading, saving and deleting. */
  function companyList<T extends Identified>(
    path: string,
    first: () => T[],
    answer: (list: T[], query: Query) => unknown,
    check: (item: T) => string | false,
  ): void {
    // The path is also the key of the stored lists, so two lists must not share a path.
    const lists = bank.keep(path, () => new Map<string, T[]>());
    const listOf = (companyId: string): T[] => {
      // The sample entries are made on first access, by a new call for each company, so companies
      // don't share an array. A list that has been emptied stays empty, because ?? replaces only a
      // missing one.
      const list = lists.value.get(companyId) ?? first();
      lists.value.set(companyId, list);
      return list;
    };

    app.get<{ Querystring: Query }>(at(path), ({ company, query }) => answer(listOf(company.id), query));

    app.post(at(path), (request) => {
      const list = listOf(request.company.id);
      const body = (request.body ?? {}) as T;
      // The check sees just the body, before it is merged with the stored item, so an update must
      // carry the required fields even if they haven't changed.
      const errorText = check(body);
      // Errors of these lists are returned as a normal answer with errorCode and errorText, not
      // raised with refuse.
      if (errorText) return { errorCode: 4221, errorText };
      if (!body.id) {
        // Ids start at 101 and follow the highest one in use: after 101, 102 and 103 comes 104,
        // and an empty list gives 101. If the last item is deleted, its id is given out again.
        const id = Math.max(100, ...list.map((item) => Number(item.id))) + 1;
        list.push({ ...body, id });
        return { id };
      }
      // Ids are compared as text, since a client may send 101 or "101".
      const index = list.findIndex((item) => String(item.id) === String(body.id));
      if (index < 0) return { errorCode: 4041, errorText: 'Запись не найдена' };
      // Fields that the body leaves out keep their stored values.
      list[index] = { ...list[index], ...body };
      return { id: body.id };
    });

    app.delete<{ Params: { id: string } }>(`${at(path)}/:id`, ({ company, params }) => {
      const list = listOf(company.id);
      // A path parameter is always text, so the stored id is turned into text to match it.
      const index = list.findIndex((item) => String(item.id) === params.id);
      if (index < 0) return { errorCode: 4041, errorText: 'Запись не найдена' };
      list.splice(index, 1);
      return { id: params.id };
    });
  }

  // The checks in these lists form a chain: the first failing condition gives its text, and false
  // means that all is well. The length is looked at only once the purpose is known to be filled
  // in; 210 characters pass and 211 don't.
  companyList<PaymentPurposeDto>(
    PaymentPurpose,
    () => [
      { id: 101, purpose: 'Оплата по договору поставки № 18 от 12.01.2026 за канцелярские товары' },
      { id: 102, purpose: 'Арендная плата за офис по договору № 7-А' },
      { id: 103, purpose: 'Оплата услуг связи по счёту' },
    ],
    (list, { purpose }) => list.filter((item) => contains(item.purpose, purpose)),
    ({ purpose }) =>
      (!purpose?.trim() && 'Укажите назначение платежа') || (purpose!.length > 210 && 'Назначение платежа длиннее 210 символов'),
  );

  // The entries are wrapped in a named property here, unlike the plain array of the list above. A
  // single Russian letter is enough to refuse the purpose, in either case.
  companyList<PaymentPurposeDto>(
    PaymentPurposeCurrency,
    () => [
      { id: 101, purpose: 'PAYMENT FOR EQUIPMENT UNDER CONTRACT 24-07 DD 15.02.2026' },
      { id: 102, purpose: 'TRANSPORT SERVICES, INVOICE 118' },
    ],
    (list, { purpose }) => ({ paymentPurposeFCResponse: list.filter((item) => contains(item.purpose, purpose)) }),
    ({ purpose }) =>
      (!purpose?.trim() && 'Укажите назначение платежа') ||
      (/[а-яё]/i.test(purpose!) && 'Назначение платежа не должно содержать русских букв'),
  );

  // This list ignores the query and returns all recipients of the company.
  companyList<RecipientDto>(
    RecipientInfo,
    () => [
      {
        id: 101,
        fullName: 'Кравцова Анна Сергеевна',
        birthdate: '1988-04-17',
        resident: '643',
        docTypeId: 21,
        docSer: '4508',
        docNum: '123456',
        docIssueBy: 'ОВД района Замоскворечье г. Москвы',
        docIssueDate: '2008-05-06',
        docDepCode: '770-045',
      },
    ],
    (list) => ({ recipientInfoDocument: list }),
    ({ fullName, docNum }) => (!fullName?.trim() && 'Укажите ФИО получателя') || (!docNum?.trim() && 'Укажите номер документа'),
  );

  // Only codes are stored; names are added when the list is read, after filtering. A SWIFT code
  // may be left out, but one that is given must be in the table of foreign banks. The account is
  // required unless docType starts with dealpass_.
  companyList<BeneficiaryDto>(
    Beneficiary,
    () => [
      {
        id: 101,
        fullname: 'SHENZHEN BRIGHT LIGHT TRADING CO LTD',
        countryCode: '156',
        place: 'SHENZHEN',
        address: '18 FUHUA ROAD, FUTIAN DISTRICT',
        iban: '4000021909200123456',
        bankSwift: 'ICBKCNBJSZN',
      },
      {
        id: 102,
        fullname: 'ANADOLU MAKINA SANAYI A.S.',
        countryCode: '792',
        place: 'ISTANBUL',
        address: 'ATATURK CAD. 24, ATASEHIR',
        iban: 'TR330006100519786457841326',
        bankSwift: 'TCZBTR2A',
      },
    ],
    (list, { fullname }) => ({ beneficiaryDicElement: list.filter((item) => contains(item.fullname, fullname)).map(nameCodes) }),
    ({ fullname, iban, bankSwift, docType }) =>
      (!fullname?.trim() && 'Укажите наименование получателя') ||
      // A partner in a contract may not have an account yet.
      (!iban?.trim() && !docType?.startsWith('dealpass_') && 'Укажите счёт получателя') ||
      (!!bankSwift && !findForeignBank(bankSwift) && `Банк со SWIFT-кодом ${bankSwift} не найден`),
  );
});

/**
 * The whole code must match, in upper case as stored. Without a code nothing is found, because
 * each bank in the table has one.
 */
export const findForeignBank = (swift?: string) => foreignBanks.find((bank) => bank.swift === swift);
const findCountry = (code?: string) => countries.find((country) => country.code === code)?.name;

/** Adds the names to the codes that are stored. */
function nameCodes(beneficiary: BeneficiaryDto): BeneficiaryDto {
  // The countries of the beneficiary and of its bank are looked up separately, as they can differ.
  // For an unknown bank the added fields are undefined. The result is a new object, so the stored
  // entry keeps only its codes.
  const bank = findForeignBank(beneficiary.bankSwift);
  return {
    ...beneficiary,
    country: findCountry(beneficiary.countryCode),
    bankName: bank?.name,
    bankCountry: findCountry(bank?.countryCode),
    bankAddress: bank?.address,
  };
}

/**
 * A missing search text matches everything, since every string contains the empty one. The
 * defaults cover undefined, not null.
 */
function contains(text = '', part = ''): boolean {
  return text.toLowerCase().includes(part.toLowerCase());
}

/** The codes of ISO 3166, numeric and with two letters. The names come from the platform's language data. */
const countryCodes =
  '643 RU, 112 BY, 398 KZ, 051 AM, 417 KG, 860 UZ, 762 TJ, 795 TM, 031 AZ, 268 GE, 498 MD, 156 CN, 344 HK, 356 IN, 792 TR, 784 AE, ' +
  '682 SA, 634 QA, 376 IL, 364 IR, 818 EG, 710 ZA, 012 DZ, 504 MA, 788 TN, 704 VN, 764 TH, 360 ID, 458 MY, 702 SG, 410 KR, 392 JP, ' +
  '496 MN, 586 PK, 050 BD, 144 LK, 076 BR, 032 AR, 152 CL, 484 MX, 192 CU, 862 VE, 124 CA, 840 US, 826 GB, 276 DE, 250 FR, 380 IT, ' +
  '724 ES, 620 PT, 528 NL, 056 BE, 442 LU, 756 CH, 040 AT, 203 CZ, 703 SK, 348 HU, 616 PL, 642 RO, 100 BG, 300 GR, 196 CY, 688 RS, ' +
  '191 HR, 705 SI, 752 SE, 578 NO, 246 FI, 208 DK, 372 IE, 233 EE, 428 LV, 440 LT, 036 AU, 554 NZ';

/**
 * The names depend on the language data of the runtime, so their exact wording isn't fixed by this
 * code.
 */
const countryName = { ru: new Intl.DisplayNames('ru', { type: 'region' }), en: new Intl.DisplayNames('en', { type: 'region' }) };

/**
 * For "643 RU", the first pair, this gives id 1, code "643" and mnemo2 "RU". Codes stay text so
 * that leading zeros survive, as in "051". The pieces of the source string must each end with a
 * comma and a space, or two pairs would run together.
 */
const countries: DictionaryItemDto[] = countryCodes.split(', ').map((pair, id) => {
  const [code, mnemo2] = pair.split(' ');
  return { id: id + 1, code, mnemo2, name: countryName.ru.of(mnemo2), intName: countryName.en.of(mnemo2)?.toUpperCase() };
});

/**
 * Number, letter code and symbol are separated by single spaces, so a symbol can't contain a space
 * itself.
 */
const currencyCodes =
  '643 RUB ₽, 840 USD $, 978 EUR €, 156 CNY ¥, 826 GBP £, 756 CHF ₣, 392 JPY ¥, 344 HKD HK$, 784 AED Dh, 949 TRY ₺, 356 INR ₹, ' +
  '398 KZT ₸, 933 BYN Br, 051 AMD ֏, 944 AZN ₼, 981 GEL ₾, 417 KGS с, 860 UZS сўм, 972 TJS SM';

const currencyName = new Intl.DisplayNames('ru', { type: 'currency' });

const currencies: DictionaryItemDto[] = currencyCodes.split(', ').map((triple, id) => {
  const [code, isoCode, symbol] = triple.split(' ');
  // If no name is available, the letter code takes its place.
  const name = currencyName.of(isoCode) ?? isoCode;
  // The caption gets a capital first letter because currency names are in lower case in Russian. A
  // currency missing from cbRates gets an empty rate instead of the text "undefined".
  return {
    id: id + 1,
    code,
    isoCode,
    symbol,
    caption: name.charAt(0).toUpperCase() + name.slice(1),
    cbRate: String(cbRates[isoCode] ?? ''),
  };
});

/**
 * The order here is the order in which clients receive the types. The individual rate has no
 * number or template of its own, and the entry for a tax agent isn't marked as included in the
 * amount.
 */
export const ndsTypes: NdsTypeDto[] = [
  {
    id: 4081,
    uniqueCode: NdsTypesUniqueCodes.WITHOUT_NDS,
    ndsRate: '0',
    ndsNo: true,
    ndsTemplate: 'Без НДС',
    caption: 'Без НДС',
  },
  included(15801022, NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_22, 22),
  included(11200020, NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_20, 20),
  included(4082, NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_10, 10),
  included(14900007, NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_7, 7),
  included(14900005, NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_5, 5),
  included(4084, NdsTypesUniqueCodes.INCLUDE_NDS_IN_AMOUNT_18, 18),
  {
    id: 3477774,
    uniqueCode: NdsTypesUniqueCodes.INDIVIDUAL_NDS,
    ndsRate: '',
    ndsInAmount: true,
    ndsTemplate: '',
    caption: 'Индивидуальная ставка',
  },
  {
    id: 12767363,
    uniqueCode: NdsTypesUniqueCodes.NDS_FROM_TAX_AGENT,
    ndsRate: '0',
    ndsTemplate: 'НДС исчисляется налоговым агентом',
    caption: 'НДС исчисляется налоговым агентом',
  },
];

/**
 * A function declaration is hoisted, which lets ndsTypes above call it while the module is still
 * loading; an arrow function in a const would fail there. For a rate of 20 the caption is "НДС 20%
 * в сумме", and the template keeps the literal mark {NDS} for the sum of the tax.
 */
function included(id: number, uniqueCode: NdsTypesUniqueCodes, rate: number): NdsTypeDto {
  return {
    id,
    uniqueCode,
    ndsRate: String(rate),
    ndsInAmount: true,
    ndsTemplate: `В т.ч. НДС ${rate}% - {NDS}`,
    caption: `НДС ${rate}% в сумме`,
  };
}

/**
 * Each row is read by position: SWIFT code, name, place, country code, address. The country code
 * must be one from the list above, or the bank's country gets no name. The SWIFT code is given
 * twice, as code and as swift, and the id is the row's position plus one.
 */
const foreignBanks: DictionaryItemDto[] = [
  ['ICBKCNBJSZN', 'INDUSTRIAL AND COMMERCIAL BANK OF CHINA, SHENZHEN BRANCH', 'SHENZHEN', '156', 'SHENNAN ROAD EAST 5055'],
  ['BKCHCNBJ', 'BANK OF CHINA', 'BEIJING', '156', 'FUXINGMEN NEI DAJIE 1'],
  ['PCBCCNBJ', 'CHINA CONSTRUCTION BANK', 'BEIJING', '156', 'FINANCE STREET 25'],
  ['TCZBTR2A', 'TURKIYE CUMHURIYETI ZIRAAT BANKASI A.S.', 'ANKARA', '792', 'ANAFARTALAR MAH. 8'],
  ['EBILAEAD', 'EMIRATES NBD BANK PJSC', 'DUBAI', '784', 'BANIYAS ROAD, DEIRA'],
  ['SBININBB', 'STATE BANK OF INDIA', 'MUMBAI', '356', 'MADAME CAMA ROAD'],
  ['HSBKKZKX', 'HALYK BANK OF KAZAKHSTAN', 'ALMATY', '398', 'AL-FARABI AVE. 40'],
  ['AKBBBY2X', 'BELARUSBANK', 'MINSK', '112', 'DZERZHINSKY AVE. 18'],
  ['ARMJAM22', 'ARMECONOMBANK OJSC', 'YEREVAN', '051', 'AMIRYAN STREET 23/1'],
  ['DEUTDEFF', 'DEUTSCHE BANK AG', 'FRANKFURT AM MAIN', '276', 'TAUNUSANLAGE 12'],
  ['VLMRRUMM', 'VELMORA BANK JSC', 'MOSCOW', '643', 'LYUSINOVSKAYA STREET 36'],
].map(([swift, name, place, countryCode, address], id) => ({ id: id + 1, code: swift, swift, name, place, countryCode, address }));
