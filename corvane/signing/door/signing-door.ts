import { Injector, runInInjectionContext } from '@angular/core';
import {
  catchError,
  defaultIfEmpty,
  defer,
  forkJoin,
  from,
  isObservable,
  map,
  mergeMap,
  Observable,
  of,
  switchMap,
  take,
  timeout,
  toArray,
} from 'rxjs';

import { groupBy } from 'corvane/core/utils/array.utils';
import { AwaitedClaim, AwaitedClaimsService } from 'corvane/document/awaited-claims.service';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentService } from 'corvane/document/document.service';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import type { Cost, SigningTerms } from 'corvane/document/kinds/signing-terms';
import type { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { ProductService } from 'corvane/products/core/product.service';
import type { SigningDocData } from 'corvane/signing/signing-doc-data';
import { Cover, Price } from './cover';
import { Examination, oldTerms, RefusedPaper, SignedPaper } from './signed-paper';

export interface DoorOptions {
  /** The documents go to the bank right after the signature. What is only signed is never refused for want of money. */
  isSentNext?: boolean;
  /** They come from a form that is still open. What is made together is also signed together. */
  isOpenInForm?: boolean;
}

/** What becomes of a document on its way, and what each user may do with it. */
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

/** As many requests as a browser sends to one host. */
const requestsAtOnce = 6;

/** Whoever signs waits no longer for what the door would like to know, in milliseconds: a firm rate may run out meanwhile. */
const patience = 20_000;

/**
 * The one door to the signature: reads anew what is to be signed, and keeps back what the bank would refuse afterwards or what
 * waits already. What it asks stands in the terms of the document's kind.
 */
export class SigningDoor {
  constructor(
    private readonly _documents: DocumentService,
    private readonly _injector: Injector,
  ) {}

  /** The documents as they are now. */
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
    return forkJoin([this._findRepeated(documents), this._findUncovered(documents, isSentNext)]).pipe(
      map(([repeated, { uncovered, warnings }]) => {
        const reasons = documents.flatMap((document) => {
          const reason = this._refuseOldTerms(document) ?? repeated.get(document) ?? uncovered.get(document);
          return reason ? [{ document, wayOut: this._findWayOut(document, isOpenInForm), ...reason }] : [];
        });
        const refused = reasons.map(({ document }) => document);
        const isNoneLeft = isOpenInForm && refused.length > 0;
        return { refused: reasons, warnings, papers: isNoneLeft ? [] : papers.filter(({ document }) => !refused.includes(document)) };
      }),
    );
  }

  private _describe(dto: DocumentBaseDto): Observable<SignedPaper> {
    const document = this._documents.createDocumentFromDto(dto);
    const content = JSON.stringify(Object.entries(dto).filter(([name]) => !onItsWay.includes(name)));
    return this._ask(document, 'rows', document.getOwnDetails()).pipe(map((rows) => ({ document, rows, content })));
  }

  /** A rate that has run out. */
  private _refuseOldTerms({ CanSignWhithoutEdit, CheckCanSign }: DocumentBaseModel): Omit<RefusedPaper, 'document'> | undefined {
    return CheckCanSign && !CanSignWhithoutEdit ? { reason: oldTerms } : undefined;
  }

  /** Where two are there already, each signed once, the next signatory chooses between them, unless the bank has one by now. */
  private _findRepeated(documents: DocumentBaseModel[]): Observable<Map<DocumentBaseModel, Omit<RefusedPaper, 'document'>>> {
    // The lists are those of the active company.
    const isOwn = ({ clientId }: DocumentBaseModel) => !clientId || clientId === this._documents.companyId;
    const awaited = this._injector.get(AwaitedClaimsService);
    return from(documents.filter(isOwn)).pipe(
      mergeMap(
        (document) =>
          awaited.findSame(document).pipe(
            timeout({ first: patience }),
            map((claim) => ({ claim, document })),
            catchError(() => of({ claim: undefined, document })),
          ),
        requestsAtOnce,
      ),
      toArray(),
      map((found) => {
        const entries = found.flatMap(({ claim, document }) => {
          if (!claim || (isPartlySigned(document) && isWithAuthor(claim.document.Status.Status))) return [];
          const go = () => this._injector.get(ITemplateRouteResolver).toDetailDocument(claim.document);
          const { reason, title } = describeSame(claim);
          return [[document, { reason, wayOut: { title, go } }] as const];
        });
        return new Map(entries);
      }),
    );
  }

  private _findUncovered(
    documents: DocumentBaseModel[],
    isSentNext = false,
  ): Observable<{ uncovered: Map<DocumentBaseModel, { reason: string }>; warnings: string[] }> {
    const nothing = { uncovered: new Map<DocumentBaseModel, { reason: string }>(), warnings: [] };
    return forkJoin(documents.map((document) => this._ask(document, 'cost', []))).pipe(
      defaultIfEmpty<Cost[][], Cost[][]>([]),
      switchMap((costs) => {
        if (!costs.flat().length) return of(nothing);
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
            return this._learnFees(costs, cover).pipe(map((prices) => settle(documents, prices, limits, cover, isSentNext)));
          }),
        );
      }),
      timeout({ first: patience }),
      // Without an answer the bank decides when it has the documents.
      catchError(() => of(nothing)),
    );
  }

  private _learnFees(costs: Cost[][], cover: Cover): Observable<Price[][]> {
    const all = costs.flat();
    const asked = all.filter((cost) => cost.fee && cover.isShort(all, cost));
    return from(asked).pipe(
      mergeMap(
        (cost) =>
          cost.fee!.pipe(
            take(1),
            catchError(() => of(0)),
            map((fee) => [cost, fee] as const),
          ),
        requestsAtOnce,
      ),
      toArray(),
      map((answers) => {
        const fees = new Map(answers);
        return costs.map((list) => list.map((cost) => ({ ...cost, fee: fees.get(cost) })));
      }),
    );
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

  private _findWayOut(document: DocumentBaseModel, isOpenInForm = false): RefusedPaper['wayOut'] {
    const canChange = !isOpenInForm && document.Actions.includes('update') && getDocumentKind(document.DocType)?.formAddress;
    return canChange ? { title: 'Изменить', go: () => this._injector.get(ITemplateRouteResolver).toUpdateDocument(document) } : undefined;
  }

  /** What can't be looked up keeps nobody from signing. */
  private _ask<K extends 'cost' | 'rows'>(document: DocumentBaseModel, question: K, unknown: Answer<K>): Observable<Answer<K>> {
    return defer(() => {
      const terms = getTerms(document.DocType);
      const answer = terms ? runInInjectionContext(this._injector, () => terms[question](document)) : unknown;
      return (isObservable(answer) ? answer : of(answer)) as Observable<Answer<K>>;
    }).pipe(
      timeout({ first: patience }),
      take(1),
      defaultIfEmpty(unknown),
      catchError(() => of(unknown)),
    );
  }
}

function describeSame({ document: { DocNumber, DocType }, reason }: AwaitedClaim): { reason: string; title: string } {
  if (getDocumentKind(DocType)?.isClaim) return { reason: `Такая заявка уже есть. ${reason}`, title: 'Открыть её' };
  return { reason: `За это уже есть платёж № ${DocNumber}`, title: 'Открыть его' };
}

type Answer<K extends 'cost' | 'rows'> = Exclude<ReturnType<SigningTerms[K]>, Observable<unknown>>;

function getTerms(type: DocumentBaseModel['DocType']): SigningTerms | undefined {
  const terms = getDocumentKind(type)?.signing;
  return terms === 'never' ? undefined : terms;
}

function isPartlySigned({ Status }: DocumentBaseModel): boolean {
  return Status.SignStatus === DocumentSignStatuses.partial_signed || Status.SignStatus === DocumentSignStatuses.signed;
}

function indexOf(ids: SigningDocData['Ids'], { id }: DocumentBaseDto): number {
  return (ids ?? []).map(String).indexOf(String(id));
}

/** One after the other, as the bank does it: those that still find their money are signed. */
function settle(documents: DocumentBaseModel[], prices: Price[][], limits: Map<string, number>, cover: Cover, isSentNext: boolean) {
  const uncovered = new Map<DocumentBaseModel, { reason: string }>();
  const warnings: string[] = [];
  documents.forEach((document, index) => {
    const price = prices[index];
    const type = document.DocType ?? '';
    const sum = price.reduce((total, { amount = 0 }) => total + amount, 0);
    const left = limits.get(type) ?? Infinity;
    const reason = sum > left ? 'Сумма больше, чем осталось от лимита компании' : cover.take(price);
    if (!reason) {
      limits.set(type, left - sum);
      warnings.push(...cover.foresee(price));
    } else if (isSentNext) uncovered.set(document, { reason });
    else warnings.push(reason);
  });
  return { uncovered, warnings };
}
