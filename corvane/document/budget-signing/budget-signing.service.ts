import { Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, filter, map, Observable, of, switchMap, take, tap, timer } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { Question } from 'corvane/core/modals/question';
import { tellSending } from 'corvane/document/apply-document-action';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentReference, ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { GisGmpStatuses } from 'corvane/payment-order/gis-gmp.enums';

type Item = DocumentReference & { Id: DocumentId };

/** Whether the documents are only signed, or also sent to the bank. */
export type SigningWay = 'sign' | 'signAndSend';

const mismatch =
  'В списке есть платежи в бюджет, по которым есть расхождения с начислениями в ГИС ГМП либо нет информации  о начислении с таким УИН.';

/** The question for a single payment on its own page. */
export const chargeQuestion: Question = {
  title: 'Платёж расходится с начислением в ГИС ГМП, либо нет информации о начислении с таким УИН',
  text: 'Подписать его без изменений?',
};

const texts: Record<SigningWay, Record<'accept' | 'cleanTitle' | 'clean' | 'refused' | 'failed', string>> = {
  sign: {
    accept: 'Подписать их без изменений?',
    cleanTitle:
      'В списке есть платежи в бюджет, по которым есть расхождения с начислениями в ГИС ГМП либо нет информации о начислении с таким УИН.',
    clean: 'Подписать только платежи не требующие сверки и без расхождений с ГИС ГМП?',
    refused: 'Платежи  с признаком гис гмп не удалось подписать. Проверьте их и подпишите  отдельно.',
    failed: 'платежей с признаком гис гмп не удалось подписать. Проверьте их и подпишите отдельно.',
  },
  signAndSend: {
    accept: 'Подписать и отправить их без изменений?',
    cleanTitle: mismatch,
    clean: 'Подписать и отправить только платежи не требующие сверки и без расхождений с ГИС ГМП?',
    refused: 'Платежи  с признаком гис гмп не удалось подписать и отправить. Проверьте их и подпишите  отдельно.',
    failed: 'платежей с признаком гис гмп не удалось подписать и отправить. Проверьте их и подпишите  отдельно.',
  },
};

/** States in which the payment differs from the charge in ГИС ГМП, or no charge is known (yet). */
const problems: (string | undefined)[] = [
  GisGmpStatuses.request_sent_no_resp,
  GisGmpStatuses.details_didnt_match,
  GisGmpStatuses.response_not_received,
  GisGmpStatuses.no_gis_gmp_answer,
];

/** The user has to be told of this before they sign. */
export const differsFromCharge = ({ GisGmpStatus }: Pick<Item, 'GisGmpStatus'>) => problems.includes(GisGmpStatus);

const getGisGmpProblemDocs = (items: Item[]) => items.filter(differsFromCharge);
const getDocsWithoutGisGmpProblemDocs = (items: Item[]) => items.filter((item) => !differsFromCharge(item));

/** The request to ГИС ГМП was wrong, so the payment must be corrected before it is signed. */
const getGisGmpError06Doc = ({ GisGmpStatus }: Item) => GisGmpStatus === GisGmpStatuses.wrong_request;
const getGisGmpError2Doc = ({ GisGmpStatus }: Item) => GisGmpStatus === GisGmpStatuses.details_matched;

/** Only for success: the user has already been told about a refusal. */
const done: Partial<Record<DocumentOutcome, string>> = {
  sent: 'Документы подписаны и отправлены в обработку.',
  signed: 'Документы успешно подписаны. Те, что ожидают остальных подписей, ещё не отправлены в Банк.',
};

/** The pause in which the first question closes before the next one opens. */
const questionPause = 500;

/** The chosen documents, grouped by the answers from ГИС ГМП. */
class Chosen {
  readonly page = location.pathname;
  readonly problems: Item[];
  readonly clean: Item[];
  readonly wrong: Item[];
  readonly matched: Item[];

  constructor(readonly all: Item[]) {
    this.problems = getGisGmpProblemDocs(all);
    this.wrong = all.filter(getGisGmpError06Doc);
    this.matched = all.filter(getGisGmpError2Doc);
    this.clean = this.getSignable(getDocsWithoutGisGmpProblemDocs(all));
  }

  getSignable(items: Item[]): Item[] {
    return items.filter((item) => !this.wrong.includes(item));
  }
}

/** Signs several documents at once. If budget payments among them differ from the charges in ГИС ГМП, it asks first. */
@Injectable()
export class BudgetSigningService {
  constructor(
    private readonly _documents: ITemplateRouteResolver,
    private readonly _modals: IModalService,
    private readonly _translate: TranslateService,
  ) {}

  /** Calls `clear` when the selection in the list can be removed. */
  run(way: SigningWay, items: Item[], clear: () => void): Observable<unknown> {
    const chosen = new Chosen(items.filter(({ DocModule, DocType }) => DocModule && DocType));
    if (!chosen.problems.length) return this._sign(way, chosen.all, chosen).pipe(tap(clear));
    return this._modals
      .ask({ title: mismatch, text: texts[way].accept })
      .pipe(switchMap((agrees) => (agrees ? this._acceptMismatches(way, chosen, clear) : this._offerClean(way, chosen, clear))));
  }

  private _acceptMismatches(way: SigningWay, chosen: Chosen, clear: () => void): Observable<unknown> {
    return this._documents.ignoreGisGmpMismatch(chosen.problems.map(({ Id }) => Id)).pipe(
      catchError(() => of(null)),
      switchMap((failedIds) => {
        const failed = failedIds?.map(String);
        const signable = failed ? chosen.getSignable(chosen.all).filter(({ Id }) => !failed.includes(String(Id))) : chosen.clean;
        if (!signable.length) return of(failedIds);
        clear();
        return this._sign(way, signable, chosen).pipe(map(() => failedIds));
      }),
      tap((failedIds) => this._tellFailures(way, chosen, failedIds)),
    );
  }

  private _offerClean(way: SigningWay, chosen: Chosen, clear: () => void): Observable<unknown> {
    const { clean } = chosen;
    if (!clean.length) return EMPTY;
    if (way === 'signAndSend') clear();
    return timer(questionPause).pipe(
      switchMap(() => this._modals.ask({ title: texts[way].cleanTitle, text: texts[way].clean })),
      filter((agrees) => agrees),
      tap(clear),
      switchMap(() => this._sign(way, clean, chosen)),
    );
  }

  /** Completes without a value when the user cancels. */
  private _sign(way: SigningWay, items: Item[], { page }: Chosen): Observable<unknown> {
    if (!items.length) return EMPTY;
    const identities = items.map(({ clientId, DocModule, DocType, Id }) =>
      Object.assign(new DocumentIdentity(DocModule, DocType, Id, [], clientId), { page }),
    );
    if (way === 'sign') return this._documents.signDocument(identities).pipe(take(1));
    return this._documents.signAndSend(identities).pipe(
      filter((outcome) => outcome !== 'cancelled'),
      tap((outcome) => {
        if (items.length === 1) tellSending(items[0], outcome);
        else if (outcome in done) NotificationsService.showSuccess(done[outcome]!);
      }),
    );
  }

  private _tellFailures(way: SigningWay, { matched, problems: differing, wrong }: Chosen, failedIds: DocumentId[] | null): void {
    if (!failedIds) {
      this._modals.showWarning(texts[way].refused);
      return;
    }
    const failed = failedIds.length + wrong.length;
    const total = differing.length + wrong.length + matched.length;
    if (failed) this._modals.showWarning(`${failed} ${this._text('из')} ${total} ${this._text(texts[way].failed)}`);
  }

  private _text(key: string): string {
    return this._translate.instant(key) as string;
  }
}
