/*
 * Runs payments and claims through the real door and checks whether each is refused, mentioned in
 * a warning or passed in silence. `openDoor` turns a `Situation` into a door over stubbed
 * services, `examine` sends one payment through it, and `refuse` keeps only the reasons. The
 * amounts are chosen against one account with 1 000 and a default payment of 100. Each case builds
 * its own door, so no money or limit carries over; the fake clock and the spies on a kind's terms
 * are shared, and the tests that set them also put them back.
 */
import { Injector } from '@angular/core';
import dayjs from 'dayjs';
import { EMPTY, firstValueFrom, NEVER, of, throwError } from 'rxjs';

import { ChangeSecretWordOrderModel } from 'corvane/claims/service-orders/change-secret-word-order.model';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { AwaitedClaimsService } from 'corvane/document/awaited-claims.service';
import { CompleteListService } from 'corvane/document/complete-list.service';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { requireDocumentKind } from 'corvane/document/kinds/document-kind';
import type { SigningTerms } from 'corvane/document/kinds/signing-terms';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import type { SigningDocData } from 'corvane/signing/signing-doc-data';
import { SigningService } from 'corvane/signing/signing.service';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { Cover } from './cover';
import type { Examination } from './signed-paper';
import { SigningDoor } from './signing-door';

/**
 * These four differ in how certain a repetition is. While the other payment is under way, equal
 * wages or an equal charge are refused, but an equal rent only gives a warning. Supplies that are
 * already paid pass in silence.
 */
const wages = { description: 'Заработная плата по реестру № 1.', corrAccNumber: '40702' };
const supplies = { description: 'Оплата по реестру № 1 от 01.12.2026', corrAccNumber: '40702' };
const charge = { corrAccNumber: '03100643000000018500', uin: '18810', description: 'Штраф' };
const rent = { corrAccNumber: '40822810', uin: '777', description: 'Аренда' };
/**
 * Spread onto a payment to place it on its way. `isSignedOnce` matters most: a partly signed
 * document may pass although its equal waits, as long as that one is still with its author.
 */
const [isNew, isSignedOnce, isUnderWay, isPaid] = [
  { status: 'new', signStatus: DocumentSignStatuses.not_signed },
  { status: 'new', signStatus: DocumentSignStatuses.partial_signed },
  { status: 'send' },
  { status: 'end', complete: 'true' },
];

const create = (id: number, dto: object): DocumentBaseModel => {
  const payment = new DocumentPaymentOrderModel();
  // `dto` is spread last, so a case can replace any default. Today's date as the default keeps two
  // payments in the same year unless a case says otherwise.
  payment.fromDto({ id, accId: 1, amount: '100', docDate: new Date().toISOString().slice(0, 10), ...dto } as object);
  return payment;
};

/**
 * What departs from the plain case. Left empty, it means no limit, a fee of 0, accounts that can
 * be read, no other document and a user who signs alone.
 */
interface Situation {
  /** Another payment of the company. */
  other: object;
  /**
   * By company id: the status of the limit and what is left of it, both as texts.
   */
  limits: Record<string, string[]>;
  hasNoFee: boolean;
  isSilent: boolean;
  right: SignatureTypeEnum;
  /** Something else that the company has asked for, signed by the user or by another one. */
  claim: DocumentBaseModel;
  /**
   * Whether the user signed `claim`. The door asks this only for personal claims.
   */
  isByUser: boolean;
}

/** The account holds 1 000. */
function openDoor({
  claim,
  hasNoFee,
  isByUser,
  isSilent,
  limits = {},
  other,
  right = SignatureTypeEnum.Single,
}: Partial<Situation>): SigningDoor {
  // One object plays all the services, as their method names don't clash. A method that the door
  // starts to use must be added here.
  const services = {
    companyId: '1',
    // A company without an entry in `limits` gets empty settings, so its payments have no limit.
    getSettings: (_: unknown, clientId = '1') => {
      const [limitStatus, limitBalance] = limits[clientId] ?? [];
      return of(
        new DocSettings(limitStatus ? Object.entries({ limitStatus, limitBalance }).map(([name, value]) => ({ name, value })) : []),
      );
    },
    getCommission: () => of({ Amount: 0, Success: !hasNoFee }),
    getEmployee: () => of({ SignatureTypeName: right }),
    // `NEVER` neither answers nor fails, so only the door's own timeout can end the wait.
    readAccounts: () => (isSilent ? NEVER : of([new AccountModel({ id: '1', balance: '1000', currency: 'RUB' })])),
    readCredits: () => of([]),
    isSignedByUser: () => of(isByUser),
    getDtoByIds: () => of([{ id: 7 }]),
    createDocumentFromDto: (dto: object) => create(7, dto),
    // `other` goes before `claim`; with neither, `flat` turns the inner empty array into an empty
    // list.
    read: () => of({ documents: other ? [create(8, other)] : [claim ?? []].flat() }),
  };
  const providers = [DocumentService, ProductService, SigningService, UserCorporateBaseService].map((provide) => ({
    provide,
    useValue: services,
  }));
  // The search for equal documents is the real one and only its list is stubbed, so the cases
  // below also depend on how claims are compared.
  const awaited = { provide: AwaitedClaimsService, useValue: new AwaitedClaimsService(services as unknown as CompleteListService) };
  return new SigningDoor(services as unknown as DocumentService, Injector.create({ providers: [...providers, awaited] }));
}

function examine(payment: object, situation: Partial<Situation> = {}, isOnlySigned = false): Promise<Examination> {
  // The id 7 differs from the 8 of `other`, so the two count as separate documents.
  const paper = { document: create(7, payment), rows: [], content: '', isOnlySigned };
  return firstValueFrom(openDoor(situation).examine([paper], { isSentNext: true }));
}

/** The reason why a payment can't be signed. */
async function refuse(payment: object, situation?: Partial<Situation>): Promise<string> {
  // Without a refusal this gives an empty string, which is what `/^$/` and `''` stand for below.
  const { refused } = await examine(payment, situation);
  return refused.map(({ reason }) => reason).join();
}

describe('the door to the signature', () => {
  // The payment is 100, so a balance of 99 is one too little and 500 is enough. An inactive limit
  // must not count even with a balance of 0.
  it.each<[string, Record<string, string[]>, RegExp]>([
    ['reached', { 1: ['active', '99'], 2: ['active', '500'] }, /лимита компании/],
    ['switched off', { 1: ['inactive', '0'] }, /^$/],
    ['of another company', { 1: ['active', '99'], 2: ['active', '500'] }, /^$/],
  ])('goes by the limit of the company that pays: %s', async (name, limits, expected) => {
    expect(await refuse({ clientId: name === 'of another company' ? '2' : '1' }, { limits })).toMatch(expected);
  });

  it.each<[string, object, object, 'refused' | 'told' | 'silent']>([
    ['wages that the bank is paying', { ...wages, ...isNew }, { ...wages, ...isUnderWay }, 'refused'],
    ['wages that are deferred', { ...wages, ...isNew }, { ...wages, status: 'deffered' }, 'refused'],
    ['the same before the second signature', { ...wages, ...isSignedOnce }, { ...wages, ...isUnderWay }, 'refused'],
    ['wages that are paid: the money may have come back', { ...wages, ...isNew }, { ...wages, ...isPaid }, 'told'],
    ['two that wait, each signed once', { ...wages, ...isSignedOnce }, { ...wages, ...isSignedOnce }, 'silent'],
    ['wages of the same number in another year', { ...wages, ...isNew }, { ...wages, ...isPaid, docDate: '2020-12-30' }, 'silent'],
    ["a supplier's register, paid in parts", { ...supplies, ...isNew }, { ...supplies, ...isPaid }, 'silent'],
    ['a charge', { ...charge, ...isNew }, { ...charge, ...isUnderWay }, 'refused'],
    ['one that is deferred for months', { ...charge, ...isNew }, { ...charge, status: 'deffered', docDate: '2020-12-30' }, 'refused'],
    ['the rest of a charge', { ...charge, ...isNew }, { ...charge, ...isUnderWay, amount: '50' }, 'told'],
    ['a code that its payee gives out for good', { ...rent, ...isNew }, { ...rent, ...isUnderWay }, 'told'],
  ])('refuses only payments that are certainly made twice: %s', async (_, payment, other, expected) => {
    const { refused, warnings } = await examine(payment, { other });
    // Refusals are looked at first, because a refused document adds no warnings of its own.
    expect(refused.length ? 'refused' : warnings.length ? 'told' : 'silent').toBe(expected);
  });

  it('warns when little is left for a fee that the bank can’t calculate before', async () => {
    // After 900 of 1 000 are taken, 100 is left, less than the 10 000 that usually suffices for a
    // fee in roubles. The warning appears only if the fee is unknown; a known fee of 0 needs none.
    const warn = async (hasNoFee: boolean) => (await examine({ amount: '900' }, { hasNoFee })).warnings;
    expect([await warn(false), await warn(true)]).toEqual([[], [expect.stringContaining('Комиссию банк посчитает')]]);
    // An unknown fee counts as 0 when the money is taken, so a payment of exactly 1 000 still
    // passes.
    expect(await refuse({ amount: '1000' }, { hasNoFee: true })).toBe('');
  });

  it('names the fee of a single payment, if the bank can tell it', async () => {
    // Tells three outcomes apart: a value, completion without one ('none') and a failure
    // ('unknown'). The door's first question turns a failure into null, so the fee is asked for
    // again here and that failure reaches the caller.
    const ask = async (hasNoFee: boolean) => {
      const [{ fee = EMPTY }] = (await examine({ amount: '100' }, { hasNoFee })).papers;
      return firstValueFrom(fee, { defaultValue: 'none' }).catch(() => 'unknown');
    };
    expect([await ask(false), await ask(true)]).toEqual([[{ Amount: 0, Currency: 'RUB' }], 'unknown']);
  });

  const { First, Second, Single } = SignatureTypeEnum;
  // 5 000 is more than the account holds in every row, so only the question of who sends decides.
  // If this signature doesn't send the payment, the same lack moves from the refusals to the
  // warnings.
  it.each<[string, SignatureTypeEnum, object, boolean, boolean]>([
    ['who signs alone', Single, isNew, false, true],
    ['the first of two', First, isNew, false, false],
    ['the second of two', Second, isSignedOnce, false, true],
    ['who may not send', Single, isNew, true, false],
  ])('refuses for lack of money only documents that this signature sends: %s', async (_, right, state, isOnlySigned, isRefused) => {
    const { refused, warnings } = await examine({ ...state, amount: '5000' }, { right }, isOnlySigned);
    expect([refused.length, warnings.length]).toEqual(isRefused ? [1, 0] : [0, 1]);
  });

  it.each<[string, number, SignatureTypeEnum, 'refused' | 'told' | 'silent']>([
    ['tomorrow', 1, Single, 'silent'],
    ['today', 0, Single, 'refused'],
    ['today, and somebody else will send it', 0, First, 'told'],
  ])('refuses a payment that was deferred to %s', async (_, days, right, expected) => {
    // Counted from the bank's day, so that "today" is the day that the bank means.
    const futurePaymentDate = dayjs(getBankToday()).add(days, 'day').toISOString();
    const { refused, warnings } = await examine({ ...isNew, futurePaymentDate }, { right });
    expect(refused.length ? 'refused' : warnings.length ? 'told' : 'silent').toBe(expected);
  });

  it.each([true, false])('refuses a personal claim only to a user who has one already (%s)', async (isByUser) => {
    // The first order is the new one to be signed; the second, signed once, is the claim that
    // waits already.
    const [document, claim] = [1, 2].map((id) => {
      const order = new ChangeSecretWordOrderModel();
      order.fromDto({ id, docDate: getBankToday().toISOString(), ...(id === 1 ? isNew : isSignedOnce) });
      return order;
    });
    const examined = openDoor({ claim, isByUser }).examine([{ document, rows: [], content: '' }], {});
    expect((await firstValueFrom(examined)).refused).toHaveLength(Number(isByUser));
  });

  it('refuses the same payment twice in one signing, and tells of two that are equal', async () => {
    // The list of other documents is empty, so a twin can only be found among these four. The
    // index becomes the id: 1 is refused as the same as 0, while 3 only resembles 2 and gives the
    // single warning. Being partly signed doesn't help 1, since equals within one signing are
    // checked first.
    const papers = [wages, wages, supplies, supplies].map((payment, index) => ({
      document: create(index, { ...payment, ...isSignedOnce }),
      rows: [],
      content: '',
    }));
    const { refused, warnings } = await firstValueFrom(openDoor({}).examine(papers, {}));
    expect(refused.map(({ document }) => document.Id)).toEqual([1]);
    expect(warnings).toEqual([expect.stringContaining('Проверьте, нужен ли ещё один')]);
  });

  it('reads a sum that a document keeps as a text', () => {
    const take = (amount: string) =>
      new Cover([new AccountModel({ id: '1', balance: '1000' })], []).take([{ account: 1, amount: amount as never }]);
    expect([take('999.50'), take('1000.01')]).toEqual([undefined, expect.stringContaining('Недостаточно средств')]);
  });

  it('lets the user sign when the accounts can’t be read', async () => {
    // The clock must be replaced before the doors start their timeouts, or these would run in real
    // time. The step of 30 seconds has to outlast the door's patience; then there is no purse, and
    // the missing 4 000 isn't noticed.
    vi.useFakeTimers();
    const reasons = [refuse({ amount: '5000' }), refuse({ amount: '5000' }, { isSilent: true })];
    await vi.advanceTimersByTimeAsync(30_000);
    vi.useRealTimers();
    expect(await Promise.all(reasons)).toEqual([expect.stringContaining('Недостаточно средств'), '']);
  });

  it('warns when the terms of a document can’t be shown', async () => {
    const warn = async () => {
      const door = openDoor({});
      // `describe` names no type; the stub makes a payment of whatever it is asked for, so the
      // terms spied on below apply.
      const papers = await firstValueFrom(door.read({ Ids: [7], describe: () => ({}) } as Partial<SigningDocData> as SigningDocData));
      return (await firstValueFrom(door.examine(papers, {}))).warnings;
    };
    const { signing } = requireDocumentKind(DocumentTypes.doc_platpor);
    const rows = vi.spyOn(signing as SigningTerms, 'rows');
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    expect(await warn()).toEqual([]);
    // Fails only for the next reading. The door then falls back to the document's own details and
    // marks the paper as lacking terms, which gives the warning.
    rows.mockReturnValueOnce(throwError(() => new ErrorModel()));
    expect(await warn()).toEqual([expect.stringContaining('Не удалось показать документ')]);
    vi.restoreAllMocks();
  });

  it('lets the user sign when a kind fails to tell the cost, and reports the fault', async () => {
    const fault = new TypeError('no cost');
    const { signing } = requireDocumentKind(DocumentTypes.doc_platpor);
    // Throws instead of returning a failing stream, so the door must also withstand a fault in the
    // call itself. The cost then counts as an empty list, no purse is made, and 5 000 passes
    // unchecked.
    vi.spyOn(signing as SigningTerms, 'cost').mockImplementationOnce(() => {
      throw fault;
    });
    const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    expect(await refuse({ amount: '5000' })).toBe('');
    expect(log).toHaveBeenCalledWith(expect.stringContaining('doc_platpor'), fault);
    vi.restoreAllMocks();
  });
});
