/*
 * Checks which claims are reported as waiting, with what reason, and when two claims count as the
 * same. The first test replaces the list service with a stub, so only the choice of the reason is
 * at work. The second runs the real list service over stubbed sources to cover the time zones. The
 * last calls `compareClaims` directly on pairs of models filled from dtos.
 */
import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import dayjs from 'dayjs';
import { firstValueFrom, of } from 'rxjs';

import { CreditEarlyRepaymentOrderModel } from 'corvane/claims/credit-early-repayment/credit-early-repayment-order.model';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { HistoryService } from 'corvane/history/history.service';
import { BankExpressGuaranteeModel } from 'corvane/products/credits/guarantee/bank-express-guarantee.model';
import { ServicePackageRequestModel } from 'corvane/rko/claims/service-package-request.model';
import { SbpConnectRequestOrderModel } from 'corvane/sbp-b2b/connect/sbp-connect-request-order.model';
import { AwaitedClaimsService, compareClaims } from './awaited-claims.service';
import { CompleteListService } from './complete-list.service';
import { DocumentSignStatuses } from './core/document-sign-statuses';
import { DocumentTypes } from './core/document-types.enum';
import { DocumentService } from './document.service';
import { getDocumentKind } from './kinds/document-kind';
import { DocumentRevocationModel } from './models/document-revocation.model';

const { not_signed, partial_signed, signed } = DocumentSignStatuses;

describe('AwaitedClaimsService', () => {
  // Columns: status, signature status, age in days, expected reason. At 3 days a claim in work
  // still counts as recent; at 70 it is past the month and gets an empty reason.
  it.each([
    ['that nobody has signed', 'new', not_signed, 0, undefined],
    ['that others have to sign, too', 'new', partial_signed, 0, 'Ждёт остальных подписей'],
    ['that was not sent', 'new', signed, 0, 'Заявка подписана, но не отправлена'],
    ['on which the bank works', 'accept', signed, 3, 'Банк уже работает над заявкой'],
    ['that the bank has had for months', 'accept', signed, 70, undefined],
    ['that is done', 'end', signed, 0, undefined],
  ])('tells of a claim %s', async (_, status, signStatus, age, expected) => {
    const claim = new ServicePackageRequestModel();
    claim.fromDto({
      id: '7',
      accId: '5',
      status,
      signStatus,
      docDate: dayjs(getBankToday()).subtract(age, 'day').format('YYYY-MM-DD'),
    } as object);
    const lists = { read: () => of({ documents: [claim] }) } as unknown as CompleteListService;
    const found = await firstValueFrom(new AwaitedClaimsService(lists).findAbout([DocumentTypes.service_package_request], { of: '5' }));
    // `find` drops claims with an empty reason, so `undefined` in the table stands for an empty
    // result.
    expect(found.map(({ reason }) => reason)).toEqual(expected ? [expected] : []);
  });

  it('knows a claim that was made in the evening of the bank’s day, when it is tomorrow for the phone', async () => {
    vi.stubEnv('TZ', 'Asia/Vladivostok');
    // 20:30 at +03:00 is 17:30 UTC, which is already 03:30 on 25 December in Vladivostok, while
    // the bank still has the 24th. Only `Date` is faked, so real timers keep running while the
    // test awaits the result.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-24T20:30+03:00') });
    const kind = getDocumentKind(DocumentTypes.service_package_request)!;
    const record = { id: '7', accId: '5', status: 'new', signStatus: signed, docDate: new Date().toISOString() };
    // The kind is an object shared with other tests, so `ownList` has to be deleted again below.
    Object.assign(kind, { ownList: () => of([record]) });
    const claim = new ServicePackageRequestModel();
    claim.fromDto(record as object);
    const documents = { createDocumentFromDto: () => claim, getDocumentsNow: of } as Partial<DocumentService> as DocumentService;
    // The history is empty, which leaves `ownList` as the one stubbed source that offers the
    // claim.
    const history = { getDocumentListForIdenties: () => of([]) } as Partial<HistoryService> as HistoryService;
    const lists = new CompleteListService(history, documents, TestBed.inject(Injector));
    const found = await firstValueFrom(new AwaitedClaimsService(lists).findAbout([DocumentTypes.service_package_request]));
    delete kind.ownList;
    vi.useRealTimers();
    vi.unstubAllEnvs();
    expect(found).toHaveLength(1);
  });

  // Each model class becomes a function that makes a claim from an id and the dto fields that
  // matter to the case.
  const [repayment, guarantee, change, revocation] = [
    CreditEarlyRepaymentOrderModel,
    BankExpressGuaranteeModel,
    SbpConnectRequestOrderModel,
    DocumentRevocationModel,
  ].map((Model) => (id: number, fields: object) => {
    const claim = new Model();
    claim.fromDto({ id, ...fields } as never);
    return claim;
  });
  const purchase = { creditProductId: 1, tenderteh: 1, docDateEnd: '2027-01-12', lotNumber: '0373100000126000001', typeReq: 'EXECUTION' };
  // The first set of fields belongs to the new claim, the second to the known one. One shared
  // value is enough to match: credit 5 with contract К-1 meets a claim that has only К-1, whereas
  // К-2 shares nothing. Changes '8' and '3' still count as the same, so the type of change doesn't
  // tell such claims apart.
  it.each([
    [
      'a credit that the bank only names by its contract',
      repayment,
      { creditDocId: 5, creditDocNumber: 'К-1' },
      { creditDocNumber: 'К-1' },
      'same',
    ],
    ['another credit', repayment, { creditDocId: 5, creditDocNumber: 'К-1' }, { creditDocNumber: 'К-2' }, undefined],
    ['the guarantee of one purchase', guarantee, purchase, purchase, 'same'],
    ['guarantees of two purchases', guarantee, purchase, { ...purchase, lotNumber: '0373100000126000002' }, undefined],
    ['guarantees of one programme without a purchase', guarantee, { creditProductId: 1 }, { creditProductId: 1 }, 'same'],
    ['two changes of one service', change, { changeTypeCode: '8' }, { changeTypeCode: '3' }, 'same'],
    ['two revocations of a document', revocation, { cancelDocId: 3 }, { cancelDocId: 3 }, 'same'],
  ])('compares claims by what the bank gives back: %s', (_, create, fields, others, expected) => {
    // The ids must differ, because a claim compared with itself gives `undefined`.
    expect(compareClaims(create(1, fields), create(2, others))).toBe(expected);
  });
});
