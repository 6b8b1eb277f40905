/*
 * Fills the ledger and the document book with a made-up past. For one company, `CompanyPast`
 * chooses a rouble account, the counterparties and the signatories once, and then derives partner,
 * sum and purpose from a running index. Operations go through the ledger's `recall`, so today's
 * balances stay as they are and only the earlier ones follow from them. A payment first gets its
 * document, whose id then links the ledger's line to it; unfinished documents have no line at all.
 */
import dayjs, { Dayjs } from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductStatusType } from 'corvane/products/core/models/product-status-type';
import { GisGmpStatuses } from 'corvane/payment-order/gis-gmp.enums';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import type { PaymentOrderDto } from 'corvane/payment-order/payment-order.dto';
import type { AccountDto } from 'corvane/products/core/models/product.dto';
import { CertificateBook } from '../certificates/certificate-book';
import { payeesOf } from '../contragents/contragent-book';
import { BankDocument, documentsOf } from '../documents/engine';
import { productBook } from '../features/products';
import { rightOf } from '../features/user';
import type { Bank } from '../frame/bank';
import type { Company } from '../frame/people';
import { Ledger, ledgerOf, Party } from '../ledger/ledger';
import { Entry, toText } from '../products/books';
import { ownBank } from '../products/own-bank';
import { describeGisGmp } from './gis-gmp';

/**
 * Calendar days back from today. Without weekends 53 to 55 remain, which makes about 160
 * operations at three a day.
 */
const days = 75;

const sold = ['поставку оборудования', 'монтажные работы', 'обслуживание ветроустановок', 'проектную документацию', 'аренду техники'];
const bought = ['материалы', 'услуги связи', 'аренду офиса', 'транспортные услуги', 'канцелярские товары', 'ремонт помещений', 'рекламу'];

/** Creates the demo's past: earlier payments and receipts of each company, and its unfinished documents. */
export function recallPast(bank: Bank): void {
  for (const company of bank.companies) new CompanyPast(bank, company).write();
}

/** Creates a large number of operations within a month, to test the app with them. Every third one is a payment with a document. */
export function recallCrowd(bank: Bank, company: Company, count: number): void {
  // The more operations, the smaller each must be: for 1000 of them the base sum is at most 1/200
  // of the balance.
  const past = new CompanyPast(bank, company, count / 5);
  // Index 0 is now and higher ones lie further back, evenly spread over 29 days. With a count of
  // 1000 the step is about 42 minutes.
  for (let index = 0; index < count; index++) past.writeOne(index, dayjs().subtract((index / count) * 29 * 24 * 60, 'minute'));
}

class CompanyPast {
  private readonly _payees: Party[];
  /** The payees that also buy something from the company. */
  private readonly _partners: Party[];
  private readonly _account?: Entry<AccountDto>;
  private readonly _ledger: Ledger;
  private readonly _author: string;
  private readonly _signatories: { login: string; means: string }[];

  constructor(
    private readonly _bank: Bank,
    private readonly _company: Company,
    /** An operation moves at most this fraction of the balance; otherwise the account would have been empty before. */
    private readonly _part = 40,
  ) {
    // The ledger's `check` also demands the status NEW of a payer, so the past is written to an
    // account that can still pay.
    const isMain = ({ currency, status, type }: Entry<AccountDto>) =>
      currency === 'RUB' && status === ProductStatusType.NEW && type !== AccountTypes.SPECIAL_CARD;
    this._ledger = ledgerOf(_bank);
    this._account = productBook(_bank, _company).accounts.find(isMain);
    // A company without counterparties uses those of the first company.
    const own = payeesOf(_bank, _company);
    this._payees = own.length ? own : payeesOf(_bank, _bank.companies[0]);
    // An inn that is empty or only zeros drops the counterparty, but a missing one doesn't, as
    // `Number(undefined)` is NaN. Treasury offices stay in `_payees` for the tax orders.
    this._partners = this._payees.filter(({ bic, inn }) => Number(inn) !== 0 && !isTreasury(bic));
    const users = _bank.users.filter(({ companyIds }) => companyIds.includes(_company.id));
    // The company needs at least one user, otherwise this line throws.
    this._author = users[0].login;
    const alone = users.filter((user) => rightOf(_bank, user, _company).type === SignatureTypeEnum.Single);
    const certificates = new CertificateBook(_bank);
    // If someone may sign alone, the first such user is enough. Otherwise all the company's users
    // sign together. A user without a certificate signs with empty `means`.
    this._signatories = (alone.length ? alone.slice(0, 1) : users).map((user) => ({
      login: user.login,
      means: certificates.of(user, _company)[0]?.id ?? '',
    }));
  }

  write(): void {
    // The index counts operations, not days, so weekends leave no gap in it and the cycles of
    // partners, sums and subjects go on evenly.
    for (let day = days, index = 0; day > 0; day--) {
      const morning = dayjs().subtract(day, 'day').startOf('day').hour(9);
      if (morning.day() === 0 || morning.day() === 6) continue;
      // That is 9, 11 and 14 o'clock. As the index grows by three a day, the operation at 14
      // o'clock is the payment.
      for (const hour of [0, 2, 5]) this.writeOne(index++, morning.add(hour, 'hour'));
      // True for the days 61, 31 and 1, unless the day falls on a weekend and was skipped above.
      if (day % 30 === 1) this._chargeForService(morning);
    }
    if (this._partners.length) this._leaveUndone();
  }

  /** Creates a receipt, or a payment with its order. */
  writeOne(index: number, at: Dayjs): void {
    const { _account: account, _partners: partners } = this;
    if (!account || !partners.length) return;
    // The factor 7 mixes the order: five partners come as 0, 2, 4, 1, 3. With 7 partners, or a
    // multiple of 7, the order would repeat sooner.
    const partner = partners[(index * 7) % partners.length];
    const cents = getSum(index, account.cents / this._part);
    if (index % 3 === 2) {
      // Two receipts come before each payment, so a factor of 1.6 lets the account grow slowly on
      // average: about 2 come in and 1.6 go out.
      this._pay(partner, Math.round(cents * 1.6), bought[index % bought.length], at);
      return;
    }
    const invoice = `№ ${300 + index} от ${at.subtract(3, 'day').format('DD.MM.YYYY')}`;
    const purpose = `Оплата по счёту ${invoice} за ${sold[index % sold.length]}. ${getTax(cents)}`;
    // `recall` doesn't look for a known key, and `undo` removes all lines with the same one, so
    // the key must differ for each operation.
    const key = `past-${this._company.id}-${at.valueOf()}-${index}`;
    // A partner whose account is in this bank gets the other side of the receipt as a line in its
    // own statement.
    this._ledger.recall({ key, from: partner, to: account.number, cents, purpose, documentNumber: String(40 + index) }, at.toDate());
  }

  private _pay(payee: Party, cents: number, subject: string, at: Dayjs): void {
    // The order must come first, as the ledger's line takes its id, number and description.
    const document = this._order(payee, cents, payFor(subject, cents), at, { status: DocumentStatuses.end, signatures: this._sign(at) });
    const { id, number, body } = document;
    const movement = {
      from: this._account!.number,
      to: payee,
      cents,
      purpose: String(body['description']),
      documentNumber: number,
      documentId: id,
    };
    this._ledger.recall({ key: `payment-${id}`, ...movement }, at.toDate());
  }

  private _chargeForService(at: Dayjs): void {
    if (!this._account) return;
    const to: Party = { ...ownBank, account: '70601810600010000001' };
    const purpose = 'Комиссия за ведение счёта. Без НДС';
    // The kind "17" replaces the ledger's default "01". Without a `documentId` the document list
    // shows this charge as a line of its own.
    this._ledger.recall(
      { key: `service-${this._company.id}-${at.valueOf()}`, from: this._account.number, to, cents: 990_00, purpose, kind: '17' },
      at.toDate(),
    );
  }

  /** Documents that wait for a signature, for the sending or for the bank, and refused ones. */
  private _leaveUndone(): void {
    // With a single partner, all the orders go to it.
    const [first, second = first, third = first] = this._partners;
    const [yesterday, lastWeek] = [1, 6].map((days) => dayjs().subtract(days, 'day'));
    this._order(first, 48_300_00, payFor(bought[0], 48_300_00), yesterday, {});
    if (this._company.awaitingApproval) return;
    this._order(second, 12_750_40, payFor(bought[3], 12_750_40), yesterday, {});
    this._order(third, 5_990_00, payFor(bought[1], 5_990_00), yesterday, { signatures: this._sign(yesterday) });
    this._order(second, 310_000_00, payFor(bought[5], 310_000_00), lastWeek, {
      status: DocumentStatuses.decline,
      declineInfo: 'Счёт получателя закрыт',
      signatures: this._sign(lastWeek),
    });
    const office = this._payees.find(({ bic }) => isTreasury(bic));
    if (!office) return;
    // The first one has another municipality code than its charge, and for the second one there is no charge.
    const taxes: [number, string, string, GisGmpStatuses][] = [
      [18_400_00, 'Налог на прибыль организаций', '18200000000000000012', GisGmpStatuses.details_didnt_match],
      [7_215_00, 'Пени по налогу на прибыль организаций', '18200000000000000044', GisGmpStatuses.no_gis_gmp_answer],
    ];
    // `yesterday` also sets the tax year, so on 1 January it is still the previous one.
    const profitTax: Partial<PaymentOrderDto> = {
      corrType: ContragentTypes.NALOG,
      kbk: '18210101011011000110',
      okato: '45382000',
      stat: '01',
      ground: 'ТП',
      tax1: 'МС',
      tax2: '11',
      tax3: yesterday.format('YYYY'),
      taxdocnum: '0',
      taxdocdate: '0',
    };
    for (const [cents, purpose, uin, answer] of taxes) {
      const document = this._order(office, cents, purpose, yesterday, {});
      // Merged in afterwards, as a `body` passed to `_order` would replace the whole body with the
      // payee's details. This also overwrites the `corrType` that `_order` has set, and it relies
      // on `add` returning the very object that the book keeps.
      Object.assign(document.body, profitTax, { uin }, describeGisGmp(answer));
    }
  }

  private _order(payee: Party, cents: number, description: string, at: Dayjs, more: Partial<BankDocument>): BankDocument {
    const account = this._account!;
    const body: PaymentOrderDto = {
      accId: account.id,
      accNumber: account.number,
      currCodeIso: account.currency,
      amount: toText(cents),
      fullname: this._company.fullName,
      inn: this._company.inn,
      kpp: this._company.kpp,
      corrType: payee.inn?.length === 12 ? ContragentTypes.IP : ContragentTypes.UL,
      corrFullname: payee.name,
      corrInn: payee.inn,
      corrKpp: payee.kpp,
      corrAccNumber: payee.account,
      corrBankBik: payee.bic,
      corrBankName: payee.bankName,
      corrBankCorrAccount: payee.correspondentAccount,
      description,
      docDate: at.format('YYYY-MM-DD'),
      sendtype: '0',
      urgenttype: '5',
    };
    // `more` comes last, so its status and signatures take precedence over what stands here.
    return documentsOf(this._bank).add({
      companyId: this._company.id,
      type: DocumentTypes.doc_platpor,
      body: { ...body },
      createdBy: this._author,
      createdAt: at.toISOString(),
      ...more,
    });
  }

  private _sign(at: Dayjs): BankDocument['signatures'] {
    return this._signatories.map((signatory) => ({ ...signatory, signedAt: at.toISOString() }));
  }
}

/** The same operation always has the same sum. */
function getSum(index: number, most: number): number {
  // The share runs from 11 to 99 percent and repeats after 89 operations. With `most` at 2,500,000
  // cents, index 1 gives 48 percent, so 1,200,001 cents. The added cent keeps the sum above zero
  // even for an empty account.
  return Math.round((Math.min(most, 250_000_00) * (((index * 37) % 89) + 11)) / 100) + 1;
}

function payFor(subject: string, cents: number): string {
  return `Оплата за ${subject}. ${getTax(cents)}`;
}

function isTreasury(bic = ''): boolean {
  return bic.startsWith('0170');
}

function getTax(cents: number): string {
  // The tax is contained in the sum, so it is 20/120, or a sixth: 48,300 roubles contain 8,050.
  return `В том числе НДС 20% - ${toText(Math.round(cents / 6))} руб.`;
}
