import { Injector, runInInjectionContext } from '@angular/core';
import {
  catchError,
  defaultIfEmpty,
  defer,
  EMPTY,
  forkJoin,
  from,
  map,
  mergeMap,
  Observable,
  of,
  switchMap,
  take,
  takeUntil,
  timeout,
  timer,
  toArray,
} from 'rxjs';

import { Money } from 'corvane/core/models/money';
import { assertArray, groupBy } from 'corvane/core/utils/array.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { toSortedJson } from 'corvane/core/utils/object.utils';
import { AwaitedClaim, AwaitedClaimsService, compareClaims, getSubject } from 'corvane/document/awaited-claims.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentService } from 'corvane/document/document.service';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { askTerms, getTerms, patience } from 'corvane/document/kinds/ask-terms';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import type { Cost, Obstacle } from 'corvane/document/kinds/signing-terms';
import type { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import type { SigningDocData } from 'corvane/signing/signing-doc-data';
import { SigningService } from 'corvane/signing/signing.service';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { Cover, Price } from './cover';
import { Purse } from './purse';
import { Examination, oldTerms, RefusedPaper, SignedPaper, unseen, WayOut } from './signed-paper';

export interface DoorOptions {
  /** The documents are sent to the bank right after the signature. If not, a lack of money is only a warning. */
  isSentNext?: boolean;
  /** The documents come from a form that is still open: they are signed all together or not at all. */
  isOpenInForm?: boolean;
}

/** Fields that change on a document's way or differ by user: they don't count as a change of the document. */
const onItsWay: string[] = [
  'actions',
  'changeStamp',
  'complete',
  'declineInfo',
  'forSign',
  'isViewed',
  'signStatus',
  'signStatusCaption',
  'status',
  'statusCaption',
  'statusMessage',
] satisfies (keyof DocumentBaseDto | 'changeStamp')[];

/** The number of requests that a browser sends to one host at the same time. */
const requestsAtOnce = 6;

/** The fees of many documents take long. The accounts are then compared with what is known. */
const feePatience = 5000;

/**
 * Every signature goes through here: the documents are read anew, and those that the bank would refuse, or that exist already,
 * aren't signed. What is checked depends on the `signing` terms of the document's kind.
 */
export class SigningDoor {
  constructor(
    private readonly _documents: DocumentService,
    private readonly _injector: Injector,
  ) {}

  /** Reads the present state of the documents. */
  read(data: SigningDocData): Observable<SignedPaper[]> {
    const { clientId, Ids } = data;
    const kinds = groupBy(Ids ?? [], (id) => JSON.stringify(data.describe(id)));
    const requests = kinds.map(({ Values: ids }) => {
      const { DocModule: docModule, DocType: docType } = data.describe(ids[0]);
      const request = new DocumentDetailsRequestModel({ docModule, docType, ids, clientId: clientId ? String(clientId) : undefined });
      return this._documents.getDtoByIds(request, false).pipe(defaultIfEmpty<DocumentBaseDto[], DocumentBaseDto[]>([]));
    });
    return forkJoin(requests).pipe(
      map((lists) => lists.flat().sort((one, other) => indexOf(Ids, one) - indexOf(Ids, other))),
      switchMap((dtos) => (dtos.length ? forkJoin(dtos.map((dto) => this._describe(dto))) : of([]))),
    );
  }

  examine(papers: SignedPaper[], { isOpenInForm, isSentNext }: DoorOptions): Observable<Examination> {
    const documents = papers.map(({ document }) => document);
    return forkJoin([
      this._findRepeated(documents),
      this._readPurse(documents),
      isSentNext ? this._readRight(documents) : of(''),
      forkJoin(documents.map((document) => askTerms(document, 'obstacle', undefined, this._injector))).pipe(
        defaultIfEmpty<Obstacle[], Obstacle[]>([]),
      ),
    ]).pipe(
      map(([repeated, purse, right, obstacles]) => {
        const found: Examination = { papers: [], refused: [], warnings: [] };
        for (const [index, paper] of papers.entries()) {
          const { document } = paper;
          const obstacle = obstacles[index];
          const { refusal, warning } = this._judgeRepeated(document, found.papers, repeated.get(document));
          const known = this._refuseOldTerms(document, isOpenInForm) ?? refusal;
          const isSent = isSentNext && isSentBySignature(paper, right);
          const late = obstacle && isSent ? { reason: obstacle, wayOut: this._findNewTerms(document, isOpenInForm) } : undefined;
          // Refused documents leave their money to the others.
          const lack = known || late ? undefined : purse?.pay(document);
          const reason = known ?? late ?? (lack && isSent ? { reason: lack } : undefined);
          if (reason) {
            found.refused.push({ document, wayOut: this._findWayOut(document, isOpenInForm), ...reason });
            continue;
          }
          const renewal = document.CheckCanSign ? this._findNewTerms(document, isOpenInForm) : undefined;
          found.papers.push({ ...paper, renewal, fee: purse?.findFee(document) });
          found.warnings.push(
            ...[paper.lacksTerms ? unseen : [], warning ?? [], obstacle ?? [], lack ?? purse?.foresee(document) ?? []].flat(),
          );
        }
        return isOpenInForm && found.refused.length ? { ...found, papers: [] } : found;
      }),
    );
  }

  private _describe(dto: DocumentBaseDto): Observable<SignedPaper> {
    const document = this._documents.createDocumentFromDto(dto);
    const content = toSortedJson(Object.fromEntries(Object.entries(dto).filter(([name]) => !onItsWay.includes(name))));
    const actions = assertArray<string>(dto.actions);
    const isOnlySigned = actions.includes(DocumentActions.sign_on_client) && !actions.includes(DocumentActions.sign_and_send);
    const own = document.getOwnDetails();
    return askTerms(document, 'rows', own, this._injector).pipe(
      map((rows) => ({ document, rows, content, isOnlySigned, lacksTerms: rows === own && !!getTerms(document.DocType) })),
    );
  }

  /** Refuses a document whose rate has expired. */
  private _refuseOldTerms(document: DocumentBaseModel, isOpenInForm?: boolean): Omit<RefusedPaper, 'document'> | undefined {
    const isOver = document.CheckCanSign && !document.CanSignWhithoutEdit;
    return isOver ? { reason: oldTerms, wayOut: this._findNewTerms(document, isOpenInForm) } : undefined;
  }

  /** Finds for each document a claim or payment that asks for the same. */
  private _findRepeated(documents: DocumentBaseModel[]): Observable<Map<DocumentBaseModel, AwaitedClaim | undefined>> {
    // Only the active company's lists can be read.
    const awaited = this._injector.get(AwaitedClaimsService);
    return from(documents.filter((document) => this._isOwn(document))).pipe(
      mergeMap(
        (document) =>
          awaited.findSame(document).pipe(
            switchMap((claim) => (claim && getSubject(document)?.isPersonal ? this._leaveOutOthers(claim) : of(claim))),
            timeout({ first: patience }),
            catchError(() => of(undefined)),
            map((claim) => [document, claim] as const),
          ),
        requestsAtOnce,
      ),
      toArray(),
      map((found) => new Map(found)),
    );
  }

  private _leaveOutOthers(claim: AwaitedClaim): Observable<AwaitedClaim | undefined> {
    const isOwn = this._injector.get(SigningService).isSignedByUser([claim.document.Id ?? '']);
    return isOwn.pipe(map((isSigned) => (isSigned ? claim : undefined)));
  }

  private _judgeRepeated(
    document: DocumentBaseModel,
    papers: SignedPaper[],
    claim?: AwaitedClaim,
  ): { refusal?: Omit<RefusedPaper, 'document'>; warning?: string } {
    const refuse = (reason: string, title: string, found: DocumentBaseModel) => ({
      refusal: { reason, wayOut: { title, go: () => this._injector.get(ITemplateRouteResolver).toDetailDocument(found) } },
    });
    const twin = findTwin(document, papers, claim);
    switch (twin?.kind) {
      case 'in this signing':
        return refuse(`Вы уже подписываете такой же документ: № ${twin.document.DocNumber}`, 'Открыть документ', document);
      case 'waiting': {
        const { reason, title } = describeSame(twin);
        return refuse(reason, title, twin.document);
      }
      case 'alike':
        return { warning: describeAlike(twin.document) };
      default:
        return {};
    }
  }

  /** `undefined` when the documents cost nothing or the accounts can't be read: then the bank decides. */
  private _readPurse(documents: DocumentBaseModel[]): Observable<Purse | undefined> {
    return forkJoin(documents.map((document) => askTerms(document, 'cost', [], this._injector))).pipe(
      defaultIfEmpty<Cost[][], Cost[][]>([]),
      switchMap((costs) => {
        if (!costs.flat().length) return of(undefined);
        const [{ clientId }] = documents;
        const products = this._injector.get(ProductService);
        const isLent = costs.flat().some(({ credit, hasOverdraft }) => credit || hasOverdraft);
        return forkJoin([
          products.readAccounts(clientId),
          isLent ? products.readCredits(clientId) : of([]),
          this._readLimits(documents),
        ]).pipe(
          switchMap(([accounts, credits, limits]) => {
            const cover = new Cover(accounts, credits);
            return this._learnFees(costs, cover).pipe(
              map((prices) => {
                const fees = documents.map((_, index) => this._findFee(costs[index], prices[index], accounts));
                return new Purse(toMap(documents, prices), limits, cover, toMap(documents, fees));
              }),
            );
          }),
        );
      }),
      timeout({ first: patience }),
      catchError(() => of(undefined)),
    );
  }

  /** The user's right to sign, alone or with others. It is only known for the active company. */
  private _readRight(documents: DocumentBaseModel[]): Observable<string | undefined> {
    if (!documents.every((document) => this._isOwn(document))) return of(undefined);
    return defer(() => this._injector.get(UserCorporateBaseService).getEmployee()).pipe(
      timeout({ first: patience }),
      map(({ SignatureTypeName }) => SignatureTypeName),
      catchError(() => of(undefined)),
    );
  }

  private _isOwn({ clientId }: DocumentBaseModel): boolean {
    return !clientId || clientId === this._documents.companyId;
  }

  private _learnFees(costs: Cost[][], cover: Cover): Observable<Price[][]> {
    const all = costs.flat();
    const asked = all.filter((cost) => cost.fee && cover.isShort(all, cost));
    return from(asked).pipe(
      mergeMap(
        (cost) =>
          cost.fee!.pipe(
            take(1),
            catchError(() => of(null)),
            map((fee) => [cost, fee] as const),
          ),
        requestsAtOnce,
      ),
      takeUntil(timer(feePatience)),
      toArray(),
      map((answers) => {
        const fees = new Map<Cost, number | null>([...asked.map((cost) => [cost, null] as const), ...answers]);
        return costs.map((list) => list.map((cost) => ({ ...cost, fee: fees.get(cost) })));
      }),
    );
  }

  /**
   * What a document costs besides its sum; undefined when the bank has no fee for it. `prices` contain the fees that had to be asked for
   * already.
   */
  private _findFee(costs: Cost[], prices: Price[], accounts: AccountModel[]): Observable<Money[]> | undefined {
    // Such a sum is only known to the bank, with all that it adds.
    if (costs.some(({ amount, fee }) => amount === undefined && !fee)) return EMPTY;
    const fees = costs.flatMap(({ account: id, fee }, index) => {
      const currency = accounts.find((account) => [account.Id, account.Number].includes(String(id)))?.Currency;
      const { fee: known } = prices[index];
      const amount = typeof known === 'number' ? of(known) : fee?.pipe(take(1));
      if (!amount) return [];
      return currency ? amount.pipe(map((found) => new Money(found, currency))) : EMPTY;
    });
    return fees.length ? forkJoin(fees) : undefined;
  }

  private _readLimits(documents: DocumentBaseModel[]): Observable<Map<string, number>> {
    const types = [...new Set(documents.flatMap(({ DocType }) => DocType ?? []))];
    const limits = types.flatMap((type) => {
      const limit = getTerms(type)?.limit;
      return limit
        ? [
            runInInjectionContext(this._injector, () => limit(documents[0].clientId)).pipe(
              catchError(() => of(undefined)),
              map((left) => [type, left] as const),
            ),
          ]
        : [];
    });
    return forkJoin(limits).pipe(
      defaultIfEmpty([]),
      map((known) => new Map(known.flatMap(([type, left]) => (left === undefined ? [] : [[type, left]])))),
    );
  }

  private _findWayOut(document: DocumentBaseModel, isOpenInForm = false): WayOut | undefined {
    const canChange = !isOpenInForm && document.Actions.includes(DocumentActions.update) && getDocumentKind(document.DocType)?.formAddress;
    return canChange ? { title: 'Изменить', go: () => this._injector.get(ITemplateRouteResolver).toUpdateDocument(document) } : undefined;
  }

  /** A way to a new rate or another day. A document that has been signed can't be changed, only copied. */
  private _findNewTerms(document: DocumentBaseModel, isOpenInForm = false): WayOut | undefined {
    if (isOpenInForm) return undefined;
    const copy = () => this._injector.get(ITemplateRouteResolver).copyDocument(document).subscribe();
    return (
      this._findWayOut(document) ?? (document.Actions.includes(DocumentActions.copy) ? { title: 'Создать новый', go: copy } : undefined)
    );
  }
}

function toMap<K, V>(keys: K[], values: V[]): Map<K, V> {
  return new Map(keys.map((key, index) => [key, values[index]]));
}

function describeAlike({ DocDate, DocNumber }: DocumentBaseModel): string {
  return `За это уже есть платёж № ${DocNumber} от ${formatDateTostring(DocDate)}. Проверьте, нужен ли ещё один`;
}

function describeSame({ document: { DocNumber, DocType }, reason }: AwaitedClaim): { reason: string; title: string } {
  if (getDocumentKind(DocType)?.isClaim) return { reason: `Такая заявка уже есть. ${reason}`, title: 'Открыть её' };
  return { reason: `За это уже есть платёж № ${DocNumber}`, title: 'Открыть его' };
}

/** Another document that asks for the same: one that is signed together with this one, or a claim that waits already; or one that may. */
type Twin = { kind: 'in this signing' | 'alike'; document: DocumentBaseModel } | ({ kind: 'waiting' } & AwaitedClaim);

function findTwin(document: DocumentBaseModel, papers: SignedPaper[], claim?: AwaitedClaim): Twin | undefined {
  // Personal claims may be equal: each user has their own.
  const together = getSubject(document)?.isPersonal ? [] : papers.map((paper) => paper.document);
  const double = together.find((other) => compareClaims(document, other) === 'same');
  if (double) return { kind: 'in this signing', document: double };
  // Two equal documents may exist, each signed by one person. The next signatory chooses one of them, unless the bank has got one meanwhile,
  // and can't sign both.
  const isChoice = isPartlySigned(document) && isWithAuthor(claim?.document.Status.Status);
  if (claim && !claim.isAlike && !isChoice) return { kind: 'waiting', ...claim };
  const alike = claim?.isAlike ? claim.document : together.find((other) => compareClaims(document, other));
  return alike && { kind: 'alike', document: alike };
}

function isPartlySigned({ Status }: DocumentBaseModel): boolean {
  return Status.SignStatus === DocumentSignStatuses.partial_signed || Status.SignStatus === DocumentSignStatuses.signed;
}

function indexOf(ids: SigningDocData['Ids'], { id }: DocumentBaseDto): number {
  return (ids ?? []).map(String).indexOf(String(id));
}

/** True when this signature sends the document to the bank. A payment isn't sent if others still have to sign, or if the user's right is unknown. */
function isSentBySignature({ document, isOnlySigned }: SignedPaper, right?: string): boolean {
  if (isOnlySigned) return false;
  if (!getTerms(document.DocType)?.isJoint) return true;
  const { First, Second, Single } = SignatureTypeEnum;
  return right === Single || (isPartlySigned(document) && (right === First || right === Second));
}
