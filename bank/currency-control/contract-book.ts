/*
 * Keeps a book of currency contracts and customs declarations for each company and makes the
 * numbers that contracts go by. contractsOf hands out the live book, so a contract that one caller
 * pushes into it is there for the next one. Company '1001' starts with the sample data of
 * firstBook, any other with an empty book. The numbers in firstBook are stored as plain digits;
 * findContract unmasks what it is given before comparing, while toParts and the declarations use
 * the masked form.
 */
import dayjs from 'dayjs';

import type { ConfDocDto } from 'corvane/currency-control/declarations/conf-doc.model';
import type { DealPassDto } from 'corvane/currency-control/contracts/deal-pass.model';
import type { PaymentDealPassDto } from 'corvane/currency-control/contracts/payment-deal-pass.model';
import { maskContractNumber, unmaskContractNumber } from 'corvane/currency-control/contract-number';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';

/** A registered contract with all payments under it. */
export interface Contract extends DealPassDto {
  paymentDealPass: PaymentDealPassDto[];
}

export interface ContractBook {
  contracts: Contract[];
  /** The company's customs declarations, as the customs have reported them. */
  declarations: ConfDocDto[];
}

/** The digit in the unique number that stands for the kind of contract. */
export type ContractType = '1' | '2' | '6';

/**
 * Together with the branch these digits fill places 9 to 16 of a number, as in each number written
 * out in firstBook.
 */
const ownNumber = '2998';
const branch = '0000';

/**
 * Zero is today and a negative offset lies in the past, so the sample data keep their distance
 * from the day on which the book is built.
 */
const day = (offset: number) => dayjs().add(offset, 'day').format('YYYY-MM-DD');

export function contractsOf(bank: Bank, company: Company): ContractBook {
  const books = bank.keep('currency-contracts', () => new Map<string, ContractBook>()).value;
  // The fallback is built only while the map has no book for the company. Storing it on the next
  // line matters: otherwise each call would build a new book and lose the contracts added to the
  // last one.
  const book = books.get(company.id) ?? (company.id === '1001' ? firstBook() : { contracts: [], declarations: [] });
  books.set(company.id, book);
  return book;
}

export function findContract(bank: Bank, company: Company, dpNum: unknown): Contract {
  const number = unmaskContractNumber(String(dpNum ?? ''));
  // A contract may have no number, like '704' below, so the first condition keeps an empty input
  // from matching it. Closed contracts are found as well, since isOpened plays no part here.
  const found = contractsOf(bank, company).contracts.find((contract) => contract.dpNum && contract.dpNum === number);
  return found ?? refuse(400, 4002, 'Контракта с таким уникальным номером нет на учёте');
}

/** The number consists of the month, a counter, the bank and its branch, the kind of contract, and 1 for a company. */
export function createContractNumber(count: number, type: ContractType): string {
  // With count 17 and type '2' in March 2024 this gives 2403 + 0017 + 2998 + 0000 + 2 + 1, the
  // number of contract '701'. The result has 18 digits as long as the count stays below 10000,
  // because padStart never shortens.
  return `${dayjs().format('YYMM')}${String(count).padStart(4, '0')}${ownNumber}${branch}${type}1`;
}

export function toParts(number: string): Record<string, string> {
  // Cuts the masked number at its slashes and counts the parts from 1, so the first part becomes
  // dpNum1. A claim's body takes these fields when its contract is registered.
  return Object.fromEntries(
    maskContractNumber(number)
      .split('/')
      .map((part, index) => [`dpNum${index + 1}`, part]),
  );
}

export function getNextContractId({ contracts }: ContractBook): string {
  // The floor of 700 makes 701 the first id in an empty book; after the sample contracts 701 to
  // 705 the next one is 706. Ids must be numeric, or the maximum becomes NaN.
  return String(1 + Math.max(700, ...contracts.map(({ id }) => Number(id))));
}

function firstBook(): ContractBook {
  // One amount serves as both the sum paid and the sum counted against the contract, so each
  // payment here is in its contract's currency. The offset goes into the id with its sign, as in
  // '118--290'.
  const payment = (paymentType: string, docNumber: string, offset: number, amount: number, payCurrCode: string): PaymentDealPassDto => ({
    id: `${docNumber}-${offset}`,
    paymentType,
    docNumber,
    docDate: day(offset),
    paymentAmount: amount,
    contractAmount: amount,
    payCurrCode,
  });
  const lights: Contract = {
    id: '701',
    dpNum: '240300172998000021',
    corrName: 'SHENZHEN BRIGHT LIGHT TRADING CO LTD',
    corrCountryCode: '156',
    contrNum: '24-07',
    contrDate: day(-310),
    openDate: day(-305),
    closeDate: day(420),
    contrAmount: 4_800_000,
    currCode: 'CNY',
    operCodes: '11100, 11200',
    isOpened: true,
    paymentDealPass: [
      payment('2', '118', -290, 960_000, 'CNY'),
      payment('2', '131', -204, 1_200_000, 'CNY'),
      payment('0', '7', -120, 500_000, 'CNY'),
      payment('1', '4410', -61, 38_400, 'CNY'),
    ],
  };
  const software: Contract = {
    id: '702',
    dpNum: '250100042998000011',
    corrName: 'GULF DIGITAL SOLUTIONS FOR TRANSPORT, LOGISTICS AND MARITIME SERVICES FREE ZONE COMPANY LLC',
    corrCountryCode: '784',
    contrNum: 'GDS/2025-114/EXP',
    contrDate: day(-160),
    openDate: day(-158),
    closeDate: day(570),
    contrAmount: 240_000,
    currCode: 'USD',
    operCodes: '20100, 20200',
    isOpened: true,
    paymentDealPass: [payment('1', '90211', -98, 24_000, 'USD'), payment('1', '91877', -3, 12_000, 'USD')],
  };
  const credit: Contract = {
    id: '703',
    dpNum: '250500092998000061',
    corrName: 'ANADOLU MAKINA SANAYI A.S.',
    corrCountryCode: '792',
    contrNum: '3-К',
    contrDate: day(-90),
    openDate: day(-84),
    closeDate: day(1000),
    contrAmount: 150_000,
    currCode: 'EUR',
    isOpened: true,
    isCredit: true,
    paymentDealPass: [],
  };
  // This one has no unique number: neither findContract nor the search in writeNotices can pick
  // it.
  const small: Contract = {
    id: '704',
    corrName: 'BELARUS PACK OOO',
    corrCountryCode: '112',
    contrNum: '18',
    contrDate: day(-40),
    openDate: day(-40),
    closeDate: day(325),
    contrAmount: 640_000,
    currCode: 'RUB',
    isOpened: true,
    paymentDealPass: [],
  };
  // Closed, so writeNotices passes over it, but it still counts towards the next counter and id.
  const removed: Contract = {
    id: '705',
    dpNum: '220900312998000021',
    corrName: 'DEUTSCHE LICHTTECHNIK GMBH',
    corrCountryCode: '276',
    contrNum: 'DL-88',
    contrDate: day(-1400),
    openDate: day(-1396),
    closeDate: day(-400),
    contrEndDate: day(-380),
    contrAmount: 91_500,
    currCode: 'EUR',
    isOpened: false,
    paymentDealPass: [payment('2', '12', -1300, 91_500, 'EUR')],
  };
  // The currency code has just two outcomes, which is enough for the contracts passed in below:
  // one in CNY, one in EUR. The latest date is 45 days after the declaration's own.
  const declaration = (id: string, { currCode, dpNum }: Contract, docNumber: string, offset: number, amount: number): ConfDocDto => ({
    id,
    dpNum: maskContractNumber(dpNum),
    docNumber,
    docDate: day(offset),
    docCode: '01_3',
    fdelivery: '1',
    maxDate: day(offset + 45),
    currIsoCode: currCode === 'CNY' ? '156' : '978',
    amount,
  });
  return {
    contracts: [lights, software, credit, small, removed],
    declarations: [
      { ...declaration('801', lights, '10005030/140426/3011872', -200, 955_000), acceptDate: day(-188) },
      declaration('802', lights, '10005030/021126/3040210', -30, 610_500),
      { ...declaration('803', lights, '10005030/191126/3044975', -13, 588_900), fdelivery: '2', expectDate: day(60) },
      { ...declaration('804', removed, '10013160/110323/3007741', -1250, 91_500), acceptDate: day(-1240) },
    ],
  };
}
