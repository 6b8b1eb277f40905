import { Injector } from '@angular/core';
import { firstValueFrom, NEVER, of } from 'rxjs';

import { AwaitedClaimsService } from 'corvane/document/awaited-claims.service';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentService } from 'corvane/document/document.service';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { registerDocumentKinds } from 'corvane/document/kinds/document-kind';
import { HistoryService } from 'corvane/history/history.service';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { paymentOrderKinds } from 'corvane/payment-order/payment-order.kinds';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { Cover } from './cover';
import { SigningDoor } from './signing-door';

registerDocumentKinds(paymentOrderKinds);

const wages = { description: 'Заработная плата по реестру № 1.', corrAccNumber: '40702' };
const supplies = { description: 'Оплата по реестру № 1 от 01.12.2026', corrAccNumber: '40702' };
const [isNew, isSignedOnce, isPaid] = [
  { status: 'new', signStatus: DocumentSignStatuses.not_signed },
  { status: 'new', signStatus: DocumentSignStatuses.partial_signed },
  { status: 'end', complete: 'true' },
];

const create = (id: number, dto: object): DocumentBaseModel => {
  const payment = new DocumentPaymentOrderModel();
  payment.fromDto({ id, accId: 1, amount: '100', docDate: new Date().toISOString().slice(0, 10), ...dto } as object);
  return payment;
};

/** Why a payment isn't signed, with 1 000 on the account. */
async function refuse(
  payment: object,
  { other, limits = {}, isSilent }: { other?: object; limits?: Record<string, string[]>; isSilent?: boolean } = {},
) {
  const services = {
    companyId: '1',
    getSettings: (_: unknown, clientId = '1') => {
      const [limitStatus, limitBalance] = limits[clientId] ?? [];
      return of(
        new DocSettings(limitStatus ? Object.entries({ limitStatus, limitBalance }).map(([name, value]) => ({ name, value })) : []),
      );
    },
    getCommission: () => of({ Amount: 0 }),
    readAccounts: () => (isSilent ? NEVER : of([new AccountModel({ id: '1', balance: '1000', currency: 'RUB' })])),
    readCredits: () => of([]),
    getDocumentListForIdenties: () => of([{ Documents: other ? [create(8, other)] : [] }]),
  };
  const providers = [DocumentService, ProductService].map((provide) => ({ provide, useValue: services }));
  const awaited = { provide: AwaitedClaimsService, useValue: new AwaitedClaimsService(services as unknown as HistoryService) };
  const door = new SigningDoor(services as unknown as DocumentService, Injector.create({ providers: [...providers, awaited] }));
  const paper = { document: create(7, payment), rows: [], content: '' };
  const { refused } = await firstValueFrom(door.examine([paper], { isSentNext: true }));
  return refused.map(({ reason }) => reason).join();
}

describe('the door to the signature', () => {
  it.each<[string, Record<string, string[]>, RegExp]>([
    ['reached', { 1: ['active', '99'], 2: ['active', '500'] }, /лимита компании/],
    ['switched off', { 1: ['inactive', '0'] }, /^$/],
    ['of another company', { 1: ['active', '99'], 2: ['active', '500'] }, /^$/],
  ])('goes by the limit of the company that pays: %s', async (name, limits, expected) => {
    expect(await refuse({ clientId: name === 'of another company' ? '2' : '1' }, { limits })).toMatch(expected);
  });

  it.each<[string, object, object, boolean]>([
    ['wages that are paid', { ...wages, ...isNew }, { ...wages, ...isPaid }, true],
    ['wages that are paid, before the second signature', { ...wages, ...isSignedOnce }, { ...wages, ...isPaid }, true],
    ['two that wait, each signed once', { ...wages, ...isSignedOnce }, { ...wages, ...isSignedOnce }, false],
    ['wages of the same number in another year', { ...wages, ...isNew }, { ...wages, ...isPaid, docDate: '2020-12-30' }, false],
    ["a supplier's register, paid in parts", { ...supplies, ...isNew }, { ...supplies, ...isPaid }, false],
  ])('keeps back what is paid already: %s', async (_, payment, other, isRefused) => {
    expect(Boolean(await refuse(payment, { other }))).toBe(isRefused);
  });

  it('reads a sum that a document keeps as a text', () => {
    const take = (amount: string) =>
      new Cover([new AccountModel({ id: '1', balance: '1000' })], []).take([{ account: 1, amount: amount as never }]);
    expect([take('999.50'), take('1000.01')]).toEqual([undefined, expect.stringContaining('Недостаточно средств')]);
  });

  it('lets the user sign when the bank says nothing of the accounts', async () => {
    vi.useFakeTimers();
    const reasons = [refuse({ amount: '5000' }), refuse({ amount: '5000' }, { isSilent: true })];
    await vi.advanceTimersByTimeAsync(30_000);
    vi.useRealTimers();
    expect(await Promise.all(reasons)).toEqual([expect.stringContaining('Недостаточно средств'), '']);
  });
});
